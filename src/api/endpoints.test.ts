import { expect, test, vi } from 'vitest'
import { getCourseById, getCourseByIdLogin, getReplyListPage } from './courseApi'
import { changeCartNum, getLineDetail } from './goodsApi'
import { getCommunityPoster, removeAllMoment, removeMoment } from './homeApi'
import { getLandmarkHeaderThemeMap, removelandmarkHistory } from './landmarkApi'
import { createOrder, payOrder } from './orderApi'
import { delAddress, getPact, removesHistory } from './profileApi'
import { getCollectDel, getCommissionInfo, getPushInfo, switchH5Login } from './userApi'

vi.mock('./apiClient', () => ({
  apiClient: { get: (...sent: unknown[]) => ['GET', ...sent], post: (...sent: unknown[]) => ['POST', ...sent] },
}))

const open = { login: false }

/** Most endpoint functions hand their one argument on; these build the path or the data themselves. */
test('endpoint functions build the path and the data that the backend expects', () => {
  const sent: [unknown, unknown[]][] = [
    // Bodies that are not an object
    [removesHistory('3,4'), ['POST', '/tour/api/community/removesHistory', 'id=3,4']],
    [removelandmarkHistory([3, 4]), ['POST', '/tour/remote/landmark/removesHistory', [3, 4]]],
    // Objects made of single values
    [payOrder('o1', 'yue', 'app'), ['POST', '/tour/api/order/pay', { uni: 'o1', paytype: 'yue', from: 'app' }]],
    [changeCartNum(7, 2), ['POST', '/tour/cart/num', { id: 7, number: 2 }]],
    [getCollectDel(7, 'course'), ['POST', '/tour/api/course/collect/deletes', { id: 7, category: 'course' }]],
    [getPact('用户协议'), ['GET', '/tour/admin/pact/getPact', { key: '用户协议' }, open]],
    // Fixed data, or none
    [switchH5Login(), ['POST', '/tour/switch_h5', { from: 'wechat' }]],
    [
      getLandmarkHeaderThemeMap(),
      ['GET', '/tour/api/landmarkThemeMap/getRandomLandmarkHeaderThemeMap', { limit: 5 }, open],
    ],
    [getPushInfo(), ['POST', '/tour/api/user/push/getInfo']],
    [createOrder('k1'), ['POST', '/tour/api/order/create/k1', {}]],
    // Values in the path, alone and beside an object
    [getCourseById(5, 0), ['GET', '/tour/api/course/course/5/0', {}, open]],
    [getCourseByIdLogin(5, '1,2'), ['GET', '/tour/api/course/course/5/1,2']],
    [delAddress(9), ['GET', '/tour/address/del?id=9']],
    [getCommunityPoster(9), ['GET', '/tour/api/community/course/poster/9?from=h5', {}, open]],
    [removeMoment({ id: 9 }), ['POST', '/tour/api/community/remove?id=9']],
    [removeAllMoment({ type: 'course' }), ['GET', '/tour/removeAllFoot?type=course']],
    [getLineDetail(9, { from: 'app' }), ['GET', '/tour/api/line/detail/9', { from: 'app' }, open]],
    [getCommissionInfo({ page: 1 }, 1), ['GET', '/tour/spread/commission/1', { page: 1 }]],
    [getReplyListPage(9, { page: 1 }), ['GET', '/tour/api/course/course/replyListPage/9', { page: 1 }]],
  ]
  for (const [made, expected] of sent) expect(made).toEqual(expected)
})
