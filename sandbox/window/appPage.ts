import { readFileSync } from 'node:fs'
import type { Reply } from '../http'

/**
 * A wide window shows the app in a phone frame on a desk. The desk ends with an open `<template>`, so that the app's
 * own page lands inside the template and does nothing. A narrow window has no desk and shows the app as it is.
 */
const around = `<script>
  {
    const add = (name) => document.write('<script src="/_sandbox/' + name + '"><\\/script>')
    const wide = matchMedia('(min-width: 1101px)')
    if (self === top) wide.onchange = () => location.reload()
    if (self === top && wide.matches) add('desk.js')
    else if (matchMedia('(any-pointer: fine)').matches) add('mouse.js')
  }
</script><script src="/_sandbox/notices.js" async></script>`

/** The app's page with what the sandbox adds around it. */
export const withSandbox = (html: string): string => html.replace('<head>', `<head>${around}`)

const read = (name: string) => readFileSync(new URL(name, import.meta.url), 'utf8')
const script = (body: string): Reply => ({ status: 200, type: 'text/javascript; charset=utf-8', body })

/** The files of the page around the app, by path. */
export const windowFiles: Record<string, () => Reply> = {
  '/_sandbox/desk.js': () => script(`document.write(${JSON.stringify(`${read('desk.html')}<template>`)})`),
  '/_sandbox/logo.svg': () => ({ status: 200, type: 'image/svg+xml', body: read('../../src/static/logo.svg') }),
  '/_sandbox/mouse.js': () => script(read('mouse.js')),
  '/_sandbox/notices.js': () => script(read('notices.js')),
}
