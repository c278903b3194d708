/*
 * Drives usePagedList against a backend whose promises the tests settle by hand, so that answers
 * can come late, out of order or not at all. The index into `asked` counts requests, not pages,
 * and creating a list already makes request 0 unless `immediate` is false. Each list is made in an
 * effect scope, since it registers a dispose hook.
 */
import { effectScope } from 'vue'
import { expect, test } from 'vitest'
import { useAppStore } from '@/store'
import { OVER } from '@/utils/errors'
import { usePagedList } from './usePagedList'

/** A backend whose answers the test gives, in any order. */
function backend() {
  const asked: { page: number; answer(value: unknown): Promise<void>; fail(reason?: unknown): Promise<void> }[] = []
  const load = (page: number) =>
    new Promise((resolve, reject) => {
      const settle = async (run: () => void) => {
        run()
        // The timer fires after the pending promise callbacks, so the list has taken in the answer
        // before the test looks at it.
        await new Promise((done) => setTimeout(done))
      }
      asked.push({
        page,
        answer: (value) => settle(() => resolve(value)),
        fail: (reason = new Error()) => settle(() => reject(reason)),
      })
    })
  return { asked, load }
}

test('pages follow one another, a failed one is asked for again', async () => {
  const { asked, load } = backend()
  const list = effectScope().run(() => usePagedList<number>(load, { size: 2 }))!
  expect(list.state.value).toBe('first')
  // Does nothing, as page 1 is still on its way: more() only asks in the states idle, failed and
  // emptyFailed.
  await list.more()
  expect(asked).toHaveLength(1)
  await asked[0]!.answer({ status: 200, data: { content: [1, 2] } })
  expect(list.state.value).toBe('idle')

  void list.more()
  await asked[1]!.fail()
  expect(list.state.value).toBe('failed')
  void list.more()
  expect(asked[2]!.page).toBe(2)
  // One item is fewer than the size of 2, so this page counts as the last.
  await asked[2]!.answer({ data: [3] })
  expect(list.items.value).toEqual([1, 2, 3])
  expect(list.state.value).toBe('end')
})

test('a page that did not come because another user has logged in is asked for again', async () => {
  useAppStore().login('token')
  const { asked, load } = backend()
  const list = effectScope().run(() => usePagedList<number>(load))!
  // The list has no retry of its own. The second request comes from forReader, which wraps each
  // load.
  await asked[0]!.fail(OVER)
  await asked[1]!.answer([1])
  expect(list.items.value).toEqual([1])
})

test('an answer that a reload overtook is dropped, and the items stay until the new ones are there', async () => {
  const { asked, load } = backend()
  const list = effectScope().run(() => usePagedList<number>(load, { size: 2 }))!
  await asked[0]!.answer([1, 2])
  void list.more()
  const reload = list.reload()
  expect(list.items.value).toEqual([1, 2])
  await asked[2]!.answer([7, 8])
  expect(await reload).toBe(true)
  // Page 2 was asked for before the reload, so its turn is no longer the current one and its items
  // are dropped.
  await asked[1]!.answer([3, 4])
  expect(list.items.value).toEqual([7, 8])
  void list.more()
  expect(asked[3]!.page).toBe(2)
})

test('an item that is added before page 1 has come stays, and shows once', async () => {
  const { asked, load } = backend()
  const list = effectScope().run(() => usePagedList<{ id: number }>(load, { size: 2 }))!
  // Nothing has arrived yet, so add() shows the item and asks for page 1 again as request 1. That
  // makes the answer to request 0 stale.
  list.add({ id: 9 })
  await asked[0]!.answer([{ id: 1 }])
  expect(list.items.value).toEqual([{ id: 9 }])
  await asked[1]!.fail()
  expect(list.state.value).toBe('failed')
  void list.more()
  // The failure left the list waiting for a fresh page 1, so this answer replaces the added item
  // instead of joining it, and id 9 shows once.
  await asked[2]!.answer([{ id: 9 }, { id: 1 }])
  expect(list.items.value).toEqual([{ id: 9 }, { id: 1 }])
})

