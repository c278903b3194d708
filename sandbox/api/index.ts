import type { RouteTable } from '../route'

/** Every backend path that the sandbox answers, one table an area. */
export const routes: RouteTable = {}
