import type { Id } from '@/api/records/common'
import type { MomentPost } from '@/api/records/posting'

export type MediaKind = 'img' | 'video'

const EMPTY_EDITOR = '<p><br></p>'

/** Readers find the links by their class. The styles are the same as in older moments. */
const links = {
  topic: 'class="topic-tags" style="color: #516850; font-size: 28rpx; text-decoration: none;"',
  landmark: 'class="landmark-tags" style="color: #516850; font-size: 28rpx;text-decoration: none;"',
  tag: 'class="tag-tags" style="color: #516850; margin-right: 5px;text-decoration: none; font-size: 28rpx; margin-right: 8rpx"',
  spacedTag: 'class="tag-tags" style="color: #516850; text-decoration: none; font-size: 28rpx; margin-right: 8rpx"',
}

const escapes: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' }
const escaped = (text: string) => text.replace(/[&<>"]/g, (letter) => escapes[letter]!)

function link(kind: keyof typeof links, name: string, after = ''): string {
  const shown = escaped(name)
  return `<a ${links[kind]} href="https://app?name=${shown}&identification=#${shown}#">#${shown}${after}</a>`
}

/** A link for a tag within the text. */
export const inlineTag = (name: string): string => link('tag', name, '#')

export interface LinkedNames {
  topic?: string | null
  landmark?: string | null
  tags?: string[]
}

/** The user's text, followed by links to the moment's topic, landmark and tags. */
export function momentDescription(
  body: string,
  { topic, landmark, tags = [] }: LinkedNames,
  spacedTags = false,
): string {
  const tagLinks = tags.map((name) => (spacedTags ? link('spacedTag', name, ' ') : link('tag', name)))
  return [
    body === EMPTY_EDITOR ? '' : body,
    topic ? `<p>${link('topic', topic)}</p>` : '',
    landmark ? `<p>${link('landmark', landmark)}</p>` : '',
    tagLinks.length ? `<p>${tagLinks.join('')}</p>` : '',
  ].join('')
}

interface PostedDraft {
  title: string
  description: string
  /** The public addresses of all pictures in their order, or of the film and then its cover. */
  addresses: string[]
  topicId: Id | null
  landmarkId?: Id | null
  tagIds: Id[]
}

export function momentPost(kind: MediaKind, { addresses, tagIds, ...draft }: PostedDraft): MomentPost {
  const [first = '', second = ''] = addresses
  return {
    ...draft,
    url: kind === 'img' ? addresses.join() : first,
    coverUrl: kind === 'img' ? first : second,
    tagIds: tagIds.join(),
    address: null,
    lat: null,
    lng: null,
  }
}
