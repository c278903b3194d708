import { randomUUID } from 'node:crypto'
import type { LoginRecord } from '../../src/api/records/account'
import { avatar, type Subject } from '../pictures'
import type { SandboxUser, World } from './index'
import { earlierMoments } from './earlierMoments'
import { firstMoney, firstPoints } from './shop/firstAccount'

/** The phone number that the carrier's look-up tells. */
export const ownNumber = '13800000621'
const YEAR = 365 * 86_400_000
const FACES: Subject[] = ['owl', 'fox', 'duck', 'panda', 'rabbit', 'penguin', 'lotus', 'chipmunk']

export const holderOf = ({ users }: World, phone: string): SandboxUser | undefined =>
  users.find(({ info }) => phone && info.phone === phone)

/** The user with a phone number. An unknown number becomes a new user. */
export const userByPhone = (world: World, phone: string): SandboxUser => holderOf(world, phone) ?? newUser(world, phone)

function newUser(world: World, phone: string): SandboxUser {
  const uid = world.newUid()
  const info = {
    uid,
    phone,
    nickname: `自然旅人${phone.slice(-4)}`,
    username: phone,
    avatar: avatar({ subject: FACES[uid % FACES.length] ?? 'owl', seed: uid }),
    background: '',
    description: '',
    birthday: '',
    interest: '',
    sex: '',
    integral: firstPoints,
    nowMoney: firstMoney,
    pwdState: 0,
    hasPassword: false,
  }
  const user = { info, token: randomUUID(), createdAt: Date.now(), password: '', partnerIds: new Set<string>() }
  world.users.push(user)
  for (const { isFilm, post, postedAt } of earlierMoments()) world.posted.add(uid, isFilm, post, postedAt)
  return user
}

/** Nobody can log in to the account any more. What its user has posted and written stays, without their name. */
export function closeAccount({ collects }: World, user: SandboxUser): void {
  collects.forget(user)
  const { uid } = user.info
  Object.assign(user, { info: { uid, phone: '', nickname: '用户已注销' }, token: randomUUID(), password: '' })
  user.partnerIds.clear()
}

/** The user whose token stands in an `Authorization` header or a `token` field. */
export function userByToken(world: World, bearer = ''): SandboxUser | null {
  const token = bearer.replace(/^Bearer /, '')
  return world.users.find((user) => user.token === token) ?? null
}

/** The answer to every way of signing in. */
export const loginOf = ({ token }: Pick<SandboxUser, 'token'>): LoginRecord => ({
  token,
  expires_time: Date.now() + YEAR,
})
