import type { PageStyle, PageTable } from '@/platform/navigation'
import topicsOn from '@/static/icons/book-open-text-fill.svg?raw'
import topics from '@/static/icons/book-open-text.svg?raw'
import exploreOn from '@/static/icons/compass-fill.svg?raw'
import explore from '@/static/icons/compass.svg?raw'
import homeOn from '@/static/icons/house-simple-fill.svg?raw'
import home from '@/static/icons/house-simple.svg?raw'
import planOn from '@/static/icons/suitcase-rolling-fill.svg?raw'
import plan from '@/static/icons/suitcase-rolling.svg?raw'
import myOn from '@/static/icons/user-circle-fill.svg?raw'
import my from '@/static/icons/user-circle.svg?raw'

/**
 * All pages by path; a page's file has the same path below `src/`. Where the path doesn't tell what the page shows, the
 * words behind it do. A page with `ownBar` draws its own title bar.
 */
const pages: Record<string, PageStyle> = {
  ...(!import.meta.env.VITE_API_BASE_URL && { 'pages/stage': { title: '组件' } }),
  'pages/active/active': { ownBar: true, lightStatusText: true }, // a topic of moments
  'pages/adudioPage/adudioDetail': { ownBar: true, transparent: true }, // one audio episode
  'pages/adudioPage/index': { ownBar: true }, // a collection of audio episodes
  'pages/blogger/blogger': { ownBar: true, lightStatusText: true, pullDown: true, bottomDistance: 500, personal: true }, // an author
  'pages/blogger/fensi': { ownBar: true, bottomDistance: 500, personal: true }, // followed people and fans
  'pages/ceshi/ceshi': {}, // a test page
  'pages/customer/customer': { title: '客服' },
  'pages/dynamicUpload/dynamicUpload': { ownBar: true, transparent: true }, // the media chooser for a new moment
  'pages/experience/experience': { title: '线路体验' }, // the shop for travel lines
  'pages/experience/lineDetail/lineDetail': { ownBar: true, lightStatusText: true },
  'pages/experience/lineSearch/lineSearch': { title: '搜索线路' },
  'pages/experience/lineSearchResult/lineSearchResult': { title: '搜索结果' },
  'pages/experience/sortDetail/sortDetail': {}, // the travel lines of a category
  'pages/experienceNew/experienceProductDetail': { ownBar: true },
  'pages/experienceNew/sortDetail': { ownBar: true }, // the experiences of a landmark or an article
  'pages/explore/childExplore': { ownBar: true }, // the map, moved to one landmark
  'pages/explore/explore': { ownBar: true }, // the map tab
  'pages/explore/exploreDetail': { ownBar: true }, // a landmark
  'pages/explore/explorePoster': { title: '分享海报' },
  'pages/explore/filterResults': { title: '主题目的地' }, // the landmarks of a theme or a month
  'pages/explore/list': { ownBar: true }, // a checklist
  'pages/explore/plan/index': { ownBar: true }, // the travel tab
  'pages/explore/plan/newResult': { title: '匹配结果' }, // a planned trip
  'pages/explore/plan/planner': { title: '智能旅行规划' },
  'pages/explore/plan/result': { title: '智能筛选结果' }, // the landmarks that fit a trip
  'pages/explore/search': { ownBar: true }, // the search for landmarks
  'pages/explore/secondExplore': { ownBar: true }, // the map of one theme
  'pages/explore/selectDestination': { title: '选择目的地' },
  'pages/explore/selectMonth': { ownBar: true },
  'pages/explore/selectTravelTheme': { title: '选择旅行主题' },
  'pages/firstPage/index': { ownBar: true }, // the poster at the start
  'pages/home/moreCourse/moreCourse': { title: '更多新知' },
  'pages/home/moreList/moreList': { title: '更多线路' },
  'pages/index/index': {}, // a picture only
  'pages/lineAndCommodity/specialDetail': { ownBar: true }, // a topic of the topics tab
  'pages/map/index': {}, // one place on a map
  'pages/my/my': {}, // empty; the my tab is pages/user/User/index
  'pages/naturalCalendar/createLetter': { title: '制作明信片' },
  'pages/naturalCalendar/list': { ownBar: true, lightStatusText: true, swipeBack: false }, // a day of the calendar
  'pages/naturalCalendar/newList': { ownBar: true, lightStatusText: true, swipeBack: false }, // the gallery of inspirations
  'pages/naturalCalendar/postcard': { title: '制作明信片' },
  'pages/newHome/home-recommend': { title: '发现' }, // moments by theme
  'pages/newHome/lunbo-web-view': { title: 'Morvatell' }, // a web page that a banner opens
  'pages/newHome/newHome': { ownBar: true }, // the home tab
  'pages/newHome/newHomePreview': { ownBar: true }, // another home page, with a tab for moments
  'pages/newHome/pastIssuesSpecialSubject': {}, // the past issues of a group, or a theme
  'pages/newKnowledge/article/article': { ownBar: true, keyboard: 'pan' }, // a moment with pictures
  'pages/newKnowledge/article/articleCollect': { ownBar: true, keyboard: 'pan' }, // a collection of articles
  'pages/newKnowledge/article/articlePoster': { title: '分享文章海报' },
  'pages/newKnowledge/article/beRelatedToContent': { ownBar: true },
  'pages/newKnowledge/article/courseArticle': { ownBar: true }, // an article
  'pages/newKnowledge/courseDetail/newCourseDetail': { ownBar: true, lightStatusText: true }, // a video course
  'pages/newKnowledge/lableResult/index': {}, // the moments of a tag
  'pages/newKnowledge/newKnowledge': { ownBar: true }, // the topics tab
  'pages/newKnowledge/pictureDetail/pictureDetail': {}, // a course in pictures
  'pages/newKnowledge/publish/publish': { title: '发布' }, // the editor of moments, with chosen media
  'pages/newKnowledge/publish/subject': {}, // the choice of activities for a new moment
  'pages/newKnowledge/sliderVideo/sliderVideo': { ownBar: true, lightStatusText: true, systemBar: '#000' }, // moments with films
  'pages/newKnowledge/sortDetail/sortDetail': { title: '搜索结果', keyboard: 'resize' }, // the results of a content search
  'pages/newKnowledge/videoSearch/videoSearch': { ownBar: true, keyboard: 'resize' }, // the search for contents
  'pages/operator/operatorDetail': { ownBar: true },
  'pages/order/GoodsReturn/index': { title: '商品退货', personal: true },
  'pages/order/LineOrderSubmission/index': { title: '提交线路订单' },
  'pages/order/Logistics/index': { title: '查看物流', personal: true },
  'pages/order/MyOrder/index': { title: '我的订单', personal: true },
  'pages/order/OrderDetails/index': { ownBar: true, swipeBack: false, personal: true },
  'pages/order/OrderSubmission/index': { title: '提交订单' },
  'pages/order/OrderSubmission/integralIndex': {}, // the checkout for points
  'pages/order/ReturnList/index': { title: '退货列表', personal: true },
  'pages/orderAdmin/AdminOrder/index': { title: '商家订单列表', personal: true }, // one order, for the merchant
  'pages/orderAdmin/AdminOrderList/index': { title: '订单', personal: true },
  'pages/orderAdmin/GoodsDeliver/index': { title: '发货', personal: true },
  'pages/orderAdmin/OrderCancellation/index': { title: '商家核销订单', personal: true }, // where the merchant redeems a buyer's code
  'pages/orderAdmin/OrderIndex/index': { title: '商家订单统计', personal: true },
  'pages/orderAdmin/Statistics/index': { title: '商家统计数据', personal: true },
  'pages/perimeter/perimeter': { title: '商品' }, // the shop for goods
  'pages/perimeter/sortDetail/sortDetail': {}, // the goods of a category, a special or a search
  'pages/public/childIndex': { ownBar: true, swipeBack: false, keyboard: 'pan' }, // the editor of moments
  'pages/public/index': { ownBar: true, keyboard: 'pan' }, // the editor of moments, from the points tasks
  'pages/public/label-page': { ownBar: true }, // the topic, landmark and tags of a new moment
  'pages/searchResult/searchResult': { title: '搜索结果' }, // travel lines or goods by a word
  'pages/shop/GoodsCollection/index': { ownBar: true, personal: true }, // what the user has collected
  'pages/shop/GoodSearch/index': { title: '搜索商品' },
  'pages/shop/GoodsFoot/index': { ownBar: true, personal: true }, // what the user has seen
  'pages/shop/GoodsLike/index': { ownBar: true, personal: true }, // what the user has liked
  'pages/shop/news/NewsDetail/index': { title: '新闻详情' },
  'pages/shop/news/NewsList/index': { title: '新闻列表' },
  'pages/sortDetail/sortDetail': { title: '商品分类页' },
  'pages/specialDetail/specialDetail': { title: '专题详情' }, // the goods of a special
  'pages/specialPage/specialPage': {}, // the topics of moments
  'pages/species/speciesDetail': { ownBar: true },
  'pages/user/accountAndSecurity/addNewPhoneNumb': { ownBar: true },
  'pages/user/accountAndSecurity/changeBind': { title: '绑定失败' },
  'pages/user/accountAndSecurity/changeBindSuccess': { title: '绑定成功' },
  'pages/user/accountAndSecurity/editPhoneNumb': { ownBar: true },
  'pages/user/accountAndSecurity/forgetPhoneNumb': { ownBar: true },
  'pages/user/accountAndSecurity/index': { title: '账户与安全' },
  'pages/user/accountAndSecurity/loginDeviceInfo': { title: '登录设备信息' },
  'pages/user/accountAndSecurity/setPassword/authentication': { title: '身份验证' },
  'pages/user/accountAndSecurity/setPassword/phoneVerify': { title: '验证手机号' },
  'pages/user/accountAndSecurity/setPassword/setPassword': { ownBar: true },
  'pages/user/address/AddAddress/index': { title: '新增收货地址' },
  'pages/user/address/AddressManagement/index': { title: '收货地址' },
  'pages/user/addVisitor/addVisitor': {}, // a sample form
  'pages/user/BindingPhone/index': { title: '绑定手机号' },
  'pages/user/feedback/feedback': { ownBar: true },
  'pages/user/feedback/report': { title: '举报' },
  'pages/user/goodExchange/goodsDetail': { title: '详情页' }, // goods for money
  'pages/user/goodExchange/index': { ownBar: true, keyboard: 'resize', personal: true }, // the points mall
  'pages/user/goodExchange/integralGoodsDetail': {}, // goods for points
  'pages/user/Login/index': { ownBar: true, keyboard: 'resize' }, // the login with an account
  'pages/user/loveSetting/loveSetting': { title: '兴趣设置', personal: true }, // the user's interests
  'pages/user/messageNotice/index': { ownBar: true, personal: true },
  'pages/user/myWorks/index': { ownBar: true, keyboard: 'resize', personal: true },
  'pages/user/newLogin/bingPhone': { title: '绑定手机号' },
  'pages/user/newLogin/newLogin': {}, // the one-click login
  'pages/user/newLogin/otherLogins': { ownBar: true, swipeBack: false }, // all other logins
  'pages/user/newNickName/newNickName': { title: '新建昵称头像' },
  'pages/user/PersonalData/index': { ownBar: true, keyboard: 'resize', personal: true }, // the user's profile
  'pages/user/Register/index': { title: '注册' },
  'pages/user/setPassword/forgetPwOne': { ownBar: true, keyboard: 'resize' },
  'pages/user/setPassword/forgetPwTwo': { ownBar: true, keyboard: 'resize' },
  'pages/user/setPassword/setPassword': { title: '密码设置' },
  'pages/user/setPersonizedRecommend/index': { title: '个性化推荐设置', personal: true },
  'pages/user/setPrivacy/blacklist': { title: '黑名单管理', personal: true },
  'pages/user/setPrivacy/followFans': { title: '关注与粉丝列表', personal: true }, // who sees the user's follows and fans
  'pages/user/setPrivacy/index': { title: '推送设置', personal: true }, // the switches for push messages
  'pages/user/setPrivacy/setPrivacy': { title: '隐私设置' },
  'pages/user/setting/privacyPolicy': { title: '隐私政策' },
  'pages/user/setting/setting': { title: '设置' },
  'pages/user/shippingAddress/addShippingAddress': { ownBar: true, keyboard: 'resize', personal: true },
  'pages/user/shippingAddress/shippingAddress': { ownBar: true, keyboard: 'resize', personal: true },
  'pages/user/signIn/Integral/index': { ownBar: true, personal: true }, // the user's points
  'pages/user/signIn/integralRule/index': { title: '积分规则' },
  'pages/user/signIn/Sign/index': { title: '签到', personal: true }, // the daily sign-in
  'pages/user/signIn/SignRecord/index': { title: '积分明细', personal: true }, // points earned and spent
  'pages/user/unsubscribe/canceApplication/indexOne': { title: '注销申请' }, // deletes the account, step one
  'pages/user/unsubscribe/canceApplication/indexTwo': { title: '注销申请' },
  'pages/user/unsubscribe/canceApplication/indexThree': { title: '注销申请' },
  'pages/user/User/aboutApp': { title: '关于Morvatell' },
  'pages/user/User/agreement': {},
  'pages/user/User/index': { ownBar: true, systemBar: '#ccd7d2' }, // the my tab
  'pages/user/UserAccount/index': { title: '账户余额' },
  'pages/user/UserBill/index': { title: '账单记录', personal: true },
}

const shapeOf = (svg: string): string => /\bd="([^"]+)/.exec(svg)?.[1] ?? ''
const tab = (path: string, text: string, icon: string, activeIcon: string) => ({
  path,
  text,
  icon: shapeOf(icon),
  activeIcon: shapeOf(activeIcon),
})

export const pageTable: PageTable = {
  entry: 'pages/newHome/newHome',
  tabs: [
    tab('pages/newHome/newHome', '首页', home, homeOn),
    tab('pages/explore/explore', '探索', explore, exploreOn),
    tab('pages/explore/plan/index', '旅行', plan, planOn),
    tab('pages/newKnowledge/newKnowledge', '专题', topics, topicsOn),
    tab('pages/user/User/index', '我的', my, myOn),
  ],
  pages,
}
