import type COS from 'cos-js-sdk-v5'
import { readFile, type LocalPath } from './files'
import { definePort, PlatformError } from './port'
import { settings } from './settings'
import { uploadAdvances, whileItAdvances } from './uploadPatience'

/** `Location` is the bucket's host and the object's key, without a scheme. */
export interface StoredObject {
  Location: string
}

const SLICED_ABOVE = 10_485_760

/** The app holds no key of the bucket: a server hands out tickets that are valid for a short time. */
const tickets = definePort('objectStorage')

let client: COS | undefined

async function connect(): Promise<COS> {
  const { default: Client } = await import('cos-js-sdk-v5')
  return (client ??= new Client({
    Domain: settings.objectStorage.endpoint,
    UploadIdCacheLimit: 0,
    getAuthorization: (_, use) => void tickets.call.ticket().then(use, () => use('')),
  }))
}

async function upload(
  body: Blob,
  key: string,
  slicedAbove = SLICED_ABOVE,
  onProgress = () => {},
): Promise<StoredObject> {
  const { bucket, region } = settings.objectStorage
  try {
    return await whileItAdvances(async (stopped) => {
      const storage = await connect()
      stopped.throwIfAborted()
      return storage.uploadFile({
        Bucket: bucket,
        Region: region,
        Key: key,
        Body: body,
        SliceSize: slicedAbove,
        onTaskReady: (task) => stopped.addEventListener('abort', () => storage.cancelTask(task)),
        onProgress() {
          uploadAdvances()
          onProgress()
        },
      })
    })
  } catch (error) {
    throw new PlatformError('The upload failed', (error as COS.CosSdkError).code)
  }
}

export const uploadSliced = async (file: LocalPath, key: string): Promise<StoredObject> =>
  upload(await readFile(file), key, 0)

export const uploadBody = (body: Blob, key: string): Promise<StoredObject> => upload(body, key)

/** Answers for each file, in order: a failed one is an error in its place. */
export const uploadBatch = (
  files: { path: LocalPath; key: string }[],
  onProgress: () => void,
): Promise<(StoredObject | PlatformError)[]> =>
  Promise.all(
    files.map(({ path, key }) =>
      readFile(path)
        .then((body) => upload(body, key, SLICED_ABOVE, onProgress))
        .catch((failure: PlatformError) => failure),
    ),
  )
