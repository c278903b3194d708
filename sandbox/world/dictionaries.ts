import { animalGroups, birdGroups } from './speciesThemes'

/** The choices that the backend offers in filters, in their order. */
export const dictionaries: Record<string, readonly { label: string; value: string }[]> = {
  species_rarity: ['容易见到', '不太常见', '难得一见', '仅限封闭保育区'].map((label, place) => ({
    label,
    value: `r${place + 1}`,
  })),
  theme_animals: animalGroups.map(({ name }) => ({ label: name, value: name })),
  theme_birds: birdGroups.map(({ name }) => ({ label: name, value: name })),
}
