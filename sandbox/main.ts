import { startSandbox } from './server'
import { builtApp, liveApp } from './window/appFiles'

const port = Number(process.env.PORT ?? 8080)
const app = process.argv.includes('--dev') ? liveApp : () => builtApp()

try {
  const { url } = await startSandbox(port, app)
  console.log(url)
} catch (failure) {
  if ((failure as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw failure
  console.error(`Port ${port} is taken. Choose another with PORT=…, or a free one with PORT=0.`)
  process.exit(1)
}
