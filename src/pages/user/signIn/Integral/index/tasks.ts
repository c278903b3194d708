/*
 * Describes the ways to earn points as data: the texts to show, the names for logging a tap and,
 * for tasks on other pages, a function that goes there. The daily sign-in stands outside the list
 * and has neither `button` nor `open`. The points in the subtitles are mere text; nothing here
 * awards them, so they must be kept in step with the real rules by hand.
 */
import { makerWebUrl } from '@/config/settings'
import { openPage, switchTab } from '@/platform/navigation'
import { openAddress } from '@/services/openAddress'

/** The names of a tap for the log. */
export interface Named {
  code: string
  name: string
  event: string
}

export interface PointsTask extends Named {
  title: string
  subTitle: string
  button: string
  icon: string
  /**
   * Runs on the tap, so building the list opens nothing. The result is `unknown`, so callers can't
   * rely on what it returns.
   */
  open: () => unknown
}

/** The sign-in happens on the page itself. */
export const signInTask = {
  title: '每日签到',
  subTitle: '每日签到，积分+2。',
  icon: 'calendar-check-duotone',
  code: 'daily-sign-In',
  name: '每日签到赚积分',
  event: 'dailySignInClick',
}

/** The tasks on other pages that earn points. */
export const tasks: PointsTask[] = [
  {
    title: '发布动态',
    subTitle: '每发布一条动态，积分+5。',
    button: '去发布',
    icon: 'camera-plus-duotone',
    code: 'publish-moment',
    name: '发布动态赚积分',
    event: 'publishMomentClick',
    open: () => openPage('/pages/public/index'),
  },
  {
    title: '转发分享',
    subTitle: '分享内容给微信好友或微信朋友圈，积分+3。',
    button: '去分享',
    icon: 'share-fat-duotone',
    code: 'forward-share',
    name: '转发分享赚积分',
    event: 'forwardShareClick',
    open: () => switchTab('/pages/newHome/newHome'),
  },
  {
    title: '阅读专题内容',
    subTitle: '阅读完一篇专题图文内容，积分+2。',
    button: '去阅读',
    icon: 'book-open-text-duotone',
    code: 'reading-focus',
    name: '阅读专题赚积分',
    event: 'readingFocusClick',
    open: () => switchTab('/pages/newKnowledge/newKnowledge'),
  },
  {
    title: '发布专题内容',
    subTitle: '创作者成功发布一篇专题图文、视频或音频，积分+15。',
    button: '去完成',
    icon: 'article-duotone',
    code: 'publish-course',
    name: '发布专题',
    event: 'publishCourseClick',
    // Built from the configured base address, while the other tasks name routes within the app.
    open: () => openAddress(`${makerWebUrl}/settle`),
  },
]

/**
 * This and `details` are taps that belong to no task, so they carry log names only.
 */
export const goodies: Named = { code: 'redeem-goodies', name: '好物兑换', event: 'redeemGoodiesClick' }
export const details: Named = { code: 'points-details', name: '积分明细', event: 'pointsDetailsClick' }
