import { startSandbox } from './server'
import { builtApp, liveApp } from './window/appFiles'

const port = Number(process.env.PORT ?? 8080)
const { url } = await startSandbox(port, process.argv.includes('--dev') ? liveApp : () => builtApp())
console.log(url)
