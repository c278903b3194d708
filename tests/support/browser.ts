import { execSync } from 'node:child_process'

/** The headless browser opens a page at a third of the cost. */
export const executablePath = (): string =>
  process.env.CHROMIUM ||
  execSync('command -v chromium-headless-shell || command -v chromium', { encoding: 'utf8' }).trim()
