/*
 * Starts the sandbox and prints its address. A failure with a known code becomes a hint and exit
 * code 1; any other is thrown on to the caller.
 */
import { rmSync } from 'node:fs'
import { startSandbox } from './server'
import { builtApp, liveApp } from './window/appFiles'

const { PORT: port = '8080', HOST: host } = process.env

const hints: Record<string, string> = {
  EADDRINUSE: `Port ${port} is taken. Choose another with PORT=…, or a free one with PORT=0.`,
  EADDRNOTAVAIL: `HOST=${host} is no address of this machine.`,
  ENOTFOUND: `HOST=${host} is no address of this machine.`,
}

/**
 * The files must be taken before the folder is deleted. Each later call returns those same files.
 */
function takeFrom(folder: string) {
  const files = builtApp(folder)
  rmSync(folder, { recursive: true })
  return () => files
}

/** Serves the app that was built into this folder; without one, the app as it is being written. */
export async function serve(built?: string): Promise<void> {
  try {
    // An empty HOST counts as none.
    const { url } = await startSandbox(Number(port), built ? takeFrom(built) : liveApp, host || undefined)
    console.log(url)
  } catch (failure) {
    const hint = hints[(failure as NodeJS.ErrnoException).code ?? '']
    if (!hint) throw failure
    console.error(hint)
    process.exit(1)
  }
}
