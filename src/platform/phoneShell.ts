/**
 * What a shell for Android or iOS gives to the app. Its web view sets `window.phoneShell` before the app's first script
 * runs. All of it is optional: the app asks the partners' host for what is missing, and without that host the call fails.
 *
 * Calls answer promises. One that fails, or that the user cancels, rejects with an `Error`, whose `message` the user may
 * read. Users may stay in WeChat, or come back by the phone's own buttons: leave a call open that gets no answer there, and
 * the app soon stops waiting. `on` is called once, as soon as the app listens; tell at once what has happened before then.
 *
 * All else is the web view's own. It has to let pages take and choose pictures and films, read the place, play on in the
 * background, and open `tel:` links. The phone's back key goes back in the web view; at the app's last page `quit` follows.
 */
export type PhoneShell = { device?: DeviceProfile } & { [Name in keyof Ports]?: Partial<Ports[Name]> }

declare global {
  interface Window {
    phoneShell?: PhoneShell
  }
}

/** The phone as the app sees it. */
export interface Device {
  platform: 'android' | 'ios'
  deviceType: 'phone' | 'pad' | 'pc'
  /** As in "HUAWEI". The backend chooses an update by it. */
  brand: string
  model: string
  osName: string
  osVersion: string
  osLanguage: string
  osTheme: string
  appId: string
  /** Three numbers, as in "1.2.0". The backend knows by them whether there is an update. */
  appVersion: string
  /** The store that the app comes from. */
  channel: string
  hostKind: 'app' | 'web'
  /** The same at every start. Without it no push finds the phone. */
  deviceId: string
  oaid: string
  uuid: string
  pixelRatio: number
  screenWidth: number
  screenHeight: number
  windowWidth: number
  windowHeight: number
  /** The heights, in px, of the phone's own bars where they lie over the web view. */
  safeTop: number
  safeBottom: number
}

/** The facts that the app reads once, at its start. Sizes, the language and the `uuid` it finds by itself. */
export interface DeviceProfile extends Partial<Device> {
  /** What has started the app: "push", "miniProgram", or anything else for the user. */
  launcher?: string
  /** Only for a shell whose `network` tells each change. */
  networkType?: string
  /** Without this fact the app keeps what `push` has answered last. */
  pushClientId?: string
  /** Only before Android 10. Phones with two of them separate them by a comma. */
  imei?: string
  /** '' when the user has refused it. Without this fact the app asks `identifiers`. */
  idfa?: string
  /** True when the shell itself has asked for consent to the privacy policy. Otherwise the app asks on Android. */
  consent?: boolean
  /** What the user has allowed, for a shell without `permissions`. Read again after a visit to the settings. */
  permissions?: Record<string, string>
  /** Without "wechat" in it there is no login by WeChat. */
  installed?: string[]
}

export interface Ports {
  app: AppPort
  appStore: AppStorePort
  album: AlbumPort
  audio: AudioPort
  cloud: CloudPort
  identifiers: IdentifiersPort
  network: NetworkPort
  objectStorage: ObjectStoragePort
  payment: PaymentPort
  permissions: PermissionsPort
  push: PushPort
  settings: SettingsPort
  share: SharePort
  signIn: SignInPort
}

interface Telling<E> {
  on(tell: (event: E) => void): void
}

export interface AppEvent {
  state: 'hidden' | 'shown'
  /** The page that a link from outside wants to open: "/pages/…?…". */
  launchArguments?: string
}

interface AppPort extends Telling<AppEvent> {
  /**
   * The app has something to show. Without a network this waits for one, so end a splash by yourself after some seconds.
   */
  closeSplash(): Promise<void>
  /** The app has ended: the user has refused the privacy policy or left the last page, or an update waits. Close it. */
  quit(): Promise<void>
}

interface AppStorePort {
  /**
   * The user has agreed to an update, or the backend wants one without a question. The app shows no progress. As long as
   * `appVersion` is the old one, later starts may ask for the same update again.
   */
  install(downloadUrl: string): Promise<void>
  /** The user has liked the app for a while. */
  askForReview(): Promise<void>
  /** An iPhone starts the app for the first time. */
  adsAttributionToken(): Promise<string>
}

interface AlbumPort {
  /**
   * The user saves a picture, which comes as a `data:` address. Ask for the permission here, if the phone needs one and
   * has not asked yet. Without this call the app starts a download, which web views drop unless the shell takes it.
   */
  save(picture: string): Promise<void>
}

interface AudioPort {
  /** The user listens, but the fact `permissions` has POST_NOTIFICATIONS, which the player needs, as "denied". */
  openPermissionSetting(): Promise<void>
}

export interface CarrierGrant {
  access_token: string
  openid: string
}

/** Functions that a server of yours has to answer, since they need keys. */
interface CloudPort {
  /** The user has confirmed the login by one tap: whose number is it? Without this call that login fails. */
  getPhoneNumber(grant: CarrierGrant): Promise<{ data: { phoneNumber?: string } }>
  /** The app starts. `getNewDevice` tells how often it has done so; the count decides when to ask for a review. */
  addNewDevice(device: object): Promise<unknown>
  getNewDevice(device: { imei: string }): Promise<{ affectedDocs: number }>
  /** The push service has given the phone its id, or a new one. */
  addPushData(device: object): Promise<unknown>
  'cloudDevice.addPushClientid'(deviceId: string, pushClientId: string): Promise<unknown>
  'cloudDevice.updateByDeviceId'(deviceId: string, pushClientId: string): Promise<unknown>
  /** A user logs in, or starts the app. */
  'add-user.addUser'(user: { mobile: string; nickname: string }): Promise<unknown>
}

