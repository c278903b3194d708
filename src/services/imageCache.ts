import { download, findFile, type LocalPath } from '@/platform/files'
import { md5 } from '@/utils/md5'

const AT_ONCE = 2
const waiting = new Map<LocalPath, string>()
let running = 0

/** Downloads all pictures of the queue, also those that join it meanwhile. A failed download leaves no file. */
async function work(): Promise<void> {
  running += 1
  for (const [path, url] of waiting) {
    waiting.delete(path)
    await download(url, path).catch(() => {})
  }
  running -= 1
}

/** Copies of remote pictures, named after their addresses. */
export const ImgCache = {
  createFilePath: (url: string): LocalPath => `_doc/imgCache/${md5(url)}`,

  isExistFile: findFile,

  getCache: (url: string): Promise<LocalPath | null> => findFile(ImgCache.createFilePath(url)),

  setCache(url: string): void {
    waiting.set(ImgCache.createFilePath(url), url)
    if (running < AT_ONCE) void work()
  },
}
