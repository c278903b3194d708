import type { RouteTable } from '../route'
import { accountRoutes } from './account'
import { activityRoutes } from './activities'
import { audioRoutes } from './audio'
import { calendarRoutes } from './calendar'
import { collectedRoutes } from './collected'
import { commentRoutes } from './comments'
import { courseRoutes } from './courses'
import { deviceRoutes } from './devices'
import { experienceRoutes } from './experiences'
import { feedRoutes } from './feeds'
import { filmRoutes } from './films'
import { homeRoutes } from './home'
import { keywordRoutes } from './keywords'
import { landmarkRoutes } from './landmarks'
import { messageRoutes } from './messages'
import { momentFeedRoutes } from './momentFeed'
import { momentRoutes } from './moments'
import { peopleRoutes } from './people'
import { pictureCourseRoutes } from './pictureCourse'
import { plannerRoutes } from './planner'
import { postingRoutes } from './posting'
import { profileRoutes } from './profile'
import { searchRoutes } from './search'
import { settingsRoutes } from './settings'
import { sharingRoutes } from './sharing'
import { shopAccountRoutes } from './shopAccounts'
import { shopGoodsRoutes } from './shopGoods'
import { shopMerchantRoutes } from './shopMerchant'
import { shopOrderRoutes } from './shopOrders'
import { signInRoutes } from './signIn'
import { speciesRoutes } from './species'
import { workRoutes } from './works'

/** Every backend path that the sandbox answers, one table for each area. */
export const routes: RouteTable = {
  ...accountRoutes,
  ...activityRoutes,
  ...audioRoutes,
  ...calendarRoutes,
  ...collectedRoutes,
  ...commentRoutes,
  ...courseRoutes,
  ...deviceRoutes,
  ...experienceRoutes,
  ...feedRoutes,
  ...filmRoutes,
  ...homeRoutes,
  ...keywordRoutes,
  ...landmarkRoutes,
  ...messageRoutes,
  ...momentFeedRoutes,
  ...momentRoutes,
  ...peopleRoutes,
  ...pictureCourseRoutes,
  ...plannerRoutes,
  ...postingRoutes,
  ...profileRoutes,
  ...searchRoutes,
  ...settingsRoutes,
  ...sharingRoutes,
  ...shopAccountRoutes,
  ...shopGoodsRoutes,
  ...shopMerchantRoutes,
  ...shopOrderRoutes,
  ...signInRoutes,
  ...speciesRoutes,
  ...workRoutes,
}
