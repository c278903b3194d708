import type { RouteTable } from '../route'
import { signInRoutes } from './signIn'

/** Every backend path that the sandbox answers, one table an area. */
export const routes: RouteTable = { ...signInRoutes }
