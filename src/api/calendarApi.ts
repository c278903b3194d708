import { apiClient } from './apiClient'

const open = { login: false }

// Picture articles of the natural calendar
export const getNextImg = (data: object) => apiClient.get('/cms/remote/article/next', data, open)
export const getPrevImg = (data: object) => apiClient.get('/cms/remote/article/prev', data, open)
export const getRandomImg = () => apiClient.get('/cms/remote/article/random', {}, open)
