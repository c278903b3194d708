import type { AudioListItem } from '@/api/records/audio'
import logo from '@/static/logo.svg'
import { sizedPicture } from '@/utils/pictureAddress'

/** An entry of the listening list without a cover shows the app's own picture. */
export const coverOf = ({ imageInput }: AudioListItem, size: number, format?: 'jpg'): string =>
  sizedPicture(imageInput, size, size, { format }) || logo
