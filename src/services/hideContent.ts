import type { Id } from '@/api/records/common'
import { addDislike } from '@/api/userApi'
import { toast } from '@/platform/feedback'
import { useAppStore } from '@/store'

/** Takes a content out of the lists of all open pages. `sourceType` is "moment", "course" or "courseArticle". */
export function hideContent(reason: 'content' | 'author' | 'report', id: Id, sourceType: string): void {
  const store = useAppStore()
  store.setReportType(reason)
  store.setDisLikeId(id, sourceType === 'moment' ? 'moment' : 'course')
}

interface Dislike {
  authorId?: Id
  contentId: Id
  contentType: string
  feedbackType: 'content' | 'author'
}

/** The lists load without a disliked author once the backend knows, also when the content's page has closed by then. */
export async function sendDislike(dislike: Dislike): Promise<void> {
  await addDislike(dislike)
  hideContent(dislike.feedbackType, dislike.contentId, dislike.contentType)
  void toast('我们将为你优化推荐内容。', { ms: 2000 })
}
