import { randomInt } from 'node:crypto'

const VALID_FOR = 10 * 60_000

/** The codes that were sent in text messages. */
export class VerificationCodes {
  private readonly sent = new Map<string, { code: string; at: number }>()

  constructor(private readonly show: (code: string) => void = () => {}) {}

  send(phone: string): void {
    const code = String(randomInt(100_000, 1_000_000))
    this.sent.set(phone, { code, at: Date.now() })
    this.show(code)
  }

  /** The last code that was sent to a number, '' when there is none. */
  lastSentTo(phone: string): string {
    return this.sent.get(phone)?.code ?? ''
  }

  /** A code is valid for ten minutes and more than once: some forms first check it, then send it again. */
  accepts(phone: string, code: string): boolean {
    const last = this.sent.get(phone)
    return last !== undefined && last.code === code && Date.now() - last.at < VALID_FOR
  }
}
