let editors = 0

/** While a moment is being written, the app does not end by itself. Returns a function that ends this. */
export function startWriting(): () => void {
  editors += 1
  let ends = () => void (editors -= 1)
  return () => {
    ends()
    ends = () => {}
  }
}

export const isWriting = (): boolean => editors > 0
