/** The links of the my tab, with their names for the log. Links without `isOpenToAll` need a login. */
export interface Entry {
  path: string
  component: string
  title: string
  isOpenToAll?: boolean
}

/**
 * `satisfies` checks every link against `Entry` but keeps the keys, so a misspelt `entries.order`
 * does not compile. With `Record<string, Entry>` as the declared type it would.
 */
export const entries = {
  footprints: { path: '/pages/shop/GoodsFoot/index', component: 'user-browse-history', title: '浏览记录' },
  works: { path: '/pages/user/myWorks/index', component: 'user-my-works', title: '我的发布' },
  addresses: { path: '/pages/user/shippingAddress/shippingAddress', component: 'user-address', title: '地址管理' },
  collections: { path: '/pages/shop/GoodsCollection/index', component: 'user-collect', title: '我的收藏' },
  orders: { path: '/pages/order/MyOrder/index', component: 'user-order', title: '我的订单' },
  inspiration: { path: '/pages/naturalCalendar/newList', component: 'user-nature-inspire', title: '自然灵感' },
  benefits: { path: '/pages/user/goodExchange/index', component: 'user-nature-benefit', title: '自然福利' },
  feedback: { path: '/pages/user/feedback/feedback', component: 'user-feedback', title: '意见反馈' },
  about: { path: '/pages/user/User/aboutApp', component: 'user-about', title: '关于Morvatell', isOpenToAll: true },
} satisfies Record<string, Entry>

/**
 * Not to be confused with `entries.collections`, which is one link: these are names and icons
 * without a path.
 */
export const collections = [
  { name: '物种', icon: 'bird-duotone' },
  { name: '地点', icon: 'mountains-duotone' },
  { name: '专题', icon: 'books-duotone' },
  { name: '动态', icon: 'aperture-duotone' },
]

export interface Task {
  name: string
  /**
   * Text with its sign, such as "+2", not a number to calculate with.
   */
  point: string
  button: string
  icon: string
  /** "parent" opens a tab, "child" any other page. */
  type: 'child' | 'parent'
  /**
   * The sign-in task has none, so whoever opens a task must be ready for undefined.
   */
  path?: string
}
/**
 * The tasks that lead here have the type "parent". If this becomes a page that is not a tab, their
 * type has to change too.
 */
const HOME = '/pages/newHome/newHome'
/**
 * Exported so that the task can be told from the others by its name without repeating the text.
 */
export const SIGN_IN = '每日签到'
export const tasks: Task[] = [
  { name: SIGN_IN, point: '+2', button: '去签到', icon: 'calendar-check-duotone', type: 'child' },
  { name: '阅读内容', point: '+2', button: '去阅读', icon: 'book-open-text-duotone', type: 'parent', path: HOME },
  { name: '分享内容', point: '+3', button: '去分享', icon: 'share-fat-duotone', type: 'parent', path: HOME },
  {
    name: '发布动态',
    point: '+5',
    button: '去发布',
    icon: 'camera-plus-duotone',
    type: 'child',
    path: '/pages/public/childIndex',
  },
]
