/*
 * Lists the interests to choose from, each with its picture and texts.
 */
import culture from '@/static/interest/1.svg'
import family from '@/static/interest/2.svg'
import children from '@/static/interest/3.svg'
import photography from '@/static/interest/4.svg'
import safari from '@/static/interest/5.svg'

/**
 * The numbers of the picture files don't follow the ids: id 1 takes 5.svg and id 3 takes 1.svg. Go
 * by the import's name when changing an entry.
 */
export const interests = [
  { id: 1, picture: safari, name: '经典游猎之旅', description: '让“动物世界”成为眼前真实发生的场景' },
  { id: 2, picture: photography, name: '独特摄影地标', description: '拍摄稀有鸟类、明星物种与惊艳自然景观' },
  { id: 3, picture: culture, name: '自然文化体验', description: '感受不同国度自然地理与户外文化的魅力' },
  { id: 4, picture: family, name: '亲子友好旅行', description: '精选适合家庭多代出行的自然主题目的地' },
  { id: 5, picture: children, name: '儿童博物教育', description: '陪孩子轻松了解奇趣万物与全球自然知识' },
]
