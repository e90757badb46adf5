import type { TextKey } from '@/i18n/dictionary'
import { type Gate, type PageLoader, pageLayoutKinds, type RouteSection } from '@/navigation/types'
import { isOfCode } from '@/payments/qr/scannedAddress'
import { startScan } from '@/payments/qr/startScan'
import { device } from '@/platform/device/device'
import { AppLoader } from '@/platform/loader/appLoader'
import { navigation } from '@/platform/navigation'
import {
  all,
  always,
  calendar,
  cardToCard,
  chargesSearch,
  fines,
  fps,
  narrow,
  native,
  payments,
  right,
  service,
} from './gates'
import { calendarPage } from './history'
import { pageHeader, route, runCallback, templates } from './route'
import { finesSearch, paymentsListMobile, taxesSearch } from './services'

const { PAYMENTS, PAYMENTS_MOBILE } = pageLayoutKinds

const paymentMyself: PageLoader = () =>
  import('@/transfers/own/PaymentMyselfPage').then(module => module.PaymentMyselfPage)

const paymentPrivate: PageLoader = () =>
  import('@/transfers/details/RequisitesPage').then(module => module.PaymentPrivatePage)
const paymentIndividual: PageLoader = () =>
  import('@/transfers/details/RequisitesPage').then(module => module.PaymentIndividualPage)
const paymentLegal: PageLoader = () =>
  import('@/transfers/details/RequisitesPage').then(module => module.PaymentLegalPage)
const paymentBudget: PageLoader = () =>
  import('@/transfers/budget/PaymentBudgetPage').then(module => module.PaymentBudgetPage)
const paymentP2P: PageLoader = () =>
  import('@/transfers/cardToCard/PaymentP2PPage').then(module => module.PaymentP2PPage)
const paymentForeign: PageLoader = () =>
  import('@/transfers/bankCard/PaymentForeignPage').then(module => module.PaymentForeignPage)
const paymentVisaDirect: PageLoader = () =>
  import('@/transfers/visa/PaymentVisaDirectPage').then(module => module.PaymentVisaDirectPage)
const paymentCurrency: PageLoader = () =>
  import('@/transfers/currency/PaymentCurrencyPage').then(module => module.PaymentCurrencyPage)

const subMenu: PageLoader = () => import('@/services/menu/TransfersSubMenu').then(module => module.TransfersSubMenu)

/** A tile in the phone's menu of payments that opens a sheet instead of a page. */
const tile = <const Path extends string>(path: Path, title: TextKey, gate: Gate = always) =>
  route(path, title, gate, undefined, { icon: 'fps', onClick: runCallback })

/** An entry in the phone's menu of payments that opens a page with another address. */
const shortcut = <const Path extends string>(path: Path, title: TextKey, gate: Gate, onClick: () => void) =>
  route(path, title, all(gate, narrow), undefined, { onClick })

const transfer = <const Path extends string>(
  path: Path,
  title: TextKey,
  gate: Gate,
  header: TextKey,
  search: TextKey | undefined,
  page: PageLoader,
) =>
  route(path, title, gate, page, {
    search,
    pageClass: PAYMENTS,
    headerConfig: pageHeader(header, '/paymentsListMobile'),
  })

const foreignCard = right('canForeignCardTransfer')
const keptPayments = service('templateViewService')

const fpsPage: PageLoader = () => import('@/fps/PaymentFPSPage').then(module => module.PaymentFPSPage)
const paymentPhone: PageLoader = () =>
  import('@/transfers/phone/PaymentPhonePage').then(module => module.PaymentPhonePage)

const pullCredit: PageLoader = () =>
  import('@/fps/pull/PaymentMe2MePullCreditPage').then(module => module.PaymentMe2MePullCreditPage)
const pullDebit: PageLoader = () =>
  import('@/fps/pull/PaymentMe2MePullDebitPage').then(module => module.PaymentMe2MePullDebitPage)

const isFpsLocked = () => import('@/fps/fpsServiceLock').then(module => module.isFpsEntranceLocked())

const lockLoader = 'fpsLock'

