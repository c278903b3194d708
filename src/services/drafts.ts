import { reactive } from 'vue'
import type { Comment } from '@/api/records/comments'
import { pagesUser, type OpenPage } from '@/platform/navigation'
import { sendOnce } from '@/utils/sendOnce'

const begin = () => reactive({ text: '', isOnItsWay: false, sender: sendOnce<Comment, Comment>() })
/** A comment that a user has begun and not sent yet. */
export type Draft = ReturnType<typeof begin>

const drafts = new WeakMap<OpenPage, Map<string, Draft>>()

/** The user's text for one receiver. It lasts as long as the page, also while its box is closed. */
export function draftOf(page: OpenPage, receiver: string): Draft {
  const ofPage = drafts.get(page) ?? new Map<string, Draft>()
  const key = `${pagesUser.value} ${receiver}`
  const draft = ofPage.get(key) ?? begin()
  drafts.set(page, ofPage.set(key, draft))
  return draft
}

export const holdsDraft = (page: OpenPage): boolean =>
  [...(drafts.get(page)?.values() ?? [])].some(({ text }) => text !== '')
