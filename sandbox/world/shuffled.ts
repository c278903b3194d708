import type { View } from './pictures'

export function shuffled<T>(list: readonly T[]): T[] {
  const mixed = [...list]
  for (let place = mixed.length - 1; place > 0; place--) {
    const other = Math.floor(Math.random() * (place + 1))
    ;[mixed[place], mixed[other]] = [mixed[other]!, mixed[place]!]
  }
  return mixed
}

/** Puts a list into a random order in which neighbours differ in light, land and animal, as far as possible. */
export function varied<T extends { view: View }>(list: readonly T[]): T[] {
  const rest = shuffled(list)
  const line: T[] = []
  while (rest.length) {
    const last = line.at(-1)?.view
    const alike = ({ view }: T) => view.filter((part, place) => part && part === last?.[place]).length
    const likeness = rest.map(alike)
    line.push(...rest.splice(likeness.indexOf(Math.min(...likeness)), 1))
  }
  return line
}
