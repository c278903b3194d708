/** The groups of travellers that a trip can suit. */
export const FAMILY = '亲子友好'
export const SENIOR = '年长者友好'

const needs = [[], [FAMILY], [SENIOR], [FAMILY, SENIOR]]
/** The needs behind the backend's number. */
export const needsOf = (friendlyType: number | undefined): string[] => needs[friendlyType ?? 0] ?? []
export const needsText = (friendlyType: number | undefined): string => needsOf(friendlyType).join('、')
