/*
 * Mounts a page around useRecord and answers its questions by hand, by their number in the order
 * asked. This lets the tests put a newer question, a login, a closing or a like between a question
 * and its answer, and then see what is left in the record.
 */
import { createApp } from 'vue'
import { expect, test } from 'vitest'
import { PageScope, pageScopeKey } from '@/platform/lifecycle'
import { useAppStore } from '@/store'
import { usePage } from './usePage'
import { useRecord } from './useRecord'

interface Post {
  text: string
  liked: boolean
}

/** A page about one record, whose answers the test gives. */
function openPage(renewsWithLogin = false) {
  const scope = new PageScope({ id: 1, route: '', query: {}, view: null })
  const answers: ((text: string) => void)[] = []
  const ask = () =>
    new Promise<{ data: Post }>((resolve) => answers.push((text) => resolve({ data: { text, liked: false } })))
  let page!: ReturnType<typeof useRecord<Post>>
  const setup = () => {
    page = useRecord(usePage(), ask, { renewsWithLogin })
    return () => null
  }
  createApp({ setup }).provide(pageScopeKey, scope).mount(document.createElement('div'))
  // Question 0 is therefore already open when a test gets the page.
  void page.load()
  const answer = async (question: number, text: string) => {
    answers[question]!(text)
    await new Promise((done) => setTimeout(done))
    return page.record.value?.text
  }
  // Closing only emits the scope's unload event; the app stays mounted.
  return { ...page, answers, answer, close: () => scope.emit('unload') }
}

test('only the answer to the last question counts, and none once the page has closed', async () => {
  const { load, answer, close } = openPage()
  void load()
  expect(await answer(1, 'newer')).toBe('newer')
  expect(await answer(0, 'older')).toBe('newer')
  // Question 2 is asked while the page is open and answered after it has closed, so the record
  // keeps its text.
  void load()
  close()
  expect(await answer(2, 'late')).toBe('newer')
})

test('an answer for another user is asked for again, and each login renews a record with the user’s marks', async () => {
  const store = useAppStore()
  const late = openPage()
  const marked = openPage(true)
  await marked.answer(0, 'as a guest')
  store.login('first')
  store.setUserInfo({ uid: 1 })
  // Question 0 was asked before the login, so its answer is not shown and question 1 follows by
  // itself.
  expect(await late.answer(0, 'as a guest')).toBeUndefined()
  expect(await marked.answer(1, 'of the first')).toBe('of the first')

  store.logout()
  expect(await late.answer(1, 'of the first')).toBeUndefined()
  expect(late.state.value).toBe('failed')
  // The user has changed again before answer 1. There is no third question this time: the load
  // ends as failed.
  expect(late.answers).toHaveLength(2)
  expect(await marked.answer(2, 'as a guest again')).toBe('as a guest again')
})

test('a like that the user gives while the record loads again stays', async () => {
  const { record, loadOf, answer } = openPage()
  void loadOf('2')
  await answer(1, 'first')
  // '2' and 2 count as the same record, so this is a reload, and the like outlasts an answer that
  // says `liked: false`.
  void loadOf(2)
  record.value = { ...record.value!, liked: true }
  await answer(2, 'second')
  expect(record.value).toEqual({ text: 'second', liked: true })
})

test('a late change to one record does not reach the record that takes its place', async () => {
  const { record, loadOf, answer } = openPage()
  await answer(0, 'first')
  void loadOf(2)
  // The first record still shows here, but the pending question is about another one, so the like
  // must not carry over to it.
  record.value = { ...record.value!, liked: true }
  await answer(1, 'second')
  expect(record.value).toEqual({ text: 'second', liked: false })
})
