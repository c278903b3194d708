/*
 * Builds a table of reader profiles once, when the module loads. Each entry has the fields of an
 * `Author` plus a place, and sits under a short key such as `owl`. The whole record goes through
 * `numbered` with 20_101 as its first argument.
 */
import type { Author } from './authors'
import { numbered } from './numbered'

/** People who read, comment and follow, but post nothing. */
export interface Reader extends Author {
  /**
   * A province-level name without its suffix, so 浙江 and not 浙江省 as in a shipping address.
   */
  place: string
}

/**
 * The key type is plain `string`, so the compiler does not catch a misspelled reader key. Don't
 * derive `face` from the key: `deer` has 'milu-deer' and `goat` has 'blue-sheep'.
 */
export const readers = numbered<string, Reader>(20_101, {
  owl: { nickname: '林间笔记', line: '在本子上种树', face: 'owl', place: '浙江' },
  tit: { nickname: '山雀不睡觉', line: '', face: 'tit', place: '四川' },
  butterfly: { nickname: '小满妈妈', line: '周末带孩子找虫子', face: 'butterfly', place: '浙江' },
  fox: { nickname: '走路去西藏', line: '还剩一千二百公里', face: 'fox', place: '青海' },
  penguin: { nickname: '南极打工人', line: '其实在上海', face: 'penguin', place: '上海' },
  duck: { nickname: '湖边的老周', line: '在鄱阳湖边数了十一年候鸟', face: 'duck', place: '江西' },
  lotus: { nickname: '荷塘慢慢', line: '', face: 'lotus', place: '湖北' },
  hedgehog: { nickname: '刺猬先过马路', line: '夜里开车请慢一点', face: 'hedgehog', place: '北京' },
  camel: { nickname: '沙漠邮差', line: '信可能会晚到', face: 'camel', place: '甘肃' },
  seal: { nickname: '潮间带', line: '退潮时不在服务区', face: 'seal', place: '辽宁' },
  snail: { nickname: '蜗牛也到了', line: '', face: 'snail', place: '广西' },
  deer: { nickname: '麋鹿回家', line: '大丰的风很大', face: 'milu-deer', place: '江苏' },
  mushroom: { nickname: '这个能吃吗', line: '不能。请不要吃', face: 'mushroom', place: '云南' },
  crab: { nickname: '横着走', line: '红树林里的志愿者', face: 'crab', place: '海南' },
  bat: { nickname: '倒着看世界', line: '洞穴与蝙蝠', face: 'bat', place: '贵州' },
  compass: {
    nickname: '总是走错路的人',
    line: '于是看到了很多别人没有看到的风景，也晒得比别人黑',
    face: 'compass',
    place: '陕西',
  },
  telescope: { nickname: '八倍就够', line: '手不抖', face: 'telescope', place: '山东' },
  cactus: { nickname: '一年浇两次水', line: '', face: 'cactus', place: '新疆' },
  otter: { nickname: '水獭牵着手睡', line: '怕漂走', face: 'otter', place: '福建' },
  goat: { nickname: '岩羊看得见你', line: '你看不见岩羊', face: 'blue-sheep', place: '宁夏' },
})
