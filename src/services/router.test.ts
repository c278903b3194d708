/*
 * Runs the router against the page stack of the platform, with pages that render nothing.
 * Navigation starts once; before each test the storage, the login and the stack are reset, so a
 * test begins logged out with the home page alone. The tests then compare the routes left on the
 * stack, from the bottom up.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { pageTable } from '@/pages'
import { goBack, openPage, pageStack, relaunch, startNavigation } from '@/platform/navigation'
import { storage } from '@/platform/storage'
import { useAppStore } from '@/store'
import { _router, handleLoginFailure, handleUrlParam, parseUrl } from './router'

/**
 * Routes on the stack have no leading slash, but the router's list of open pages has one. Hence
 * `ACTIVITY` loses its first character wherever it is compared with the stack.
 */
const HOME = 'pages/newHome/newHome'
const LOGIN = 'pages/user/newLogin/newLogin'
const MY = 'pages/user/User/index'
const ACTIVITY = '/pages/active/active'
const store = useAppStore()
const stack = () => pageStack().map(({ route }) => route)

beforeAll(() => startNavigation(pageTable, async () => ({ render: () => null })))
beforeEach(async () => {
  localStorage.clear()
  store.logout()
  await relaunch(HOME)
})

test('logged out, only the listed pages open, and a refusal is silent', async () => {
  const told = vi.fn()
  // The gate compares a text as a whole, so the query makes this one differ from the listed
  // address. The record further down passes, because only its path is compared.
  await _router.push(`${ACTIVITY}?id=5`, told, told, told)
  await _router.push({ path: '/pages/user/setting/setting' }, told, told, told)
  expect(stack()).toEqual([HOME])
  expect(told).not.toHaveBeenCalled()
  await _router.push({ path: ACTIVITY, query: { id: 5 } }, told)
  expect(pageStack().at(-1)).toMatchObject({ route: ACTIVITY.slice(1), query: { id: '5' } })
  expect(told).toHaveBeenCalledWith({ errMsg: 'navigateTo:ok' })
  // This becomes a text before the gate sees it, and passes because the list holds the agreement
  // page together with this type.
  await _router.push(parseUrl({ path: '/pages/user/User/agreement', query: { type: '用户协议' } }))
  expect(stack()).toHaveLength(3)
  store.login('abc')
  await _router.push(`${ACTIVITY}?id=5`)
  expect(stack()).toHaveLength(4)
})

test.each([
  ['pages/firstPage/index', [HOME]],
  [LOGIN, [HOME]],
  ['pages/user/setting/setting', [HOME, 'pages/user/setting/setting']],
])('a step back to %s', async (below, left) => {
  await openPage(below)
  await openPage(ACTIVITY)
  // `go` looks at the page below: the first page leads to the home tab, a login page makes it two
  // steps, and otherwise the count given holds. It returns before the navigation has ended, hence
  // the wait.
  _router.go(1)
  await vi.waitFor(() => expect(stack()).toEqual(left))
})

// After the logout the router relaunches the current address through the gate. With `?id=5` the
// gate refuses it and the stack stays, while the bare address is listed and replaces the stack.
test.each([
  ['on the my tab the login opens', `/${MY}`, `/${MY}`, [MY, LOGIN]],
  ['a page with a query stays', `${ACTIVITY}?id=5`, `${ACTIVITY}?id=5`, [HOME, ACTIVITY.slice(1)]],
  ['an open page starts afresh', ACTIVITY, ACTIVITY, [ACTIVITY.slice(1)]],
  ['the login page stays and is not remembered', LOGIN, '', [HOME, LOGIN]],
])('a lost login: %s', async (_, url, remembered, pages) => {
  store.login('abc')
  await openPage(url)
  handleLoginFailure()
  await goBack(0)
  expect(stack()).toEqual(pages)
  expect(storage.get('redirect')).toBe(remembered)
  expect([store.isLogin, store.isAuthorizationPage]).toEqual([false, remembered !== ''])
})

test('the parameters of an old address', () => {
  // `%41` gives A and `%u4e2d` gives 中, while `%zz` is not hexadecimal and stays. What follows a
  // second equals sign is dropped, and the later `id` wins.
  expect(handleUrlParam('/a?id=1&title=%41%u4e2d%zz=x&id=2')).toEqual({ id: '2', title: 'A中%zz' })
  expect(handleUrlParam('/a')).toEqual({})
})
