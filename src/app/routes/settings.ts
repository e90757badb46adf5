/*
 * Builds the rows for the settings section, from personal data and credit requests to security
 * pages and pages open to guests. Rows are grouped in arrays by subject, with small helpers for
 * groups that differ only in path, title or page, and `settingsSection` spreads the arrays into
 * one flat list. Most rows name a page loader that runs when the page is opened; a few have no
 * page and act through `onClick` instead. Gates receive the application state from their caller,
 * whereas the click handler at the end has to read the current state itself.
 */
import { biometricPhrase } from '@/auth/biometric/biometricPhrase'
import { dataIds } from '@/core/data/dataIds'
import { getState } from '@/core/store/store'
import type { TextKey } from '@/i18n/dictionary'
import { accountChangePath } from '@/navigation/bankServices'
import {
  type Gate,
  type PageLoader,
  pageLayoutKinds,
  type RouteDefinition,
  type RouteSection,
} from '@/navigation/types'
import { confirmSignOut } from '@/platform/dialogs/confirmSignOut'
import { navigation } from '@/platform/navigation'
import {
  all,
  always,
  any,
  bankServices,
  fps,
  hiddenProducts,
  inquiries,
  limits,
  map,
  narrow,
  native,
  notificationSettings,
  security,
  service,
  signedOut,
} from './gates'
import { pageHeader, route, runCallback, searchHeader } from './route'
import { signInSettings } from './signInSettings'

const visaAliasManagement: PageLoader = () =>
  import('@/transfers/visa/VisaAliasManagementPage').then(module => module.VisaAliasManagementPage)
/**
 * Two rows use this page. `closeAccountOnlyEmpty` differs by its header and by `cmpProps`, which
 * hands `onlyEmpty: true` to the component; the plain `closeAccount` row passes no props, so there
 * the value is undefined and not false.
 */
const closeAccount: PageLoader = () =>
  import('@/accounts/close/AccountClosePageWrapper').then(module => module.AccountClosePageWrapper)
const hiddenProductsPage: PageLoader = () =>
  import('@/productPages/hide/HiddenProductsPage').then(module => module.HiddenProductsPage)

/**
 * The list leads back to the hub, while the page of a single request leads back to this list. If
 * the path `user/bankServices` changes, the back route of the request row has to change with it,
 * because it is written out as text.
 */
const bankServicesPage: PageLoader = () =>
  import('@/productPages/bankServices/BankServicesList').then(module => module.BankServicesList)
const bankServiceRequestPage: PageLoader = () =>
  import('@/productPages/bankServices/request/BankServiceRequestPage').then(module => module.BankServiceRequestPage)
const inquiriesPage: PageLoader = () =>
  import('@/productPages/inquiries/InquiriesPage').then(module => module.InquiriesPage)
const userInfoPage: PageLoader = () =>
  import('@/profile/personalData/UserInfoPageCustom').then(module => module.UserInfoPageCustom)
/**
 * Comes from a different module than `userInfoPage`, although both rows have the same gate and the
 * same header text.
 */
const userContactsPage: PageLoader = () =>
  import('@/profile/personalData/UserInfoPage').then(module => module.UserInfoContactsPage)
const photoPage: PageLoader = () => import('@/profile/photo/ChangePhotoPage').then(module => module.ChangePhotoPage)
const limitsPage: PageLoader = () => import('@/profile/limits/LimitsPage').then(module => module.LimitsPage)
const activityPage: PageLoader = () =>
  import('@/history/activity/UserActivityPage').then(module => module.UserActivityPage)
const subscriptionsPage: PageLoader = () =>
  import('@/history/activity/SubscribeTypePage').then(module => module.SubscribeTypePage)
const systemInfoPage: PageLoader = () => import('@/profile/SystemInfoPage').then(module => module.SystemInfoPage)

/**
 * Gives the bank service pages and the credit requests the same page class.
 */
const { PAYMENTS } = pageLayoutKinds

/** The phone's page with the settings. The arrows of these pages lead back to it. */
const hub = '/bankServicesListMobile'

/**
 * The row sets `noAuth` and also names `signedOut` in its gate. These are separate fields, and a
 * page meant for guests needs both: the flag does not change what the gate answers.
 */
const newsPage: PageLoader = () => import('@/messaging/news/NewsPage').then(module => module.NewsPage)

const notificationsLogPage: PageLoader = () =>
  import('@/messaging/log/NotificationsLogPage').then(module => module.NotificationsLogPage)

