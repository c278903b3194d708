import { reactive, ref } from 'vue'
import { addCommunityImage, addCommunityVideo, removeMoment } from '@/api/homeApi'
import type { Id } from '@/api/records/common'
import type { MomentWaterfallItem } from '@/api/records/feeds'
import type { MomentPost } from '@/api/records/posting'
import { getSelfPage } from '@/api/userApi'
import { noItem } from '@/log/eventTracker'
import { askAboveAll, showLoading, toast } from '@/platform/feedback'
import { onPageLeave, onPageShow, onPageUnload } from '@/platform/lifecycle'
import { pageStack } from '@/platform/navigation'
import { forUser } from '@/services/forUser'
import { useAppStore } from '@/store'
import { handleErrorMessage, OVER } from '@/utils/errors'
import { listOf } from '@/utils/listOf'
import { momentPost, type MediaKind } from '@/utils/momentPost'
import { sendOnce } from '@/utils/sendOnce'
import { until } from '@/utils/until'
import { useMomentMedia } from './useMomentMedia'
import type { Page } from './usePage'
import { useSubmit } from './useSubmit'
import { useWriting } from './useWriting'

/** The log knows all editors by the name of the first one. */
const loggedPage = { url: 'pages/newKnowledge/publish/publish', pageName: 'ugs发布页' }
const NOTICE = 3000

interface Links {
  description: string
  topicId: Id | null
  landmarkId?: Id | null
  tagIds: Id[]
}

interface Options {
  /** The one kind of media that this editor takes. */
  kind?: MediaKind
  /** The text and its links, as they are posted. */
  links: () => Links
  /** The content that the log names when the button is tapped. */
  subject?: () => { id: Id; title: string }
  /** Tells the user that the moment was posted, for `NOTICE` ms. */
  announce: (ms: number) => void
  notice: string
  /** Called when the user has had time to read that the moment was posted. */
  leave: () => void
  /** Called when the user has answered whether to give the moment up. */
  answered: (givesUp: boolean) => void
}

/** A moment that is being written. It lasts until it is posted or its page closes. */
export function useMomentDraft(page: Page, options: Options) {
  const title = ref('')
  const description = ref('')
  /** A new value empties the rich text editor. */
  const clearStamp = ref(0)
  const media = useMomentMedia(options.kind)
  const isPosted = ref(false)

  const beginWriting = useWriting()
  beginWriting()

  const isEmpty = () => !title.value && !description.value && !media.list.length
  let question: Promise<boolean> | undefined
  let openQuestion: AbortController | undefined
  let isGivenUp = false
  /** There while the post is on its way. It answers whether the moment was posted. */
  let posting: Promise<boolean> | undefined

  /**
   * Asks only once, even if several things would end the moment, also while another page is in front. Only 取消发布 gives
   * it up, and only before the post.
   */
  async function cancel(): Promise<boolean> {
    if (posting) return false
    if (question) return question
    openQuestion = new AbortController()
    question = askAboveAll({
      title: '确认取消发布吗？',
      content: '取消发布后，内容将无法保留。',
      cancelText: '取消发布',
      confirmText: '继续编辑',
      dismissed: true,
      signal: openQuestion.signal,
    }).then((goesOn) => {
      question = undefined
      isGivenUp = !goesOn
      options.answered(!goesOn)
      return !goesOn
    })
    return question
  }
  onPageLeave(async () => isPosted.value || isEmpty() || (await cancel()) || Boolean(await posting))

  function logPublishing(): void {
    const unknown = { collcet_id: '', pic: '', desc: '', user_name: '', type: '', publish_time: '', index: '' }
    const subject = options.subject?.() ?? { id: '', title: '' }
    page.logTap({
      as: loggedPage,
      moduleCode: 'over-button',
      moduleTitle: '发布按钮',
      eventName: 'overButtonClick',
      eventData: noItem,
      args: { ...unknown, ...subject, useid: useAppStore().userInfo.uid || '' },
    })
  }

  const sender = sendOnce<unknown, MomentWaterfallItem>()
  const deliver = (kind: MediaKind, post: MomentPost) =>
    sender.send({
      content: JSON.stringify(post),
      send: () => (kind === 'img' ? addCommunityImage : addCommunityVideo)(post),
      async find() {
        const { data } = await getSelfPage({ page: 1, limit: 10 })
        // Each upload has an address of its own, so the cover tells.
        return listOf(data).find(({ coverUrl }) => coverUrl === post.coverUrl)
      },
      remove: removeMoment,
    })
  /** A moment that is given up does not turn up among the user's works later. */
  onPageUnload(async () => {
    const store = useAppStore()
    await until(() => store.networkStatus?.networkType !== 'none')
    try {
      if (store.isLogin) await sender.withdraw()
    } catch (failure) {
      if (failure !== OVER) void toast('动态可能已经发布，可以在我的作品里删除', { ms: NOTICE })
    }
  })

  /** Posts the moment only when all of its pictures are uploaded. */
  async function send(kind: MediaKind, text: Links & { title: string }): Promise<boolean> {
    const isComplete = await forUser(media.complete())
    if (isGivenUp) return false
    if (!isComplete) {
      void toast('有内容没有上传成功，请再试一次', { ms: 2000 })
      return false
    }
    const post = momentPost(kind, { ...text, addresses: media.list.map(({ address }) => address) })
    const delivered = deliver(kind, post)
    posting = delivered.then(
      () => true,
      () => false,
    )
    openQuestion?.abort()
    await delivered.finally(() => (posting = undefined))
    return true
  }

  const publishing = useSubmit(async () => {
    const { kind, list } = media
    if (isPosted.value) return
    if (!kind || !list.length) return void toast('请上传影像数据')
    if (!title.value) return void toast('请输入标题')
    logPublishing()
    isGivenUp = false
    // The page may close while the pictures are uploaded, and its text editor with it.
    const text = { title: title.value, ...options.links() }
    try {
      isPosted.value = await showLoading(send(kind, text), '发布中', true)
    } catch (failure) {
      return handleErrorMessage(failure)
    }
    if (isPosted.value) celebrate()
  })

  let isDue = false

  function celebrate(): void {
    if (!pageStack().includes(page.self!)) return void toast(options.notice, { ms: NOTICE })
    options.announce(NOTICE)
    page.later(NOTICE, () => {
      isDue = true
      if (page.isInFront()) finish()
    })
  }
  function finish(): void {
    if (!isDue) return
    isDue = false
    options.leave()
  }
  onPageShow(finish)

  return reactive({
    title,
    description,
    clearStamp,
    media,
    isPosted,
    isBusy: publishing.busy,
    publish: publishing.submit,
    isEmpty,
    cancel,
    clear(): void {
      title.value = description.value = ''
      clearStamp.value = Date.now()
      media.keep([])
      isPosted.value = false
    },
  })
}
