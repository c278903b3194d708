/** Whom a trip has to suit. */
export const FAMILY = '亲子友好'
export const SENIOR = '年长者友好'

const needs = [[], [FAMILY], [SENIOR], [FAMILY, SENIOR]]
/** As the backend numbers them. */
export const needsOf = (friendlyType: number | undefined): string[] => needs[friendlyType ?? 0] ?? []
export const needsText = (friendlyType: number | undefined): string => needsOf(friendlyType).join('、')
