/*
 * Merges the landmarks of China and abroad into one table, and adds an id and a journey to each.
 */
import { numbered } from '../numbered'
import { abroad } from './abroad'
import { china } from './china'
import { journeys, type Journey } from './journeys'
import type { LandmarkEntry } from './landmark'

export type LandmarkKey = keyof typeof china | keyof typeof abroad
export type LandmarkInWorld = LandmarkEntry & { id: number; journey: Journey }

/**
 * Ids start at 1 and 101, so a 101st entry in `china` would share its id with the first one
 * abroad.
 */
const numberedEntries: Record<LandmarkKey, LandmarkEntry & { id: number }> = {
  ...numbered<keyof typeof china, LandmarkEntry>(1, china),
  ...numbered<keyof typeof abroad, LandmarkEntry>(101, abroad),
}

export const landmarks = Object.fromEntries(
  Object.entries(numberedEntries).map(([key, entry]) => [key, { ...entry, journey: journeys[key as LandmarkKey] }]),
) as Record<LandmarkKey, LandmarkInWorld>