/** An entry of the phone's settings that opens a sheet instead of a page. */
const entry = <const Path extends string>(path: Path, title: TextKey) =>
  route(path, title, narrow, undefined, { icon: 'fps', onClick: runCallback })

/**
 * Four of these rows come from `entry`: they have no page, use the `narrow` gate and only run the
 * callback they are given. Signing out is written separately because it has the gate `always`, a
 * search key and work of its own to do on a click.
 */
const menuEntries = [
  entry('mobilePinLink', 'mobile/settings/pin'),
  route('mobileLogout', 'user/mobile-logout', always, undefined, {
    icon: 'fps',
    search: 'user/mobile-logout',
    // The confirmation is started but not awaited, so the menu's callback runs at once and not
    // after the user has answered. `void` marks the ignored result as intended. The callback is
    // optional, since a caller may have nothing to run.
    onClick(callback) {
      void confirmSignOut()
      callback?.()
    },
  }),
  entry('mobileNoticeLink', 'mobile/settings/notice'),
  entry('mobileOtherLink', 'mobile/settings/other'),
  entry('mobileSbpLink', 'mobile/settings/fps'),
]

/**
 * The keys are also the paths of the rows, which is how `creditRequest` finds the page.
 * `satisfies` keeps the four key names in the type; an annotation as `Record<string, PageLoader>`
 * would make `keyof` accept any string.
 */
const repaymentPages = {
  // Shares its module with the full repayment, so opening one of the two pages loads the code for
  // both.
  creditEarlyRepaymentPartly: () =>
    import('@/credits/earlyRepayment/KindOfRepaymentPages').then(module => module.CreditEarlyRepaymentPartlyRoute),
  creditEarlyRepaymentFull: () =>
    import('@/credits/earlyRepayment/KindOfRepaymentPages').then(module => module.CreditEarlyRepaymentFullRoute),
  creditEarlyRepayment: () =>
    import('@/credits/earlyRepayment/CreditEarlyRepaymentPage').then(module => module.CreditEarlyRepaymentRoute),
  creditRepayment: () => import('@/credits/repayment/CreditRepaymentPage').then(module => module.CreditRepaymentRoute),
} satisfies Record<string, PageLoader>

/**
 * The path does two jobs: it becomes the row's address and selects the loader from
 * `repaymentPages`. A path without an entry there is a compile error, so a new request starts with
 * a new key. The arrow leads to `/main` unless the caller says otherwise, as `creditRepayment`
 * does with `/creditsMobile`.
 */
const creditRequest = <const Path extends keyof typeof repaymentPages>(
  path: Path,
  title: TextKey,
  header: TextKey,
  backRoute = '/main',
) =>
  route(path, title, bankServices, repaymentPages[path], {
    hidden: true,
    pageClass: PAYMENTS,
    headerConfig: pageHeader(header, backRoute),
  })

/**
 * Opened with and without a `cardId`, so the page must not rely on the parameter being present.
 */
const productStatementPage: PageLoader = () =>
  import('@/history/statements/ProductStatementPage').then(module => module.ProductStatementPage)
const statementViewPage: PageLoader = () =>
  import('@/history/statements/StatementViewPage').then(module => module.StatementViewPage)
const analyticsPage: PageLoader = () => import('@/history/analytics/AnalyticsPage').then(module => module.AnalyticsPage)

/**
 * Used unchanged by both `transactions` rows. `transactions-view` repeats the page class instead
 * of spreading this object, because its arrow has to lead one step back, to `/transactions`, and
 * not to `/operations`.
 */
const statement = {
  pageClass: 'ryx-transactions-page',
  headerConfig: pageHeader('transactions/statement2', '/operations'),
}

/**
 * The back routes form short chains: a service request returns to the list of services, and that
 * list returns to the hub. Analytics has no such arrow here, because its header is given directly
 * with only a lower block instead of being made by `pageHeader`.
 */
