import { noItem, writeComponentEvent, type PageInfo } from '@/log/eventTracker'

/** Both checkouts of goods log the tap with the same page address. */
export const logPayTap = (pageInfo: PageInfo): void =>
  writeComponentEvent(
    {
      ...pageInfo,
      url: 'pages/order/OrderSubmission/index',
      componentName: 'go-pay',
      componentTitle: '去支付',
    },
    'goPayClick',
    noItem,
  )
