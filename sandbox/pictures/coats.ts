/*
 * Holds the table of species that borrow another drawing, and looks one up by its name. Each entry
 * names the drawing, the parts to repaint or drop, and extra SVG to lay over it; nothing here
 * renders a picture. The entries are built once, when the module loads, from small helpers that
 * return SVG text, so helpers and shared shapes must stand above the table. The compiler checks
 * part names against the drawing, and `animals.ts` reads the entries' types to work out which
 * species can stand, swim or fly.
 */
import type { parts } from './parts'

/**
 * Only the type of `parts` is imported, so this module does not load `parts.ts` at run time. The
 * keys of that object decide which drawings and part names an entry may use.
 */
type Parts = typeof parts

/** A species that shares the drawing of a similar one: `colours` changes parts of it ('' removes one), `marks` lie on top. */
export interface Coat<Of extends keyof Parts = keyof Parts> {
  /**
   * The literal name has to survive in the type. In `animals.ts`, `With` compares it with the
   * drawings that have a habit: 'sperm-whale' is of 'whale', so it counts as a `Swimmer`, while
   * 'mandarin-duck' is of 'duck', which has a waterline but no `swimmer`, and becomes an
   * `Amphibian`.
   */
  of: Of
  /**
   * Leaving a part out is different from giving it ''. An emptied part often returns in `marks`:
   * 'mandarin-duck' drops `eye` and draws a new dot at 46.5,19.5 after its head markings, since an
   * eye in the drawing itself would lie beneath them.
   */
  colours: { [Part in keyof Parts[Of]]?: string }
  /**
   * SVG elements in the coordinates of the borrowed drawing, so they fit that drawing alone. Their
   * order is the painting order, and later ones cover earlier ones. Coordinates may leave the
   * drawing's box, as the bill of 'kingfisher' does at x -16. Write colours as hex values in
   * double quotes: `recolour` in `colour.ts` finds only those, with three or six digits, and
   * passes over a colour name.
   */
  marks: string
}

/**
 * `Of` is inferred from the first argument, and that narrows the keys allowed in `colours`:
 * `antlers` has to be a part of 'deer' to be accepted there. A plain object literal in the table
 * would not get this check for its own drawing. The colour values are ordinary strings, so a
 * mistyped hex value still compiles.
 */
const coat = <Of extends keyof Parts>(of: Of, colours: Coat<Of>['colours'], marks = ''): Coat<Of> => ({
  of,
  colours,
  marks,
})

/** Small shapes that many markings need. */
const dot = (x: number, y: number, size: number, colour: string) =>
  `<circle cx="${x}" cy="${y}" r="${size}" fill="${colour}"/>`
/**
 * `places` holds x,y pairs with exactly one space between them: '48,60 57,57' gives two circles,
 * at 48,60 and at 57,57. A second space would yield an empty piece and a circle without a usable
 * y. The cast only satisfies the compiler and checks nothing at run time. Colour and size come
 * first here, unlike in `dot`.
 */
const dots = (colour: string, size: number, places: string) =>
  places
    .split(' ')
    .map((place) => dot(...(place.split(',').map(Number) as [number, number]), size, colour))
    .join('')
/**
 * The path goes into the attribute unescaped, so it must not contain a double quote. Without a
 * stroke, the shape ends exactly at its outline.
 */
const area = (colour: string, path: string) => `<path fill="${colour}" d="${path}"/>`
/**
 * SVG fills a path with black by default, so without `fill="none"` an open curve would turn into a
 * dark patch. The round caps reach half the width beyond both ends: 3.5 units for the neck line of
 * 'swan-goose', which is 7 wide. One path can hold several separate strokes, each begun by its own
 * M.
 */
const line = (colour: string, width: number, path: string) =>
  `<path fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" d="${path}"/>`

/**
 * Fits the 'bird' drawing only. The coats that use it paint it first, so that bills, hoods and
 * stripes added later stay visible; in 'tit' the dark line from 27,66 to 42,96 runs across it.
 */
const belly =
  'M15.500 62C18 74 17 83 21 88C30 97 42 99 50 97.500C58 96.500 64 95 69 93.500C58 92 49 85 45 75C38 66 28 63 15.500 62z'
