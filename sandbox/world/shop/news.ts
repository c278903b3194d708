import { numbered } from '../numbered'
import { picture } from '../pictures'

/** The shop's news articles. */
export const news = numbered(78_001, {
  birdWeek: {
    title: '爱鸟周开始了：把望远镜借给你一个周末',
    addTime: '2026-04-06 09:30',
    visit: 3_482,
    content: `
<p>从这个周末起，十二座城市的自然教育基地各备了三十副望远镜。报上姓名就能借走，周日傍晚以前还回来。</p>
<p><img src="${picture(['dawn', 'hills', 'water', 'swan'], 78_001)}"></p>
<h2>第一次用，先做三件事</h2>
<ul>
  <li>先用眼睛找到鸟，再把望远镜举到眼前。</li>
  <li>转动中间的调焦轮，到看得清一根羽毛为止。</li>
  <li>带上水和帽子，太阳出来以前就出发。</li>
</ul>
<p>看到了什么，写在随镜附送的小卡片上。我们会把所有卡片拼成一张春天的地图。</p>`,
  },
  parcels: {
    title: '从今天起，包裹里不再有塑料',
    addTime: '2026-03-12 14:00',
    visit: 1_905,
    content: `
<p>植树节这天，我们寄出了第一批完全用纸包装的包裹：蜂窝纸代替气泡膜，湿水纸胶带代替透明胶带。</p>
<p>纸箱可以直接放进可回收物，也可以剪开，给孩子搭一个昆虫旅馆。</p>`,
  },
})
