import type { GoodsInfo } from '@/api/records/goods'
import type { Page } from '@/composables/usePage'
import { beHaviorLog, userOrFalse } from '@/log/alilog'

/** Logs a tap on the button that buys. Both pages of goods log it under the same address. */
export function logRedeem(page: Page, { id, storeName: title, image, storeInfo }: GoodsInfo): void {
  page.logTap({
    as: { url: 'pages/user/goodExchange/goodsDetail', pageName: '好物详情页' },
    moduleCode: 'redeem',
    moduleTitle: '兑换',
    eventName: 'redeemClick',
    eventData: { id, title, index: '', type: '' },
    userId: userOrFalse(),
    args: { id, title, pic: image, desc: storeInfo },
  })
  // Later log entries name this button too, because they share this record.
  beHaviorLog.module_code = 'redeem'
}
