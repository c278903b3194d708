import { effectScope } from 'vue'
import { expect, test } from 'vitest'
import { usePagedList } from './usePagedList'

/** Answers when told, in any order. */
function backend() {
  const asked: { page: number; answer(value: unknown): Promise<void>; fail(): Promise<void> }[] = []
  const load = (page: number) =>
    new Promise((resolve, reject) => {
      const settle = async (run: () => void) => {
        run()
        await new Promise((done) => setTimeout(done))
      }
      asked.push({
        page,
        answer: (value) => settle(() => resolve(value)),
        fail: () => settle(() => reject(new Error())),
      })
    })
  return { asked, load }
}

test('pages follow one another, a failed one is asked for again', async () => {
  const { asked, load } = backend()
  const list = effectScope().run(() => usePagedList<number>(load, { size: 2 }))!
  expect(list.state.value).toBe('first')
  await list.more()
  expect(asked).toHaveLength(1)
  await asked[0]!.answer({ status: 200, data: { content: [1, 2] } })
  expect(list.state.value).toBe('idle')

  void list.more()
  await asked[1]!.fail()
  expect(list.state.value).toBe('failed')
  void list.more()
  expect(asked[2]!.page).toBe(2)
  await asked[2]!.answer({ data: [3] })
  expect(list.items.value).toEqual([1, 2, 3])
  expect(list.state.value).toBe('end')
})

test('an answer that a reload overtook is dropped, and the items stay until the new ones are there', async () => {
  const { asked, load } = backend()
  const list = effectScope().run(() => usePagedList<number>(load, { size: 2 }))!
  await asked[0]!.answer([1, 2])
  void list.more()
  void list.reload()
  expect(list.items.value).toEqual([1, 2])
  await asked[2]!.answer([7, 8])
  await asked[1]!.answer([3, 4])
  expect(list.items.value).toEqual([7, 8])
  void list.more()
  expect(asked[3]!.page).toBe(2)
})

test('nothing to show is told apart from a failure', async () => {
  const { asked, load } = backend()
  const list = effectScope().run(() => usePagedList<number>(load))!
  await asked[0]!.fail()
  expect(list.state.value).toBe('emptyFailed')
  void list.more()
  await asked[1]!.answer({ data: null })
  expect(list.state.value).toBe('empty')
})
