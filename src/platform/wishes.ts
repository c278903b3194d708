let wish = 0

/** Each tap is a new wish of the user, and so are the back key, a notification and a typed address. */
export const wishAnew = (): void => void (wish += 1)
addEventListener('click', wishAnew, true)

/** The navigations that the app makes for one wish of the user. They run one after the other. */
export class Row {
  wish = wish
  isOver = false
  last: Promise<unknown> = Promise.resolve()
  /** Called at the end of the row. The navigation that waits for its page sets it. */
  onOver = () => {}

  /** Cancels the navigations that have not happened yet. */
  end(): void {
    this.isOver = true
    this.onOver()
  }

  /** Keeps the row alive when the user asks for the same page once more. */
  renew(): void {
    this.wish = wish
  }
}

let row = new Row()

/** Cancels what the app was about to open or close for an older wish. */
export function endOlderNavigations(): void {
  if (!row.isOver && row.wish === wish) return
  row.end()
  row = new Row()
}

/** The row that a new navigation joins. */
export function rowToJoin(): Row {
  endOlderNavigations()
  return row
}

/** Runs a navigation after the others of its row. Answers `none` when a newer wish has cancelled it. */
export function inTurn<T>(run: (row: Row) => Promise<T>, none: T): Promise<T> {
  const mine = rowToJoin()
  const turn = mine.last.then(() => (mine.isOver ? none : run(mine)))
  mine.last = turn.catch((error) => reportError(error))
  return turn
}
