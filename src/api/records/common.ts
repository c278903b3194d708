/**
 * Shared id types; 7 and "7" differ under `===`.
 */
export type Id = number | string

export interface NamedTag {
  id: Id
  name: string
}
