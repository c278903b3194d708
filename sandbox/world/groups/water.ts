/*
 * Supplies the groups for migration, lakes, shore, whales and ice. Calls to the group helper turn
 * positional arguments into Group objects while the module loads, and index.ts then spreads the
 * finished table before those of wild and nearby, so these groups come first in the merged table.
 * There a group is found by its name and carries its label as a field. Nothing here holds the
 * content itself: an entry only names a key in the courses, landmarks, checklists, theme maps,
 * experiences or topics, and the type checker verifies that key.
 */
import { group, type GroupsByLabel } from './group'

/**
 * A label must stay within one of the merged tables. The spread in index.ts replaces whole arrays,
 * so a migration list in wild.ts would drop the seven groups here instead of adding to them.
 * Content may recur under different headings: the landmark antarcticPeninsula serves three groups
 * under ice, each time with a heading that suits that group's idea. A heading may also equal the
 * group's own name, as in '跟着鸟鸣去旅行', because headings are keys of the entries alone and never meet
 * the names in the merged table.
 */
export const water: GroupsByLabel = {
  migration: [
    group('跟着鸟鸣去旅行', ['观鸟入门', '春夏秋冬'], ['gold', 'karst', 'water', 'duck'], {
      跟着鸟鸣去旅行: { course: 'liRiverWaterbirds' },
      坐下来等鸟飞近: { landmark: 'baihualing' },
      哪里的鸟正热闹: { map: 'birding' },
      第一次不妨有人带: { trip: 'firstBirding' },
    }),
    group('冬天的湖是候鸟的客厅', ['候鸟', '冬季'], ['dusk', 'hills', 'water', 'swan'], {
      水退了客人就来: { landmark: 'poyang' },
      北方的客人睡在冰上: { course: 'swanOnIce' },
      最远的一位飞了多久: { course: 'craneJourney' },
      把名字一个个对上: { list: 'poyangWinter' },
    }),
    group('翻过雪山的翅膀', ['候鸟', '高原'], ['night', 'summits', 'water', 'bar-headed-goose'], {
      挑最冷的时候出发: { course: 'overTheHimalaya' },
      落地以后先歇在湖边: { landmark: 'qinghaiLake' },
      五月的岛上没有安静: { course: 'birdIslandFilm' },
      人上高原要慢一点: { course: 'firstAltitude' },
    }),
    group('黄海边的加油站', ['候鸟', '滩涂'], ['gold', 'hills', 'sand'], {
      先认那把小勺子: { course: 'sandpiperSpoon' },
      同一片滩涂上还有鹿: { landmark: 'yellowSea' },
      再往北滩涂是红的: { landmark: 'redBeach' },
    }),
    group('北方的冰刚刚裂开', ['春季', '观鸟'], ['dusk', 'hills', 'ice', 'swan-goose'], {
      挤在一道水缝里喝水: { landmark: 'xingkai' },
      鹤回到去年的芦苇荡: { landmark: 'zhalong' },
      带着名单往北走: { list: 'northernWetland' },
    }),
    group('羽毛的颜色从哪里来', ['鸟类行为', '湿地'], ['dusk', 'hills', 'water', 'flamingo'], {
      吃出来的粉色: { course: 'flamingoPink' },
      抹上去的灰色: { course: 'ibisPaint' },
      骑车去看最粉的一群: { trip: 'camargueRide' },
    }),
    group('鲑鱼游回来的时候', ['秋季', '猛禽'], ['dusk', 'peaks', 'snow', 'eagle'], {
      三千只雕在河边等: { landmark: 'chilkat' },
      同一条河的其他食客: { list: 'northAmerica' },
      吃饱了回去修房子: { course: 'eagleNest' },
    }),
  ],
  lakes: [
    group('青海湖的一年四季', ['高原', '水鸟'], ['gold', 'summits', 'water', 'bar-headed-goose'], {
      绕着湖慢慢骑: { landmark: 'qinghaiLake' },
      湖上住着谁: { list: 'qinghaiBirds' },
      头两天别着急: { course: 'firstAltitude' },
      把耳朵借给鸟岛: { course: 'birdIslandFilm' },
    }),
    group('黄河的第一道弯', ['草原', '夏季'], ['day', 'peaks', 'meadow', 'yak'], {
      替黄河存水的草原: { landmark: 'zoige' },
      草下面住着房东: { course: 'pikaLandlord' },
      一路会遇见的邻居: { list: 'zoigeMeadow' },
    }),
    group('海拔四千米的邻居', ['高原', '哺乳动物'], ['day', 'summits', 'grass', 'donkey'], {
      和车赛跑的藏野驴: { landmark: 'hohXil' },
      五千米的冬天怎么过: { course: 'yakWinter' },
      先在纸上见一面: { list: 'plateauMammals' },
      悬崖上的长尾巴: { course: 'snowLeopardTail' },
    }),
    group('湖水为什么这样蓝', ['湖泊', '地质'], ['day', 'peaks', 'water'], {
      一百多种蓝绿: { landmark: 'jiuzhaigou' },
      冰川磨出来的颜料: { landmark: 'banff' },
      随季节换颜色的湖: { landmark: 'kanas' },
      连冰也是蓝的: { course: 'blueIce' },
    }),
  ],
  shore: [
    group('潮水退下去以后', ['亲子', '赶海'], ['gold', 'cliffs', 'sand', 'crab'], {
      先看潮汐表再出门: { course: 'rockPools' },
      这片滩涂是红的: { landmark: 'redBeach' },
      回家把它们画下来: { topic: 'childNotes' },
    }),
    group('小海龟跑向大海', ['海龟', '亲子'], ['dusk', 'cliffs', 'sand', 'turtle'], {
      夜里安静等半小时: { landmark: 'heronIsland' },
      它长大以后的邻居: { list: 'coralReef' },
      六分钟的第一段路: { course: 'hatchlingsFilm' },
      先在浅水里练习浮潜: { landmark: 'wuzhizhou' },
    }),
    group('带孩子去看大天鹅', ['亲子', '冬季'], ['gold', 'cliffs', 'water', 'swan'], {
      离海岸只有几十米: { landmark: 'rongcheng' },
      它们为什么不怕冷: { course: 'swanOnIce' },
      住一晚海草房: { trip: 'rongchengFamily' },
    }),
    group('戴上面镜看一眼', ['浮潜', '珊瑚礁'], ['day', 'karst', 'sea', 'turtle'], {
      冬天也暖和的海: { landmark: 'wuzhizhou' },
      和不蜇人的水母一起游: { landmark: 'jellyfishLake' },
      一次下潜两百种鱼: { landmark: 'rajaAmpat' },
      珊瑚选好的那几晚: { course: 'coralNight' },
    }),
    group('躺在海面上吃饭', ['海洋', '行为'], ['dusk', 'cliffs', 'sea', 'otter'], {
      把自己拴在海带上: { landmark: 'monterey' },
      睡觉只关一半大脑: { course: 'dolphinSleep' },
      口袋里的老石头: { course: 'otterPocket' },
    }),
  ],
  whales: [
    group('在船头等一次呼吸', ['观鲸', '冬春'], ['gold', 'cliffs', 'sea', 'whale'], {
      离我们最近的大鲸: { landmark: 'weizhou' },
      看水柱就知道是谁: { course: 'spouts' },
      和研究员一起数背鳍: { trip: 'weizhouWhales' },
    }),
    group('坐木船去看鲸', ['观鲸', '夏季'], ['dusk', 'summits', 'sea', 'spouting-whale'], {
      晚上十点天还亮着: { landmark: 'husavik' },
      晕船的人坐在哪里: { course: 'seasick' },
      南半球的鲸带着孩子: { landmark: 'vavau' },
      哪片海哪个月: { map: 'seaGiants' },
    }),
    group('鲸妈妈和她的浅湾', ['座头鲸', '南太平洋'], ['dusk', 'hills', 'sea', 'whale'], {
      游六千公里来生孩子: { landmark: 'vavau' },
      鲸的一生在海底继续: { course: 'whaleFall' },
      四个人安静地下水: { trip: 'vavauWhales' },
    }),
    group('海豚带路的早晨', ['海豚', '新西兰'], ['gold', 'peaks', 'sea', 'dusky-dolphin'], {
      雪山脚下就是深海: { landmark: 'kaikoura' },
      深海里另有一桌饭: { course: 'whaleFall' },
      两百只一起上班: { course: 'dolphinMorningFilm' },
    }),
  ],
  ice: [
    group('一只王企鹅的二十四小时', ['极地', '企鹅'], ['dusk', 'summits', 'snow', 'penguin'], {
      沙滩上站着几万对父母: { landmark: 'southGeorgia' },
      隔壁住着海豹: { landmark: 'antarcticPeninsula' },
      把声音开大再看: { course: 'penguinBeachFilm' },
      南大洋的其他住户: { list: 'southernOcean' },
    }),
    group('极夜里也很热闹', ['极地', '极光'], ['night', 'summits', 'sea', 'orca'], {
      一天只有三小时蓝光: { landmark: 'skjervoy' },
      眼睛看到的和相机不同: { course: 'auroraEyes' },
      听口音就知道是亲戚: { course: 'orcaDialects' },
      北极圈里还住着谁: { list: 'arctic' },
    }),
    group('太阳不下山的夏天', ['极地', '夏季'], ['gold', 'peaks', 'meadow', 'reindeer'], {
      想吃就吃想睡就睡: { landmark: 'svalbard' },
      半夜出海也看得清: { landmark: 'husavik' },
      小船开进窄峡湾: { trip: 'svalbardLoop' },
    }),
    group('听得见冰在冒气泡', ['极地', '冰川'], ['dusk', 'peaks', 'ice'], {
      越老的冰越蓝: { course: 'blueIce' },
      关掉马达听一会儿: { landmark: 'antarcticPeninsula' },
      二十一天去和回: { trip: 'southernVoyage' },
    }),
    group('住在湖里的海豹', ['贝加尔湖', '未解之谜'], ['day', 'cliffs', 'water', 'baikal-seal'], {
      一辈子不见海: { landmark: 'baikal' },
      它们的亲戚睡在浮冰上: { landmark: 'antarcticPeninsula' },
      到底是怎么来的: { course: 'sealRiddle' },
    }),
  ],
}
