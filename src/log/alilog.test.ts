/*
 * Checks the behaviour records as they leave the app, after the queue has turned their values into
 * texts. Most tests write through the public log functions inside `recordsOf` and compare what was
 * sent. Many of these functions work on the one shared `beHaviorLog`, so the order of calls within
 * a test matters: each call can inherit fields from the one before.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { version } from '../../package.json'
import { storage } from '@/platform/storage'
import { useAppStore } from '@/store'
import { listenToLogs, recordsOf } from '../../tests/support/sentLogs'
import {
  beHaviorLog,
  btnClickLog,
  initData,
  pageNewStayLog,
  resetBehaviorLog,
  setArgs,
  switchTabLog,
  writeLog,
  writeMainLog,
  writePushLog,
} from './alilog'

beforeEach(() => {
  localStorage.clear()
  useAppStore().$reset()
  // This comes last because the reset reads storage and store again. Done earlier, it would copy
  // the previous test's values into the shared record.
  resetBehaviorLog()
})

test('a record is sent with all fields, in order and as texts', () => {
  vi.setSystemTime(1_700_000_000_000)
  for (const [key, value] of Object.entries({ session_Id: 's1', source: 'desk', deviceUniqueId: 42, longitude: 116.4 }))
    storage.set(key, value)
  useAppStore().login('abc')
  useAppStore().setUserInfo({ uid: 7 })
  // `setArgs` leaves unnamed fields undefined, and these replace the nulls that `send` fills in.
  // JSON then drops them, so `args` keeps `collcet_id` as null but has no `index`.
  const [record] = recordsOf(() => writeMainLog('click', { ...initData(), args: setArgs(5, null, '雪豹') }))
  const { logid, platform, app_version, ...told } = record!
  expect(Object.keys(record!).join()).toBe(
    'session_Id,logid,source,user_id,imei,bhv_type,bhv_time,bhv_value,platform,app_version,net_type,ip,login,report_src,' +
      'device_model,longitude,latitude,module_code,module_title,page_code,position,args,item_id,item_title,item_type,page_title',
  )
  // The id is a time in ms with 13 digits, followed by a random number from 0 to 999 with one to
  // three digits.
  expect(logid).toMatch(/^\d{14,16}$/)
  expect([platform, app_version]).toEqual(['android', version])
  expect(told).toMatchObject({
    session_Id: 's1',
    source: 'desk',
    user_id: '7',
    imei: '42',
    longitude: '116.4',
    login: '1',
    report_src: '2',
    bhv_type: 'click',
    bhv_value: '{"stay_time":"","type":""}',
    item_id: '5',
    item_title: '雪豹',
    args: '{"id":5,"collcet_id":null,"title":"雪豹"}',
  })
})

test('ten records are sent together, and fewer than ten after ten seconds', () => {
  const requests = listenToLogs()
  const write = (count: number) => Array.from({ length: count }, () => writeMainLog('click', initData()))
  // The tenth record triggers the request, and the eleventh waits for the timer.
  write(11)
  expect(requests.map(({ records }) => records.length)).toEqual([10])
  vi.advanceTimersByTime(9999)
  expect(requests).toHaveLength(1)
  vi.advanceTimersByTime(1)
  expect(requests.map(({ records }) => records.length)).toEqual([10, 1])
  expect(requests[0]!.url).toMatch(/\/logstores\/behavior\/track\?APIVersion=0\.6\.0$/)
})

test('the shared record keeps the fields that a call does not fill', () => {
  const [like, task] = recordsOf(() => {
    beHaviorLog.page_code = 'pages/a'
    beHaviorLog.bhv_value = { type: 'Login' }
    // The type is the eighth position, after five values that this item does not need.
    setArgs(5, null, '雪豹', null, null, null, null, 'species')
    writeLog(5, 'like')
    // With null as the id, `writeLog` falls back to the item id 5 that the call before left in the
    // shared record.
    writeLog(null, 'task')
  })
  const item = { page_code: 'pages/a', item_id: '5', item_title: '雪豹', item_type: 'species' }
  expect(like).toMatchObject({ ...item, bhv_type: 'like', bhv_value: '{"stay_time":"","type":"Login"}' })
  expect(task).toMatchObject({ ...item, bhv_type: 'task' })
})

test('a button click fills the shared record, but keeps its log id', () => {
  const [first, second, pushed] = recordsOf(() => {
    btnClickLog('collect', '收藏', 'pages/a', '地标', 7, { id: 5, type: 'landmark' })
    // No user and no item are passed, so these fields are emptied and not inherited from the tap
    // before.
    switchTabLog('guide', '攻略', 'pages/a', '地标')
    writePushLog(beHaviorLog)
  })
  expect(first).toMatchObject({ module_code: 'collect', user_id: '7', item_id: '5', item_type: 'landmark' })
  expect(second).toMatchObject({ module_code: 'guide', user_id: '', item_id: '', item_type: '' })
  // `btnClickLog` does not renew `logid`, and `send` draws a new one just for records without any.
  expect([second!.logid, pushed!.logid]).toEqual([first!.logid, first!.logid])
  expect(pushed).toMatchObject({ module_code: 'guide', page_code: '' })
})

test('a stay keeps its length, and cleared fields are filled in again', () => {
  const [stay, cleared] = recordsOf(() => {
    pageNewStayLog(2500, 'pages/a', '首页')
    // An empty `args` counts as no item at all, so all its fields are sent as null instead of
    // being left out.
    Object.assign(beHaviorLog, { args: '', bhv_value: null })
    writeLog(null, 'click')
  })
  expect(stay).toMatchObject({ bhv_type: 'stay', bhv_value: '{"stay_time":2500,"type":""}', page_title: '首页' })
  expect(JSON.parse(cleared!.args!)).toMatchObject({ id: null, count: null })
  expect(cleared!.bhv_value).toBe('{"stay_time":"","type":""}')
})
