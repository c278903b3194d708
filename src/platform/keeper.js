/*
 * Runs beside the app and keeps its files on the phone. The build puts two constants before it: `build`, a name for
 * what the files hold, and `files`, their addresses.
 */
const PATIENCE = 4000

/** Its name tells what an asset holds, so a kept one is never old. */
const isAsset = (path) => path.startsWith('/assets/')

/** One file after the other: the app that runs is in no hurry for them, and needs the line itself. */
async function keepFiles() {
  const kept = await caches.open(build)
  for (const file of files) {
    const known = isAsset(file) && (await caches.match(file))
    await (known ? kept.put(file, known) : kept.add(file))
  }
}

/** A browser comes to this once the last window with an older build has closed. */
async function forgetOlderBuilds() {
  const older = (await caches.keys()).filter((name) => name.startsWith('morvatell-') && name !== build)
  await Promise.all(older.map((name) => caches.delete(name)))
}

async function newest(request, file) {
  const answer = fetch(request)
  const patience = new Promise((resolve) => setTimeout(resolve, PATIENCE))
  const inTime = await Promise.race([answer, patience]).catch(() => undefined)
  return inTime?.status < 500 ? inTime : ((await caches.match(file)) ?? answer)
}

addEventListener('install', (event) => event.waitUntil(keepFiles()))
addEventListener('activate', (event) => event.waitUntil(forgetOlderBuilds()))

/** What is no file of the app is left to the browser. */
addEventListener('fetch', (event) => {
  const { request } = event
  const { origin, pathname } = new URL(request.url)
  if (origin !== location.origin || request.method !== 'GET') return
  const file = pathname === '/' && request.mode === 'navigate' ? '/index.html' : pathname
  if (isAsset(file)) event.respondWith(caches.match(file).then((kept) => kept ?? fetch(request)))
  else if (files.includes(file)) event.respondWith(newest(request, file))
})
