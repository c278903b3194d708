/** What the weather and the ground of a place ask of a traveller. */
interface Climate {
  clothes: string
  shoes: string
  health: string
}

/**
 * All three texts are plain strings, so the compiler can't catch a swapped pair. Keep the order
 * clothes, shoes, health.
 */
const climate = (clothes: string, shoes: string, health: string): Climate => ({ clothes, shoes, health })

/**
 * `satisfies` checks each record but keeps the literal keys, which an annotation as Record<string,
 * Climate> would widen to string. The key `polar` is also compared by name in lightsAt, which
 * leaves out the night for it.
 */
export const climates = {
  mild: climate(
    '长衣长裤，一件防风外套，颜色和周围接近',
    '防滑、已经穿软了的徒步鞋',
    '早晚凉，多带一件。被蜱虫咬了别硬拔，去医院取。',
  ),
  mountain: climate(
    '速干衣、抓绒和防雨外套，一层一层穿',
    '高帮徒步鞋，先在家里走软',
    '山上的天气一小时变三次，出汗以后马上加衣服。',
  ),
  plateau: climate(
    '羽绒服、墨镜、帽子和高倍防晒霜，夏天也一样',
    '高帮徒步鞋，鞋里留得下一双厚袜子',
    '头两天慢慢走，多喝水，不喝酒。头痛加重就往低处去，这比吃药管用。',
  ),
  snow: climate(
    '羽绒服、防水外裤、两双手套和能盖住耳朵的帽子',
    '防水防滑的雪地靴，大一码，塞得进厚袜子',
    '手指和鼻尖发白、发麻，就是冻伤的开始，马上进屋慢慢暖。',
  ),
  polar: climate(
    '防水外裤、抓绒、两双手套和墨镜；多数船会发一件防风外套',
    '船上借得到高筒胶靴，自己带厚羊毛袜',
    '晕船药提前一小时吃。船上有医生，离医院却很远，有旧伤病先告诉他。',
  ),
  coast: climate(
    '防风防水的外套、抓绒和帽子，海上比岸上冷得多',
    '防滑的凉鞋或运动鞋，湿了也不心疼',
    '晕船药提前一小时吃，坐在船的中间，眼睛看着海平线。',
  ),
  reef: climate(
    '长袖防晒衣、宽边帽和不伤珊瑚的防晒霜',
    '防滑的凉鞋，下水穿脚蹼或潜水袜',
    '被珊瑚划破要马上冲洗消毒。潜水以后，隔一天再坐飞机。',
  ),
  tropics: climate(
    '轻薄的长袖长裤、雨衣和多出来的干袜子',
    '高帮雨靴，营地多半借得到',
    '防蚊比防晒要紧，长袖长裤最可靠。出发前问问医生要不要打疫苗。',
  ),
  savanna: climate(
    '卡其或灰绿的长袖长裤，早晚加一件薄羽绒。蓝色和黑色招虫子',
    '轻便的运动鞋，大半时间在车上',
    '出发前四到六周去旅行门诊，问清楚疟疾药和疫苗。',
  ),
  desert: climate(
    '宽松的长袖、头巾和墨镜，夜里要穿羽绒服',
    '高帮鞋加防沙套，正午的沙子会烫脚',
    '一人一天至少喝三升水，等到渴就晚了。',
  ),
} satisfies Record<string, Climate>

/**
 * Follows the table, so a new climate becomes a valid key without a change here.
 */
export type ClimateKey = keyof typeof climates