async function openFps(): Promise<void> {
  AppLoader.showPageLoader(lockLoader)
  const isLocked = await isFpsLocked().finally(() => void AppLoader.hidePageLoader(lockLoader))
  // Otherwise the loader would stay over the page for its usual time.
  AppLoader.clearTheWay()
  if (!isLocked) navigation.move('/paymentFPS')
}

const transfersList = route('transfersSubMenu', '', always, subMenu, {
  hidden: true,
  pageClass: PAYMENTS,
  headerConfig: pageHeader('payments/leftMenu/header', '/paymentsListMobile'),
})

const paymentFPS = route('paymentFPS', 'payments/fps/leftMenuLabel', fps.transfers, fpsPage, {
  onClick: () => void openFps(),
  getPageClass: search => (isOfCode(search) ? pageLayoutKinds.SCROLLABLE_CONTENT : undefined),
  search: 'payments/fps/leftMenuLabel',
  icon: 'fps',
  pageClass: PAYMENTS,
  headerConfig: pageHeader('pages/paymentFPS', '/paymentsListMobile', { template: 'sbp' }),
})

const paymentSingleQr = route('paymentSingleQr', 'payments/fps/single/leftMenuLabel', all(narrow, native), undefined, {
  onClick: startScan,
  search: 'payments/fps/single/leftMenuLabel',
  icon: 'fps',
})

export const qrSection = {
  subMenuHeader: 'payments/leftMenu/header',
  root: paymentSingleQr,
  children: [paymentSingleQr],
} satisfies RouteSection

const kaskoCalculator: PageLoader = () =>
  import('@/insurance/kasko/KaskoCalculatorPage').then(module => module.KaskoCalculatorPage)

