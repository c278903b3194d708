/*
 * Checks the order of requests behind quick taps and how lists wait for them. The fake `send`
 * files each request in `answers`, so a test decides when and how it ends, while `shown` collects
 * what the user sees. The tests share one `mark`, so each takes an id of its own.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { feedback } from '@/platform/feedback'
import { useAppStore } from '@/store'
import { OVER } from '@/utils/errors'
import { afterMarks, useMark } from './useMark'
import { useMarkedList } from './useMarkedList'

const shown: boolean[] = []
const answers: { resolve(): void; reject(refusal: object): void; on: boolean }[] = []
const send = (_id: unknown, on: boolean) =>
  new Promise<void>((resolve, reject) => answers.push({ resolve, reject, on }))
const mark = useMark({ show: (_id, on) => void shown.push(on), send })
const settled = () => vi.waitFor(() => {})

beforeEach(() => {
  shown.length = 0
  answers.length = 0
})

it('sends one request after the other, so that the last tap counts', async () => {
  mark(7, true)
  // 7 and '7' give the same key, so this tap only changes what the running turn wants; `false` is
  // sent once `true` is accepted.
  mark('7', false)
  expect(shown).toEqual([true, false])
  expect(answers).toHaveLength(1)
  answers[0]!.resolve()
  await vi.waitFor(() => expect(answers.map(({ on }) => on)).toEqual([true, false]))
  answers[1]!.resolve()
  await settled()
})

it('shows what the backend holds after a refusal, and why', async () => {
  mark(8, true)
  answers[0]!.reject({ msg: '系统繁忙' })
  await vi.waitFor(() => expect(shown).toEqual([true, false]))
  expect(feedback.toast?.text).toBe('系统繁忙')
})

it('changes nothing for the next user', async () => {
  mark(9, true)
  // `OVER` ends the turn before it shows the held state or reports anything.
  answers[0]!.reject(OVER)
  await settled()
  expect(shown).toEqual([true])
})

it('asks for a list once the backend knows the last tap, and again after a tap meanwhile', async () => {
  mark(10, true)
  // The first call taps again while its answer is on the way, so that answer is dropped and the
  // list is asked for anew.
  const ask = vi.fn(async () => void (ask.mock.calls.length === 1 && mark(10, false)))
  const list = afterMarks(ask)
  await settled()
  expect(ask).not.toHaveBeenCalled()
  answers[0]!.resolve()
  await vi.waitFor(() => expect(answers).toHaveLength(2))
  answers[1]!.resolve()
  await list
  expect(ask).toHaveBeenCalledTimes(2)
})

it('shows a list soon even if a mark gets no answer, and loads it again after a late one', async () => {
  vi.useFakeTimers()
  useAppStore().token = 'token'
  const ask = vi.fn(async () => [{ id: ask.mock.calls.length }])
  const scope = effectScope()
  mark(11, true)
  const { items } = scope.run(() => useMarkedList<{ id: number }>(ask))!
  // 2000 ms outlast the 1000 that a list waits, so load 1 shows without the mark's answer. That
  // answer then raises `lateMarks`, which causes load 2.
  await vi.advanceTimersByTimeAsync(2000)
  expect(items.value).toEqual([{ id: 1 }])
  answers[0]!.resolve()
  await vi.advanceTimersByTimeAsync(2000)
  expect(items.value).toEqual([{ id: 2 }])
  scope.stop()
  vi.useRealTimers()
})