/**
 * Shared by the two gulls, which borrow 'dove'. It covers the area around 32.5,61.5, so both coats
 * drop the drawing's `eye` and add two dots there after the hood. Radius 2.6 under radius 1.6
 * leaves a pale ring one unit wide.
 */
const hood = 'M23 57C27 49 42 48 49 56C52 64 47 74 38 78C29 78 23 71 22.500 66z'
/**
 * Places for `dots` on the 'seal' drawing. Three coats share them and differ in colour and size
 * only, so moving one pair moves that spot on all three.
 */
const sealSpots = '24,52 40,58 52,50 30,84 44,92 62,104 56,78 76,110 78,92 92,98 90,78 104,80 100,62'
/**
 * Places for `dots` on the 'deer' drawing, in two loose rows with a single spot below. Neighbours
 * in a row are at least 9 units apart, so spots of radius 1.9 stay separate.
 */
const onFur = '48,60 57,57 66,59 75,57 84,61 52,67 62,66 72,65 82,69 58,73'

/**
 * Three closed bands in a single path, placed for the 'tropical-fish' drawing. The coats that use
 * them also set `stripes` to '', or the drawing's own stripes could show beside them. The stroke
 * is centred on the outline, so it adds 0.9 units outside each band; with the same colour for both
 * arguments, as in 'moorish-idol', the edge merges into a slightly wider band.
 */
const bands = (colour: string, edge: string) =>
  `<path fill="${colour}" stroke="${edge}" stroke-width="1.800" d="M43 22.500C47 20.500 50 19 53 17.800C57 45 57 78 52 102.800C49 102.500 46 102 43 100.500C48 78 48 46 43 22.500zM74 14.600C78 14.600 81 15.200 84 16C88 45 88 75 83 99.500C80 101 77 102.300 74 103C79 76 79 44 74 14.600zM99 48C101 51 102.500 54 104 54.300L106 53C108 60 108 70 105 78L101.500 76L98 80C101 70 101 58 99 48z"/>`

/**
 * Left without a type annotation on purpose of its types: `Record<string, Coat>` would widen the
 * keys to `string` and lose each entry's literal `of`, on which `CoatName` and the types in
 * `animals.ts` depend. An entry whose drawing has a habit becomes an `Animal` with no further edit
 * and shares that habit: 'yak' gets size 30 from 'bison', and 'pika' gets 19 from 'mouse'. One
 * whose drawing has none, such as 'clownfish', does not. `of` must name a drawing, not another
 * coat.
 */
