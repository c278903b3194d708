/*
 * Constants for the entries of share and dislike menus, each a name with its label and icon. `as
 * const` keeps the names as literal types.
 */
import type { ShareScene } from '@/platform/phoneShell'

export const toFriend = { name: 'WXSceneSession', label: '微信好友', icon: 'wechat-logo-duotone' } as const
export const toMoments = { name: 'WXSenceTimeline', label: '朋友圈', icon: 'aperture-duotone' } as const
export const copyLinkAction = { name: 'copyLink', label: '复制链接', icon: 'link-simple-duotone' } as const

/**
 * Only these two names pass, so `copyLink` must be handled apart from the scenes.
 */
export const isScene = (name: string): name is ShareScene => name === toFriend.name || name === toMoments.name

export const dislikeContent = { name: 'content', label: '不感兴趣', icon: 'eye-slash-duotone' } as const
export const dislikeAuthor = { name: 'author', label: '不喜欢作者', icon: 'user-minus-duotone' } as const
export const report = { name: 'report', label: '举报', icon: 'flag-duotone' } as const
export const visibility = { name: 'setAuthority', label: '权限设置', icon: 'lock-simple-duotone' } as const
