/** Browsers offer `clipboard` on https and localhost only, and may refuse it. Then a hidden field copies the text. */
export async function copyText(text: string): Promise<void> {
  try {
    return await navigator.clipboard.writeText(text)
  } catch {
    copyFromField(text)
  }
}

function copyFromField(text: string): void {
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
