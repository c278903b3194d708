import { findFile } from '@/platform/files'
import type { PickedMedia } from '@/services/pickMedia'
import { listOf } from '@/utils/listOf'

/** Any link can open this page with a list of files. Only files that the user has picked since the start may show. */
export async function pickedFiles(json = ''): Promise<PickedMedia[]> {
  const files = listed(json)
  const arePicked = await Promise.all(files.map(isPicked))
  return files.filter((_, place) => arePicked[place])
}

function listed(json: string): PickedMedia[] {
  try {
    return listOf(JSON.parse(json) as PickedMedia[])
  } catch {
    return []
  }
}

const NAME = /^[\w-]+\.\w+$/
const isPicked = async (file: Partial<PickedMedia> | null): Promise<boolean> => {
  const { src, name } = file ?? {}
  return String(src).startsWith('_tmp/') && NAME.test(String(name)) && Boolean(await findFile(src!))
}