export const transfersSection = {
  subMenuHeader: 'payments/leftMenu/header',
  root: route('transfers', 'payments/topMenu/header', always, undefined, {
    icon: 'paymentMyself-custom',
    pageClass: PAYMENTS_MOBILE,
    onClick: () => navigation.move(device.isMobile() ? '/paymentsListMobile' : '/transfersSubMenu'),
  }),
  childrenDefault: transfersList,
  children: [
    tile('mobileServiceEnthernetLink', 'frequent/link/mobileServiceEnthernetLink', payments),
    tile('mobilePhonePaymentLink', 'frequent/link/mobilePhonePaymentLink', payments),
    tile('mobileServiceUtilitiesLink', 'frequent/link/mobileServiceUtilitiesLink', payments),
    tile('mobileServiceOtherLink', 'frequent/link/mobileServiceOtherLink', payments),
    route('mobileServiceFinesLink', 'frequent/link/mobileServiceFinesLink', chargesSearch, undefined, {
      icon: 'fps',
      onClick(callback) {
        if (!callback) return
        callback()
        navigation.move('/charges/search')
      },
    }),
    tile('mobileRequisitesLink', 'payments/requiesites/single/leftMenuLabel', narrow),
    tile('mobileP2PLink', 'payments/p2p/header', narrow),
    tile('mobilePhoneLink', 'frequent/empty/paymentPhone', narrow),
    tile('mobileServiceInsuranceLink', 'frequent/link/mobileServiceInsuranceLink', payments),
    paymentFPS,
    route('PaymentMe2MePullCredit', 'payments/me2me/leftMenuLabel', service('fpsTransferMe2MePull'), pullCredit, {
      search: 'payments/me2me/header',
      icon: 'fps',
      pageClass: PAYMENTS,
      headerConfig: pageHeader('payments/me2me/header', '/paymentsListMobile'),
    }),
    route('paymentMe2MePullDebit', 'payments/me2me/leftMenuLabel', always, pullDebit, {
      hidden: true,
      icon: 'fps',
      pageClass: PAYMENTS,
      headerConfig: pageHeader('pages/paymentMe2MePullDebit', '/operations', { template: 'sbp' }),
    }),
    route('paymentVisaDirect', 'payments/visaDirect/leftMenuLabel', service('visaTransfer'), paymentVisaDirect, {
      icon: 'visa',
      pageClass: PAYMENTS,
    }),
    route('paymentMyself', 'payments/myself/leftMenuLabel', right('canAccountTransfer'), paymentMyself, {
      search: 'payments/myself/header',
      pageClass: PAYMENTS,
      headerConfig: pageHeader('payments/myself/header', null),
    }),
    transfer(
      'paymentP2P',
      'payments/friend/leftMenuLabel',
      cardToCard,
      'payments/p2p/header',
      'payments/p2p/header',
      paymentP2P,
    ),
    transfer(
      'paymentForeign',
      'payments/foreign/leftMenulabel',
      foreignCard,
      'payments/foreign/tarvik',
      undefined,
      paymentForeign,
    ),
    paymentSingleQr,
    transfer(
      'paymentPhone',
      'payments/phone/leftMenuLabel',
      right('canPhoneNumberTransfer'),
      'pages/paymentPhone',
      'pages/search/paymentPhone',
      paymentPhone,
    ),
    transfer(
      'paymentPrivate',
      'payments/private/leftMenuLabel',
      right('canPrivateTransfer'),
      'pages/paymentPrivate',
      'pages/search/paymentPrivate',
      paymentPrivate,
    ),
    transfer(
      'paymentIndividual',
      'payments/individual/leftMenuLabel',
      right('canIndividualTransfer'),
      'pages/paymentIndividual',
      'pages/search/paymentIndividual',
      paymentIndividual,
    ),
    transfer(
      'paymentLegal',
      'payments/legal/leftMenuLabel',
      right('canLegalTransfer'),
      'pages/paymentLegal',
      'pages/search/paymentLegal',
      paymentLegal,
    ),
    transfer(
      'paymentBudget',
      'payments/budget/leftMenuLabel',
      right('canBudgetTransfer'),
      'payments/budget/header',
      'payments/budget/header',
      paymentBudget,
    ),
    route('paymentCurrency', 'payments/currency/leftMenuLabel', right('canCurrencyTransfer'), paymentCurrency, {
      pageClass: PAYMENTS,
    }),
    route('charges/fines/ip/search', 'service/leftMenu/link/charges/fines/ip/search', fines, finesSearch),
    route('charges/taxes/ip/search', 'service/leftMenu/link/charges/taxes/ip/search', fines, taxesSearch),
    route('paymentCalendar/payments', 'payments/calendar', calendar, calendarPage, {
      pageClass: PAYMENTS,
      headerConfig: pageHeader('payments/calendar', '/'),
    }),
    route('templates/:operationsType', 'templates/header/transfers', all(narrow, keptPayments), templates, {
      link: '/templates/payments',
      hidden: true,
      pageClass: PAYMENTS,
      headerConfig: pageHeader('templates/header/transfers', '/'),
    }),
    transfersList,
    paymentsListMobile,
    shortcut('charges/linkMobile', 'service/leftMenu/link/charges/link', fines, () => navigation.move('/charges/link')),
    shortcut('charges/fines/ip/searchMobile', 'service/leftMenu/link/charges/fines/ip/search', fines, () =>
      navigation.move('/charges/fines/ip/search'),
    ),
    shortcut('charges/taxes/ip/searchMobile', 'service/leftMenu/link/charges/taxes/ip/search', fines, () =>
      navigation.move('/charges/taxes/ip/search'),
    ),
    shortcut('paymentP2POther', 'payments/P2P/other', cardToCard, () => navigation.move('/paymentP2P')),
    shortcut('paymentForeignMobile', 'payments/foreign/tarvik', foreignCard, () => navigation.move('/paymentForeign')),
    shortcut('templates/paymentsMobile', 'templates/header/transfers', keptPayments, () =>
      navigation.move('/templates/payments'),
    ),
    route('kaskoTrvk', 'insuranceTrvk/kasko', always, kaskoCalculator, {
      hidden: true,
      icon: 'fps',
      pageClass: PAYMENTS,
      headerConfig: pageHeader('pages/kasko'),
    }),
  ],
} satisfies RouteSection
