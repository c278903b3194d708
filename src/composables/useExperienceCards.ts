import { computed } from 'vue'
import type { Id } from '@/api/records/common'
import type { Experience } from '@/api/records/experience'

interface Given {
  experience?: Experience | null
  /** Wins over the single one. */
  experiences: (Experience | null)[]
  /** 0: all. */
  limit: number
}

/** Lists that mix kinds carry the id of an experience in one of these. */
export const experienceId = ({ id, courseId, targetId }: Experience): Id | undefined => id || courseId || targetId

/** The travel products that a block of cards shows. */
export const useExperienceCards = (props: Given) =>
  computed(() => {
    const given = props.experiences.length ? props.experiences : [props.experience]
    const shown = given.filter((one): one is Experience => Boolean(one))
    return props.limit > 0 ? shown.slice(0, props.limit) : shown
  })
