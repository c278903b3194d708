/*
 * Describes the film feed's journey for the log and hands it to the shared journey code. The film
 * and its index come in as functions, so a record can name the film shown at that moment, not the
 * one the page opened with. The behaviour chains are created here for each call and passed on
 * under the names that the journey code expects.
 */
import type { FilmMoment } from '@/api/records/feeds'
import type { ContentChain } from '@/composables/useContentChain'
import { stepNames, useMomentJourney } from '@/composables/useMomentJourney'
import type { Page } from '@/composables/usePage'
import { createBehaviorChains } from '@/log/behaviorChain'

const names = stepNames('slider-video', 'sliderVideo')
/**
 * The first part goes into the component name and the last into the event name: "like" and "Like"
 * give slider-video-like and sliderVideoLike.
 */
const steps = {
  video_switch: names('switch', '视频切换', 'Switch'),
  play_toggle: names('player', '视频播放切换', 'PlayToggle'),
  synopsis_toggle: names('synopsis', '展开简介', 'SynopsisToggle'),
  tag_click: names('tag', '视频标签点击', 'TagClick'),
  voice_click: names('disc', '音频盘面点击', 'VoiceClick'),
  more_open: names('more-open', '打开更多操作', 'MoreOpen'),
  more_action: names('more', '更多操作', 'MoreAction'),
  share: names('share', '视频分享', 'Share'),
  follow: names('follow', '关注作者', 'FollowClick'),
  author_click: names('author', '作者主页', 'AuthorClick'),
  comment: names('comment', '视频评论', 'CommentClick'),
  like: names('like', '视频点赞', 'Like'),
  collect: names('collect', '视频收藏', 'Collect'),
}
/**
 * Taken from the table's keys, so a step without an entry there does not compile.
 */
type Step = keyof typeof steps

const chainOf = (id: string, film: () => FilmMoment | undefined, index: () => number): ContentChain<Step> => ({
  pageName: 'ugc视频详情页',
  chainKey: `slider-video-${id || 'page'}`,
  component: 'slider-video-page',
  title: 'ugc视频详情页',
  // Before a film has loaded there is no content, which is told as null.
  content: () => {
    const shown = film()
    return shown ? { contentId: shown.id, contentTitle: shown.title ?? '', contentType: 'video' } : null
  },
  // Each value is text, and a missing one is empty rather than undefined.
  extra: () => ({
    videoId: String(film()?.id ?? ''),
    videoTitle: film()?.title ?? '',
    authorId: String(film()?.owner?.uid ?? ''),
    videoIndex: String(index()),
  }),
  begins: () => ({ scene: 'slider-video', enterEventName: 'sliderVideoEnter', enterStepName: 'enter' }),
  enter: names('page', 'ugc视频详情页', 'Enter'),
  exit: names('exit', 'ugc视频详情离开', 'Exit'),
  ends: { unload: 'destroy' },
  steps,
})

/** The journey through the film feed, for the log. */
export function useFilmChain(page: Page, film: () => FilmMoment | undefined, index: () => number) {
  // Journeys of its own, since the page's would add a category of the content to the records.
  const chains = createBehaviorChains()
  const journey = {
    route: page.route,
    chainRef: page.chainRef,
    getBehaviorChain: chains.get,
    startBehaviorChain: chains.start,
    restoreBehaviorChain: chains.restore,
    pushBehaviorStep: chains.push,
    endBehaviorChain: chains.end,
    createBehaviorChainRef: chains.createRef,
  }
  // The id is read once, so the chain key keeps the film that opened the page while the video id
  // follows the feed.
  return useMomentJourney(journey, chainOf(page.query.id ?? '', film, index))
}
