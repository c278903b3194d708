let editors = 0

/** While the user writes, the app does not end by itself. Answers what ends this. */
export function startWriting(): () => void {
  editors += 1
  let ends = () => void (editors -= 1)
  return () => {
    ends()
    ends = () => {}
  }
}

export const isWriting = (): boolean => editors > 0
