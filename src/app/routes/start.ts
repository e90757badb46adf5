import { buildTypes, globals } from '@/core/globals'
import { type PageLoader, pageLayoutKinds, routeTypes } from '@/navigation/types'
import { always, any, chat, narrow, newcomer, service } from './gates'
import { pageHeader, placeholder, route, searchHeader } from './route'
import { loginPage, signInRoute } from './signIn'

const { NO_HEADER, PAYMENTS } = pageLayoutKinds
const { APP_COMPONENTS, EMPTY } = routeTypes

const mainPage: PageLoader = () => import('@/home/MainPage').then(module => module.MainPage)

const noConnectionPage: PageLoader = () =>
  import('../sidePages/NoConnectionPage').then(module => module.NoConnectionPage)

const testPage: PageLoader = () => import('../sidePages/TestPage').then(module => module.TestPage)

const deepLinkPage: PageLoader = () => import('@/navigation/deepLink/DeepLinkPage').then(module => module.DeepLinkPage)

const apiRequestPage: PageLoader = () =>
  import('@/catalogue/tools/ApiRequestPage').then(module => module.ApiRequestPage)

const localStoragePage: PageLoader = () =>
  import('@/catalogue/tools/LocalStoragePage').then(module => module.LocalStoragePage)

export const startRoutes = [
  route('test', '', always, testPage, { noAuth: true, hidden: true, type: APP_COMPONENTS, pageClass: NO_HEADER }),
  route('fatca', '', newcomer, placeholder),
  route('noconnection', 'pages/noConnection', always, noConnectionPage, {
    noAuth: true,
    type: APP_COMPONENTS,
    pageClass: NO_HEADER,
  }),
  signInRoute,
  route('forgotPassword', 'passwordRecovery/passwordRecovery', always, loginPage, { noAuth: true, type: EMPTY }),
  // Until it is built, the button at the foot of every phone's pages leads to its placeholder.
  route('chat', 'chat/chatWithBank', any(chat, narrow), placeholder, {
    noAuth: true,
    type: APP_COMPONENTS,
    pageClass: 'ryx-page-chat',
  }),
  route('creditPays/:creditId', 'credit/open', service('openDepositService'), placeholder, {
    pageClass: PAYMENTS,
    headerConfig: pageHeader('credit/open', '/creditsMobile'),
  }),
  route('main', 'common/main', always, mainPage, {
    isMain: true,
    icon: 'main-custom',
    pageClass: 'ryx-page-main',
    headerConfig: searchHeader({ baseComponent: 'headerPaymentsBlock' }),
  }),
  route('l', '', always, deepLinkPage),
]

export const fpsSubscribe = route('fpsSubscribe', '', always, placeholder, {
  hidden: true,
  headerConfig: pageHeader('pages/fpsSubscribe', '/bankServicesListMobile'),
})

const catalogue: PageLoader = () => import('@/catalogue/ComponentCatalogue').then(module => module.ComponentCatalogue)

/** Pages for those who build the client. */
export const developerRoutes =
  globals.buildType === buildTypes.BUILD_TYPES.DEVELOPMENT
    ? [
        route('appComponents', '', always, catalogue, { type: APP_COMPONENTS }),
        route('apiRequest', 'app/apiRequest', always, apiRequestPage),
        route('localStorage', 'app/localStorage', always, localStoragePage),
      ]
    : []
