export interface Cells {
  /** Places in the list, the last one excluded. */
  from: number
  to: number
  /** In vw. */
  width: number
  height: number
  /** The size in which the picture is requested, as parts of the window's width. */
  asked: readonly [width: number, height: number]
  caption: 'large' | 'medium' | 'small'
}
type Row = Cells[]

const cells = (from: number, to: number, size: Omit<Cells, 'from' | 'to'>): Cells => ({ from, to, ...size })
const wide: Row = [cells(0, 1, { width: 90, height: 67.5, asked: [0.9, 0.675], caption: 'large' })]
const landscape = { width: 46.53, height: 34.9, asked: [0.9306, 0.698], caption: 'medium' } as const
const portrait = { width: 40.424, height: 53.9, asked: [0.80848, 1.078], caption: 'medium' } as const
const square = { width: 43.537, height: 43.537, asked: [0.87074, 0.87074], caption: 'medium' } as const

/** The layouts of the special subjects: rows of columns of cells. */
export const layouts: Record<string, Row[]> = {
  template_3: [
    [
      cells(0, 1, { width: 52.17, height: 77.56, asked: [0.78, 1.1634], caption: 'large' }),
      cells(1, 4, { width: 34.8, height: 23.85, asked: [0.696, 0.477], caption: 'small' }),
    ],
    [cells(4, 5, square), cells(5, 6, square)],
  ],
  template_1: [wide, [cells(1, 4, landscape), cells(4, 6, portrait)]],
  template_2: [wide, [cells(1, 3, portrait), cells(3, 6, landscape)]],
}

/** The number of subjects with a picture. The others stand below as texts. */
export const WINDOWS = 6
