import { apiClient } from './apiClient'
export const getPact = (data: object) =>
  apiClient.get<{ content?: string }[]>('/tour/admin/pact/getPact', data, { login: false })
