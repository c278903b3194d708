import { computed } from 'vue'
import type { Id } from '@/api/records/common'
import type { Experience } from '@/api/records/experience'
import { openPage } from '@/platform/navigation'

/** What a host tells a block of travel products, however it draws them. */
export interface ExperienceBlock {
  experience?: Experience | null
  /** Wins over the single one. */
  experiences?: (Experience | null)[]
  showHeader?: boolean
  headerTitle?: string
  showMore?: boolean
  moreText?: string
  /** 0: all. */
  limit?: number
  /** No card draws it; hosts tell it to all of them. */
  fallbackImage?: string
  landmarkId?: Id
  /** Taps open pages, besides telling the host. */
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

/** Lists that mix kinds carry the id of an experience in one of these. */
export const experienceId = ({ id, courseId, targetId }: Experience): Id | undefined => id || courseId || targetId

type Given = ExperienceBlock & Required<Pick<ExperienceBlock, 'experiences' | 'limit' | 'morePath'>>

/** The cards of a block, and its way to all others. */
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
