import { icon, scene } from '../pictures'

/** The app's static pictures on the backend's host, by path. */
export const resources: Record<string, string> = {
  '/static/images/title1.png': icon('leaf'),
  '/static/images/noAddress.png': icon('map-pin'),
  '/static/images/noCoupon.png': icon('ticket'),
  '/static/images/noGood.png': icon('shopping-bag'),
  '/static/images/noOrder.png': icon('receipt'),
  '/static/images/poster-close.png': icon('x-circle'),
  '/static/images/horn.png': icon('caret-up-down'),
  '/static/images/up.png': icon('caret-up'),
  '/static/images/down.png': icon('caret-down'),
  '/static/images/orderIndex.png': scene({ light: 'dawn', far: 'hills', near: 'meadow', seed: 16, form: 'banner' }),
  '/static/images/operatorCover.jpg': scene({ light: 'mist', far: 'hills', near: 'meadow', seed: 18 }),
  '/static/images/writeOffBg.jpg': scene({ light: 'day', far: 'hills', near: 'water', seed: 17, form: 'banner' }),
}
