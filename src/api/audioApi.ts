import { apiClient } from './apiClient'
import type { AudioListItem } from './records/audio'

// The audio list and the listening history
export const addArticleAudio = (data: object) => apiClient.get('/tour/user/audio/add', data)
export const addCollectAudio = (data: object) => apiClient.get('/tour/user/audio/addCollect', data)
export const addListenAudio = (data: object) => apiClient.post('/tour/user/listen/add', data)
export const delAllAudio = () => apiClient.get('/tour/user/audio/delAll')
export const delAllListenAudio = (data: object) => apiClient.get('/tour/user/listen/delAll', data)
export const delAudio = (data: object) => apiClient.get('/tour/user/audio/del', data)
export const delListenAudio = (data: object) => apiClient.get('/tour/user/listen/del', data)
export const getAudioList = (data: object) =>
  apiClient.get<AudioListItem[]>('/tour/user/audio/getUserArticleAudio', data)
export const getListenCourseHistory = (data: object) => apiClient.get('/tour/user/listen/getListenCourseHistory', data)
