/*
 * Turns taps on the shown film into log steps and the actions that follow them. The film is read
 * at the moment of the tap, so the same functions serve whichever film is shown then. `follow` and
 * `openAuthor` log their step first and check the login afterwards, which is how a guest's tap
 * still gets into the log. Follow results come back through `markFollow` into `followed`, which
 * `canFollow` asks before it looks at the film's own `hasFollow`.
 */
import { reactive, ref, watch, type ComputedRef } from 'vue'
import type { Id } from '@/api/records/common'
import type { FilmMoment } from '@/api/records/feeds'
import { useFollow, useMarkTaps } from '@/composables/useContentMarks'
import type { Page } from '@/composables/usePage'
import { openPage } from '@/platform/navigation'
import { noMultipleClicks } from '@/services/noMultipleClicks'
import { preLoginFun } from '@/services/preLogin'
import { useAppStore } from '@/store'
import { sameId } from '@/utils/sameId'
import type { useFilmChain } from './filmChain'

interface Given {
  page: Page
  chain: ReturnType<typeof useFilmChain>
  film: ComputedRef<FilmMoment | undefined>
  change: (id: Id, fields: Partial<FilmMoment>) => void
}

/** The buttons of the shown film. Each tap is a step of the journey in the log, even if it only leads to the login. */
export function useFilmActions({ page, chain, film, change }: Given) {
  const store = useAppStore()
  const mark = useMarkTaps<FilmMoment>({ kind: 'moment', show: change, card: page.query }, chain.step)

  /** The authors whom the user has followed or unfollowed on this visit. All their films show it. */
  const followed = reactive(new Map<string, boolean>())
  const markFollow = useFollow((uid, on) => void followed.set(String(uid), on))
  // The entries belong to one reader. Without the clearing they would override `hasFollow` with
  // what the previous reader did.
  watch(
    () => store.reader,
    () => followed.clear(),
  )
  const isOwn = ({ owner }: FilmMoment) => sameId(owner?.uid, store.userInfo.uid)

  const authorFields = ({ owner }: FilmMoment) => ({
    contentId: String(owner?.uid ?? ''),
    contentTitle: owner?.nickname ?? '',
  })

  const isExtended = ref(false)

  return {
    like: () => film.value && mark('like', film.value),
    collect: () => film.value && mark('collect', film.value),

    // An entry in `followed` wins even when it is false, because `??` passes on only from null or
    // undefined: with an entry of false and `hasFollow` true, the author can be followed again.
    canFollow: (one: FilmMoment): boolean =>
      !(followed.get(String(one.owner?.uid)) ?? one.owner?.hasFollow) && !isOwn(one),

    follow(): void {
      const shown = film.value
      if (!shown?.owner) return
      chain.step('follow', { ...authorFields(shown), actionResult: 'follow' })
      if (!store.isLogin) return void preLoginFun()
      markFollow(shown.owner.uid, true)
    },

    openAuthor(): void {
      const shown = film.value
      if (!shown?.owner) return
      const chainRef = chain.step('author_click', { ...authorFields(shown), contentType: 'user' })
      // A tap on one's own name is logged, but opens no page.
      if (isOwn(shown)) return
      if (!store.isLogin) return void preLoginFun()
      const { uid: id } = shown.owner
      noMultipleClicks(openPage('/pages/blogger/blogger', { id, chainRef }), id)
    },

    /** Answers whether the comments may open. */
    comment(): boolean {
      // Unlike `follow`, this logs a step even when no film is shown, with an empty id and title.
      const { id, title = '' } = film.value ?? {}
      chain.step('comment', { contentId: String(id ?? ''), contentTitle: title })
      if (!store.isLogin) void preLoginFun()
      return store.isLogin
    },

    openTag(name: string): void {
      const chainRef = chain.step('tag_click', { contentTitle: name, contentType: 'tag' })
      void openPage('/pages/newKnowledge/lableResult/index', { name, chainRef })
    },

    isExtended,
    extend(): void {
      // Names the state after the tap, so it has to be worked out before the flip below: a closed
      // text logs "expand".
      chain.step('synopsis_toggle', { actionResult: isExtended.value ? 'collapse' : 'expand' })
      isExtended.value = !isExtended.value
    },
  }
}
