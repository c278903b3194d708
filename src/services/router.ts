import { buildUrl, decodeText, pageAddress, type QueryInput } from '@/platform/address'
import { toast } from '@/platform/feedback'
import { goBack, openPage, pageStack, relaunch, replacePage, switchTab, type OpenPage } from '@/platform/navigation'
import { hasScope } from '@/platform/permissions'
import { copyText } from '@/platform/phone'
import { useAppStore } from '@/store'
import { storageCache } from '@/store/storageCache'

export type RouteTarget = string | { path: string; query?: QueryInput }
type Callback = (result: { errMsg: string }) => void

const HOME = '/pages/newHome/newHome'
const LOGIN = '/pages/user/newLogin/newLogin'
const MY = '/pages/user/User/index'

/** The pages that a logged-out user may open through the login gate. They are compared as exact texts. */
const OPEN_TO_ALL = new Set([
  HOME,
  '/pages/naturalCalendar/list',
  '/pages/lineAndCommodity/specialDetail',
  '/pages/newKnowledge/courseDetail/newCourseDetail',
  '/pages/adudioPage/index',
  '/pages/adudioPage/adudioDetail',
  '/pages/newKnowledge/article/articleCollect',
  '/pages/newKnowledge/article/courseArticle',
  '/pages/newKnowledge/article/article',
  '/pages/specialPage/specialPage',
  '/pages/active/active',
  '/pages/newKnowledge/newKnowledge',
  '/pages/newKnowledge/sortDetail/sortDetail',
  '/pages/newKnowledge/videoSearch/videoSearch',
  LOGIN,
  '/pages/user/User/agreement?type=用户协议',
  '/pages/user/User/agreement?type=隐私政策',
  '/pages/user/goodExchange/integralGoodsDetail',
])

export const handleAuth = (): boolean => useAppStore().isLogin

/** A path text stands unchanged; a record becomes one address. */
export const parseUrl = (target: RouteTarget): string =>
  typeof target === 'string' ? target : buildUrl(target.path, target.query)

export interface GatedNavigation {
  url: string
  complete?: Callback
  fail?: Callback
  success?: Callback
}

/** The login gate. Returns nothing when a logged-out user may not open the page. */
export function handleLoginStatus(
  target: RouteTarget,
  complete?: Callback,
  fail?: Callback,
  success?: Callback,
): GatedNavigation | undefined {
  const path = typeof target === 'string' ? decodeText(target) : target.path
  if (!handleAuth() && !OPEN_TO_ALL.has(path)) return undefined
  return { url: parseUrl(target), complete, fail, success }
}

const gated =
  (name: string, open: (url: string) => Promise<boolean>) =>
  async (...asked: Parameters<typeof handleLoginStatus>): Promise<void> => {
    const navigation = handleLoginStatus(...asked)
    if (!navigation) return
    const opened = await open(navigation.url)
    const result = { errMsg: `${name}:${opened ? 'ok' : 'fail'}` }
    if (opened) navigation.success?.(result)
    else navigation.fail?.(result)
    navigation.complete?.(result)
  }

/**
 * Most pages open others by `openPage` and close by `goBack`. These functions differ: the ones that open a page do nothing
 * when the login gate is closed (`openGated` leads to the login then), and `go` skips a login page below.
 */
export const _router = {
  mode: 'history',
  /** The page shown last and its route, written at every show. */
  app: null as OpenPage | null,
  currentRoute: null as PageRoute | null,
  push: gated('navigateTo', openPage),
  replace: gated('redirectTo', replacePage),
  reLaunch: gated('reLaunch', relaunch),
  switchTab: gated('switchTab', switchTab),

  go(count: number): void {
    const below = `/${getPrePageUrl()}`
    if (below === '/pages/firstPage/index') void switchTab(HOME)
    else void goBack(below === LOGIN ? 2 : count)
  },

  back: (): void => void goBack(),
}

export interface PageRoute {
  name: string
  query: Record<string, string>
  params: Record<string, string>
}
export const parseRoute = ({ route, query }: OpenPage): PageRoute => ({ name: route, query, params: query })

export const getCurPageUrl = (): string => pageStack().at(-1)?.route ?? ''
export const getCurrentPageUrl = getCurPageUrl
export const getPrePageUrl = (): string => pageStack().at(-2)?.route ?? ''
export function getCurrentPageUrlWithArgs(): string {
  const page = pageStack().at(-1)
  return page ? pageAddress(page.route, page.query) : ''
}

/** Ends a login that the backend no longer knows, and remembers where the user was. */
export function handleLoginFailure(): void {
  const store = useAppStore()
  store.logout()
  store.updateAuthorizationPage(false)
  if (`/${getCurPageUrl()}` === LOGIN) return
  store.updateAuthorizationPage(true)
  routerPermissions(`/${getCurrentPageUrlWithArgs()}`)
}

export function routerPermissions(url = `/${getCurrentPageUrlWithArgs()}`): void {
  storageCache.set('redirect', url)
  void (url === MY ? _router.push(LOGIN) : _router.reLaunch(url))
}

const legacyUnescape = (text: string) =>
  text.replace(/%u([\da-f]{4})|%([\da-f]{2})/gi, (_, wide: string | undefined, narrow: string) =>
    String.fromCharCode(parseInt(wide ?? narrow, 16)),
  )

/** The parameters of an address from outside, decoded by the old escape rules. */
export function handleUrlParam(url: string): Record<string, string> {
  const start = url.indexOf('?')
  if (start < 0) return {}
  const pairs = url
    .slice(start + 1)
    .split('&')
    .map((pair) => pair.split('='))
  return Object.fromEntries(pairs.map(([key = '', value = '']) => [key, legacyUnescape(value)]))
}

/** The parameters of the scanned code that has opened the current page. They come joined in one parameter, `scene`. */
export function handleQrCode(): Record<string, string> | undefined {
  const scene = pageStack().at(-1)?.query.scene
  return scene ? handleUrlParam(`?${scene}`) : undefined
}

export async function copyClipboard(text: string): Promise<void> {
  try {
    await copyText(text)
  } catch {
    return toast('复制失败', { ms: 2000 })
  }
  await toast('复制成功', { ms: 2000 })
}

export const authorize = (scope: string): Promise<boolean> => hasScope(`scope.${scope}`)
