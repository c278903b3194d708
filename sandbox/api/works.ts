/*
 * Answers the two pages of a user's own works. Moments are looked up by uid at each call, while
 * the courses are picked once on loading, at places 1, 4, 7 and so on, and are the same for
 * everybody.
 */
import type { getSelfCourse, getSelfPage } from '../../src/api/userApi'
import { postedRecord } from '../records/postedMoment'
import { pageOf } from '../records/pageOf'
import { answer, signedIn, type RouteTable } from '../route'
import { courses } from '../world/courses'
import { courseCard } from './momentFeed'

/** The courses that count as every user's own. */
const written = (Object.keys(courses) as (keyof typeof courses)[])
  .filter((_, place) => place % 3 === 1)
  .map((key) => ({ ...courseCard(key), owner: null }))

/** The moments and courses that the user has published. */
export const workRoutes: RouteTable = {
  'POST /tour/api/user/center/getCenterPage': answer<typeof getSelfPage>((call) => {
    const own = call.world.posted.by(signedIn(call).info.uid)
    const moments = own.map((moment) => postedRecord(moment, call))
    return pageOf(moments, call.body as Record<string, string>)
  }),
  'GET /tour/api/course/myCourse': answer<typeof getSelfCourse>((call) => {
    // The returned user is not needed, because the list does not depend on it.
    signedIn(call)
    return pageOf(written, call.query)
  }),
}
