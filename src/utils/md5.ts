/**
 * Computes MD5 in plain TypeScript: the padded bytes are taken in 64-byte blocks, and 64 steps mix
 * each block into four 32-bit words that carry over to the next. Each row here holds one round's
 * rotations, used in turn by step % 4.
 */
const SHIFTS = [
  [7, 12, 17, 22],
  [5, 9, 14, 20],
  [4, 11, 16, 23],
  [6, 10, 15, 21],
]
const SINES = Array.from({ length: 64 }, (_, step) => Math.floor(Math.abs(Math.sin(step + 1)) * 2 ** 32))

/** The MD5 of the text's UTF-8 bytes, as 32 lower-case digits. Use it for names, never for secrets. */
export function md5(text: string): string {
  const bytes = new TextEncoder().encode(text)
  // Leaves room for the 0x80 marker and the 8-byte length: 55 bytes fit in 64, while 56 need 128.
  const padded = new DataView(new ArrayBuffer(((bytes.length + 72) >> 6) << 6))
  bytes.forEach((byte, at) => padded.setUint8(at, byte))
  padded.setUint8(bytes.length, 0x80)
  padded.setUint32(padded.byteLength - 8, bytes.length * 8, true)

  const sum = new Uint32Array([0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476])
  for (let block = 0; block < padded.byteLength; block += 64) {
    let [a = 0, b = 0, c = 0, d = 0] = sum
    for (let step = 0; step < 64; step += 1) {
      const round = step >> 4
      const [mixed = 0, word = 0] = [
        [(b & c) | (~b & d), step],
        [(d & b) | (~d & c), 5 * step + 1],
        [b ^ c ^ d, 3 * step + 5],
        [c ^ (b | ~d), 7 * step],
      ][round]!
      const turned = (a + mixed + SINES[step]! + padded.getUint32(block + (word % 16) * 4, true)) | 0
      const shift = SHIFTS[round]![step % 4]!
      ;[a, d, c, b] = [d, c, b, (b + ((turned << shift) | (turned >>> (32 - shift)))) | 0]
    }
    // Storing in a Uint32Array wraps each sum modulo 2 ** 32.
    sum.set([a, b, c, d].map((value, at) => sum[at]! + value))
  }
  // Read big-endian on a little-endian machine, 0x67452301 prints as 01234567, the byte order that
  // MD5 needs.
  const digits = new DataView(sum.buffer)
  return [0, 4, 8, 12].map((at) => digits.getUint32(at).toString(16).padStart(8, '0')).join('')
}
