/**
 * Passes typed events to listeners through one shared map of sets. A function added twice for an
 * event is held, and runs, once.
 */
export interface AppEvents {
  morebtn: [{ title: string; id: string | number }]
}

type Listener<E extends keyof AppEvents> = (...data: AppEvents[E]) => void
const listeners = new Map<keyof AppEvents, Set<Listener<never>>>()

export const eventBus = {
  on<E extends keyof AppEvents>(event: E, run: Listener<E>): () => void {
    const heard = listeners.get(event) ?? new Set()
    listeners.set(event, heard.add(run as Listener<never>))
    return () => void heard.delete(run as Listener<never>)
  },
  emit<E extends keyof AppEvents>(event: E, ...data: AppEvents[E]): void {
    // Runs over a copy, so listeners added meanwhile wait for the next event.
    for (const run of [...(listeners.get(event) ?? [])] as unknown as Listener<E>[]) {
      try {
        run(...data)
      } catch (error) {
        console.error(error)
      }
    }
  },
}
