import type { setDeviceFoot } from '../../src/api/courseApi'
import type { getImageInfo, removeMoment } from '../../src/api/homeApi'
import { answer, Refusal, signedIn, type RouteTable } from '../route'
import { tread } from '../world/collects'

/** What every feed of covers asks for. */
export const feedRoutes: RouteTable = {
  'GET /sys/tencentContent/getImageInfo': answer<typeof getImageInfo>(async ({ query, pictureInfo }) => {
    const size = await pictureInfo(query.url ?? '')
    if (!size) throw new Refusal('没有这张图片')
    return { width: size.width, height: size.height }
  }),
  'GET /tour/api/course/setDeviceFoot': answer<typeof setDeviceFoot>(({ query, user, world }) => {
    const id = Number(query.courseId)
    if (user && id) tread(world.collects.of(user, 'courseFoot'), id)
  }),
  'POST /tour/api/community/remove': answer<typeof removeMoment>((call) =>
    call.world.posted.remove(signedIn(call).info.uid, Number(call.query.id)),
  ),
}
