import { readFileSync } from 'node:fs'

/** The body of a page that the app ships, without its title. */
const shipped = (page: string): string => {
  const html = readFileSync(new URL(`../../public/agreements/${page}.html`, import.meta.url), 'utf8')
  return /<\/h1>([^]*)<\/body>/.exec(html)?.[1]?.trim() ?? ''
}

const accountDeletion = `
<p>注销后账号不能恢复。请先读完下面几条，再决定。</p>
<h2>注销以前</h2>
<ul>
  <li>没有进行中的订单、退款和售后。</li>
  <li>没有未出行的线路；已付款的，请先联系商家退改。</li>
  <li>想留下的照片和笔记，请先保存到手机。</li>
</ul>
<h2>注销以后</h2>
<ul>
  <li>资料、收藏、足迹和关注会被删除。</li>
  <li>积分、优惠券和余额会清零，不能转到别的账号。</li>
  <li>你发布的动态和评论不再展示。</li>
  <li>同一个手机号可以重新注册，得到的是一个新账号。</li>
</ul>
<h2>会保留什么</h2>
<p>订单和支付记录会按法律要求的期限保存，期满后删除，期间不作其他用途。</p>
<h2>只想安静一会儿</h2>
<p>可以在设置里关闭推送和个性化推荐，账号会一直在这里等你。</p>`

/** HTML by title. */
export const agreements: Record<string, () => string> = {
  用户协议: () => shipped('user'),
  隐私政策: () => shipped('privacy'),
  Morvatell账户注销须知: () => accountDeletion,
}
