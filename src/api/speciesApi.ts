/*
 * Builds the requests for species, checklists, theme maps and dictionaries, and returns what
 * `apiClient` gives back. Three reads come in pairs that share a path and differ only in `open`,
 * so a change of path or record type must be made in both. The type arguments vanish at runtime,
 * so nothing here checks the shape of an answer.
 */
import { apiClient } from './apiClient'
import type { CollectedSpecies } from './records/collected'
import type { SpeciesSection } from './records/keywords'
import type { LandmarkThemeMap } from './records/landmark'
import type { ChecklistInfo, ListedSpecies, SpeciesBrief, SpeciesDetail } from './records/species'

/**
 * One object serves all open calls of this module, so it must not be changed at runtime.
 */
const open = { login: false }

// Species, checklists, theme maps and dictionaries
export const addSpeciesCollect = (data: object) => apiClient.get('/tour/api/species/collect/add', data)
/**
 * Like `addSpeciesCollect`, this goes out as GET, whereas the course collects in `userApi` use
 * POST.
 */
export const delSpeciesCollect = (data: object) => apiClient.get('/tour/api/species/collect/del', data)
export const getByThemeSpecies = (data: object) =>
  apiClient.get<SpeciesSection[]>('/tour/remote/landmarkKeyword/getByThemeSpecies', data, open)
export const getChecklistInfo = (data: object) =>
  apiClient.get<ChecklistInfo>('/tour/api/speciesChecklist/checklist/info', data, open)
export const getChecklistSpecies = (data: object) =>
  apiClient.post<ListedSpecies[]>('/tour/api/speciesChecklist/checklist/species', data, open)
export const getDictDetail = (data: object) =>
  apiClient.get<{ label: string; value: string }[]>('/sys/api/dictDetail', data, open)
/**
 * The map's scale and centre are typed as number, text or null, so convert and check them before
 * calculating.
 */
export const getLandmarkThemeMap = (data: object) =>
  apiClient.get<LandmarkThemeMap>('/tour/api/landmarkThemeMap', data, open)
/**
 * Pairs with `getChecklistSpecies`: same path, same POST, but without `open`.
 */
export const getLoginChecklistSpecies = (data: object) =>
  apiClient.post<ListedSpecies[]>('/tour/api/speciesChecklist/checklist/species', data)
/**
 * Pairs with `getSpeciesById`. Without `open`, the client's default login setting applies.
 */
export const getLoginSpeciesById = (data: object) =>
  apiClient.get<SpeciesDetail>('/tour/api/species/getSpeciesById', data)
export const getLoginSpeciesCard = (data: object) =>
  apiClient.get<SpeciesBrief>('/tour/api/species/getSpeciesCard', data)
export const getSpeciesById = (data: object) =>
  apiClient.get<SpeciesDetail>('/tour/api/species/getSpeciesById', data, open)
export const getSpeciesCard = (data: object) =>
  apiClient.get<SpeciesBrief>('/tour/api/species/getSpeciesCard', data, open)
export const getSpeciesCollects = (data: object) =>
  apiClient.get<CollectedSpecies[]>('/tour/api/species/getSpeciesCollects', data)