const requests = [
  route('closeAccount', 'main/service', service('closeAccountService'), closeAccount, {
    hidden: true,
    headerConfig: pageHeader('accounts/close'),
  }),
  route('closeAccountOnlyEmpty', 'main/service', service('closeAccountService'), closeAccount, {
    hidden: true,
    headerConfig: pageHeader('accounts/close/closeAccount/zeroOnly'),
    cmpProps: { onlyEmpty: true },
  }),
  route('user/bankServices', 'user/bankServices', bankServices, bankServicesPage, {
    search: 'pages/bankServices',
    pageClass: PAYMENTS,
    headerConfig: pageHeader('pages/bankServices', hub),
  }),
  route('user/bankServiceRequest/:serviceId', 'user/bankServices/request', bankServices, bankServiceRequestPage, {
    hidden: true,
    pageClass: PAYMENTS,
    headerConfig: pageHeader('pages/bankServices', '/user/bankServices'),
  }),
  route('news', 'news/news', any(signedOut, service('NS01Desc')), newsPage, {
    noAuth: true,
    search: 'pages/news',
    icon: 'news-custom',
    pageClass: 'ryx-page-news',
    headerConfig: pageHeader('pages/news', hub),
  }),
  route('user', 'user/userInfo', service('personalDataService'), userInfoPage, {
    search: 'pages/search/user',
    pageClass: 'user-info-page',
    headerConfig: pageHeader('user/userInfo', hub),
  }),
  route('userContacts', 'main/service', service('personalDataService'), userContactsPage, {
    hidden: true,
    headerConfig: pageHeader('user/userInfo', hub),
  }),
  creditRequest('creditEarlyRepaymentPartly', 'user/bankServices/request', 'pages/creditEarlyRepaymentPartly'),
  creditRequest('creditEarlyRepaymentFull', 'user/bankServices/request', 'pages/creditEarlyRepaymentFull'),
  creditRequest('creditEarlyRepayment', 'earlyRepayment/title', 'pages/creditEarlyRepayment'),
  creditRequest('creditRepayment', 'credits/creditRepayment', 'credits/creditRepayment', '/creditsMobile'),
  route('transactions/:cardId', 'transactions/statement2', always, productStatementPage, statement),
  route('transactions', 'transactions/statement2', always, productStatementPage, statement),
  route('transactions-view/:product/:productId', 'transactions/statement2', always, statementViewPage, {
    pageClass: 'ryx-transactions-page',
    headerConfig: pageHeader('transactions/statement2', '/transactions'),
  }),
  route('analytics', 'operation/custom/analytics', service('operationAnalyticsService'), analyticsPage, {
    search: 'main/analytic',
    hidden: true,
    pageClass: 'ryx-page-analytics',
    headerConfig: { lowComponent: { baseComponent: 'analyticsHeader' }, boundry: 'mid' },
  }),
]

/**
 * The loaders for the password, the login and the two-phase sign-in come from `signInSettings`, so
 * a change to those pages' imports belongs there. The search key may differ from the title: the
 * password row is titled with `changePassword` but searched with `changePass`.
 */
const profile = [
  route('user/changePhoto', 'user/changePhoto', service('AvatarVisibilityDesc'), photoPage, {
    search: 'pages/search/changePhoto',
    pageClass: 'change-photo-page',
    headerConfig: pageHeader('pages/changePhoto', hub),
  }),
  route(
    'user/changePass',
    'user/changePass/changePassword',
    service('UserPasswordChangeDesc'),
    signInSettings.changePassword,
    {
      search: 'user/changePass/changePass',
      pageClass: 'changePass',
      headerConfig: pageHeader('user/changePass/changePassword', hub),
    },
  ),
  route('user/changeLogin', 'user/changeLoginHeader', service('UserLoginChangeDesc'), signInSettings.changeLogin, {
    pageClass: 'change-login-page',
    headerConfig: pageHeader('user/changeLoginHeader', hub),
  }),
  route(
    'user/TwoPhaseAuthorization',
    'user/twoPhaseAuthorization/leftMenuLabel',
    security.twoPhases,
    signInSettings.twoPhases,
    {
      headerConfig: pageHeader('user/twoPhaseAuthorization/header', hub),
    },
  ),
  route('hiddenProducts', 'productVisibility/hiddenProducts', hiddenProducts, hiddenProductsPage, {
    search: 'productVisibility/hiddenProducts',
    pageClass: 'hiddenProducts',
    headerConfig: pageHeader('productVisibility/hiddenProducts', hub),
  }),
  route('inquiries', 'inquiries/title', inquiries, inquiriesPage, { pageClass: 'ryx-page-inquiries' }),
]

/** Opened from the settings section, and on phones also directly. */
const fpsRequestPage: PageLoader = () =>
  import('@/fps/application/FpsRequestPage').then(module => module.FpsRequestPage)

/**
 * Kept as a constant because the same object is used three ways: as a row in `transferSettings`,
 * as `childrenDefault` of the section and as an export. An edit here reaches all of them, whereas
 * a second call of `route` would create a separate row that could drift apart.
 */
