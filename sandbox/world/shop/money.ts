/** Adding sums such as 0.1 and 0.2 leaves parts of a cent, which this removes. */
export const wholeCents = (sum: number): number => Math.round(sum * 100) / 100
