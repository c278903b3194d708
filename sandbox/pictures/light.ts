import type { Light } from './address'
import { mix } from './colour'

export interface LightColours {
  /** The colours of the sky, from its top to the horizon. */
  sky: string[]
  /** Sun or moon: its colour and radius; 0 leaves a glow without a disc. */
  sun: string
  sunSize: number
  sunHeight: number
  haze: string
  /** The colour of the nearest shapes. */
  deep: string
  /** The colour that lies over everything, and how strongly. */
  air: string
  strength: number
  /** The colour that covers the ground's own colours, and how strongly. */
  dark: [colour: string, share: number]
  sea: string
  /** The lit and the shaded side of a mountain. */
  lit: string
  shade: string
  cloud: string
}

export const lightColours: Record<Light, LightColours> = {
  dawn: {
    sky: ['#6F93AC', '#A9BDC4', '#EBCFB6', '#F8E0C4'],
    sun: '#FFF4DF',
    sunSize: 6,
    sunHeight: 36,
    haze: '#EACFBA',
    deep: '#2C4A48',
    air: '#F0C3A0',
    strength: 0.16,
    sea: '#5D8796',
    dark: ['#2C4A48', 0],
    lit: '#FBEDE2',
    shade: '#93A3B5',
    cloud: '#FFF6EE',
  },
  day: {
    sky: ['#5B9BC2', '#94C3D8', '#D5E9EC'],
    sun: '#FFFFFF',
    sunSize: 0,
    sunHeight: 22,
    haze: '#CBE0E2',
    deep: '#2D5238',
    air: '#E6F0EA',
    strength: 0.06,
    sea: '#3E8BA8',
    dark: ['#2D5238', 0],
    lit: '#FFFFFF',
    shade: '#9DB8CB',
    cloud: '#FFFFFF',
  },
  gold: {
    sky: ['#D5894D', '#EDAF68', '#F9D795', '#FDEBC2'],
    sun: '#FFF8E0',
    sunSize: 10,
    sunHeight: 38,
    haze: '#F3CD90',
    deep: '#4B3519',
    air: '#E89C50',
    strength: 0.2,
    sea: '#B57F4E',
    dark: ['#6B4A20', 0.1],
    lit: '#FFEFD2',
    shade: '#C08F6C',
    cloud: '#FFF3DC',
  },
  dusk: {
    sky: ['#31426A', '#6F6893', '#D48D8E', '#F6C39A'],
    sun: '#FFE6C4',
    sunSize: 6,
    sunHeight: 42,
    haze: '#B58796',
    deep: '#20283F',
    air: '#5E4F74',
    strength: 0.28,
    sea: '#454E7C',
    dark: ['#3A3872', 0.7],
    lit: '#F3CDBF',
    shade: '#6E6A91',
    cloud: '#F9CFC0',
  },
  night: {
    sky: ['#0D1B2F', '#183149', '#3A5F70'],
    sun: '#F3F1DC',
    sunSize: 4.5,
    sunHeight: 20,
    haze: '#37596A',
    deep: '#0A161F',
    air: '#1B3048',
    strength: 0.28,
    sea: '#14304A',
    dark: ['#0C1D2C', 0.52],
    lit: '#A9C3CF',
    shade: '#3F6075',
    cloud: '#6E93A4',
  },
  mist: {
    sky: ['#B4C6C0', '#D0DBD4', '#EDF0E8'],
    sun: '#FFFFFF',
    sunSize: 0,
    sunHeight: 26,
    haze: '#DFE7DF',
    deep: '#2F4F3F',
    air: '#D5DFD6',
    strength: 0.14,
    sea: '#93B0AA',
    dark: ['#2F4F3F', 0],
    lit: '#E9EEE8',
    shade: '#C6D3CD',
    cloud: '#FFFFFF',
  },
}

/** A living thing's own colour in this light. */
export const inAir = (colour: string, { air, strength }: LightColours) => mix(colour, air, strength)

/** The ground's own colour in this light, sunk into haze by its distance (0 near, 1 far). */
export const inLight = (colour: string, colours: LightColours, distance = 0) =>
  mix(mix(inAir(colour, colours), ...colours.dark), colours.haze, distance)