export const fpsRequest = route('user/fpsRequest', 'fps/connect/title', fps.requests, fpsRequestPage, {
  search: 'fps/connect/title',
  icon: 'fps',
  pageClass: 'fpsRequest',
  headerConfig: pageHeader('fps/request/connect/title', hub),
})

const defaultBankPage: PageLoader = () => import('@/fps/account/FpsAccountPage').then(module => module.FpsAccountPage)
const defaultBankRemoval: PageLoader = () =>
  import('@/fps/account/FpsAccountUnlinkPage').then(module => module.FpsAccountUnlinkPage)
const receivingAccountPage: PageLoader = () =>
  import('@/fps/account/FpsAccountFA01Page').then(module => module.FpsAccountFA01Page)
/**
 * Its row is the only one in this section with `awaits`, which names the data identifier
 * `FPS_SUBSCRIPTIONS`. The identifier is taken from `dataIds` and not typed as text, so a misspelt
 * name fails the type check.
 */
const fpsSubscriptionsPage: PageLoader = () =>
  import('@/fps/subscriptions/FpsSubscriptionsPage').then(module => module.FpsSubscriptionsPage)
const fpsPayForm: PageLoader = () => import('@/fps/sbpay/FpsPayForm').then(module => module.FpsPayForm)
const fpsPayLinksPage: PageLoader = () => import('@/fps/sbpay/FpsPayLinksPage').then(module => module.FpsPayLinksPage)

/**
 * `fpsRequest` is inserted as the existing object and must not be rebuilt here. `fpsPay` is the
 * exception among the rows: it has no title, is marked hidden and leads back to `/main`, so its
 * only text is the one in the header. `limits` passes no extras at all and relies on the empty
 * default in `route`.
 */
const transferSettings = [
  route('users/fpsAccount', 'fps/title', fps.transfers, defaultBankPage, {
    search: 'pages/search/fpsAccount',
    icon: 'fps',
    pageClass: 'fpsAccount',
    headerConfig: pageHeader('pages/fpsAccount', hub),
  }),
  route('users/fpsAccountUnlink', 'fps/page/unlink/title', fps.transfers, defaultBankRemoval, {
    icon: 'fps',
    headerConfig: pageHeader('pages/fpsAccountUnlink', hub),
  }),
  route('users/fpsAccountFA01', 'fa01/title', service('fpsAccountApiE'), receivingAccountPage, { icon: 'fps' }),
  fpsRequest,
  route('user/fpsSubscriptions', 'fps/subscription/title/menu', fps.subscriptions, fpsSubscriptionsPage, {
    awaits: dataIds.FPS_SUBSCRIPTIONS,
    search: 'fps/subscription/title/menu',
    icon: 'fps',
    headerConfig: pageHeader('fps/subscription/title/menu', hub),
  }),
  route('fpsPay', '', native, fpsPayForm, {
    hidden: true,
    headerConfig: pageHeader('fps/connectFPSPay/submit', '/main'),
  }),
  route('user/fpsPayLinks', 'fps/disconnectFPSPay/title', fps.payLinks, fpsPayLinksPage, { icon: 'fps' }),
  route('limits', 'limits/title', limits, limitsPage),
  route('users/visaDirectService', 'visaDirectService/title', service('visaTransfer'), visaAliasManagement, {
    icon: 'visa',
  }),
]

/**
 * The arrows of these three pages lead to the hub. The activity and subscription pages share the
 * class `activity-page`, so a style written for one of them applies to the other as well.
 */
const notifications = [
  route('user/activity', 'user/notifications/pageHeader', service('UL01Desc'), activityPage, {
    search: 'user/notifications/pageHeader',
    pageClass: 'activity-page',
    headerConfig: pageHeader('user/notifications/pageHeader', hub),
  }),
  route('user/notifications', 'pages/search/notifications', service('notificationLogService'), notificationsLogPage, {
    search: 'pages/search/notifications',
    pageClass: 'notifications-page',
    headerConfig: pageHeader('pages/notifications', hub),
  }),
  route('user/subscribeType', 'user/notifications/changeSubscription', notificationSettings, subscriptionsPage, {
    search: 'pages/search/subscribeType',
    pageClass: 'activity-page',
    headerConfig: pageHeader('pages/subscribeType', hub),
  }),
]

const linkKeysPage: PageLoader = () =>
  import('@/auth/sessionKeys/LinkSessionKeysPage').then(module => module.LinkSessionKeysPage)
