import { collections } from '../../sandbox/world/collections'
import { courses } from '../../sandbox/world/courses'
import { experiences } from '../../sandbox/world/experiences'
import { moments } from '../../sandbox/world/moments'
import { FIRST_POSTED_ID } from '../../sandbox/world/postedMoments'

/** The phone number of the user whom most tests sign in. */
export const USER = '13912345678'
/** The phone number of a second user. */
export const OTHER_USER = '13787654321'

/** Ids of records in the sandbox's world that several tests use. */
export const BIRD_ARTICLES = collections.birds!.id
export const FIELD_DAYS = collections.fieldDays!.id
export const BEDTIME_SOUNDS = collections.bedtime!.id
export const WATERBIRDS = courses.liRiverWaterbirds.id
export const SLEEPING_MALLARDS = courses.mallardSleep.id
/** An article with a film. */
export const CRANE_JOURNEY = courses.craneJourney.id
export const WHALE_TRIP = experiences.weizhouWhales.id
export const SWAN_MOMENT = moments.天鹅离我们很近!.id
/** A moment that the first user who signs in has posted. */
export const OWN_MOMENT = FIRST_POSTED_ID
