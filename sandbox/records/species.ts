/*
 * Builds the species records for lists, briefs and detail pages. All three start from names, which
 * holds the shared fields and a cover, and then add texts or pictures of their own. Covers come
 * from portrait, which sets an animal into the landscape of its first landmark or falls back to a
 * plate.
 */
import type { ListedSpecies, SpeciesBrief, SpeciesDetail } from '../../src/api/records/species'
import { lights, plate, scene, type Light } from '../pictures'
import { habitOf, isAnimal } from '../pictures/animals'
import { landOf, picture } from '../world/pictures'
import { species, type SpeciesKey } from '../world/species'
import { infoLevelOf, placesOf, speciesText } from '../world/speciesTexts'

/**
 * Names with an apostrophe or an accent, which can't be derived from the key.
 */
const ours: Partial<Record<SpeciesKey, string>> = {
  pallassGull: "Pallas's Gull",
  przewalskisGazelle: "Przewalski's Gazelle",
  pereDavidsDeer: "Père David's Deer",
  grevysZebra: "Grévy's Zebra",
  brydesWhale: "Bryde's Whale",
  clarksClownfish: "Clark's Clownfish",
}

/**
 * Splits the key at its capitals: blackNeckedCrane becomes "Black Necked Crane" and then
 * "Black-necked Crane". The hyphen step looks for a leading space, so it must come after the
 * split.
 */
const englishName = (key: SpeciesKey) =>
  ours[key] ??
  key
    .replace(/[A-Z]/g, (letter) => ` ${letter}`)
    .replace(/^./, (letter) => letter.toUpperCase())
    .replace(
      / (Headed|Crowned|Necked|Faced|Billed|Throated|Breasted|Nosed)/g,
      (part) => `-${part.trim().toLowerCase()}`,
    )

/** The animal where it lives. A species that can't stand in a landscape, or lives at no landmark, gets a plate. */
function portrait(key: SpeciesKey, light: Light): string {
  const { id, subject, kind } = species[key]
  const [place] = placesOf(key)
  if (!isAnimal(subject) || !place) return plate({ subject, seed: id })
  const { view } = place
  const { swimmer, waterline, flies } = habitOf(subject)
  const wades = swimmer || (kind === '鸟类' && waterline)
  // At the sea, an animal fits if it swims, keeps to the waterline or flies. Elsewhere, swimmers
  // and waterline birds fit only on ice, and all other animals fit. Whatever does not fit gets
  // water as its foreground, so a swimmer never lies on dry land.
  const fits = view[2] === 'sea' ? swimmer || waterline || flies : !wades || view[2] === 'ice'
  const near = fits ? view[2] : 'water'
  // The cast switches off the type check for this combination, so the choice of near above has to
  // yield one that scene can draw.
  return scene({ light, far: view[1], near, animal: subject, seed: id } as Parameters<typeof scene>[0])
}

/**
 * The id picks one of the first three lights, so a species keeps the same cover in every record.
 */
const names = (key: SpeciesKey, collected: Set<number>) => {
  const { id, name } = species[key]
  return {
    speciesNameCn: name,
    speciesNameEn: englishName(key),
    speciesCoverImage1: portrait(key, lights[id % 3]!),
    infoLevel: infoLevelOf(key, species[key]),
    isCollect: collected.has(id),
  }
}

/**
 * For a species without a landscape, both cover images are the same plate.
 */
export const listedSpecies = (key: SpeciesKey, collected: Set<number>): ListedSpecies => ({
  ...names(key, collected),
  speciesId: species[key].id,
  speciesCoverImage2: plate({ subject: species[key].subject, seed: species[key].id }),
})

export function speciesBrief(key: SpeciesKey, collected: Set<number>): SpeciesBrief {
  const { line, intro } = speciesText(key)
  return { ...names(key, collected), id: species[key].id, oneLineIntro: line, shortParagraph: intro[0] }
}

export function speciesDetail(key: SpeciesKey, collected: Set<number>): SpeciesDetail {
  const { id, subject } = species[key]
  const { line, intro, season, behaviour, photo, rule } = speciesText(key)
  const places = placesOf(key)
  // The gallery repeats the test from portrait; without it, a species that has no landscape would
  // show the same plate several times. The plate closes the gallery in either case.
  return {
    ...names(key, collected),
    id,
    oneLineIntro: line,
    fullIntro: intro.join('\n'),
    speciesGallery: [
      ...(isAnimal(subject) && places.length ? lights.slice(1, 6).map((light) => portrait(key, light)) : []),
      plate({ subject, seed: id }),
    ],
    bestSeasonDescription: season,
    speciesTypicalBehavior: behaviour,
    speciesPhotographHint: photo,
    speciesObserveRule: rule,
    speciesLandmarkQueryVoList: places.slice(0, 5).map((place) => ({
      id: place.id,
      toponym: place.name,
      coverImg21: picture(landOf(place.view), place.id, 'banner'),
    })),
  }
}