const createKeysPage: PageLoader = () =>
  import('@/auth/sessionKeys/CreateSessionKeysPage').then(module => module.CreateSessionKeysPage)

/**
 * Uses one text key for both the menu title and the header, so the two cannot differ. The gate
 * stays a parameter because linking and creating keys are allowed separately.
 */
const keysPage = <const Path extends string>(path: Path, title: TextKey, gate: Gate, page: PageLoader) =>
  route(path, title, gate, page, { pageClass: 'ryx-page-session-keys', headerConfig: pageHeader(title, hub) })

const sessionKeys = [
  keysPage('user/linkSessionKeys', 'user/sessionKeys/linkPageHeader', security.linkKeys, linkKeysPage),
  keysPage('user/createSessionKeys', 'user/sessionKeys/createPageHeader', security.createKeys, createKeysPage),
]

/**
 * Used by a row without `headerConfig`, unlike the other two public pages.
 */
const pointsPage: PageLoader = () => import('@/map/BankPointsPage').then(module => module.BankPointsPage)
const ratesPage: PageLoader = () => import('@/map/rates/ExchangeRatesPage').then(module => module.ExchangeRatesPage)
const contactsPage: PageLoader = () => import('@/map/ContactsPage').then(module => module.ContactsPage)

/**
 * Each row carries `noAuth`, but their gates differ: the map has its own, the rates combine
 * `signedOut` with a service, and the contacts depend on `narrow`. A row added here needs the flag
 * as well as a gate that lets a guest through.
 */
const publicPages = [
  route('points', 'points/atms', map, pointsPage, {
    noAuth: true,
    search: 'points/atms',
    icon: 'map-custom',
    pageClass: 'points-page',
  }),
  route('exchangeRates', 'login/rates', any(signedOut, service('bankCurrencyService')), ratesPage, {
    noAuth: true,
    search: 'main/rate',
    icon: 'exchangeRates-custom',
    pageClass: 'ryx-page-exchance',
    headerConfig: pageHeader('main/rate', '/'),
  }),
  route('contacts', 'login/contacts', narrow, contactsPage, {
    noAuth: true,
    search: 'login/contacts',
    icon: 'contacts-custom',
    pageClass: 'contacts-page',
    headerConfig: pageHeader('login/contacts', hub),
  }),
]

/**
 * Wrapped in an object so that it can be spread into both PIN rows. They then hold the same header
 * object, and their arrows lead to the same place.
 */
const pinHeader = { headerConfig: pageHeader('user/pin/menu', hub) }

/**
 * The keys are listed in the type, so a forgotten or misspelt page is a compile error here. Unlike
 * `repaymentPages`, they are not paths: `sign`, for example, serves `user/keyvane/calculateSign`.
 */
const tokenPages: Readonly<Record<'menu' | 'activate' | 'sign' | 'changePin' | 'help', PageLoader>> = {
  menu: () => import('@/auth/keyVane/KeyVaneMenuPage').then(module => module.KeyVaneMenuPage),
  activate: () => import('@/auth/keyVane/SaveKeyVaneKeyPage').then(module => module.SaveKeyVaneKeyPage),
  sign: () => import('@/auth/keyVane/CalcSignKeyVanePage').then(module => module.CalcSignKeyVanePage),
  changePin: () => import('@/auth/keyVane/ChangePinKeyVanePage').then(module => module.ChangePinKeyVanePage),
  help: () => import('@/auth/keyVane/KeyVaneHelpPage').then(module => module.KeyVaneHelpPage),
}

/** The software token can also be used before the sign-in. */
const token = <const Path extends string>(
  path: Path,
  title: TextKey,
  page: PageLoader,
  more: Partial<RouteDefinition> = {},
) =>
  route(path, title, security.softwareToken, page, {
    noAuth: true,
    hidden: true,
    headerConfig: pageHeader(title, '/user/keyvane/manage'),
    ...more,
  })

/**
 * In the `token` rows the extras are spread last and win over the defaults. The menu row relies on
 * this: it sets `hidden` to false and replaces the whole header, since the default arrow would
 * lead from `/user/keyvane/manage` back to itself. The PIN rows both use `security.pin`, and only
 * the one for changing the PIN is marked hidden.
 */
