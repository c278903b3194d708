import Inline from 'quill/blots/inline'
import { inlineTag } from '@/utils/momentPost'

const template = document.createElement('template')

/** A tag within the text. Its value is the tag's name, which stays when the user edits the words of the link. */
export class TagLink extends Inline {
  static override blotName = 'tag'
  static override tagName = 'A'
  static override className = 'tag-tags'

  static override create(name: string): HTMLElement {
    template.innerHTML = inlineTag(name)
    const link = template.content.firstElementChild as HTMLElement
    link.replaceChildren()
    return link
  }

  static formats(link: HTMLElement): string {
    return /[?&]name=(.*)&identification=/.exec(link.getAttribute('href') ?? '')?.[1] ?? link.textContent
  }
}
