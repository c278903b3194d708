import { randomInt } from 'node:crypto'

const VALID_FOR = 10 * 60_000

/** Text messages with a code. */
export class VerificationCodes {
  private readonly sent = new Map<string, { code: string; at: number }>()

  constructor(private readonly show: (code: string) => void = () => {}) {}

  send(phone: string): void {
    const code = String(randomInt(100_000, 1_000_000))
    this.sent.set(phone, { code, at: Date.now() })
    this.show(code)
  }

  /** '' when none was sent. */
  lastSentTo(phone: string): string {
    return this.sent.get(phone)?.code ?? ''
  }

  /** Good for ten minutes: some forms check a code first and send it again with what it allows. */
  accepts(phone: string, code: string): boolean {
    const last = this.sent.get(phone)
    return last !== undefined && last.code === code && Date.now() - last.at < VALID_FOR
  }
}
