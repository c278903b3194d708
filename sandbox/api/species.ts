/*
 * Answers the app's requests about species: dictionaries, checklists, cards, details and
 * collecting. A handler first turns the id it was sent into a key of `species` or into a
 * checklist, and an unknown id ends in a Refusal. Reading and changing reach the same collects of
 * the world, but only changes go through `signedIn`.
 */
import type {
  addSpeciesCollect,
  delSpeciesCollect,
  getChecklistInfo,
  getChecklistSpecies,
  getDictDetail,
  getSpeciesById,
  getSpeciesCard,
} from '../../src/api/speciesApi'
import { listedSpecies, speciesBrief, speciesDetail } from '../records/species'
import { pageOf } from '../records/pageOf'
import { answer, Refusal, signedIn, type Call, type RouteTable } from '../route'
import { checklists } from '../world/checklists'
import { dictionaries } from '../world/dictionaries'
import { monthsIn } from '../world/months'
import { byId } from '../world/numbered'
import { sightings } from '../world/sightings'
import { species, type SpeciesKey } from '../world/species'

const keys = Object.keys(species) as SpeciesKey[]

/**
 * The id of a query is text, so '7' is compared as 7. A missing id becomes NaN, which equals
 * nothing, and is refused.
 */
function keyOf(id: unknown): SpeciesKey {
  const key = keys.find((one) => species[one].id === Number(id))
  if (!key) throw new Refusal('没有这个物种')
  return key
}

function checklistOf(id: unknown) {
  const checklist = byId(checklists, id)
  if (!checklist) throw new Refusal('没有这份物种手册')
  return checklist
}

const collected = ({ user, world }: Call) => world.collects.of(user, 'species')
const collects = (call: Call) => call.world.collects.of(signedIn(call), 'species')

interface Filter {
  checklistsId: number
  limit: number | string
  page: number
  month?: string
  rarity?: number | null
  speciesNameCnEn?: string
  type?: string
}

export const speciesRoutes: RouteTable = {
  'GET /sys/api/dictDetail': answer<typeof getDictDetail>(({ query }) => [
    ...(dictionaries[query.dictName ?? ''] ?? []),
  ]),
  'GET /tour/api/speciesChecklist/checklist/info': answer<typeof getChecklistInfo>(({ query }) => {
    const { name, species: listed } = checklistOf(query.id)
    // The Set drops repeats and keeps the order of first appearance: kinds a, b, a give [a, b].
    return { name, speciesTypeArray: [...new Set(listed.map((key) => species[key].kind))] }
  }),
  'POST /tour/api/speciesChecklist/checklist/species': answer<typeof getChecklistSpecies>((call) => {
    const filter = call.body as Filter
    const { checklistsId, month, rarity, speciesNameCnEn = '', type } = filter
    const word = speciesNameCnEn.trim().toLowerCase()
    // A filter that is absent lets every species through, and so does a rarity of 0 or null.
    // `parseInt` reads a month such as '5月' as 5.
    const found = checklistOf(checklistsId).species.filter(
      (key) =>
        (!type || species[key].kind === type) &&
        (!rarity || sightings[key].rarity === rarity) &&
        (!month || monthsIn(sightings[key].season).includes(parseInt(month))),
    )
    // The line break keeps a word from matching across the end of one name and the start of the
    // other. An empty word is part of every text, so it keeps all.
    const named = found
      .map((key) => listedSpecies(key, collected(call)))
      .filter(({ speciesNameCn, speciesNameEn }) => `${speciesNameCn}\n${speciesNameEn}`.toLowerCase().includes(word))
    return pageOf(named, filter)
  }),
  'GET /tour/api/species/getSpeciesCard': answer<typeof getSpeciesCard>((call) =>
    speciesBrief(keyOf(call.query.id), collected(call)),
  ),
  'GET /tour/api/species/getSpeciesById': answer<typeof getSpeciesById>((call) =>
    speciesDetail(keyOf(call.query.id), collected(call)),
  ),
  'GET /tour/api/species/collect/add': answer<typeof addSpeciesCollect>((call) => {
    // Stores the number from the table, not the text of the query.
    collects(call).add(species[keyOf(call.query.speciesId)].id)
  }),
  'GET /tour/api/species/collect/del': answer<typeof delSpeciesCollect>((call) => {
    collects(call).delete(species[keyOf(call.query.speciesId)].id)
  }),
}
