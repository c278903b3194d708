/** Browsers cannot decode "tpg": what such a picture is asked for as instead, null for any other. */
export function withoutTpg(address: string): string | null {
  if (!address.includes('/format/tpg')) return null
  // Only a PNG can be transparent.
  return address.replace('/format/tpg', /\.png(\?|$)/.test(address) ? '/format/png' : '/format/jpg')
}
