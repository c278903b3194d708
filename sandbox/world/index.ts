import type { UserInfo } from '../../src/store/types'

export interface SandboxUser {
  info: UserInfo & { uid: number; phone: string }
  token: string
}

/** What the sandbox remembers until it stops. */
export interface World {
  users: SandboxUser[]
}

export const createWorld = (): World => ({ users: [] })
