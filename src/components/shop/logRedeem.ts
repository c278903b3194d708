import type { GoodsInfo } from '@/api/records/goods'
import type { Page } from '@/composables/usePage'
import { setArgs, writeMainLog } from '@/log/alilog'
import { writeComponentEvent } from '@/log/eventTracker'

const url = 'pages/user/goodExchange/goodsDetail'
const pageName = '好物详情页'

/** A tap on the button that buys. Both pages of goods log it under the same address. */
export function logRedeem(page: Page, { id, storeName: title, image, storeInfo }: GoodsInfo): void {
  writeMainLog('click', {
    ...page.initLogData(pageName),
    page_code: url,
    args: setArgs(id, undefined, title, image, storeInfo),
    module_code: 'redeem',
    module_title: '兑换',
  })
  Object.assign(page.pageInfo, { url, pageName })
  const pageInfo = { ...page.pageInfo, componentName: 'redeem', componentTitle: '兑换' }
  writeComponentEvent(pageInfo, 'redeemClick', { id, title, index: '', type: '' })
}
