import type { Id } from '@/api/records/common'

/** Chooses a traveller, or removes a chosen one. One more than there are tickets replaces the first one chosen. */
export function tapTraveller(chosen: Id[], id: Id, tickets: number): Id[] {
  if (chosen.includes(id)) return chosen.filter((one) => one !== id)
  return [...(chosen.length < tickets ? chosen : chosen.slice(1)), id]
}

/** The checkboxes give the travellers in the list's order. One too many replaces the first one chosen before. */
export const tickTravellers = (chosen: Id[], ticked: Id[], tickets: number): Id[] =>
  ticked.length <= tickets ? ticked : ticked.filter((id) => id !== chosen[0])