test('a renewed list has as many pages as before, all of them new', async () => {
  const { asked, load } = backend()
  const list = effectScope().run(() => usePagedList<number>(load, { size: 2 }))!
  await asked[0]!.answer([1, 2])
  void list.more()
  await asked[1]!.answer([3, 4])
  const renewed = list.renew()
  // Requests 2 and 3 are pages 1 and 2 of the renewal. The old items stay until both have come,
  // and the order follows the page numbers, not the arrival.
  await asked[3]!.answer([7, 8])
  expect(list.items.value).toEqual([1, 2, 3, 4])
  await asked[2]!.answer([5, 6])
  expect(await renewed).toBe(true)
  expect(list.items.value).toEqual([5, 6, 7, 8])
  void list.more()
  expect(asked[4]!.page).toBe(3)
})

test('an empty list is told apart from a failure', async () => {
  const { asked, load } = backend()
  const list = effectScope().run(() => usePagedList<number>(load, { immediate: false }))!
  const reload = list.reload()
  await asked[0]!.fail()
  expect(await reload).toBe(false)
  // Nothing showed when the request began, hence emptyFailed and not failed. more() can still ask
  // again from here.
  expect(list.state.value).toBe('emptyFailed')
  void list.more()
  await asked[1]!.answer({ data: null })
  expect(list.state.value).toBe('empty')
})

test('an item that shows already is left out, but fills its page, and items without an id always show', async () => {
  const { asked, load } = backend()
  const list = effectScope().run(() => usePagedList<object>(load, { size: 3 }))!
  const course = { id: 1, type: 'course' }
  const moment = { id: 1, type: 'moment' }
  const plain = { title: '' }
  await asked[0]!.answer([course, moment, course])
  expect(list.items.value).toEqual([course, moment])
  // Two items show, but the answer had three, and the end is judged by the length of the answer.
  expect(list.state.value).toBe('idle')
  void list.more()
  await asked[1]!.answer([{ ...moment }, plain, plain])
  expect(list.items.value).toEqual([course, moment, plain, plain])
})

test('the page after a removal leaves out no item', async () => {
  const { asked, load } = backend()
  const list = effectScope().run(() => usePagedList<{ id: number }>(load, { size: 2 }))!
  await asked[0]!.answer([{ id: 1 }, { id: 2 }])
  list.remove(({ id }) => id === 1)
  void list.more()
  // One item is left, and floor(1 / 2) + 1 = 1, so page 1 is asked for again. Its id 2 shows
  // already and is skipped, while id 3, which has moved up, is appended.
  expect(asked[1]!.page).toBe(1)
  await asked[1]!.answer([{ id: 2 }, { id: 3 }])
  expect(list.items.value).toEqual([{ id: 2 }, { id: 3 }])
  void list.more()
  expect(asked[2]!.page).toBe(2)
})

test('a removal while a page is on its way leaves out no item and brings none back', async () => {
  const { asked, load } = backend()
  const list = effectScope().run(() => usePagedList<{ id: number }>(load, { size: 2 }))!
  await asked[0]!.answer([{ id: 1 }, { id: 2 }])
  void list.more()
  list.remove(({ id }) => id === 1)
  // This page 2 was asked for before the removal. Taking it would skip id 3, so remove() has
  // already asked for page 1 as request 2.
  await asked[1]!.answer([{ id: 4 }, { id: 5 }])
  expect(asked[2]!.page).toBe(1)
  await asked[2]!.answer([{ id: 2 }, { id: 3 }])
  expect(list.items.value).toEqual([{ id: 2 }, { id: 3 }])

  void list.reload()
  list.remove(({ id }) => id === 2)
  // Request 3 is the overtaken reload, whose answer would bring id 2 back. The removal has started
  // request 4 in its place.
  await asked[3]!.answer([{ id: 2 }, { id: 3 }])
  expect(list.items.value).toEqual([{ id: 3 }])
  await asked[4]!.answer([{ id: 3 }, { id: 4 }])
  expect(list.items.value).toEqual([{ id: 3 }, { id: 4 }])
})

test('a backend that answers every page alike is not asked without end', async () => {
  const { asked, load } = backend()
  const list = effectScope().run(() => usePagedList<object>(load, { size: 1 }))!
  const states = []
  // The first round answers the initial request, as more() does nothing yet. The repeated 1 counts
  // one page without news, the first 2 resets the count, and the next two bring it to the limit of
  // 2.
  for (const id of [1, 1, 2, 2, 2]) {
    void list.more()
    await asked.at(-1)!.answer([{ id }])
    states.push(list.state.value)
  }
  expect(states).toEqual(['idle', 'idle', 'idle', 'idle', 'end'])
  void list.reload()
  await asked.at(-1)!.answer([{ id: 1 }])
  expect(list.state.value).toBe('idle')
})
