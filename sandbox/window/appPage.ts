import { readFileSync } from 'node:fs'

const read = (name: string) => readFileSync(new URL(name, import.meta.url), 'utf8')

/**
 * A wide window shows the app in a phone. It is asked before anything of the app loads: what follows then lands in
 * a template, where it does nothing.
 */
const frameWideWindows = `<script>
  if (self === top && innerWidth > 1100) document.write('<script src="/_sandbox/desk.js"><\\/script><template>')
</script>`

/** The app's page with what the sandbox adds around it. */
export const withSandbox = (html: string): string =>
  html.replace('<head>', `<head>${frameWideWindows}<script src="/_sandbox/notices.js" async></script>`)

/** Scripts of the page around the app, by path. */
export const windowScripts: Record<string, () => string> = {
  '/_sandbox/desk.js': () => `document.write(${JSON.stringify(read('desk.html'))})`,
  '/_sandbox/notices.js': () => read('notices.js'),
}
