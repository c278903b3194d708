/*
 * Turns a trip into the API's experience record, on top of the facts that its cards share. A trip
 * without nights gets a text such as 1天 instead of two numbers, and one without a currency is
 * priced in CNY.
 */
import type { Experience } from '../../src/api/records/experience'
import type { experiences } from '../world/experiences'
import { picture } from '../world/pictures'

type Trip = (typeof experiences)[keyof typeof experiences]

/** The facts that every card of a trip shows. */
export const tripFacts = ({ operator, days, nights, price, currency = undefined }: Trip) => ({
  operatorName: operator,
  ...(nights ? { durationDays: days, durationNights: nights } : { duration: `${days}天` }),
  referencePrice: price,
  currency: currency ?? 'CNY',
})

export const experienceRecord = (trip: Trip): Experience => ({
  ...tripFacts(trip),
  id: trip.id,
  title: trip.title,
  displayImage: picture(trip.view, trip.id),
  summary: trip.summary,
  tags: trip.tags,
  experienceType: trip.type,
})
