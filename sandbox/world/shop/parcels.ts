import type { Order, TrackingEvent } from '../../../src/api/records/orders'
import { dateTime } from '../dateTime'

const HOUR = 3_600_000

/** So many hours after the order was written; the last ones once it has arrived. */
const stops: [hours: number, event: string][] = [
  [6, '【杭州市】快件已由自然好物铺寄出'],
  [9, '【杭州市】快件已到达杭州中转场'],
  [15, '【嘉兴市】快件正在运往下一站'],
  [22, '【收货城市】快件已到达营业点，快递员正在派送'],
  [25, '【收货城市】快件已签收，感谢使用'],
]

/** Oldest first. */
export function journeyOf({ createTime, _status }: Order): TrackingEvent[] {
  const start = new Date(createTime.replace(' ', 'T')).getTime()
  const isOnItsWay = _status._type === '2'
  return stops
    .slice(0, isOnItsWay ? -1 : undefined)
    .map(([hours, acceptStation]) => ({ acceptStation, acceptTime: dateTime(start + hours * HOUR) }))
}
