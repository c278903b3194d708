import type { Page } from 'playwright-core'
import { LONG_WORD } from '../../sandbox/steering/spoil'

/** Texts with a word longer than any line that leave the window, or are cut off by their box without an ellipsis. */
export const overflows = (page: Page): Promise<string[]> =>
  page.evaluate((word) => {
    const front = document.querySelector<HTMLElement>('[data-route]:not([inert])')!
    const found: string[] = []
    const texts = document.createTreeWalker(front, NodeFilter.SHOW_TEXT)
    for (let node = texts.nextNode(); node; node = texts.nextNode()) {
      const parent = node.parentElement!
      if (!node.textContent!.includes(word) || !parent.checkVisibility({ visibilityProperty: true })) continue
      const range = document.createRange()
      range.selectNodeContents(node)
      const right = Math.max(...Array.from(range.getClientRects(), (rect) => rect.right))
      let edge = innerWidth
      for (let box: HTMLElement | null = parent; box && box !== front; box = box.parentElement) {
        const { overflowX, textOverflow } = getComputedStyle(box)
        if (overflowX === 'visible') continue
        // A text may go on where its box scrolls sideways or ends in an ellipsis.
        edge =
          textOverflow === 'ellipsis' || /auto|scroll/.test(overflowX) ? Infinity : box.getBoundingClientRect().right
        break
      }
      if (right > edge + 1)
        found.push(`too wide: <${parent.localName} class="${parent.className}"> ${node.textContent}`)
    }
    return found
  }, LONG_WORD)
