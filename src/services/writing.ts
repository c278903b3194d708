let unfinished = 0

/**
 * While a moment is being written or a form has begun, the app does not end by itself. Returns a function that ends this.
 */
export function startWriting(): () => void {
  unfinished += 1
  let ends = () => void (unfinished -= 1)
  return () => {
    ends()
    ends = () => {}
  }
}

export const isWriting = (): boolean => unfinished > 0
