/*
 * Turns a name and its arguments into a call on the `cloud` port. A method of an object goes under
 * one joined name, `object.method`.
 */
import { definePort } from './port'

const functions = definePort('cloud').call as unknown as Record<string, (...values: unknown[]) => Promise<unknown>>

const called = <T>(name: string, ...values: unknown[]) => functions[name]!(...values) as Promise<T>

export const callFunction = async <T>(name: string, data: object): Promise<{ result: T }> => ({
  result: await called<T>(name, data),
})

export const callObject = <T>(object: string, method: string, ...values: unknown[]): Promise<T> =>
  called<T>(`${object}.${method}`, ...values)
