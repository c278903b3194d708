// Copies icons of the Phosphor set into the app: `npm run icon -- heart heart-fill bird-duotone`.
import { readFileSync, writeFileSync } from 'node:fs'

const set = JSON.parse(readFileSync('node_modules/@iconify-json/ph/icons.json', 'utf8'))
for (const name of process.argv.slice(2)) {
  const icon = set.icons[name]
  if (!icon) {
    console.error(`There is no icon "${name}"`)
    process.exitCode = 1
    continue
  }
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 256 256">${icon.body}</svg>\n`
  writeFileSync(`src/static/icons/${name}.svg`, svg)
}
