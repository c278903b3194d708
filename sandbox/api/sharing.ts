/*
 * Passes point changes and the visibility of posts on to the world for the signed-in user, and
 * draws a course poster seeded by the id in the path, or by 1 if that is 0 or not a number. The
 * request for share weights changes nothing.
 */
import type { setCourseShareWeights } from '../../src/api/courseApi'
import type { incomeIntegral } from '../../src/api/goodsApi'
import type { getCommunityPoster } from '../../src/api/homeApi'
import type { isPublic } from '../../src/api/userApi'
import { scene } from '../pictures'
import { answer, signedIn, type RouteTable } from '../route'

/** The requests of the sheets that open over content, such as the share sheet. */
export const sharingRoutes: RouteTable = {
  'POST /tour/user/incomeIntegral': answer<typeof incomeIntegral>((call) => {
    const { title = '', number } = call.body as { title?: string; number?: number }
    // A number that is missing or not numeric counts as 0; a negative one is passed on as it is.
    call.world.shop.changePoints(signedIn(call), title, Number(number) || 0)
    return null
  }),
  'GET /tour/api/course/setShareWeights': answer<typeof setCourseShareWeights>(() => null),
  'GET /tour/api/community/isPublic': answer<typeof isPublic>((call) => {
    const { id, status } = call.query
    // Only the text "0" passes true. A missing status passes false.
    call.world.posted.setVisibility(signedIn(call).info.uid, Number(id), status === '0')
  }),

  'GET /tour/api/community/course/poster/:id': answer<typeof getCommunityPoster>(({ params }) =>
    scene({ light: 'dawn', far: 'karst', near: 'water', animal: 'duck', seed: Number(params.id) || 1, form: 'tall' }),
  ),
}
