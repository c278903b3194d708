import { computed } from 'vue'
import type { Id } from '@/api/records/common'
import type { Experience } from '@/api/records/experience'
import { openPage } from '@/platform/navigation'

/** The properties that every block of travel products gets from its host. */
export interface ExperienceBlock {
  experience?: Experience | null
  /** Replaces `experience` unless it is empty. */
  experiences?: (Experience | null)[]
  showHeader?: boolean
  headerTitle?: string
  showMore?: boolean
  moreText?: string
  /** 0 shows all products. */
  limit?: number
  /** No card draws it. */
  fallbackImage?: string
  landmarkId?: Id
  /** Taps open pages, besides being emitted. */
  autoNavigate?: boolean
  detailPath?: string
  morePath?: string
}
export const experienceBlock = {
  experience: null,
  experiences: () => [],
  headerTitle: '精选体验',
  showMore: true,
  moreText: '查看全部',
  limit: 0,
  fallbackImage: '',
  landmarkId: '',
  autoNavigate: true,
  detailPath: '/pages/experienceNew/experienceProductDetail',
  morePath: '/pages/experienceNew/sortDetail',
}
export interface ExperienceTaps {
  'more-click': []
  'item-click': [experience: Experience]
}

/** Lists of mixed contents hold the id of an experience in one of these fields. */
export const experienceId = ({ id, courseId, targetId }: Experience): Id | undefined => id || courseId || targetId

type Given = ExperienceBlock & Required<Pick<ExperienceBlock, 'experiences' | 'limit' | 'morePath'>>

/** The cards of a block, and the tap that opens the full list. */
export function useExperienceCards(props: Given, emit: (tap: 'more-click') => void) {
  const cards = computed(() => {
    const given = props.experiences.length ? props.experiences : [props.experience]
    const shown = given.filter((one): one is Experience => Boolean(one))
    return props.limit > 0 ? shown.slice(0, props.limit) : shown
  })

  function openMore(): void {
    emit('more-click')
    if (props.autoNavigate && props.landmarkId) void openPage(props.morePath, { id: props.landmarkId })
  }
  return { cards, openMore }
}
