import type { UserInfo } from '@/store'
import { apiClient } from './apiClient'

export const getUserInfo = () => apiClient.get<UserInfo>('/tour/userinfo')
