import type { Order, TrackingEvent } from '../../../src/api/records/orders'
import { formatDateTime, parseDate } from '../../../src/utils/dates'
import { regions } from './regions'

const HOUR = 3_600_000

/** The stops of a parcel, with their hours after the order. The last stop is the arrival. */
const stops: [hours: number, place: string, event: string][] = [
  [6, '昆明市', '快件已由自然好物铺寄出'],
  [9, '昆明市', '快件已到达昆明中转场'],
  [15, '贵阳市', '快件正在运往下一站'],
  [22, '', '快件已到达营业点，快递员正在派送'],
  [25, '', '快件已签收，感谢使用'],
]

const cityIn = (address: string): string =>
  regions()
    .flatMap(({ c: cities = [] }) => cities)
    .find(({ n: name }) => address.includes(name))?.n ?? '目的地'

/** The stops that the parcel has passed, oldest first. */
export function journeyOf({ createTime, userAddress, _status }: Order): TrackingEvent[] {
  const start = parseDate(createTime).getTime()
  const isOnItsWay = _status._type === '2'
  return stops.slice(0, isOnItsWay ? -1 : undefined).map(([hours, place, event]) => ({
    acceptStation: `【${place || cityIn(userAddress)}】${event}`,
    acceptTime: formatDateTime(start + hours * HOUR),
  }))
}
