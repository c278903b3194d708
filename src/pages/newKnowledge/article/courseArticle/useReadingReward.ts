/*
 * Each time the page reaches its bottom, claims points for the article and keeps its id with the
 * day in stored text. Signed-out readers and pairs already stored end the claim before any
 * request.
 */
import { incomeIntegral } from '@/api/goodsApi'
import type { Page } from '@/composables/usePage'
import { useSubmit } from '@/composables/useSubmit'
import { toast } from '@/platform/feedback'
import { onPageBottom } from '@/platform/lifecycle'
import { useAppStore } from '@/store'
import { storage } from '@/store/storage'
import { getNowFormatDate } from '@/utils/dates'
import { textsIn } from '@/utils/texts'

const reward = { category: 'integral', number: 2, title: '阅读专题奖励', type: 'view' }

/** Gives points to a user who reads to the end, once a day for each opened article. */
export function useReadingReward({ query }: Page): void {
  const store = useAppStore()
  const { submit: claim } = useSubmit(async () => {
    const reading = `${query.id}+${getNowFormatDate()}`
    const rewarded = () => textsIn(storage.get('viewArticle'))
    if (!store.isLogin || rewarded().includes(reading)) return
    const { data } = await incomeIntegral(reward)
    // The list is read again after the request, so that pairs stored meanwhile are kept. A failed
    // request throws before this line and leaves the pair open for another claim.
    storage.set('viewArticle', [...rewarded(), reading].join(','))
    if (!data?.viewFlag) void toast('积分获取成功', { ms: 2000 })
  })
  onPageBottom(() => void claim().catch(() => {}))
}
