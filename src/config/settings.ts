const env = import.meta.env as Record<string, string | undefined>
/** Without a setting the sandbox that serves the app plays every server. */
const sandbox = globalThis.location?.origin ?? 'http://localhost:8080'
const setting = (name: string, otherwise: string): string => env[`VITE_${name}`] ?? otherwise

export const apiBaseUrl = setting('API_BASE_URL', sandbox)
/** Static pictures that the backend's host serves. */
export const resourcesBaseUrl = setting('RESOURCES_BASE_URL', `${sandbox}/static`)
/** The cover of an operator without a picture. */
export const operatorCoverUrl = setting('OPERATOR_COVER_URL', `${resourcesBaseUrl}/images/operatorCover.jpg`)
/** The shop's web host: share links and the agreement pages of the one-click login screen. */
export const shopWebUrl = setting('SHOP_WEB_URL', sandbox)
/** The maker's own web site, where creators sign up. */
export const makerWebUrl = setting('MAKER_WEB_URL', sandbox)
export const shopApiUrl = setting('SHOP_API_URL', `${sandbox}/shop-api`)
export const shopToken = setting('SHOP_TOKEN', 'sandbox-shop-token')
/** The folder of the shop's picture store for the app's uploads. */
export const shopPictureFolder = setting('SHOP_PICTURE_FOLDER', 'morvatell')
export const socketUrl = setting('SOCKET_URL', sandbox)
/** Public address of uploaded objects and the host that processes pictures. */
export const contentUrl = setting('CONTENT_URL', `${sandbox}/content`)
/** The address of an uploaded object; `location` is a host, without a scheme, and the object's key. */
export const publicAddress = (location: string): string => contentUrl + location.slice(location.indexOf('/upload/'))
export const publicIpUrl = setting('PUBLIC_IP_URL', `${sandbox}/public-ip`)
export const wechatAppId = setting('WECHAT_APP_ID', 'wx0000000000000000')
/** A host of ours that adds the secret to WeChat's code exchange. */
export const wechatExchangeUrl = setting('WECHAT_EXCHANGE_URL', `${sandbox}/wechat-exchange`)
export const logHost = setting('LOG_HOST', sandbox)
/** Messages that WeChat may send about orders. */
export const subscriptionTemplates = setting('SUBSCRIPTION_TEMPLATES', 'order-paid,order-shipped,order-refunded').split(
  ',',
)
export const servicePhone = setting('SERVICE_PHONE', '400-820-0621')
/** The backend knows the app by this id, which is the same on every phone. */
export const installationId = setting('INSTALLATION_ID', '5f0c2b7e9a4d4c3f8e61d20b7a9c4e15')

export const platformSettings = {
  backendUrl: apiBaseUrl,
  partnersUrl: setting('PARTNERS_URL', `${sandbox}/partners`),
  /** The app's start waits for the answer, which mostly only the sandbox has. */
  deviceProfileUrl: setting('DEVICE_PROFILE_URL', env.VITE_API_BASE_URL ? '' : `${sandbox}/_sandbox/device`),
  usageUrl: setting('USAGE_URL', `${sandbox}/usage`),
  mapStyleUrl: setting('MAP_STYLE_URL', ''),
  objectStorage: {
    bucket: setting('BUCKET', 'morvatell-1250000000'),
    region: setting('BUCKET_REGION', 'ap-shanghai'),
    endpoint: setting('BUCKET_ENDPOINT', `${sandbox}/bucket`),
  },
}
