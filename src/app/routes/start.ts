import { LoginPage } from '@/auth/login/LoginPage'
import { buildTypes, globals } from '@/core/globals'
import { type PageLoader, pageLayoutKinds, routeTypes } from '@/navigation/types'
import { always, any, chat, narrow, newcomer, service } from './gates'
import { pageHeader, placeholder, route, searchHeader } from './route'

const { LOGIN_PAGE, NO_HEADER, PAYMENTS } = pageLayoutKinds
const { APP_COMPONENTS, EMPTY, LOGIN } = routeTypes

const mainPage: PageLoader = () => import('@/home/MainPage').then(module => module.MainPage)

/** Where a remote identification returns to: with its result, from the state's service, from the biometric check. */
const identificationReturns = ['trustgate', 'trustgate/esia-auth', 'trustgate/ebs-verify']

const noConnectionPage: PageLoader = () =>
  import('../sidePages/NoConnectionPage').then(module => module.NoConnectionPage)

const testPage: PageLoader = () => import('../sidePages/TestPage').then(module => module.TestPage)

/** Most customers see it first: it comes with the start, not after it. */
const loginPage: PageLoader = async () => LoginPage

export const startRoutes = [
  route('test', '', always, testPage, { noAuth: true, hidden: true, type: APP_COMPONENTS, pageClass: NO_HEADER }),
  route('fatca', '', newcomer, placeholder),
  route('noconnection', 'pages/noConnection', always, noConnectionPage, {
    noAuth: true,
    type: APP_COMPONENTS,
    pageClass: NO_HEADER,
  }),
  route('', 'login/enter', always, loginPage, {
    noAuth: true,
    isLogin: true,
    type: LOGIN,
    icon: 'login-custom',
    pageClass: `${NO_HEADER} ${LOGIN_PAGE} ${PAYMENTS}`,
    aliases: identificationReturns,
  }),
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
  route('l', '', always, () => import('@/navigation/deepLink/DeepLinkPage').then(module => module.DeepLinkPage)),
]

export const fpsSubscribe = route('fpsSubscribe', '', always, placeholder, {
  hidden: true,
  headerConfig: pageHeader('pages/fpsSubscribe', '/bankServicesListMobile'),
})

const catalogue = () => import('@/catalogue/ComponentCatalogue').then(module => module.ComponentCatalogue)

/** Pages for those who build the client. */
export const developerRoutes =
  globals.buildType === buildTypes.BUILD_TYPES.DEVELOPMENT
    ? [
        route('appComponents', '', always, catalogue, { type: APP_COMPONENTS }),
        route('apiRequest', 'app/apiRequest', always, placeholder),
        route('localStorage', 'app/localStorage', always, placeholder),
      ]
    : []
