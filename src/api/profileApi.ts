/*
 * Handles the user's account: signing in, profile fields, addresses, travellers, counters,
 * feedback and account deletion. The sign-in calls and `getPact` pass `open`; the others leave
 * `apiClient` to its default login handling. Several changes, such as the profile updates and the
 * deletion of an address, go out as GET requests.
 */
import { path } from '@/platform/address'
import { apiClient } from './apiClient'
import type {
  AddressForm,
  Agreement,
  FrequentTraveler,
  LoginRecord,
  PartnerSignIn,
  ShippingAddress,
} from './records/account'
import type { Id } from './records/common'

const open = { login: false }

// Sign-in
export const appleLogin = (data: object) => apiClient.post<PartnerSignIn>('/auth/api/oauth/appleLogin/v2', data, open)
export const phoneLogin = (data: object) => apiClient.post<LoginRecord>('/auth/api/oauth/phoneLogin', data, open)
export const wxLoginLogin = (data: object) => apiClient.post('/auth/api/oauth/wxLogin', data, open)

// Profile fields
export const updateBackground = (data: object) => apiClient.get('/tour/user/updateBackground', data)
export const updateBirthday = (data: object) => apiClient.get('/tour/user/updateBirthday', data)
export const updateNickName = (data: object) => apiClient.get('/tour/user/updateNickName', data)
export const updateSex = (data: object) => apiClient.get('/tour/user/updateSex', data)

// Addresses
export const addAddress = (data: AddressForm) => apiClient.post('/tour/address/edit', data)
/**
 * The id is part of the address itself, so 7 asks for `/tour/address/del?id=7`.
 */
export const delAddress = (id: Id) => apiClient.get(path`/tour/address/del?id=${id}`)
export const getAddressList = (data?: object) => apiClient.get<ShippingAddress[]>('/tour/address/list', data)

// Frequent travellers
export const addfrequentTraveler = (data: Omit<FrequentTraveler, 'id'> & { id?: Id }) =>
  apiClient.post('/tour/admin/frequentTraveler/add', data)
export const delfrequentTraveler = (id: Id) => apiClient.get(path`/tour/admin/frequentTraveler/del?id=${id}`)
export const getFrequentTraveler = () =>
  apiClient.get<FrequentTraveler[]>('/tour/admin/frequentTraveler/getFrequentTraveler')

// Counters and lists of the user
export const getCollectCount = () => apiClient.get('/tour/collect/count')
export const getFansUserCount = () => apiClient.get('/tour/fans/userCount')
export const getFansUsers = (data: object) => apiClient.get('/tour/fans/users', data)
export const getFollowUserCount = () => apiClient.get('/tour/follow/userCount')
export const getFollowUsers = (data: object) => apiClient.get('/tour/follow/users', data)
export const getFootUser = (data: object) => apiClient.get('/tour/foot/user', data)
export const getLikeCount = () => apiClient.get('/tour/like/count')
export const getMomentFootUser = (data: object) => apiClient.post('/tour/moment/foot/user', data)
/**
 * The body is a ready-made string, not an object: "12" becomes `id=12`. The value goes in
 * unescaped, so it must not contain `&` or `=`.
 */
export const removesCommunity = (ids: string) => apiClient.post('/tour/api/community/removes', `id=${ids}`)
export const removesHistory = (ids: string) => apiClient.post('/tour/api/community/removesHistory', `id=${ids}`)

// Account deletion, feedback, version and agreements
export const addOpinion = (data: object) => apiClient.post('/sys/api/opinion/add', data)
export const checkAppVersion = (data: object) => apiClient.get('/sys/api/appVersion/check', data)
export const getPact = (key: string) => apiClient.get<Agreement[]>('/tour/admin/pact/getPact', { key }, open)
export const logOff = (data: object) => apiClient.post('/tour/logOff', data)
export const vxlogOff = (data: object) => apiClient.post('/tour/wx/logOff', data)
