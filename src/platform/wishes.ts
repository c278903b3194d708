let wish = 0

/** Each tap is a new wish of the user. So is what reaches the app without one: the back key, a notification. */
export const wishAnew = (): void => void (wish += 1)
addEventListener('click', wishAnew, true)

/** The navigations that the app makes for one wish, which may be several. They run one after the other. */
export class Row {
  wish = wish
  isOver = false
  last: Promise<unknown> = Promise.resolve()
  /** For the navigation that is waiting just now. */
  onOver = () => {}

  /** What has not happened yet never does. */
  end(): void {
    this.isOver = true
    this.onOver()
  }

  /** The user has just asked for the same once more. */
  renew(): void {
    this.wish = wish
  }
}

let row = new Row()

/** The row of the present wish, which ends that of the wish before. */
export function currentRow(): Row {
  if (row.isOver || row.wish !== wish) {
    row.end()
    row = new Row()
  }
  return row
}

/** Answers `none` when the user has overtaken this navigation. */
export function inTurn<T>(run: (row: Row) => Promise<T>, none: T): Promise<T> {
  const mine = currentRow()
  const turn = mine.last.then(() => (mine.isOver ? none : run(mine)))
  mine.last = turn.catch((error) => reportError(error))
  return turn
}
