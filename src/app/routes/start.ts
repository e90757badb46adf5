import { buildTypes, globals } from '@/core/globals'
import { type PageLoader, pageLayoutKinds, routeTypes } from '@/navigation/types'
import { always, any, chat, newcomer, service } from './gates'
import { pageHeader, route, searchHeader } from './route'
import { loginPage, signInRoute } from './signIn'

const { NO_HEADER, PAYMENTS } = pageLayoutKinds
const { APP_COMPONENTS, EMPTY } = routeTypes

const mainPage: PageLoader = () => import('@/home/MainPage').then(module => module.MainPage)

const clientRegistration: PageLoader = () =>
  import('@/auth/becomeClient/ClientRegistrationDialog').then(module => module.ClientRegistrationPage)

const chatPage: PageLoader = () => import('@/messaging/chat/page/ChatPage').then(module => module.ChatPage)

const noConnectionPage: PageLoader = () =>
  import('../sidePages/NoConnectionPage').then(module => module.NoConnectionPage)

const testPage: PageLoader = () => import('../sidePages/TestPage').then(module => module.TestPage)

const deepLinkPage: PageLoader = () => import('@/navigation/deepLink/DeepLinkPage').then(module => module.DeepLinkPage)

const creditSchedule: PageLoader = () =>
  import('@/credits/schedule/CreditSchedulePage').then(module => module.CreditScheduleRoute)

const apiRequestPage: PageLoader = () =>
  import('@/catalogue/tools/ApiRequestPage').then(module => module.ApiRequestPage)

const localStoragePage: PageLoader = () =>
  import('@/catalogue/tools/LocalStoragePage').then(module => module.LocalStoragePage)

export const startRoutes = [
  route('test', '', always, testPage, { noAuth: true, hidden: true, type: APP_COMPONENTS, pageClass: NO_HEADER }),
  route('fatca', '', newcomer, clientRegistration),
  route('noconnection', 'pages/noConnection', always, noConnectionPage, {
    noAuth: true,
    hidden: true,
    type: APP_COMPONENTS,
    pageClass: NO_HEADER,
  }),
  signInRoute,
  route('forgotPassword', 'passwordRecovery/passwordRecovery', always, loginPage, {
    noAuth: true,
    hidden: true,
    type: EMPTY,
  }),
  route('chat', 'chat/chatWithBank', chat, chatPage, {
    noAuth: true,
    type: APP_COMPONENTS,
    pageClass: 'ryx-page-chat',
  }),
  route(
    'creditPays/:creditId',
    'credit/open',
    any(service('openDepositService'), service('creditDiagramPayService')),
    creditSchedule,
    {
      pageClass: PAYMENTS,
      headerConfig: pageHeader('credit/open', '/creditsMobile'),
    },
  ),
  route('main', 'common/main', always, mainPage, {
    isMain: true,
    icon: 'main-custom',
    pageClass: 'ryx-page-main',
    headerConfig: searchHeader({ baseComponent: 'headerPaymentsBlock' }),
  }),
  route('l', '', always, deepLinkPage),
]

const subscribeForm: PageLoader = () =>
  import('@/fps/subscriptions/FPSSubscribeForm').then(module => module.FPSSubscribeForm)

export const fpsSubscribe = route('fpsSubscribe', '', always, subscribeForm, {
  hidden: true,
  headerConfig: pageHeader('pages/fpsSubscribe', '/bankServicesListMobile'),
})

const catalogue: PageLoader = () => import('@/catalogue/ComponentCatalogue').then(module => module.ComponentCatalogue)

/** Pages for the developers of the client. */
export const developerRoutes =
  globals.buildType === buildTypes.BUILD_TYPES.DEVELOPMENT
    ? [
        route('appComponents', '', always, catalogue, { type: APP_COMPONENTS }),
        route('apiRequest', 'app/apiRequest', always, apiRequestPage),
        route('localStorage', 'app/localStorage', always, localStoragePage),
      ]
    : []
