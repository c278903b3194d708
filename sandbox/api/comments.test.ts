// @vitest-environment node
import { expect, test } from 'vitest'
import type { Comment } from '../../src/api/records/comments'
import type { Call, RouteTable } from '../route'
import { createWorld } from '../world'
import { moments } from '../world/moments'
import { closeAccount, userByPhone } from '../world/users'
import { commentRoutes } from './comments'

// Comments keep a user id and no name, so both checks on the name pass only if the writer is
// looked up again at every read.
test('comments show the present name of their writer; a new one never has the id of one that is gone', () => {
  const world = createWorld()
  const [reader, writer] = [userByPhone(world, '13912345678'), userByPhone(world, '13787654321')]
  const targetId = Object.values(moments)[0]!.id
  // The writer sends the call unless given names another user, since given is spread after that
  // default. The newest helper passes the reader, so the page is asked for by an account that
  // stays open.
  const call = (route: keyof RouteTable, given: Partial<Call>) =>
    commentRoutes[route]!({ world, user: writer, ...given } as Call)
  const write = () => call('POST /tour/api/community/comment', { body: { content: '早', targetId } }) as Comment
  const newest = () => {
    const query = { id: String(targetId) }
    const page = call('GET /tour/api/community/comment/replyPageList', { user: reader, query })
    return (page as { content: Comment[] }).content[0]
  }

  // Deleting before writing again matters: an id derived from the list's length or its highest
  // remaining id could come up a second time here.
  const first = write()
  call('GET /tour/api/community/delComment', { query: { id: String(first.id) } })
  expect(write().id).not.toBe(first.id)

  writer.info.nickname = '沈青'
  expect(newest()).toMatchObject({ content: '早', nickName: '沈青', avatar: writer.info.avatar })
  closeAccount(world, writer)
  expect(newest()).toMatchObject({ content: '早', nickName: '用户已注销', avatar: undefined })
})
