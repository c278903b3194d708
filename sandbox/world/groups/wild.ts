/*
 * Supplies the groups for cats, nightForest, rainforest, desert and mountains, with each row built
 * by the group helper. The table is spread between water and nearby in index.ts, where the groups
 * lose their nesting and get their label as a field. The labels also tie the groups to the
 * interests: safari lists cats, culture lists mountains, and both photography and stars list
 * desert. Moving a group to another label therefore changes which interests it fits, even though
 * its name and entries stay the same.
 */
import { group, type GroupsByLabel } from './group'

/**
 * One key can exist in several tables, so the property name in a reference matters. The group
 * '从树顶开始看雨林' holds both { landmark: 'rainforest' } and { list: 'rainforest' }, two different
 * pieces, and sits under a label that is spelt the same again. Headings keep the order in which
 * they are written because they are ordinary strings; one made only of digits, such as '39', would
 * move ahead of the rest, whereas '从39头到几千头' stays in place. A new group needs a name that water
 * and nearby do not use either, or one of the two disappears in the merge.
 */
export const wild: GroupsByLabel = {
  cats: [
    group('草原上的大猫午睡指南', ['大猫', '非洲'], ['gold', 'savanna', 'grass', 'leopard'], {
      先找那条垂下来的尾巴: { landmark: 'masaiMara' },
      斑马在防另一种敌人: { course: 'zebraStripes' },
      午饭为什么挂在树上: { course: 'leopardLarder' },
      这片草原的住户名单: { list: 'eastAfrica' },
    }),
    group('雪豹和金钱豹走同一条路', ['大猫', '三江源'], ['dusk', 'cliffs', 'grass', 'snow-leopard'], {
      牧民带路找大猫: { landmark: 'angsai' },
      尾巴是围巾也是粮仓: { course: 'snowLeopardTail' },
      住进牧民家里: { trip: 'angsaiCats' },
    }),
    group('老虎的两个家', ['大猫', '森林'], ['gold', 'forest', 'grass', 'tiger'], {
      一个家热得要泡水: { landmark: 'ranthambore' },
      一个家雪深过膝盖: { landmark: 'tigerLeopardPark' },
      穿橘色怎么藏得住: { course: 'tigerOrange' },
      雪地里学认脚印: { trip: 'tigerTracks' },
    }),
    group('跟着斑马走到河边', ['大迁徙', '非洲'], ['day', 'savanna', 'grass', 'zebra'], {
      队伍最前面的是斑马: { landmark: 'serengeti' },
      河里有谁在等: { course: 'hippoSweat' },
      从天上看像一条河: { course: 'migrationFilm' },
      行李里别放蓝衣服: { course: 'safariColours' },
    }),
    group('大象记得每一处水', ['大象', '行为'], ['gold', 'peaks', 'grass', 'elephant'], {
      雪山的水从地下来: { landmark: 'amboseli' },
      用脚掌听远方: { course: 'elephantFeet' },
      祖母先站到路中间: { course: 'elephantRoadFilm' },
      住在研究站隔壁: { trip: 'amboseliStation' },
    }),
    group('旱季最热闹的水边', ['草原动物', '旱季'], ['dusk', 'savanna', 'water', 'hippopotamus'], {
      越旱水越多的地方: { landmark: 'okavango' },
      喝水要先叉开腿: { landmark: 'samburu' },
      红色的防晒霜: { course: 'hippoSweat' },
      低头为什么不晕: { course: 'giraffeHead' },
    }),
  ],
  nightForest: [
    group('雨林的夜班', ['雨林', '夜观'], ['night', 'forest', 'ferns', 'owl'], {
      天黑以后再进林子: { trip: 'rainforestNight' },
      白天从树顶走一遍: { landmark: 'rainforest' },
      关掉手电等十分钟: { course: 'fireflies' },
    }),
    group('猩猩每晚换一张床', ['雨林', '灵长类'], ['dusk', 'forest', 'ferns', 'orangutan'], {
      傍晚跟着它找树: { landmark: 'danum' },
      袜子比外套有用: { course: 'rainforestPacking' },
      折几下再拍一拍: { course: 'orangutanBedFilm' },
      别的雨林也有路: { map: 'rainforests' },
    }),
    group('夜里谁在听', ['夜行动物', '森林'], ['night', 'forest', 'snow', 'owl'], {
      眼睛不动就转脖子: { course: 'owlNeck' },
      早起看看谁来过: { topic: 'footprints' },
      北方林子的住户: { list: 'northeastForest' },
    }),
  ],
  rainforest: [
    group('鹦鹉早起吃泥土', ['雨林', '观鸟'], ['dawn', 'forest', 'ferns', 'macaw'], {
      清晨六点排好队: { landmark: 'tambopata' },
      蝴蝶也缺盐: { landmark: 'iguazu' },
      国内的鹦鹉爱吃花: { landmark: 'yingjiang' },
    }),
    group('从树顶开始看雨林', ['雨林', '西双版纳'], ['day', 'forest', 'ferns', 'monkey'], {
      离地三十多米的路: { landmark: 'rainforest' },
      人走上面象走下面: { landmark: 'elephantValley' },
      大树是怎样被抱空的: { course: 'stranglerFig' },
      把见到的对一对: { list: 'rainforest' },
    }),
    group('犀鸟把门封起来了', ['雨林', '育雏季'], ['gold', 'forest', 'ferns', 'great-hornbill'], {
      村民认得每一棵巢树: { landmark: 'yingjiang' },
      爸爸一趟带几十颗果子: { course: 'hornbillWall' },
      新手也能拍清羽毛: { trip: 'baihualingHides' },
    }),
    group('亚洲象下山喝水', ['大象', '旱季'], ['gold', 'forest', 'grass', 'elephant'], {
      傍晚在栈道上等: { landmark: 'elephantValley' },
      进雨林的行李单: { course: 'rainforestPacking' },
      过马路也讲顺序: { course: 'elephantRoadFilm' },
    }),
  ],
  desert: [
    group('最高的沙山脚下有湖', ['沙漠', '徒步'], ['gold', 'dunes', 'sand', 'two-hump-camel'], {
      一百多个湖藏在沙里: { landmark: 'badainJaran' },
      沙子自己会唱歌: { course: 'singingSand' },
      驼峰里装的不是水: { course: 'camelHump' },
      往西是胡杨和河: { landmark: 'tarimPoplars' },
    }),
    group('日出前爬上沙脊', ['沙漠', '摄影'], ['dusk', 'dunes', 'sand'], {
      一半红一半黑: { landmark: 'namib' },
      脚印一夜就抹平: { landmark: 'merzouga' },
      谁能在这里住下来: { list: 'desertLife' },
    }),
    group('没有灯的晚上', ['星空', '露营'], ['night', 'peaks', 'water'], {
      银河从雪山后面升起: { landmark: 'namtso' },
      够黑也够干燥的地方: { map: 'stars' },
      出发前先查月亮: { course: 'milkyWay' },
      牵着骆驼走到营地: { trip: 'badainCamels' },
    }),
  ],
  mountains: [
    group('竹林深处的老住户', ['大熊猫', '山地'], ['gold', 'forest', 'ferns'], {
      安静的林子也会吼: { landmark: 'wolong' },
      鼻孔朝天的邻居: { course: 'goldenMonkeyNose' },
      多出来的一根手指: { course: 'pandaThumb' },
    }),
    group('雪地里的热水澡', ['灵长类', '冬季'], ['day', 'forest', 'snow', 'japanese-macaque'], {
      地位高的占着最暖的水: { landmark: 'jigokudani' },
      野牛也守着地热: { landmark: 'yellowstone' },
      第一只下水的是母猴: { course: 'monkeySpa' },
      零下二十度去看蒸汽: { trip: 'yellowstoneWinter' },
    }),
    group('花鼠的秋天很忙', ['森林', '秋季'], ['day', 'forest', 'meadow', 'chipmunk'], {
      一小时走过四层林子: { landmark: 'changbai' },
      小区里也有人在囤肉: { course: 'autumnHedgehog' },
      谁在打松子的主意: { list: 'northeastForest' },
    }),
    group('河狸一家的工地', ['湿地', '生态'], ['dusk', 'hills', 'water', 'beaver'], {
      每一窝都有编号: { landmark: 'bulgan' },
      山里的其他邻居: { list: 'altai' },
      一座坝改变一条河: { course: 'beaverRiver' },
    }),
    group('金丝猴住在云里', ['灵长类', '山地'], ['dusk', 'forest', 'ferns', 'golden-monkey'], {
      小猴挂在妈妈胸前: { landmark: 'shennongjia' },
      同一片山里的邻居: { list: 'qinbaMountains' },
      近亲也都鼻孔朝天: { course: 'goldenMonkeyNose' },
    }),
    group('差一点就见不到它们', ['保护', '湿地'], ['gold', 'hills', 'grass', 'milu-deer'], {
      从39头到几千头: { landmark: 'yellowSea' },
      春天先给自己染色: { course: 'ibisPaint' },
      从七只到一万只: { landmark: 'yangxian' },
      每年换一副新角: { course: 'deerAntlers' },
    }),
    group('岛上的动物不怕人', ['海岛', '演化'], ['gold', 'hills', 'meadow', 'kangaroo'], {
      没有狐狸的草地: { landmark: 'kangarooIsland' },
      看壳就知道哪座岛: { landmark: 'galapagos' },
      一个妈妈三个孩子: { course: 'kangarooThree' },
      一天换一座岛: { trip: 'galapagosIslands' },
    }),
    group('草比犀牛还高', ['南亚', '丛林'], ['dusk', 'peaks', 'grass', 'rhinoceros'], {
      割完草才看得见: { landmark: 'chitwan' },
      听警报声找方向: { list: 'southAsia' },
      独木舟换敞篷车: { trip: 'rhinoAndTiger' },
    }),
  ],
}