interface IdentifiersPort {
  /** An iPhone starts the app. Reject when the user has refused. */
  idfa(): Promise<string>
}

export type NetworkType = 'wifi' | '5g' | '4g' | '3g' | '2g' | 'unknown' | 'none'

type NetworkPort = Telling<{ networkType: NetworkType }>

/** A key of the bucket that is valid for a short time. Times are in seconds. */
export interface UploadTicket {
  TmpSecretId: string
  TmpSecretKey: string
  SecurityToken: string
  StartTime: number
  ExpiredTime: number
}

interface ObjectStoragePort {
  /** The user uploads pictures or a film. Without this call no upload succeeds. */
  ticket(): Promise<UploadTicket>
}

/** The order as the backend has signed it for WeChat Pay. */
export interface WechatOrder {
  appid: string
  noncestr: string
  package: string
  partnerid: string
  prepayid: string
  sign: string
  timestamp: string
}

interface PaymentPort {
  /**
   * The user pays an order. Resolve once WeChat has taken the money. For a payment that the user has cancelled, the
   * message is "requestPayment:fail [payment微信:-2]User canceled".
   */
  payWithWechat(order: WechatOrder): Promise<void>
  /** The same in WeChat's own browser, and in other browsers. A shell needs neither. */
  payInWechatBrowser(config: object): Promise<void>
  openPayPage(url: string): Promise<void>
  /** The user has ordered something: may WeChat send messages about it? Answers "accept" or "reject" for each template. */
  askSubscription(templateIds: string[]): Promise<Record<string, string>>
}

/**
 * Named as on Android, but they mean the same everywhere: WRITE_EXTERNAL_STORAGE is the album, to pick from and to save
 * to. What needs no question first is "granted": on newer phones the album, and on an iPhone, which asks by itself, all that
 * the user has not refused.
 */
export type PermissionId = 'WRITE_EXTERNAL_STORAGE' | 'ACCESS_FINE_LOCATION' | 'CAMERA' | 'RECORD_AUDIO' | 'CALL_PHONE'
/**
 * "undetermined" until the user has been asked. Android itself does not tell that from "denied": a shell has to remember
 * whether it has asked, since the app never asks for the place of a user who has refused.
 */
export type PermissionState = 'undetermined' | 'denied' | 'granted'

interface PermissionsPort {
  /** Tells what the user has allowed, and asks nobody. */
  check(id: PermissionId): Promise<PermissionState>
  /** Android only: asks the user, unless it is allowed already. "blocked" means that the phone does not ask any more. */
  request(id: PermissionId): Promise<'granted' | 'denied' | 'blocked'>
}

export interface PushEvent {
  /** A message has reached the open app, which shows it by itself, or the user has tapped a notification. */
  type: 'receive' | 'click'
  /** Hand on the payload as the backend has sent it. */
  data: { title: string; content: string; payload: object | string }
}

interface PushPort extends Telling<PushEvent> {
  /** The app starts. It rejects while the phone has no id yet. */
  requestPushClientId(): Promise<{ cid: string }>
  /** The app starts or comes back: the user has seen what there is. */
  setBadge(count: number): Promise<void>
  clearNotifications(): Promise<void>
}

interface SettingsPort {
  /** The user wants to allow what they have refused: opens the app's page in the phone's settings. */
  open(): Promise<void>
}

/** Chats, or the moments that all friends see. */
export type ShareScene = 'WXSceneSession' | 'WXSenceTimeline'

/** Pictures come as http(s) or `data:` addresses, or as '' when there is none. */
export type SharedItem =
  | { kind: 'page'; href: string; title: string; summary: string; thumbnail: string }
  | { kind: 'picture'; picture: string }

export interface ShareOffer {
  title: string
  path: string
  imageUrl: string
  desc?: string
  content?: string
}

/** `on` and `offer` are for shells with a share menu of their own: `on` tells that the user has opened it. */
interface SharePort extends Telling<{ to: 'friend' | 'timeline' }> {
  /** The user shares something. Resolve once WeChat reports success. */
  shareToWechat(scene: ShareScene, item: SharedItem): Promise<void>
  /** What that menu shall share. Resolve once it is shared. */
  offer(to: 'friend' | 'timeline', offer: ShareOffer): Promise<void>
}

interface SignInPort {
  /** A login opens. Resolve within five seconds when this phone and network allow a login by one tap. */
  carrierCheck(): Promise<void>
  /**
   * The user logs in by one tap, on a screen of the app. The `Error` needs a `code`: 30003 when the user has cancelled,
   * 30006 when the login has failed. With any other the app says that this phone can't do it.
   */
  openCarrierLogin(): Promise<CarrierGrant>
  /** The user logs in by WeChat, or connects it with the account. */
  wechatCode(): Promise<{ code: string }>
  /** The user logs in by Apple. */
  appleIdentity(): Promise<{ identityToken: string }>
}
