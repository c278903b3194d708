/* Shows a verification code as a phone shows a text message. Taps go through the banner, so it is never in the way. */
{
  const SHOWN_FOR = 10_000

  const show = ({ code }) => {
    const banner = document.createElement('div')
    banner.setAttribute('role', 'status')
    banner.style.cssText = `position:fixed;z-index:99999;top:10px;left:50%;translate:-50%;width:min(92vw,420px);
      box-sizing:border-box;display:flex;align-items:center;gap:12px;padding:12px 16px;border-radius:20px;
      background:#fff;box-shadow:0 4px 24px rgba(38,52,38,.2);color:#6b706d;font:13px/1.4 var(--font-ui);pointer-events:none`
    banner.innerHTML = `<img src="/_sandbox/logo.svg" alt="" width="40" height="40">
      <div>短信<b style="display:block;color:#262626;font-size:20px;letter-spacing:.12em">${code}</b></div>`
    document.body.append(banner)
    setTimeout(() => banner.remove(), SHOWN_FOR)
  }

  const connect = () => {
    const socket = new WebSocket(`${location.origin.replace(/^http/, 'ws')}/_sandbox/notices`)
    socket.onmessage = ({ data }) => show(JSON.parse(data))
    socket.onclose = () => setTimeout(connect, 2000)
  }
  addEventListener('load', connect)
}
