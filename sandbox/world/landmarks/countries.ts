/** What is the same everywhere in a country. */
interface Country {
  /**
   * A full sentence, not the bare name of a currency.
   */
  money: string
  /** Whom to call in an emergency. */
  help: string
  custom: string
}

/**
 * Puts the first two arguments into fixed sentences and passes the third on unchanged.
 * '110（报警）或119（急救）' for Japan becomes '遇到急事先打110（报警）或119（急救），再告诉…'. So currency and police must be
 * fragments without closing punctuation, while custom is a complete text with its own full stop.
 */
const country = (currency: string, police: string, custom: string): Country => ({
  money: `当地用${currency}。城里大多能刷卡，到了保护区附近，备一些现金。`,
  help: `遇到急事先打${police}，再告诉住处的人你在哪一段路上。`,
  custom,
})

/**
 * The entries china and antarctica are written out instead of built by country(), so a change to
 * the sentences there doesn't reach them. `satisfies` makes sure that they still have all three
 * fields.
 */
export const countries = {
  china: {
    money: '手机支付到处能用，信号不好的地方备一点现金。',
    help: '报警110，急救120。说清楚离你最近的路牌或者公里桩。',
    custom: '拍人以前先问一声；进村子和牧场，先跟主人打招呼。',
  },
  japan: country('日元', '110（报警）或119（急救）', '泡温泉以前先把身子洗干净，毛巾不放进水里。'),
  india: country('印度卢比', '112', '进寺庙脱鞋，吃东西和递东西用右手。'),
  nepal: country('尼泊尔卢比', '100', '绕着佛塔走，要顺时针。'),
  malaysia: country('林吉特', '999', '进屋脱鞋，递东西用右手。'),
  indonesia: country('印尼盾', '112', '星期天上午村里人都去教堂，别在那时候约船。'),
  iceland: country('冰岛克朗', '112', '去公共温泉池，下水以前要先洗干净。'),
  norway: country('挪威克朗', '112', '进屋先脱鞋，有些旅馆里也这样。'),
  france: country('欧元', '112', '进店先说一声“Bonjour”，再开口问事。'),
  russia: country('卢布', '112', '进屋脱鞋；上门做客带花，要带单数。'),
  tanzania: country('坦桑尼亚先令', '112', '见面先问好，再说事。拍马赛人要先问，多半也要付一点钱。'),
  kenya: country('肯尼亚先令', '999', '见面先问好，再说事。拍马赛人要先问，多半也要付一点钱。'),
  botswana: country('普拉', '999', '打招呼从年长的人开始，握手时左手扶着右臂。'),
  namibia: country('纳米比亚元', '10111', '停车场常有人帮忙看车，回来时给一点小费。'),
  morocco: country('迪拉姆', '190', '用右手拿东西吃；斋月的白天，不在街上吃喝。'),
  usa: country('美元', '911', '在餐馆吃饭，要付两成左右的小费。'),
  canada: country('加元', '911', '在餐馆吃饭，要付一成半到两成的小费。'),
  mexico: country('墨西哥比索', '911', '林子是村民共有的，门票和马费都归村里，请走他们指的路。'),
  ecuador: country('美元', '911', '沙子、贝壳和石头都不能带走，离岛时会查行李。'),
  peru: country('索尔', '105', '拍穿传统衣服的人要先问，多半也要付一点钱。'),
  argentina: country('阿根廷比索', '911', '晚饭九点才开始。马黛茶是大家轮流喝一只杯子。'),
  bolivia: country('玻利维亚诺', '110', '当地人喝酒以前，会先往地上洒一点，敬大地母亲。'),
  australia: country('澳元', '000', '有些地方对原住民是神圣的，看见牌子就别拍照。'),
  newZealand: country('新西兰元', '111', '毛利人的会堂要受到邀请才能进，进门脱鞋。'),
  tonga: country('潘加', '911', '星期天不做生意，也不下海；进村穿得盖住肩膀和膝盖。'),
  palau: country('美元', '911', '入境时要在护照上签一份誓词，答应好好对待这里的孩子和珊瑚。'),
  antarctica: {
    money: '船上的花费先记账，最后一天用信用卡结。岸上没有可以花钱的地方。',
    help: '跟着队伍走，有事马上告诉身边的探险队员，他们都带着对讲机。',
    custom: '上岸以前刷干净靴子，掏空口袋，连一粒草籽也不带上去。',
  },
} satisfies Record<string, Country>

/**
 * Taken from the table's literal keys, so a removed country turns each typed use of its key into a
 * compile error.
 */
export type CountryKey = keyof typeof countries
