import { onScopeDispose, ref, type Ref } from 'vue'
import { ignoreNextTap } from '@/platform/taps'
import { closes, isTap, pullOf, touchBegun, touchMoved, type SheetTouch } from './sheetTouch'

/** In ms. A click that comes later than this after the last touch was made with the keyboard. */
const SETTLED = 150

/** The sheet follows a finger or a pressed mouse, and closes when it is pulled down. */
export function useSheetTouch(content: Ref<HTMLElement | null>, close: () => void) {
  /** How far the sheet is pulled down, in px. */
  const pull = ref(0)
  const isHeld = ref(false)
  let touch: SheetTouch | null = null
  let endedAt = 0

  const scrolled = () => content.value?.scrollTop ?? 0

  function begin(y: number, at: number): void {
    touch = touchBegun(y, scrolled(), at)
    isHeld.value = true
  }
  function move(y: number): void {
    if (!touch || !isHeld.value) return
    touch = touchMoved(touch, y)
    pull.value = pullOf(touch, scrolled())
  }
  function end({ timeStamp }: Event): void {
    if (!touch || !isHeld.value) return
    isHeld.value = false
    endedAt = timeStamp
    if (touch.isDrag) ignoreNextTap()
    if (closes(touch, scrolled())) close()
    else pull.value = 0
  }

  const mouseMoved = ({ clientY }: MouseEvent) => move(clientY)
  function forgetMouse(): void {
    removeEventListener('pointermove', mouseMoved)
    removeEventListener('pointerup', mouseReleased)
  }
  function mouseReleased(event: Event): void {
    forgetMouse()
    end(event)
  }
  onScopeDispose(forgetMouse)

  return {
    pull,
    isHeld,
    listeners: {
      touchstartPassive: ({ touches, timeStamp }: TouchEvent) => begin(touches[0]!.clientY, timeStamp),
      touchmovePassive: ({ touches }: TouchEvent) => move(touches[0]!.clientY),
      touchend: end,
      touchcancel: end,
      pointerdown({ pointerType, clientY, timeStamp }: PointerEvent) {
        if (pointerType !== 'mouse') return
        begin(clientY, timeStamp)
        addEventListener('pointermove', mouseMoved)
        addEventListener('pointerup', mouseReleased)
      },
    },

    /** Runs the action for a tap, not at the end of a drag or of a long press. */
    tapped(action: () => void): void {
      const isKeyPress = performance.now() - endedAt > SETTLED
      if (isKeyPress || (touch && isTap(touch, endedAt))) action()
    },
  }
}
