import ranges from '@fontsource/long-cang/unicode.json'
import { offerFont } from '@/platform/fonts'

const files = import.meta.glob<string>(
  [
    '/node_modules/@fontsource/long-cang/files/long-cang-*-400-normal.woff2',
    '!/node_modules/@fontsource/long-cang/files/long-cang-chinese-simplified-*',
  ],
  { eager: true, query: '?url&no-inline', import: 'default' },
)

/** Each file holds a part of the letters: "long-cang-5-400-normal.woff2" has those listed under "[5]". */
export const offerHandwriting = (): void =>
  offerFont(
    'Ozt-font',
    Object.entries(files).map(([path, src]) => {
      const name = /long-cang-(\w+)-400/.exec(path)?.[1] ?? ''
      const known: Record<string, string | undefined> = ranges
      return { src, unicodeRange: known[name] ?? known[`[${name}]`] ?? '' }
    }),
  )
