const fields = new Set<HTMLElement>()

/** Forgets the fields of pages that have closed. */
function forgetClosed(): void {
  // A page that has just closed is still sliding out.
  for (const field of fields) if (!field.isConnected || field.closest('.leaving')) fields.delete(field)
}

function note({ target }: Event): void {
  forgetClosed()
  if (target instanceof HTMLElement && !target.closest('[role=search]')) fields.add(target)
}
addEventListener('input', note, true)

const contentOf = (field: HTMLElement) => ('value' in field ? field.value : field.textContent)

/** Whether the open pages hold anything that the user has typed or chosen in a field, other than words to search for. */
export function holdsTyped(): boolean {
  forgetClosed()
  return [...fields].some(contentOf)
}
