import { readFile } from 'node:fs/promises'
import { createRequire } from 'node:module'

type IconSet = 'noto' | 'ph'

const texts: Partial<Record<IconSet, Promise<Buffer>>> = {}
const bodies = new Map<string, Promise<string>>()

/** The content of an icon's `<svg>` element. */
export function iconBody(set: IconSet, name: string): Promise<string> {
  const body = bodies.get(`${set}:${name}`) ?? findBody(set, name)
  bodies.set(`${set}:${name}`, body)
  return body
}

/** Parses the icon's own line only: parsing a whole set, up to 25 MB, would hold up all other answers. */
async function findBody(set: IconSet, name: string): Promise<string> {
  const text = await (texts[set] ??= readFile(
    createRequire(import.meta.url).resolve(`@iconify-json/${set}/icons.json`),
  ))
  const head = `"${name}": {\n\t\t\t"body": `
  const start = text.indexOf(head) + head.length
  if (start < head.length) throw new Error(`No drawing of ${name}`)
  const line = text.toString('utf8', start, text.indexOf('\n', start))
  return JSON.parse(line.replace(/,$/, '')) as string
}
