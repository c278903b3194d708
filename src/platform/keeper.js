/*
 * Runs beside the app and keeps its files on the phone. The build puts two constants before it: `build`, a name that
 * changes with the files' contents, and `files`, the SHA-256 of each by its address.
 */
const PATIENCE = 4000

/** An asset's name changes with its contents, so a kept asset is never out of date. */
const isAsset = (path) => path.startsWith('/assets/')

/** Compares the hash, since proxies and fallback pages may send something else with status 200. */
async function isWhole(file, answer) {
  const digest = await crypto.subtle.digest('SHA-256', await answer.clone().arrayBuffer())
  const hex = [...new Uint8Array(digest)].map((byte) => byte.toString(16).padStart(2, '0')).join('')
  return hex === files[file]
}

/** The browser may have kept a wrong answer too: the second try goes past it. */
async function load(file) {
  for (const cache of ['default', 'reload']) {
    const answer = await fetch(file, { cache })
    if (answer.ok && (await isWhole(file, answer))) return answer
  }
  throw new Error(`${file} is not the file of this build`)
}

/** An older build that still runs gets the right asset as well. */
async function replaceEverywhere(asset, answer) {
  for (const name of await caches.keys()) {
    const kept = await caches.open(name)
    if (await kept.match(asset)) await kept.put(asset, answer.clone())
  }
}

/**
 * Fetches one file after the other, so that the running app keeps most of the connection. Many hosts redirect
 * `/index.html` to `/`, and browsers refuse a redirected answer for a page, so a plain copy is kept.
 */
async function keepFiles() {
  const kept = await caches.open(build)
  for (const file of Object.keys(files)) {
    const known = await caches.match(file)
    const isRight = known && (await isWhole(file, known))
    const answer = isRight ? known : await load(file)
    if (known && !isRight && isAsset(file)) await replaceEverywhere(file, answer)
    await kept.put(file, new Response(answer.body, answer))
  }
}

/** The browser calls this once the last window with an older build has closed. */
async function forgetOlderBuilds() {
  const older = (await caches.keys()).filter((name) => name.startsWith('morvatell-') && name !== build)
  await Promise.all(older.map((name) => caches.delete(name)))
}

/** Hosts mostly let browsers keep the page for a while, which would go on starting an older build. */
async function newest(request, file) {
  const answer = fetch(request, { cache: 'no-cache' })
  const patience = new Promise((resolve) => setTimeout(resolve, PATIENCE))
  const inTime = await Promise.race([answer, patience]).catch(() => undefined)
  return inTime?.status < 500 ? inTime : ((await caches.match(file)) ?? answer)
}

addEventListener('install', (event) => event.waitUntil(keepFiles()))
/** The window of the first visit is served from now on too, since the next release may delete its files on the host. */
addEventListener('activate', (event) => event.waitUntil(Promise.all([forgetOlderBuilds(), clients.claim()])))

/** The browser itself answers requests for anything that is no file of the app. */
addEventListener('fetch', (event) => {
  const { request } = event
  const { origin, pathname } = new URL(request.url)
  if (origin !== location.origin || request.method !== 'GET') return
  const file = pathname === '/' && request.mode === 'navigate' ? '/index.html' : pathname
  if (isAsset(file)) event.respondWith(caches.match(file).then((kept) => kept ?? fetch(request)))
  else if (file in files) event.respondWith(newest(request, file))
})
