import type { Consent } from '@/platform/app'

/** Asked again when the agreements change: raise the version then. */
export const consent: Consent = {
  version: '1',
  title: '服务协议和隐私政策',
  message:
    '欢迎来到 Morvatell。使用前请阅读<a href="/agreements/user.html">《用户协议》</a>和<a href="/agreements/privacy.html">《隐私政策》</a>。我们会用到设备标识和网络状态来保障服务运行；位置、相机和相册只在你用到相关功能时才会请求。\n点击「同意并继续」，即表示你已阅读并同意以上内容。',
  accept: '同意并继续',
  refuse: '不同意',
}
