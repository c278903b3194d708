import { numbered } from '../numbered'
import { abroad } from './abroad'
import { china } from './china'
import type { LandmarkEntry } from './landmark'

export type LandmarkKey = keyof typeof china | keyof typeof abroad
export type LandmarkInWorld = LandmarkEntry & { id: number }

export const landmarks: Record<LandmarkKey, LandmarkInWorld> = {
  ...numbered<keyof typeof china, LandmarkEntry>(1, china),
  ...numbered<keyof typeof abroad, LandmarkEntry>(101, abroad),
}
