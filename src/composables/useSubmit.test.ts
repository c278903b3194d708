import { expect, test, vi } from 'vitest'
import { useSubmit } from './useSubmit'

test('a second submit is ignored until the first has ended or has had no answer for too long', async () => {
  vi.useFakeTimers()
  const answers: ((text: string) => void)[] = []
  const done: string[] = []
  const form = useSubmit(async (): Promise<void> => {
    const asked = new Promise<string>((resolve) => answers.push(resolve))
    done.push(await form.latest(asked))
  }, 5000)

  void form.submit()
  void form.submit()
  expect([answers.length, form.busy.value]).toEqual([1, true])
  answers[0]!('at once')
  await vi.advanceTimersByTimeAsync(0)
  expect([done, form.busy.value]).toEqual([['at once'], false])

  void form.submit()
  await vi.advanceTimersByTimeAsync(5000)
  expect(form.busy.value).toBe(false)
  answers[1]!('late')
  await vi.advanceTimersByTimeAsync(0)
  expect(done).toEqual(['at once', 'late'])

  void form.submit()
  await vi.advanceTimersByTimeAsync(5000)
  void form.submit()
  answers[2]!('overtaken')
  answers[3]!('latest')
  await vi.advanceTimersByTimeAsync(0)
  expect([done.slice(2), form.busy.value]).toEqual([['latest'], false])
  vi.useRealTimers()
})
