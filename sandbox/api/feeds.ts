import type { setDeviceFoot } from '../../src/api/courseApi'
import type { getImageInfo, removeMoment } from '../../src/api/homeApi'
import type { addFoot } from '../../src/api/userApi'
import { answer, Refusal, signedIn, type Call, type RouteTable } from '../route'
import { tread } from '../world/collects'

/** The content is no longer new, and belongs to the user's history. A visitor without a login has none. */
function browsed({ query, user, world }: Call): void {
  const id = Number(query.courseId)
  world.opened.add(id).add(Number(query.collectId))
  if (user && id) tread(world.collects.of(user, 'courseFoot'), id)
}

/** The requests that every feed of covers sends. */
export const feedRoutes: RouteTable = {
  'GET /sys/tencentContent/getImageInfo': answer<typeof getImageInfo>(async ({ query, pictureInfo }) => {
    const size = await pictureInfo(query.url ?? '')
    if (!size) throw new Refusal('没有这张图片')
    return { width: size.width, height: size.height }
  }),
  'GET /tour/api/course/setDeviceFoot': answer<typeof setDeviceFoot>(browsed),
  'GET /tour/api/course/collect/foot/add': answer<typeof addFoot>(browsed),
  'POST /tour/api/community/remove': answer<typeof removeMoment>((call) =>
    call.world.posted.remove(signedIn(call).info.uid, Number(call.query.id)),
  ),
}
