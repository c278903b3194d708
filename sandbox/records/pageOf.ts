interface Asked {
  page?: number | string
  limit?: number | string
}

/** The page of a list that a request asks for. `size` counts where the request names no limit. */
export function pageOf<Item>(list: readonly Item[], { page, limit }: Asked, size = 10): Item[] {
  const [number, length] = [Number(page) || 1, Number(limit) || size]
  return list.slice((number - 1) * length, number * length)
}
