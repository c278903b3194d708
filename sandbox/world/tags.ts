/*
 * Turns the lists of tag names, grouped by interest, into one numbered record in which each tag
 * knows its interest.
 */
import type { InterestKey } from './interests'
import { numbered } from './numbered'

/** The tags of moments, by the interest that they belong to. */
const byInterest: Record<InterestKey, string[]> = {
  safari: ['花豹', '亚洲象', '迁徙', '狮群', '雪豹'],
  photography: ['日出', '倒影', '梯田', '长焦', '逆光'],
  culture: ['漓江', '草原', '牦牛', '古村', '手作'],
  family: ['带娃出门', '野餐', '露营', '第一次看见'],
  children: ['自然笔记', '认植物', '捡落叶', '放大镜'],
  birds: ['天鹅', '观鸟', '绿头鸭', '候鸟', '城市自然'],
  ocean: ['鲸', '布氏鲸', '海龟', '出海', '赶海'],
  rainforest: ['夜观', '蛙', '红外相机', '兰花'],
  stars: ['银河', '沙漠', '流星', '胡杨'],
  polar: ['企鹅', '雪猴', '极光', '浮冰'],
  plants: ['红叶', '野花', '老树', '蘑菇'],
  rocks: ['火山', '环湖', '溶洞', '化石'],
}

interface Tag {
  name: string
  interest: InterestKey
}

/**
 * The name itself is the key, so names have to be unique across all interests: of two equal names,
 * `Object.fromEntries` keeps only the later one.
 */
export const tags = numbered<string, Tag>(
  9801,
  Object.fromEntries(
    Object.entries(byInterest).flatMap(([interest, names]) =>
      names.map((name): [string, Tag] => [name, { name, interest: interest as InterestKey }]),
    ),
  ),
)
