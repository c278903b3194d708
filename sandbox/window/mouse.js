/* A mouse drags what a finger would drag. Whatever moves by itself says so with `touch-action`. */
{
  /** In px. A mouse that moves less than this still clicks. */
  const SLOP = 6
  /** How long a row runs on after the mouse has let go of it, in ms of its last speed. */
  const RUN = 150
  /** These parts listen to touches only. */
  const TOUCHED = '.van-swipe, .van-swipe-cell, .van-picker-column'
  const TYPED = 'input, textarea, select'

  let drag = null
  let dropsClick = false

  const isRow = (element) =>
    element.scrollWidth > element.clientWidth && /auto|scroll/.test(getComputedStyle(element).overflowX)

  /** What the mouse has pressed: a row to scroll, or something to touch. */
  function grasp(target) {
    for (let one = target; one && !one.matches(TYPED); one = one.parentElement) {
      if (one.matches(TOUCHED)) return { target }
      if (!/auto|manipulation|pan-x/.test(getComputedStyle(one).touchAction)) return null
      if (isRow(one)) return { target, row: one, from: one.scrollLeft }
    }
    return null
  }

  function touch(type, { clientX, clientY }) {
    const finger = { identifier: 0, target: drag.target, clientX, clientY, pageX: clientX, pageY: clientY }
    const touches = type === 'touchend' ? [] : [finger]
    const event = new Event(type, { bubbles: true, cancelable: true })
    drag.target.dispatchEvent(Object.assign(event, { touches, targetTouches: touches, changedTouches: [finger] }))
  }

  /** Where the row comes to rest. The browser can't snap it, since it would also do so under the mouse. */
  function restOf(row, left) {
    const last = row.scrollWidth - row.clientWidth
    const wish = Math.min(Math.max(left, 0), last)
    const padding = parseFloat(getComputedStyle(row).scrollPaddingLeft) || 0
    const start = row.getBoundingClientRect().left + padding - row.scrollLeft
    const stops = [...row.children]
      .filter((child) => getComputedStyle(child).scrollSnapAlign !== 'none')
      .map((child) => Math.min(child.getBoundingClientRect().left - start, last))
    return stops.length ? stops.sort((one, other) => Math.abs(one - wish) - Math.abs(other - wish))[0] : wish
  }

  /** Only a row that a wheel scrolls needs the browser to snap it. */
  const snapAgain = ({ currentTarget: row }) => void (row.style.scrollSnapType = '')

  function letGo({ row, speed }) {
    row.addEventListener('wheel', snapAgain, { once: true, passive: true })
    row.scrollTo({ left: restOf(row, row.scrollLeft - speed * RUN), behavior: 'smooth' })
  }

  function press(event) {
    dropsClick = false
    if (event.pointerType !== 'mouse' || event.button) return
    drag = grasp(event.target)
    if (!drag) return
    Object.assign(drag, { x: event.clientX, y: event.clientY, lastX: event.clientX, at: event.timeStamp, speed: 0 })
    if (!drag.row) touch('touchstart', event)
  }

  function move(event) {
    if (!drag) return
    if (!event.buttons) return release(event)
    const [across, down] = [event.clientX - drag.x, event.clientY - drag.y]
    if (!dropsClick && Math.hypot(across, down) < SLOP) return
    // A row leaves movements up and down to others.
    if (!dropsClick && drag.row && Math.abs(down) > Math.abs(across)) return void (drag = null)
    dropsClick = true
    if (!drag.row) return touch('touchmove', event)
    drag.speed = (event.clientX - drag.lastX) / Math.max(1, event.timeStamp - drag.at)
    Object.assign(drag, { lastX: event.clientX, at: event.timeStamp })
    drag.row.style.scrollSnapType = 'none'
    drag.row.scrollTo({ left: drag.from - across, behavior: 'instant' })
  }

  function release(event) {
    const ended = drag
    if (!ended) return
    if (!ended.row) touch('touchend', event)
    drag = null
    if (ended.row && dropsClick) letGo({ ...ended, speed: event.timeStamp - ended.at < 100 ? ended.speed : 0 })
  }

  /** A click without `detail` comes from the keyboard. */
  function click(event) {
    if (!dropsClick || !event.detail) return
    dropsClick = false
    event.preventDefault()
    event.stopImmediatePropagation()
  }

  addEventListener('pointerdown', press, true)
  addEventListener('pointermove', move, true)
  addEventListener('pointerup', release, true)
  addEventListener('pointercancel', release, true)
  addEventListener('click', click, true)
  addEventListener('selectstart', (event) => drag && event.preventDefault(), true)
  addEventListener('dragstart', (event) => event.preventDefault(), true)
}
