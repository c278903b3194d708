/** What the shop sells, whether goods or a trip. */
export interface Offer {
  name: string
  /** One sentence for cards. */
  info: string
  price: number
  /** The price before it was reduced. */
  was: number
  stock: number
  sold: number
  /** What there is to choose, and what each value adds to the price. */
  choices?: Record<string, Record<string, number>>
  /** The one combination that is gone. */
  soldOut?: string
  /** One that was never offered. */
  missing?: string
}

/** One value of each choice; a single one without a key when there is nothing to choose. */
export interface Variant {
  /** The values, sorted and joined with ",". */
  key: string
  uniqueId: string
  price: number
  stock: number
  /** The place of its first value: variants that differ in it look different. */
  look: number
}

const combine = (choices: Record<string, number>[]): string[][] =>
  choices.reduce<string[][]>(
    (all, values) => all.flatMap((one) => Object.keys(values).map((value) => [...one, value])),
    [[]],
  )

export function variantsOf({ id, price, stock, choices = {}, soldOut }: Offer & { id: number }): Variant[] {
  const offered = Object.values(choices)
  const combinations = combine(offered)
  return combinations.map((values, place) => {
    const key = [...values].sort().join()
    const extra = values.reduce((sum, value, at) => sum + (offered[at]?.[value] ?? 0), 0)
    return {
      key,
      uniqueId: `${id}-${place + 1}`,
      price: price + extra,
      stock: key === soldOut ? 0 : Math.ceil(stock / combinations.length),
      look: Object.keys(offered[0] ?? {}).indexOf(values[0] ?? ''),
    }
  })
}
