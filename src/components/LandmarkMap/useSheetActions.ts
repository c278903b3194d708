/*
 * Turns the sheet's buttons into page openings and collecting. Each action also reports its step
 * to `chain`, and those that open a page hand the reference they get from it to that page.
 */
import type { LandmarkContentLabel } from '@/api/records/landmark'
import type { SpeciesChecklistBrief } from '@/api/records/species'
import { openPage } from '@/platform/navigation'
import { asUser } from '@/services/preLogin'
import type { LandmarkMap } from './useLandmarkMap'
import type { MapChain } from './useMapChain'

/** The actions of the buttons in the sheet. */
export function useSheetActions({ landmark, isCollected, toggleCollected, forPoster }: LandmarkMap, chain: MapChain) {
  return {
    collect(): void {
      // Comes before the toggle, so the chain gets the state that the user saw when tapping.
      chain.collect(isCollected.value)
      asUser(toggleCollected)
    },

    share(): void {
      void openPage('/pages/explore/explorePoster', { param: forPoster(), chainRef: chain.share() })
    },

    openDetail(activeTab?: string, label?: LandmarkContentLabel): void {
      const chainRef = chain.detail(activeTab, label)
      // Without a label this is undefined, and spreading it below adds no course keys to the
      // query.
      const guide = label && { courseLabelId: label.id ?? '', courseLabelName: label.name ?? '' }
      void openPage('/pages/explore/exploreDetail', { id: landmark.value?.id, activeTab, ...guide, chainRef })
    },

    openChecklist(checklist: SpeciesChecklistBrief): void {
      void openPage('/pages/explore/list', { id: checklist.id, chainRef: chain.checklist(checklist) })
    },
  }
}
