export interface Size {
  width: number
  height: number
}

/** The addresses of a moment's pictures, which are joined by commas. Addresses with another ending are no pictures. */
export const picturesIn = (url: unknown): string[] =>
  String(url ?? '')
    .split(',')
    .flatMap((part) => part.match(/https?:\/\/.+?\.(?:jpe?g|png|gif)/gi) ?? [])

/** A picture is as wide as the window. Tall ones shrink to leave room for the text. An unknown size counts as 3:4. */
export function shownSize(picture: Partial<Size> | null | undefined, window: Size): Size {
  const { width } = window
  const height = (width * Number(picture?.height)) / Number(picture?.width)
  if (!(height > 0 && height < Infinity)) return { width, height: (width / 3) * 4 }
  return { width, height: height > window.height * 0.75 ? height / 1.5 : height }
}
