import { startSandbox } from './server'
import { builtApp, liveApp } from './window/appFiles'

const { PORT: port = '8080', HOST: host } = process.env
const app = process.argv.includes('--dev') ? liveApp : () => builtApp()

const hints: Record<string, string> = {
  EADDRINUSE: `Port ${port} is taken. Choose another with PORT=…, or a free one with PORT=0.`,
  EADDRNOTAVAIL: `HOST=${host} is no address of this machine.`,
  ENOTFOUND: `HOST=${host} is no address of this machine.`,
}

try {
  const { url } = await startSandbox(Number(port), app, host || undefined)
  console.log(url)
} catch (failure) {
  const hint = hints[(failure as NodeJS.ErrnoException).code ?? '']
  if (!hint) throw failure
  console.error(hint)
  process.exit(1)
}
