/*
 * Runs the measures named on the command line, or all in their declared order, one after another
 * on the same servers, and prints one line per label.
 */
import { measures } from './measures'
import { startServers } from './servers'

const chosen = process.argv.slice(2)
/**
 * `Object.hasOwn` also refuses inherited names such as `toString`.
 */
const unknown = chosen.find((name) => !Object.hasOwn(measures, name))
if (unknown !== undefined) {
  console.error(`There is no figure "${unknown}", but: ${Object.keys(measures).join(', ')}`)
  process.exit(1)
}

const servers = await startServers()
for (const name of chosen.length ? chosen : Object.keys(measures)) {
  await servers.reset()
  for (const [label, values] of Object.entries(await measures[name]!(servers))) {
    const texts = Object.entries(values).map(([column, value]) => `${column} ${value}`)
    console.log(label.padEnd(42), texts.join(', '))
  }
}
await servers.stop()
