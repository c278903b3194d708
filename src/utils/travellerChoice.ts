import type { Id } from '@/api/records/common'

/** A tap on one traveller: chosen or no longer; beyond the number of tickets the first chosen one makes room. */
export function tapTraveller(chosen: Id[], id: Id, tickets: number): Id[] {
  if (chosen.includes(id)) return chosen.filter((one) => one !== id)
  return [...(chosen.length < tickets ? chosen : chosen.slice(1)), id]
}

/** Boxes tell the ticked ones in the list's order: one too many drops the first that was chosen before. */
export const tickTravellers = (chosen: Id[], ticked: Id[], tickets: number): Id[] =>
  ticked.length <= tickets ? ticked : ticked.filter((id) => id !== chosen[0])
