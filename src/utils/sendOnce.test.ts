/*
 * Runs `sendOnce` against a list in memory: the first sending loses its answer, and after the
 * second one exactly one entry may be left.
 */
import { expect, test } from 'vitest'
import { sendOnce } from './sendOnce'

/**
 * Has to count as a failure that may have worked; otherwise nothing is remembered and the last two
 * rows end with two entries.
 */
const noAnswer = { code: 0, msg: '请检查网络情况' }

test.for([
  ['is sent again when it was not stored', false, '雾里的湖', ['雾里的湖']],
  ['is not sent again when it was stored', true, '雾里的湖', ['雾里的湖']],
  ['gives way to its correction', true, '湖上的雾', ['湖上的雾']],
] as const)('what has had no answer %s', async ([, isStored, second, left]) => {
  const stored: string[] = []
  const sender = sendOnce<string, string>()
  const sending = (content: string, send: () => Promise<string>) => ({
    content,
    send,
    find: async () => stored.find((one) => one === content),
    remove: async (one: string) => stored.splice(stored.indexOf(one), 1),
  })
  const lost = sending('雾里的湖', async () => {
    if (isStored) stored.push('雾里的湖')
    throw noAnswer
  })
  await expect(sender.send(lost)).rejects.toBe(noAnswer)
  await sender.send(sending(second, async () => (stored.push(second), second)))
  expect(stored).toEqual(left)
  // The second sending has settled the doubt, so there is nothing left to withdraw.
  await sender.withdraw()
  expect(stored).toEqual(left)
})
