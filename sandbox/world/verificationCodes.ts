import { randomInt } from 'node:crypto'

/** Text messages with a code. */
export class VerificationCodes {
  private readonly sent = new Map<string, string>()

  constructor(private readonly show: (code: string) => void = () => {}) {}

  send(phone: string): void {
    const code = String(randomInt(100_000, 1_000_000))
    this.sent.set(phone, code)
    this.show(code)
  }

  /** '' when none was sent. */
  lastSentTo(phone: string): string {
    return this.sent.get(phone) ?? ''
  }
}
