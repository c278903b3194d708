export interface Size {
  width: number
  height: number
}

/** The pictures of a moment: their addresses, joined by commas. What has another ending is no picture. */
export const picturesIn = (url: unknown): string[] =>
  String(url ?? '')
    .split(',')
    .flatMap((part) => part.match(/https?:\/\/.+?\.(?:jpe?g|png|gif)/gi) ?? [])

/** As wide as the window, in px. Tall pictures leave room for the text; one whose size is not known is 3:4. */
export function shownSize(picture: Partial<Size> | null | undefined, window: Size): Size {
  const { width } = window
  const height = (width * Number(picture?.height)) / Number(picture?.width)
  if (!(height > 0 && height < Infinity)) return { width, height: (width / 3) * 4 }
  return { width, height: height > window.height * 0.75 ? height / 1.5 : height }
}
