/*
 * Turns an operator record, or null, into the flat set of fields for the page. Lists go through
 * `parseJsonArray` first, and then each item is converted on its own.
 */
import type { Operator } from '@/api/records/experience'
import { operatorCoverUrl } from '@/config/settings'
import { firstText, parseJsonArray, textOf } from '@/utils/looseFields'

/**
 * Plain text becomes an ability without an icon. `{ img: 'a', name: '观鸟' }` gives the icon "a" and
 * the text "观鸟". `operatorFacts` drops items whose text stays empty.
 */
const abilityOf = (item: unknown) =>
  typeof item === 'string'
    ? { icon: '', text: item }
    : {
        icon: firstText(item, 'icon', 'iconUrl', 'image', 'img'),
        text: firstText(item, 'text', 'description', 'desc', 'title', 'name'),
      }

/** The operator's fields as the page shows them. The same fact may stand in different fields of the record. */
export const operatorFacts = (record: Operator | null) => ({
  displayName: firstText(record, 'displayName', 'legalName'),
  legalName: textOf(record?.legalName),
  tagline: textOf(record?.tagline),
  logo: textOf(record?.logo),
  coverImage: firstText(record, 'image', 'coverImage') || operatorCoverUrl,
  about: firstText(record, 'shortIntro', 'publicNote'),
  specialties: parseJsonArray(record?.specialties).map(textOf),
  regions: parseJsonArray(record?.serviceAreas).map(textOf),
  abilities: parseJsonArray(record?.capabilities)
    .map(abilityOf)
    .filter(({ text }) => text),
})
export type OperatorFacts = ReturnType<typeof operatorFacts>
