/*
 * Mounts the real components on detached elements, clicks their buttons and checks which events
 * the host hears and which texts appear. `show` gives back the reactive props, so a test can act
 * as the host and change them after mounting.
 */
import { createApp, h, nextTick, reactive } from 'vue'
import { expect, test, vi } from 'vitest'
import { goBack } from '@/platform/navigation'
import LogoLoading from './LogoLoading.vue'
import Titles from './Titles.vue'

// Replaces `goBack` by a mock that only counts its calls.
vi.mock('@/platform/navigation')

function show(component: Parameters<typeof h>[0], props: Record<string, unknown>) {
  const given = reactive(props)
  const place = document.createElement('div')
  // Spreading inside the render function reads each prop there, so a later change of `given`
  // renders the component again.
  createApp(() => h(component, { ...given })).mount(place)
  const [back, action] = place.querySelectorAll('button')
  return { given, place, back, action }
}

test('the arrow steps back inside the page before it leaves it', () => {
  const onCurPageIndex = vi.fn()
  // Index 3 asks the host for 2, while 1 and null have no step before them and leave the page,
  // hence two calls of `goBack`.
  for (const curPageIndex of [3, 1, null]) show(Titles, { curPageIndex, onCurPageIndex }).back!.click()
  expect(onCurPageIndex.mock.calls).toEqual([[2]])
  expect(goBack).toHaveBeenCalledTimes(2)
})

test('"编辑" turns editing on and off, the host can do so too, and any other text only tells the host', async () => {
  const heard: unknown[] = []
  const events = {
    onIfEdit: (editing: boolean) => heard.push(editing),
    onIfSkip: () => heard.push('skip'),
    onFinish: () => heard.push('finish'),
  }
  const { given, action } = show(Titles, { ifRefreshEdit: false, ...events })
  action!.click()
  action!.click()
  given.ifRefreshEdit = true
  await nextTick()
  expect(action!.textContent).toContain('取消')
  show(Titles, { editText: '', ...events }).action!.click()
  show(Titles, { editText: '完成', titleName: '选择标签', ...events }).action!.click()
  // The two booleans come from the two clicks. The host's own change of `ifRefreshEdit` is not
  // reported back to it.
  expect(heard).toEqual([true, false, 'skip', 'skip', 'finish'])
})

test('a failure shows its reason as soon as the host gives an error code', async () => {
  const { given, place } = show(LogoLoading, { isShow: true, errorCode: 2 })
  const hints = ['很抱歉，加载失败，请检查网络是否正常']
  // Each pass first checks that the last hint still stands, then changes the code. The first hint
  // is the general one, although code 2 was given at mounting; the same code shows its own reason
  // when it comes as a change.
  for (const errorCode of [1, 5, 2]) {
    expect(place.textContent).toContain(hints.at(-1))
    given.errorCode = errorCode
    await nextTick()
    hints.push(place.querySelector('p')!.textContent)
  }
  expect(hints.slice(1)).toEqual(['去检查一下网络情况', '去检查一下网络情况', '未检测到网络，请连接后再试'])
})
