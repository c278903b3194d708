/*
 * Puts single card components on a stage and checks what a tap leads to: the page that opens and
 * the event that the host hears of. The tests go back to the stage after each page, and the
 * events, read through told, are still there then.
 */
import { expect, test } from './support/app'
import { button, expectPage } from './support/forms'
import { show, told } from './support/stage'

/**
 * The expected result is one card, 湖边, so the null entry must neither be drawn nor use up the
 * limit of 1.
 */
const trips = {
  experiences: [null, { courseId: 7, title: '湖边', durationDays: 3, durationNights: 0 }, { id: 8, title: '山上' }],
  limit: 1,
  landmarkId: 3,
  showHeader: true,
}

test.for([
  ['featuredExperience', '湖边￥暂无报价起/人', ''],
  ['featuredExperienceHorizontal', '湖边', 'experienceNew/experienceProductDetail?id=7'],
] as const)('%s: shows "%s" and leads on', async ([name, text, product], { page, sandbox }) => {
  await show(sandbox, page, name, trips)
  const cards = page.locator('.stage .card')
  await expect.poll(() => cards.allTextContents()).toEqual([text])
  await page.getByRole('button', { name: /查看全部/ }).click()
  await expectPage(page, 'experienceNew/sortDetail?id=3')
  await page.goBack()
  await cards.click()
  if (product) {
    await expectPage(page, product)
    await page.goBack()
  }
  await expect.poll(() => told(page)).toEqual(['more-click []', expect.stringMatching(/^item-click .*湖边/)])
})

test('each kind of guide card opens its page and tells its host of the tap', async ({ page, sandbox }) => {
  const imgList = [
    { id: 1, type: 'course', coursecollectname: '湖上的一天', coursecategoryid: 'video' },
    { targetId: 2, type: 'speciesChecklist', name: '湖里的鱼' },
    { id: 3, type: 'other', name: '湖边的路', description: '走一圈' },
  ]
  await show(sandbox, page, 'exploreTopic', { imgList, width: 157.5, height: 105 })
  for (const [name, path, targetType] of [
    ['湖上的一天', 'newKnowledge/article/courseArticle?id=1', 'video'],
    ['湖里的鱼', 'explore/list?id=2', 'species-checklist'],
    ['湖边的路', 'newKnowledge/article/courseArticle?id=3', 'article'],
  ] as const) {
    await page.getByRole('button', { name }).click()
    await expectPage(page, path)
    await page.goBack()
    await button(page, '更新').waitFor()
    // The newest entry is the event's name and a JSON array of its arguments; without the name it
    // can be parsed.
    const tap = JSON.parse((await told(page)).at(-1)!.replace('itemClick ', ''))[0]
    // The last character of the path serves as the id, which works while ids have one digit:
    // courseArticle?id=3 gives '3'.
    expect(tap).toMatchObject({ targetType, targetId: path.slice(-1), targetUrl: `/pages/${path}` })
  }
})
