import { definePort } from './port'

const cloud = definePort<Record<string, (...values: unknown[]) => Promise<unknown>>>('cloud')

const called = <T>(name: string, ...values: unknown[]) => cloud.call[name]!(...values) as Promise<T>

export const callFunction = async <T>(name: string, data: object): Promise<{ result: T }> => ({
  result: await called<T>(name, data),
})

export const callObject = <T>(object: string, method: string, ...values: unknown[]): Promise<T> =>
  called<T>(`${object}.${method}`, ...values)
