import { expect, test } from './support/app'
import { addProbe } from './support/probe'

test('a small and a large file arrive complete, the large one in slices', async ({ page, sandbox }) => {
  const size = 11 * 1024 * 1024
  await page.goto(`${sandbox.url}_sandbox/device`)
  await addProbe(page, 'uploadTwoFiles')
  expect(await page.evaluate(`probe.uploadTwoFiles(${size})`)).toEqual([
    { src: expect.stringMatching(/\/content\/upload\/.*\/cover\.png$/), type: 'image/png', size: 1000, whole: true },
    { src: expect.stringMatching(/\/content\/upload\/.*\/walk\.mp4$/), type: 'video/mp4', size, whole: true },
  ])
  const sent = await sandbox.requests('/bucket')
  expect(sent.filter(({ query }) => query.partNumber)).toHaveLength(2)
})
