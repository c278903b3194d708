import { lights, type Light } from '../../pictures'
import type { LandmarkInWorld } from './index'

/** The hours of a day at a landmark. Where people go in the polar summer, no night falls. */
export const lightsAt = ({ journey }: LandmarkInWorld): readonly Light[] =>
  journey.climate === 'polar' ? lights.filter((light) => light !== 'night') : lights
