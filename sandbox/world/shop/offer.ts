/** The fields that goods and trips share. */
export interface Offer {
  name: string
  /** One sentence for cards. */
  info: string
  price: number
  /** The price before it was reduced. */
  was: number
  stock: number
  sold: number
  /** The choices with their values, and the amount that each value adds to the price. */
  choices?: Record<string, Record<string, number>>
  /** The key of a variant that is sold out. */
  soldOut?: string
  /** The key of a variant that is not offered. */
  missing?: string
}

/** One value of each choice. An offer without choices has a single variant with an empty key. */
export interface Variant {
  /** The values, sorted and joined with ",". */
  key: string
  uniqueId: string
  price: number
  stock: number
  /** The index of the first choice's value. Variants with another index have another picture. */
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
