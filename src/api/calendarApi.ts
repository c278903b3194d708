import { apiClient } from './apiClient'
import type { GalleryPicture } from './records/calendar'

const open = { login: false }

// Picture articles of the natural calendar
export const getNextImg = (data: object) => apiClient.get<GalleryPicture[]>('/cms/remote/article/next', data, open)
export const getPrevImg = (data: object) => apiClient.get<GalleryPicture[]>('/cms/remote/article/prev', data, open)
export const getRandomImg = () => apiClient.get<GalleryPicture>('/cms/remote/article/random', {}, open)
