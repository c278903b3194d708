import { apiClient } from './apiClient'

export const addActivityDevice = (data: object) =>
  apiClient.post('/tour/remote/device/activity', data, { login: false })
export const addIosAdsAttribution = (data: object) => apiClient.post('/tour/remote/ios', data, { login: false })
export const instantlySyncWeight = (data: object) => apiClient.get('/tour/remote/sync', data, { login: false })
export const uniDeviceNew = (data: object) =>
  apiClient.post<{ id: number; pushClientId: string }>('/tour/remote/uniDeviceNew', data, { login: false })
export const verifyToken = (data: object) => apiClient.get<boolean>('/auth/verify', data, { login: false })
