/** Browsers offer `clipboard` on https and localhost only. Elsewhere, a hidden field copies the text. */
export async function copyText(text: string): Promise<void> {
  if (navigator.clipboard) return navigator.clipboard.writeText(text)
  const field = document.createElement('textarea')
  field.value = text
  field.style.cssText = 'position:fixed;opacity:0'
  document.body.append(field)
  field.select()
  const copied = document.execCommand('copy')
  field.remove()
  if (!copied) throw new Error('The text could not be copied')
}

export function dial(number: string): void {
  location.href = `tel:${number}`
}

export function vibrate(strength: 'short' | 'medium'): void {
  navigator.vibrate?.(strength === 'short' ? 15 : 40)
}
