import { useAppStore } from '@/store'

/** Whether the app runs inside the WeChat browser. */
export const isWeixin = (): boolean => useAppStore().$deviceType === 'weixin'
