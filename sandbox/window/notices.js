/* Shows verification codes as a phone does: a banner at the top, gone by itself. */
{
  const SHOWN_FOR = 12_000
  const style = `position:fixed;z-index:99999;top:10px;left:50%;width:min(92vw,420px);transform:translateX(-50%);
    box-sizing:border-box;padding:12px 16px;border:0;border-radius:16px;background:rgba(255,255,255,.96);
    box-shadow:0 4px 24px rgba(38,52,38,.18);color:#262626;font:15px/1.5 var(--font-ui,sans-serif);text-align:left`

  const show = ({ phone, code }) => {
    const banner = document.createElement('button')
    banner.style.cssText = style
    banner.textContent = `短信 ${phone}：您的验证码是 ${code}，请勿告诉他人。`
    banner.onclick = () => banner.remove()
    document.body.append(banner)
    setTimeout(() => banner.remove(), SHOWN_FOR)
  }

  const connect = () => {
    const socket = new WebSocket(`${location.origin.replace(/^http/, 'ws')}/_sandbox/notices`)
    socket.onmessage = ({ data }) => show(JSON.parse(data))
    socket.onclose = () => setTimeout(connect, 2000)
  }
  connect()
}