export const coats = {
  'mandarin-duck': coat(
    'duck',
    {
      head: '#c9652c',
      shine: '',
      eye: '',
      bill: '#d6422f',
      body: '#6b3a5e',
      wing: '#dca55c',
      tail: '#3f5a63',
      rump: '#e9e2d2',
    },
    area(
      '#f7f0e0',
      'M31 18C38 10 47 11 52 15C60 21 63 30 63.500 37L61 42C58 33 52 27 45 25.500C39 24.500 34 22 31 18z',
    ) +
      area(
        '#1f5a4c',
        'M30.500 14.500Q37 4.200 49.200 4.160C62.600 4.160 70 15.400 70 24C70 32 69 38 66 42C64 28 58 20 50 14.500C44 11 36 11.500 30.500 14.500z',
      ) +
      dot(46.5, 19.5, 3.6, '#2d2b33') +
      '<path fill="#ee8a2c" stroke="#fbe9c6" stroke-width="2" d="M76 62C80 44 92 35 104 37C106 50 101 61 89 69z"/>' +
      line('#fff', 2.6, 'M31 60C34 66 35 76 33 86M38 58C42 66 43 78 41 91'),
  ),
  'green-winged-teal': coat(
    'duck',
    {
      head: '#94502f',
      shine: '',
      eye: '',
      bill: '#54585c',
      feet: '#7d7a72',
      body: '#a9a59c',
      wing: '#c8c5bc',
      collar: '#8f4a2a',
      tail: '#4b4a48',
      rump: '#ecd08a',
    },
    '<path fill="#2f8f5b" stroke="#ecd9a8" stroke-width="1.500" d="M38 19C43 11 54 12 60 19C65 25 64.500 33 61.500 40C58 33 53 28 46 27C42 26.500 39 23 38 19z"/>' +
      dot(47, 19.5, 3.6, '#1c1b1f') +
      area('#2f8f5b', 'M74 82C82 81 89 77 92 71L84 70C82 75 78 78 73 79z'),
  ),
  'ruddy-shelduck': coat('duck', {
    head: '#efd3a0',
    shine: '',
    bill: '#3a3836',
    feet: '#4a4744',
    body: '#d17a2c',
    wing: '#e39a52',
    collar: '#3a3836',
    tail: '#2f2e2d',
    rump: '#2f6b55',
  }),
  'little-grebe': coat(
    'duck',
    {
      head: '#4d382e',
      shine: '',
      eye: '',
      bill: '',
      feet: '#6d7268',
      body: '#6a5241',
      wing: '#7d6450',
      collar: '#a34d2b',
      tail: '',
      rump: '#d9c7a8',
    },
    area('#a34d2b', 'M31 25C38 21 54 21 62 29C62 36 59 44 57 50L35 50C41 42 42 36 36 32z') +
      area('#3a322e', 'M13 22C20 18 26 16.500 31 17L32 27C26 27 19 25.500 13 22z') +
      area('#f0dc8c', 'M28.500 17.500L33 18L33.500 28L29 26.500z') +
      dot(46, 18.5, 3.4, '#1c1b1f'),
  ),
  'bar-headed-goose': coat(
    'goose',
    { body: '#dcdcd8', edge: '#a3a19b', bill: '#f0a52e', feet: '#f0a52e' },
    line('#2c2b2d', 3.6, 'M42 6C48 7 52 10 54.500 15M47 21C51 20 54 21 56 24') +
      line('#77706a', 5, 'M54.500 30C51 38 52 44 54 50'),
  ),
  'swan-goose': coat(
    'goose',
    { body: '#cdb99f', edge: '#8d7761', bill: '#2b2a2c', feet: '#f0862e' },
    line('#6b4a38', 7, 'M36 6.500C46 4.500 54 10 55 20C56 30 52 38 54.500 48'),
  ),
  'bean-goose': coat(
    'goose',
    { body: '#a58f79', edge: '#6b594a', bill: '#2b2a2c', feet: '#f28a2a' },
    area('#f28a2a', 'M14 14.500L22 12.500L22 22L14 20.500z'),
  ),
  cormorant: coat(
    'goose',
    { body: '#3b4047', edge: '#1c1e22', bill: '#c8a24f', feet: '#1f2022' },
    area('#f1efe8', 'M33 14C37 16 40 19 40 23C37 23 34 21 33 20z'),
  ),
  'red-crowned-crane': coat(
    'crane',
    { neck: '#35353a' },
    area('#c8372d', 'M33.500 9C36 3.500 44 3.500 47 8.500C43 10 38 10 33.500 9z') +
      area('#f5f4ef', 'M44 10C50 12 51.500 18 49.500 25C48 30 46.500 34 46 38C44.500 31 45 22 41 18z'),
  ),
  'siberian-crane': coat(
    'crane',
    { plumes: '#eceae3', bill: '#9c5a4a', legs: '#c98277' },
    area('#c8453a', 'M31.500 10C35 8 38 12 36.500 19L31.500 18.500z'),
  ),
  'black-necked-crane': coat(
    'crane',
    { neck: '#303036', head: '#303036', body: '#d3d4d0', wing: '#bfc1bd' },
    area('#c8372d', 'M33.500 9C36 4 41 3.500 44 6C41 9 37 10 33.500 9z') + dot(42, 12, 1.6, '#f5f4ef'),
  ),
  stork: coat(
    'crane',
    { wing: '#2b2b2f', bill: '#2b2b2f', legs: '#cf4436' },
    area('#cf4436', 'M32 17C35 17 38 18.500 39 20.500C36 21.500 33 20.500 32 19z'),
  ),
  'crested-ibis': coat(
    'crane',
    {
      neck: '#f8ece6',
      head: '#f8ece6',
      body: '#f8ece6',
      wing: '#f3cfc2',
      plumes: '#efb3a3',
      bill: '',
      legs: '#c8453a',
    },
    area('#c8372d', 'M31.500 9C36 6 42 9 42 13C41 18 36 20 32 19.500z') +
      area('#2f2c30', 'M33 10.500C20 10 9 18 4 34C13 25 22 19.500 33 18z') +
      area('#c8372d', 'M7 28C5.500 30 4.500 32 4 34L10 28z') +
      area('#f8ece6', 'M44 7C51 8 57 14 59 22C53 20 47 17 43 14z') +
      dot(38.5, 12.5, 2, '#f4e08c'),
  ),
  spoonbill: coat(
    'crane',
    { plumes: '#f5f4ef', bill: '', legs: '#2f2f33' },
    area('#2f2f33', 'M37 9C33 9 31 11 30 13L16 17C6 13 -1 18 3 24C7 29 14 27 17 22L34 19C37 17 38 12 37 9z') +
      area('#efdc9a', 'M44 7C50 9 55 14 57 21C52 20 47 16 44 13z'),
  ),
  egret: coat(
    'crane',
    { plumes: '#f5f4ef', bill: '#2f2f33', legs: '#2f2f33' },
    line('#f5f4ef', 1.6, 'M46 8C52 10 56 16 57 22'),
  ),
  heron: coat(
    'crane',
    { neck: '#e6e6e2', body: '#a9b1b8', wing: '#8d969f', plumes: '#5f6870', bill: '#e0a13c', legs: '#8f7a5f' },
    line('#33363b', 2.6, 'M37 8.500C43 7 49 9 58 17') + line('#33363b', 1.4, 'M40 34C38 42 40 50 44 58'),
  ),
  ostrich: coat(
    'crane',
    {
      neck: '#dcb5a3',
      head: '#dcb5a3',
      body: '#2f2d30',
      wing: '#454145',
      plumes: '#f4f2ec',
      bill: '',
      legs: '#d3a994',
    },
    area('#b98f74', 'M33 11L22 16.500L33 19z'),
  ),
  'lesser-flamingo': coat('flamingo', { plumage: '#ef5f97', accents: '#d42f74', bill: '#7a1f35' }),
  sandpiper: coat(
    'bird',
    { body: '#b58a63', wing: '#7c5a40', bill: '', feet: '#2f2b2b' },
    area('#f4efe6', belly) + area('#2f2b2b', 'M13 46L0 51C-8 48 -13 53 -10 58C-6 61 0 59 2 56L14 53z'),
  ),
  kingfisher: coat(
    'bird',
    { body: '#1f8fc9', wing: '#0f629c', bill: '', feet: '#d6452f' },
    area('#ef8a34', belly) +
      area('#2b2a2f', 'M13 42L-16 51L13 54z') +
      area('#ef8a34', 'M36 46C42 44 48 46 50 50C46 54 40 54 36 51z') +
      area('#f7f5ee', 'M51 47C56 46 60 48 61 52C57 56 53 55 50 53z'),
  ),
  flycatcher: coat(
    'bird',
    { body: '#4fbdb6', wing: '#2a8a90', bill: '#2e3136', feet: '#2e3136' },
    area('#2e3136', 'M14 41L25 40L25 45L14 49z'),
  ),
  tit: coat(
    'bird',
    { body: '#84a08c', wing: '#567a94', bill: '#2b2d31', feet: '#6b7480' },
    area('#eef0ea', belly) +
      area(
        '#26282d',
        'M28.520 21.900C17.440 24.390 8.810 33.730 12.050 47.940C13 53 14 57 15 61C24 68 34 66 44 60C56 52 58 42 53 32C47 23 38 20 28.520 21.900z',
      ) +
      area('#eef0ea', 'M24 50C30 46 42 46 47 50C46 58 38 62 28 60C25 57 24 54 24 50z') +
      line('#26282d', 5, 'M27 66C30 78 34 88 42 96') +
      dot(32, 42, 3.4, '#0e0f12') +
      dot(33, 41, 1, '#fff'),
  ),
  sunbird: coat(
    'bird',
    { body: '#c4342c', wing: '#7c5a3a', bill: '', feet: '#2b2d31' },
    area('#f4cb45', belly) +
      area(
        '#3c3f98',
        'M28.520 21.900C17.440 24.390 8.810 33.730 12.050 47.940L14 57C24 60 34 58 36 52C40 40 44 30 40 23C36 21 32 21 28.520 21.900z',
      ) +
      line('#2b2d31', 3, 'M13 47C2 47 -7 52 -12 62') +
      dot(30, 40, 3.4, '#0e0f12') +
      dot(31, 39, 1, '#fff'),
  ),
  crow: coat('bird', { body: '#3a3d45', wing: '#1d1f25', bill: '#17181c', feet: '#17181c' }),
  swallow: coat(
    'bird',
    { body: '#2c4a86', wing: '#1b2d57', bill: '#22242b', feet: '#4a3f3a' },
    area('#f5ecdd', belly) +
      area('#b5482a', 'M13 52C20 56 32 58 38 54C38 62 30 67 16 65z') +
      line('#1b2d57', 3, 'M108 42L128 30M100 48L126 44'),
  ),
  'great-hornbill': coat(
    'bird',
    { body: '#34353b', wing: '#f0e3b4', bill: '', feet: '#5a5a5c' },
    area('#f2d98a', 'M14 56C28 64 46 60 56.500 41C60 48 64 54 69 57C58 73 34 78 16 69z') +
      area('#f2b632', 'M17 37C3 34 -12 42 -18 62C-7 55 5 57 16 57z') +
      area('#e88d28', 'M28 24C18 17 0 18 -8 31C0 35 10 36 20 38z'),
  ),
  'rhinoceros-hornbill': coat(
    'bird',
    { body: '#2c2d33', wing: '#17181c', bill: '', feet: '#5a5a5c' },
    area('#f3f1ea', belly) +
      area('#f2c04a', 'M17 38C3 35 -12 43 -18 63C-7 56 5 58 16 58z') +
      area('#df4a2c', 'M26 26C14 27 2 24 -2 10C-15 18 -10 34 4 36C10 37 16 38 20 39z'),
  ),
  'brown-headed-gull': coat(
    'dove',
    { twig: '', bill: '#c2392f', eye: '' },
    area('#6b4a38', hood) + dot(32.5, 61.5, 2.6, '#f3efe6') + dot(32.5, 61.5, 1.6, '#17181c'),
  ),
  'pallas-gull': coat(
    'dove',
    { twig: '', bill: '#eba52e', eye: '' },
    area('#26272c', hood) + dot(32.5, 61.5, 2.8, '#f3efe6') + dot(32.5, 61.5, 1.6, '#17181c'),
  ),
  'red-breasted-parakeet': coat('parrot', {
    body: '#4aa866',
    breast: '#ef8f8b',
    crown: '#a9bccb',
    bill: '#d9402f',
    cere: '#33363b',
  }),
  macaw: coat(
    'parrot',
    { body: '#d8352b', breast: '#e4503f', tail: '#d8352b', wing: '#f2c230', crown: '#d8352b', cere: '#f6ece0' },
    area('#2c68bd', 'M52 64C62 72 72 84 81 101L64 100C54 92 48 76 52 64z'),
  ),
  'green-peafowl': coat('peacock', { neck: '#2f9a62' }),
  'golden-pheasant': coat(
    'rooster',
    {
      crest: '#f3b32a',
      neck: '#f08a2a',
      wing: '#2b5f9e',
      breast: '#d2322b',
      tail: '#b98a4a',
      wattle: '#f3b32a',
      feet: '#c9a24f',
    },
    line('#2b2b2f', 1.8, 'M44 40C50 44 56 44 60 40M42 46C50 51 58 51 63 46'),
  ),
  'ural-owl': coat('owl', { plumage: '#7f7a74', face: '#d8d3ca', belly: '#efece5' }),
  vulture: coat('eagle', { wings: '#927359', head: '#efe6d6', bill: '#9aa0a3' }),
  'gentoo-penguin': coat(
    'penguin',
    { bill: '#ee7a2c', feet: '#ee9a3c', breast: '#ffffff' },
    area('#4d4d4d', 'M64 26C70 22 80 26 82 34C82 44 76 48 70 46C64 42 62 32 64 26z') +
      area('#fff', 'M56 10C62 7 70 8 73 13C68 16 60 15 56 14z'),
  ),
  'chinstrap-penguin': coat(
    'penguin',
    { bill: '#2f2f33', feet: '#d99a86', breast: '#ffffff' },
    area('#fff', 'M46 16C54 12 66 14 70 22C74 32 80 34 82 40C70 50 50 46 40 38C42 30 44 22 46 16z') +
      line('#33343a', 2, 'M43 31C52 38 66 37 74 28') +
      dot(59, 21, 3.4, '#0a0a0c'),
  ),

  yak: coat('bison', { fur: '#5a4740' }),
  'snow-leopard': coat('leopard', { fur: '#dcdad3', rings: '#a9a59b', muzzle: '#f6f3ec' }),
  cheetah: coat('leopard', { fur: '#f2c069', rings: '#33312e' }),
  'arctic-fox': coat('fox', { fur: '#eef1f2', ears: '#d5dbdf', tips: '#d5dbdf', cheeks: '#ffffff', muzzle: '#ffffff' }),
  'tibetan-fox': coat('fox', { fur: '#cf9f63', ears: '#b58450', tips: '#a3805a', cheeks: '#a9a59c' }),
  'red-panda': coat('raccoon', { fur: '#b9552b', mask: '#f3e4cf', legs: '#33261f' }, ''),
  coati: coat('raccoon', { fur: '#94643f', mask: '#4a3327', legs: '#3d2b22' }),
  pika: coat('mouse', { tail: '', fur: '#c49a6c', feet: '#8d6a48', ears: '#e0b890' }),
  'mountain-hare': coat(
    'rabbit',
    { fur: '#f6f7f7', tail: '#ffffff' },
    area('#3a3a3d', 'M46.500 13C49 2 62 2 64 13z') +
      area('#3a3a3d', 'M86 15C92 10 100 11 99.500 18C99 22 97 25 95 27z'),
  ),
  marmot: coat('beaver', { tail: '', teeth: '', fur: '#c99c5e' }),
  capybara: coat('beaver', { tail: '', teeth: '', fur: '#a0714a' }),
  'sika-deer': coat('deer', { fur: '#c8733f' }, dots('#fff3dd', 1.9, onFur)),
  'milu-deer': coat('deer', { fur: '#a3866c', antlers: '#7d6450' }),
  reindeer: coat(
    'deer',
    { fur: '#8f8176', antlers: '#d3bb9f' },
    area('#efe9df', 'M38 50C44 54 50 54 53 51C52 62 48 72 42 74C38 68 36 58 38 50z'),
  ),
  'tibetan-antelope': coat(
    'deer',
    { fur: '#dcbb92', antlers: '' },
    line('#2e2a28', 3.4, 'M42 32C38 20 39 6 44 -5M49 32C47 20 49 7 55 -4') +
      area('#3a312d', 'M28 42L37 37L38 44L30 49z'),
  ),
  gazelle: coat(
    'deer',
    { fur: '#d7a36b', antlers: '' },
    line('#3a3431', 3.2, 'M42 32C38 25 38 18 43 13M49 32C47 25 49 18 55 15'),
  ),
  'blue-sheep': coat('goat', { fur: '#a3a9ad', dark: '#4a5058', beard: '' }),
  argali: coat('ram', { wool: '#c4a078', face: '#a5835e' }),
  'bighorn-sheep': coat('ram', { wool: '#9c7853', face: '#7f5f42' }),
  wildebeest: coat(
    'water-buffalo',
    { hide: '#857c77', horns: '#4a4543', muzzle: '#3a3635' },
    line('#3a3635', 3, 'M66 46L64 60M73 46L72 62M80 48L80 62'),
  ),
  'spotted-seal': coat('seal', {}, dots('#5f6f78', 2.4, sealSpots)),
  'harbour-seal': coat('seal', { fur: '#c3b39c', edge: '#8d7c66' }, dots('#7d6c57', 2, sealSpots)),
  'baikal-seal': coat('seal', { fur: '#98a3a9', edge: '#5f6a70' }),
  'weddell-seal': coat('seal', { fur: '#8b969c', edge: '#59646a' }, dots('#dfe5e7', 2.6, sealSpots)),
  'fur-seal': coat('seal', { fur: '#8f735e', edge: '#5c4737' }),
  'japanese-macaque': coat('monkey', { fur: '#b9ad9b', face: '#e8857b' }),
  'golden-monkey': coat('monkey', { fur: '#e3a13c', face: '#a9cfe0' }),
  'proboscis-monkey': coat(
    'monkey',
    { fur: '#c8753f' },
    area('#f0a978', 'M43 50C50 48 55 52 54 60C53 68 46 70 42 66C39 61 40 53 43 50z'),
  ),
  'dusky-dolphin': coat('dolphin', { back: '#566a76', belly: '#eef0ef' }),
  'white-dolphin': coat('dolphin', { back: '#f2b9b5', belly: '#fde9e5' }),
  'sperm-whale': coat('whale', { back: '#6b7178', throat: '#7d838a', lines: '#7d838a', lip: '#d9dcdd' }),

  clownfish: coat(
    'tropical-fish',
    { back: '#f27a22', belly: '#f58c34', fins: '#d85f14', stripes: '' },
    bands('#fff', '#2b2a2c'),
  ),
  'clarks-clownfish': coat(
    'tropical-fish',
    { back: '#3d2f2c', belly: '#5a4034', fins: '#f2b530', stripes: '' },
    bands('#fff', '#1f1a1a'),
  ),
  'moorish-idol': coat(
    'tropical-fish',
    { back: '#f4efdc', belly: '#f4d54e', fins: '#2d2b2e', stripes: '' },
    bands('#2d2b2e', '#2d2b2e') + line('#f4efdc', 2.4, 'M88 19C106 8 124 14 134 36'),
  ),
  parrotfish: coat(
    'tropical-fish',
    { back: '#3f9a94', belly: '#7cc0a8', fins: '#2f7f86', stripes: '' },
    area('#7cc0a8', 'M14 56C8 46 14 34 26 32C32 34 30 46 20 58z'),
  ),
  salmon: coat(
    'fish',
    { body: '#cf3f33', fins: '#93302b' },
    area('#5f7d4f', 'M8 60C14 50 24 44 36 44C42 54 42 72 36 84C22 82 12 74 8 66z'),
  ),
  carp: coat('fish', { body: '#b9a067', fins: '#8c7646' }),
  'blacktip-shark': coat('shark', {}, area('#2f2f33', 'M88 13.500L101 6L100.500 18C96 16 92 14.500 88 13.500z')),
  'whale-shark': coat(
    'shark',
    { back: '#54748a', mouth: '' },
    dots('#e6eef2', 1.7, '24,27 34,24 44,22 54,17 70,18 78,22 92,28 104,32 110,44 114,58 110,72 88,18'),
  ),
  'day-octopus': coat('octopus', { body: '#a87a5e', edge: '#6b4632' }),
  'golden-jellyfish': coat('jellyfish', { bell: '#eea63c', arms: '#f7dca4', threads: '#d98a2a' }),
  'mitten-crab': coat('crab', { shell: '#7d8058', edge: '#4f5238' }),
  'mud-crab': coat('crab', { shell: '#9c7350', edge: '#5f4230' }),
  tortoise: coat('turtle', { skin: '#a39a84', shell: '#675d50' }),
  gharial: coat('crocodile', { skin: '#94925f' }),

  'eighty-eight': coat(
    'butterfly',
    { wings: '#4a4a6b' },
    '<g fill="none" stroke="#f1ead2" stroke-width="1.800"><circle cx="45" cy="86" r="3"/><circle cx="45" cy="92.500" r="3.400"/><circle cx="54" cy="85" r="3"/><circle cx="54" cy="91.500" r="3.400"/></g>',
  ),
  'fog-beetle': coat('beetle', { shell: '#3a3a40' }),
  poplar: coat('deciduous-tree', { leaves: '#eab336' }),
  larch: coat('evergreen-tree', { needles: '#c9a93f' }),
  seepweed: coat('seedling', { leaves: '#c23c54' }),
  saxaul: coat('seedling', { leaves: '#a3ad7d' }),
}

/**
 * Follows the table's keys, so renaming or removing an entry turns leftover uses of the old name
 * into compile errors.
 */
export type CoatName = keyof typeof coats
/**
 * Accepts any subject, including those with a drawing of their own: 'mandarin-duck' gives an entry
 * with `of` 'duck', while 'duck' itself gives undefined. The cast allows a lookup by plain string
 * but forgets which drawing belongs to which entry. The declared return type puts undefined back,
 * so callers have to handle a subject without a coat.
 */
export const coatOf = (subject: string): Coat | undefined => (coats as Record<string, Coat>)[subject]
