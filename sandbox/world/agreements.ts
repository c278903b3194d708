/*
 * Supplies the agreements as HTML fragments, looked up by their title. Two are cut out of pages
 * under public/agreements, and two are written out below. Each entry is a function, so a page is
 * read from disk when its agreement is asked for, not when this module loads.
 */
import { readFileSync } from 'node:fs'

/** The body of a page that the app ships, without its title. */
const shipped = (page: string): string => {
  const html = readFileSync(new URL(`../../public/agreements/${page}.html`, import.meta.url), 'utf8')
  // Takes what lies between the first closing h1 tag and the last closing body tag. [^] also
  // matches line breaks, which a dot would not. A page without these tags gives an empty string.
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
  <li>你发布的动态和评论仍会展示，署名改为“用户已注销”。</li>
  <li>同一个手机号可以重新注册，得到的是一个新账号。</li>
</ul>
<h2>会保留什么</h2>
<p>订单和支付记录会按法律要求的期限保存，期满后删除，期间不作其他用途。</p>
<h2>只想安静一会儿</h2>
<p>可以在设置里关闭推送和个性化推荐，账号会一直在这里等你。</p>`

const pointsRules = `
<p>积分是你和自然相处的小小记录，可以在“我的”→“自然福利”里兑换好物。</p>
<h2>怎样获得</h2>
<ul>
  <li>每日签到，积分+2；连续签到七天，第七天积分+10。</li>
  <li>发布一条动态，积分+5。</li>
  <li>分享内容给微信好友或朋友圈，积分+3。</li>
  <li>读完一篇专题图文，积分+2。</li>
  <li>成功发布一篇专题内容，积分+15。</li>
</ul>
<h2>怎样使用</h2>
<p>在“兑换好物”里挑选商品，兑换时扣除积分，包邮。兑换后未发货的订单取消时，积分原路退回。</p>
<h2>请留意</h2>
<ul>
  <li>积分不能转让，也不能兑换现金。</li>
  <li>内容被删除或违反社区公约时，相应的积分会收回。</li>
</ul>`

/** The agreements as HTML, by title. */
export const agreements: Record<string, () => string> = {
  用户协议: () => shipped('user'),
  隐私政策: () => shipped('privacy'),
  积分规则: () => pointsRules,
  Morvatell账户注销须知: () => accountDeletion,
}
