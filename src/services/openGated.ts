import { preLoginFun } from './preLogin'
import { _router, handleLoginStatus, type RouteTarget } from './router'

/** Opens a page that a tap asks for. Where the login gate would drop the tap, it leads to the login. */
export const openGated = (target: RouteTarget): Promise<void> =>
  handleLoginStatus(target) ? _router.push(target) : preLoginFun()
