const LETTERS = 'ABCDEFGHJKMNPQRSTWXYZabcdefhijkmnprstwxyz'

/** A random name for an upload: letters that cannot be mixed up, and a number. */
export function randomSign(letters = 32): string {
  const drawn = Array.from({ length: letters }, () => LETTERS[Math.floor(Math.random() * LETTERS.length)])
  return `${drawn.join('')}-${Math.floor(Math.floor(Math.random() * Date.now()) / 1000)}`
}
