import { onScopeDispose, ref, watch, type Ref } from 'vue'
import { download, fileUrl } from '@/platform/files'
import { storage } from '@/store/storage'

const PAUSE = 1500
const PREFIX = 'img_cache_'
const MOST = 5000
const keyOf = (src: string) => `${PREFIX}${src}` as const

/** Pictures are stored one after the other, and none while a list scrolls: storing them would make it jerk. */
let turns: Promise<void> = Promise.resolve()
let scrolledAt = -PAUSE
addEventListener('scroll', () => (scrolledAt = performance.now()), { capture: true, passive: true })
async function still(): Promise<void> {
  for (let rest; (rest = scrolledAt + PAUSE - performance.now()) > 0;) {
    await new Promise((resolve) => setTimeout(resolve, rest))
  }
}

const keysOfPictures = () => storage.info().keys.filter((key) => key.startsWith(PREFIX))

let roomMade = false
/** Removes old entries: the phone deletes only old copies, and too many entries would leave no room for a login. */
function makeRoom(): void {
  if (roomMade) return
  roomMade = true
  if (keysOfPictures().length > MOST) forgetPictures()
}

/** Forgets all copies, so that every picture is fetched anew. */
export const forgetPictures = (): void => keysOfPictures().forEach(storage.remove)

/** The phone's copy of a picture; '' when it has none. An entry whose copy was deleted goes, so that a new copy is kept. */
export async function keptPicture(address: string | undefined): Promise<string> {
  const kept = typeof address === 'string' && storage.get(keyOf(address))
  if (!kept) return ''
  return fileUrl(kept).catch(() => {
    storage.remove(keyOf(address))
    return ''
  })
}

/** Fetches a picture that will be shown next. */
export function fetchAhead(address: string): void {
  if (address && !storage.get(keyOf(address))) new Image().src = address
}

async function keep(address: string): Promise<void> {
  try {
    makeRoom()
    const { status, path } = await download(address, `_doc/pictures/${Date.now()}${Math.random()}`)
    if (status === 200) storage.set(keyOf(address), path)
  } catch {
    console.debug('The picture stays with its address', address)
  }
}

/**
 * The phone's copy of a picture when there is one, else its address. A picture that was shown is
 * kept for the next time, once the screen has settled.
 */
export function useCachedPicture(src: () => string, enabled: () => boolean = () => true, pause = PAUSE) {
  const shown: Ref<string> = ref('')
  let saving: ReturnType<typeof setTimeout> | undefined
  let isGone = false
  onScopeDispose(() => {
    isGone = true
    clearTimeout(saving)
  })

  watch(
    src,
    async (address) => {
      clearTimeout(saving)
      shown.value = ''
      if (!address) return
      const local = enabled() && (await keptPicture(address))
      if (address === src()) shown.value = local || address
    },
    { immediate: true },
  )

  async function keepShown(address: string): Promise<void> {
    if (!isGone && address === src() && !storage.get(keyOf(address))) await keep(address)
  }

  /** Call it when the picture is on the screen. */
  function loaded(): void {
    const address = src()
    if (!enabled() || shown.value !== address || !address.startsWith('http')) return
    if (!pause) return void keep(address)
    saving = setTimeout(() => (turns = turns.then(still).then(() => keepShown(address))), pause)
  }

  /** Call it when the picture can't be shown: the phone may have deleted the copy since the page has found it. */
  function failed(): void {
    const address = src()
    if (shown.value === address) return
    storage.remove(keyOf(address))
    shown.value = address
  }

  return { shown, loaded, failed }
}
