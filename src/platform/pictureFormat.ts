/** Browsers can't decode "tpg". Answers the address of the same picture as PNG or JPG, or null for other formats. */
export function withoutTpg(address: string): string | null {
  if (!address.includes('/format/tpg')) return null
  // Only a PNG can be transparent.
  return address.replace('/format/tpg', /\.png(\?|$)/.test(address) ? '/format/png' : '/format/jpg')
}
