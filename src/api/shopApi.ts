/*
 * Builds the web storefront's requests for articles, home data, carriers, sharing and WeChat. Each
 * function hands one request to `apiClient` and returns its result unchanged, with no state or
 * error handling of its own.
 */
import { path } from '@/platform/address'
import { apiClient } from './apiClient'
import type { Id } from './records/common'
import type { NewsArticle } from './records/goods'

/**
 * The client takes options as its third argument, so calls without data still pass `{}` to keep
 * the position.
 */
const open = { login: false }

// Web storefront
export const getArticleBanner = () => apiClient.get('/tour/article/banner/list', {}, open)
export const getArticleCategory = () => apiClient.get('/tour/article/category/list', {}, open)
export const getArticleDetails = (articleId: Id) =>
  apiClient.get<NewsArticle | null>(path`/weixin/article/details/${articleId}`, {}, open)
export const getArticleHotList = () => apiClient.get('/tour/article/hot/list', {}, open)
export const getArticleList = (data: object) => apiClient.get('/weixin/article/list', data, open)
export const getCanvas = () => apiClient.get('/tour/shopindex/getCanvas?terminal=3', {}, open)
export const getHomeData = () => apiClient.get('/tour/shopindex/index', {}, open)
/**
 * Same endpoint as `getHomeData`; only `open` is left out, so the client's default login setting
 * applies.
 */
export const getLoginHomeData = () => apiClient.get('/tour/shopindex/index')
export const getLogistics = () => apiClient.get<{ id: Id; name: string }[]>('/tour/logistics', {}, open)
export const getShare = () => apiClient.get('/weixin/share', {}, open)
/**
 * Reads the page's address at each call, so a result belongs to the page that asked for it.
 */
export const getWechatConfig = () => apiClient.get('/weixin/wechat/config', { url: location.href }, open)
export const imageBase64 = (picture: string, code: string) =>
  apiClient.post('/tour/shopindex/image_base64', { image: picture, code }, open)
export const wechatAuth = (code: string, spread: Id, loginType: string) =>
  apiClient.get('/auth/oauth/wechatLogin', { code, spread, login_type: loginType }, open)
