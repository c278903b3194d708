/**
 * What a field shows. An input method underlines a word until it is finished, and `v-model` would lack that word: a
 * button that leaves the focus in the field would send the text without it.
 */
export const typedText = ({ target }: Event): string => (target as HTMLInputElement | HTMLTextAreaElement).value
