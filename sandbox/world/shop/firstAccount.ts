import type { Coupon } from '../../../src/api/records/orders'
import type { FrequentTraveler, ShippingAddress } from '../../../src/api/records/account'
import { formatDateTime } from '../../../src/utils/dates'

/** The money and points that every new user has. */
export const firstMoney = 880
export const firstPoints = 1280

/** A change of a user's points. A `number` below 0 means points that were spent. */
export interface PointsChange {
  title: string
  number: number
  at: number
}

const DAY = 86_400_000
const earned: [title: string, number: number][] = [
  ['阅读专题内容', 2],
  ['每日签到', 2],
  ['转发奖励', 3],
  ['发布动态', 5],
  ['每日签到', 2],
  ['发布专题内容', 15],
  ['每日签到', 2],
  ['发布动态', 5],
  ['转发奖励', 3],
  ['每日签到', 2],
  ['阅读专题内容', 2],
]

/** The points history of a new user, newest first. Its sum is `firstPoints`. */
export function firstChanges(): PointsChange[] {
  const changes = earned.map(([title, number], place) => ({ title, number, at: Date.now() - (place + 1) * DAY }))
  const spent = { title: '兑换好物', number: -300, at: Date.now() - 9.5 * DAY }
  const sum = [...changes, spent].reduce((total, { number }) => total + number, 0)
  const welcome = { title: '新人礼包', number: firstPoints - sum, at: Date.now() - 65 * DAY }
  return [...changes, spent, welcome].sort((one, other) => other.at - one.at)
}

export const firstAddresses = (): ShippingAddress[] => [
  {
    id: 1,
    realName: '周予安',
    phone: '13805712046',
    province: '浙江省',
    city: '杭州市',
    district: '西湖区',
    detail: '龙井路18号2幢301',
    isDefault: 1,
  },
  {
    id: 2,
    realName: '林小满',
    phone: '13951207733',
    province: '江苏省',
    city: '苏州市',
    district: '姑苏区',
    detail: '平江路66号',
    isDefault: 0,
  },
]

const traveller = (id: number, name: string, idCard: string, phone: string): FrequentTraveler => ({
  id,
  name,
  idCard,
  phone,
  type: '身份证',
})
export const firstTravellers = (): FrequentTraveler[] => [
  traveller(1, '周予安', '330106199105120021', '13805712046'),
  traveller(2, '林小满', '320508199309270044', '13951207733'),
  traveller(3, '周豆豆', '33010620180618001X', '13805712046'),
]

export const firstCoupons = (): Coupon[] => [
  { id: 1, couponPrice: 30, useMinPrice: 300, couponTitle: '自然好物券', endTime: 0 },
  {
    id: 2,
    couponPrice: 100,
    useMinPrice: 1000,
    couponTitle: '出发吧旅行券',
    endTime: formatDateTime(Date.now() + 30 * DAY),
  },
]
