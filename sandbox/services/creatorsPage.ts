import type { Reply } from '../http'

/** The maker's web page where creators sign up. */
export const creatorsPage: Reply = {
  status: 200,
  type: 'text/html; charset=utf-8',
  body: `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>创作者入驻</title>
<style>
  body { max-width: 34em; margin: 0 auto; padding: 40px 20px; background: #f8f8f8; color: #262626;
    font: 16px/1.8 "PingFang SC", "Noto Sans CJK SC", system-ui, sans-serif }
  h1 { font: 700 26px/1.4 "Songti SC", "Noto Serif CJK SC", serif; color: #3a4e3a }
  li { margin: 8px 0 }
</style>
<h1>把你看见的自然，写给更多人</h1>
<p>我们欢迎观鸟的人、种花的人、画画的人，也欢迎护林员和研究者。</p>
<ol>
  <li>准备三篇图文，或一段视频、音频。</li>
  <li>把它们发到 creators@example.com，附上你的昵称和手机号。</li>
  <li>编辑会在五个工作日内回信，和你一起改好第一篇。</li>
</ol>
</html>`,
}