const securityPages = [
  route('user/pin/manage', 'user/pin/menu', security.pin, signInSettings.pin, {
    ...pinHeader,
    search: 'pages/search/pin',
  }),
  route('user/pin/change', 'user/pin/menu', security.pin, signInSettings.newPin, { ...pinHeader, hidden: true }),
  route('user/biometric/manage', 'user/biometric/menu', security.biometry, signInSettings.biometry, {
    // The label is worked out from the state on each call, with the row's own title key passed
    // along. A fixed title could not follow the state, so it stays only as the row's plain title
    // and in the header.
    getLabel: state => biometricPhrase(state, 'user/biometric/menu'),
    headerConfig: pageHeader('user/biometric/menu', hub),
  }),
  route('user/pushNotifications/manage', 'user/pushNotifications/menu', security.pushCodes, signInSettings.pushCodes, {
    headerConfig: pageHeader('user/pushNotifications/menu', hub),
  }),
  token('user/keyvane/manage', 'user/keyvane/menu', tokenPages.menu, {
    icon: 'keyvane',
    hidden: false,
    headerConfig: pageHeader('user/keyvane/menu', '/'),
  }),
  token('user/keyvane/activate', 'user/keyvane/menu/saveKey', tokenPages.activate),
  token('user/keyvane/calculateSign', 'user/keyvane/menu/sign', tokenPages.sign),
  token('user/keyvane/changePin', 'user/keyvane/menu/changePin', tokenPages.changePin, {
    search: 'user/changePass/changePassword',
  }),
  token('user/keyvane/help', 'user/keyvane/menu/help', tokenPages.help),
  route('user/systeminfo', 'user/systeminfo', always, systemInfoPage, {
    search: 'user/systeminfo',
    pageClass: 'systeminfo-page',
    headerConfig: pageHeader('user/systeminfo', hub),
  }),
  route('user/accessControl', 'user/accessControl', security.accessControl, signInSettings.accessControl, {
    search: 'user/accessControl',
    pageClass: 'access-control-page',
    headerConfig: pageHeader('user/accessControl', '/'),
  }),
  route('user/screenshotControl', 'user/screenshotControl', always, signInSettings.screenshots, {
    search: 'user/screenshotControl',
    pageClass: 'screenshot-control-page',
    headerConfig: pageHeader('user/screenshotControl', hub),
  }),
]

/**
 * Turns "is there a path" into a yes or no for the menu. It asks the same function as the click
 * handler below, so the entry is offered on the same grounds on which the click finds its target.
 */
const accountChange: Gate = state => accountChangePath(state) !== undefined

/**
 * The page behind `hub`. The address is written twice, with a leading slash in that constant and
 * without it in the row, so renaming one means renaming the other; otherwise the arrows of the
 * settings pages lead nowhere.
 */
const serviceHub: PageLoader = () => import('@/profile/hub/MobileServiceHub').then(module => module.MobileServiceHub)

/**
 * The groups are spread in the order in which they should stand in the list, giving one flat
 * array. `childrenDefault` points at the very object that `transferSettings` contributes, so the
 * default is also one of the children. The root sets `noAuth`, because some of the children can be
 * opened before the sign-in. `satisfies` checks the section without widening the literal paths.
 */
export const settingsSection = {
  subMenuHeader: 'main/service',
  root: route('settings', 'main/service', always, undefined, { noAuth: true, icon: 'settings-custom' }),
  childrenDefault: fpsRequest,
  children: [
    ...menuEntries,
    ...requests,
    ...profile,
    ...transferSettings,
    ...notifications,
    ...sessionKeys,
    ...publicPages,
    ...securityPages,
    // Opens the page of the history section.
    route('serviceHistory', 'history/serviceHistory', service('serviceOperationHistoryService')),
    route('bankServicesListMobile', 'user/bankServicesListMobile', always, serviceHub, {
      hidden: true,
      search: 'main/service',
      pageClass: 'ryx-page-BankServicesListMobile',
      headerConfig: searchHeader({
        baseComponent: 'bankServicesListMobileHeader',
        props: { title: 'main/service' },
      }),
    }),
    route('linkFpsAccountTarvik', 'fps/linkFpsAccountTarvik', all(narrow, accountChange), undefined, {
      search: 'fps/linkFpsAccountTarvik',
      // The target is looked up at the moment of the click, because the state may have changed
      // since the gate was checked and the handler is not given the state.
      onClick() {
        const path = accountChangePath(getState())
        // Without a path the click does nothing. An empty string counts as no path here too, so
        // `move` is never called without a target.
        if (path) navigation.move(path)
      },
    }),
  ],
} satisfies RouteSection
