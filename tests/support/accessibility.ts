import axe from 'axe-core'
import type { Page } from 'playwright-core'

declare global {
  interface Window {
    axe: typeof axe
  }
}

/**
 * These exceptions are intended: the tab bar has pale texts beside dark icons, markers stand as close as their places,
 * and hints roll through the search button.
 */
const exceptions = [
  { id: 'color-contrast', selector: ':not(nav.tabs *)' },
  { id: 'target-size', selector: ':not(.marker)' },
  { id: 'label-content-name-mismatch', selector: ':not(.search)' },
]

/** Faults by WCAG 2.2 AA, content outside the page's landmarks, and what only an iPhone shows: zooming and torn lines. */
export async function barriers(page: Page): Promise<string[]> {
  if (!(await page.evaluate(() => 'axe' in window))) {
    await page.evaluate(axe.source)
    await page.evaluate((rules) => window.axe.configure({ rules }), exceptions)
  }
  return (await Promise.all([findBarriers, findSmallFields, findTornLines].map((find) => page.evaluate(find)))).flat()
}

const findSmallFields = () =>
  [...document.querySelectorAll('input, textarea, [contenteditable]')]
    .filter((field) => Number.parseFloat(getComputedStyle(field).fontSize) < 16)
    .map((field) => `letters below 16 px: ${field.outerHTML.slice(0, 160)}`)

/** Newer iPhones leave gaps in justified lines that also wrap prettily. */
const findTornLines = () =>
  [...document.querySelectorAll('[data-route] *')]
    .filter((element) => {
      const style = getComputedStyle(element)
      return style.textAlign === 'justify' && style.getPropertyValue('text-wrap-style') === 'pretty'
    })
    .map((element) => `justified and pretty: ${element.outerHTML.slice(0, 160)}`)

async function findBarriers(): Promise<string[]> {
  const { violations } = await window.axe.run(document, {
    runOnly: ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa'],
    rules: { region: { enabled: true }, 'landmark-main-is-top-level': { enabled: true } },
    resultTypes: ['violations'],
    iframes: false,
  })
  return violations.flatMap(({ id, help, nodes }) =>
    nodes.map(({ html, any, all, none }) => {
      const element = html.replace(/ data-v-\w+=""/g, '').slice(0, 160)
      return `${id}: ${element} ${help}. ${[...any, ...all, ...none][0]?.message}`
    }),
  )
}
