import { mix } from './colour'
import { type Land, hazeBand, horizon, places, tone } from './land'
import { svg } from './sheet'

/** Rows of steep, round-topped limestone hills. */
export function drawKarst(land: Land) {
  const { sheet, colours, sun } = land
  const base = horizon + 1
  const rows = [
    { nearness: 0.2, top: 25, half: 7, step: 15 },
    { nearness: 0.36, top: 33, half: 8, step: 20 },
    { nearness: 0.55, top: 45, half: 10, step: 31 },
  ]
  rows.forEach(({ nearness, top, half, step }, row) => {
    const colour = tone(land, nearness)
    const fill = sheet.fade([colour, [mix(colour, colours.haze, 0.3), 1, 0.5], colours.haze])
    const bright = sheet.fade([
      [mix(colours.lit, colours.haze, 0.2), 0.3],
      [colours.haze, 0, 0.7],
    ])
    for (const { x, chance } of places(land, `karst${row}`, step, 25)) {
      const peak = top + chance(0, 15)
      const w = half * chance(0.7, 1.25)
      const lean = chance(-0.3, 0.3) * w
      const rise = base - peak
      const left = svg`M${x - w * 1.35} ${base}C${x - w * 1.05} ${base - rise * 0.3} ${x - w * 0.95 + lean} ${peak + rise * 0.06} ${x + lean} ${peak}`
      const right = svg`C${x + w * 0.75 + lean} ${peak} ${x + w * 0.86} ${peak + rise * 0.42} ${x + w * 0.98} ${peak + rise * 0.62}S${x + w * 1.2} ${base - 2} ${x + w * 1.5} ${base}`
      sheet.shape(`${left}${right}z`, fill)
      if (sun.x < x)
        sheet.shape(svg`${left}Q${x - w * 0.1 + lean} ${peak + rise * 0.4} ${x - w * 0.5} ${base}z`, bright)
      else
        sheet.shape(
          svg`M${x + lean} ${peak}${right}H${x + w * 0.6}Q${x + w * 0.2 + lean} ${peak + rise * 0.4} ${x + lean} ${peak}z`,
          bright,
        )
    }
    hazeBand(land, base - 12, 14, 0.7)
  })
}
