/*
 * Records each query that `useOffers` sends and compares sorting, paging and searching through
 * them. The first query comes from creating the list, before any tap.
 */
import { effectScope } from 'vue'
import { expect, test } from 'vitest'
import { useOffers, type OfferQuery } from './useOffers'

test('each tap sorts in the next way, by one field at a time, and a typed word counts only after a search', async () => {
  const asked: OfferQuery[] = []
  const ask = (query: OfferQuery) => {
    asked.push(query)
    return Promise.resolve({ data: [{ id: asked.length }] })
  }
  const offers = effectScope().run(() => useOffers(ask, { size: 1, keyword: '鸟' }))!
  // Four taps on price give asc, desc, unsorted and asc again; the tap on sales then resets price.
  for (const field of ['price', 'price', 'price', 'price', 'sales'] as const) offers.sortBy(field)
  expect(asked.map(({ priceOrder, salesOrder }) => `${priceOrder}/${salesOrder}`)).toEqual([
    ...['/', 'asc/', 'desc/', '/', 'asc/', '/asc'],
  ])

  // Lets the pending answers arrive before the next page is asked for.
  await new Promise((resolve) => setTimeout(resolve))
  offers.typed.value = '茶'
  await offers.more()
  expect(asked.at(-1)).toMatchObject({ page: 2, keyword: '鸟' })
  offers.search()
  expect(offers.items.value).toEqual([])
  expect(asked.at(-1)).toMatchObject({ page: 1, keyword: '茶', salesOrder: 'asc', sid: 0 })
})
