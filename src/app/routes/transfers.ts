import type { TextKey } from '@/i18n/dictionary'
import { type Gate, type PageLoader, pageLayoutKinds, type RouteSection } from '@/navigation/types'
import { device } from '@/platform/device/device'
import { navigation } from '@/platform/navigation'
import { all, always, cardToCard, charges, fines, fps, narrow, never, right, service } from './gates'
import { pageHeader, placeholder, route, runCallback, templates } from './route'
import { paymentsListMobile } from './services'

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

/** A tile of the phone's menu of payments, which opens a sheet of its own for it. */
const tile = <const Path extends string>(path: Path, title: TextKey, gate: Gate = always) =>
  route(path, title, gate, undefined, { icon: 'fps', onClick: runCallback })

/** Another name of a page, for the phone's menu of payments. */
const shortcut = <const Path extends string>(path: Path, title: TextKey, gate: Gate, onClick: () => void) =>
  route(path, title, all(gate, narrow), undefined, { onClick })

const transfer = <const Path extends string>(
  path: Path,
  title: TextKey,
  gate: Gate,
  header: TextKey,
  search?: TextKey,
  page: PageLoader = placeholder,
) =>
  route(path, title, gate, page, {
    search,
    pageClass: PAYMENTS,
    headerConfig: pageHeader(header, '/paymentsListMobile'),
  })

const foreignCard = right('canForeignCardTransfer')

const paymentFPS = route('paymentFPS', 'payments/fps/leftMenuLabel', fps.transfers, placeholder, {
  search: 'payments/fps/leftMenuLabel',
  icon: 'fps',
  pageClass: PAYMENTS,
  headerConfig: pageHeader('pages/paymentFPS', '/paymentsListMobile', { template: 'sbp' }),
})

const paymentSingleQr = route('paymentSingleQr', 'payments/fps/single/leftMenuLabel', narrow, placeholder, {
  search: 'payments/fps/single/leftMenuLabel',
  icon: 'fps',
})

export const qrSection = {
  subMenuHeader: 'payments/leftMenu/header',
  root: paymentSingleQr,
  children: [paymentSingleQr],
} satisfies RouteSection

export const transfersSection = {
  subMenuHeader: 'payments/leftMenu/header',
  root: route('transfers', 'payments/topMenu/header', always, undefined, {
    icon: 'paymentMyself-custom',
    pageClass: PAYMENTS_MOBILE,
    onClick: () => navigation.move(device.isMobile() ? '/paymentsListMobile' : '/transfers'),
  }),
  childrenDefault: paymentFPS,
  children: [
    tile('mobileServiceEnthernetLink', 'frequent/link/mobileServiceEnthernetLink'),
    tile('mobilePhonePaymentLink', 'frequent/link/mobilePhonePaymentLink'),
    tile('mobileServiceUtilitiesLink', 'frequent/link/mobileServiceUtilitiesLink'),
    tile('mobileServiceOtherLink', 'frequent/link/mobileServiceOtherLink'),
    route('mobileServiceFinesLink', 'frequent/link/mobileServiceFinesLink', always, undefined, {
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
    tile('mobileServiceInsuranceLink', 'frequent/link/mobileServiceInsuranceLink'),
    paymentFPS,
    route('PaymentMe2MePullCredit', 'payments/me2me/leftMenuLabel', service('fpsTransferMe2MePull'), placeholder, {
      search: 'payments/me2me/header',
      icon: 'fps',
      pageClass: PAYMENTS,
      headerConfig: pageHeader('payments/me2me/header', '/paymentsListMobile'),
    }),
    route('paymentMe2MePullDebit', 'payments/me2me/leftMenuLabel', always, placeholder, {
      hidden: true,
      icon: 'fps',
      pageClass: PAYMENTS,
      headerConfig: pageHeader('pages/paymentMe2MePullDebit', '/operations', { template: 'sbp' }),
    }),
    route('paymentVisaDirect', 'payments/visaDirect/leftMenuLabel', service('visaTransfer'), placeholder, {
      icon: 'visa',
      pageClass: PAYMENTS,
    }),
    route('paymentMyself', 'payments/myself/leftMenuLabel', right('canAccountTransfer'), paymentMyself, {
      search: 'payments/myself/header',
      pageClass: PAYMENTS,
      headerConfig: pageHeader('payments/myself/header', null),
    }),
    transfer('paymentP2P', 'payments/friend/leftMenuLabel', cardToCard, 'payments/p2p/header', 'payments/p2p/header'),
    transfer('paymentForeign', 'payments/foreign/leftMenulabel', foreignCard, 'payments/foreign/tarvik'),
    paymentSingleQr,
    transfer(
      'paymentPhone',
      'payments/phone/leftMenuLabel',
      right('canPhoneNumberTransfer'),
      'pages/paymentPhone',
      'pages/search/paymentPhone',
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
    route('paymentCurrency', 'payments/currency/leftMenuLabel', right('canCurrencyTransfer'), placeholder, {
      pageClass: PAYMENTS,
    }),
    route('charges/fines/ip/search', 'service/leftMenu/link/charges/fines/ip/search', fines, placeholder),
    route('charges/taxes/ip/search', 'service/leftMenu/link/charges/taxes/ip/search', fines, placeholder),
    route('paymentCalendar/payments', 'payments/calendar', never, placeholder, {
      pageClass: PAYMENTS,
      headerConfig: pageHeader('payments/calendar', '/'),
    }),
    route('templates/:operationsType', 'templates/header/transfers', narrow, templates, {
      link: '/templates/payments',
      hidden: true,
      pageClass: PAYMENTS,
      headerConfig: pageHeader('templates/header/transfers', '/'),
    }),
    route('transfersSubMenu', '', always, placeholder, { hidden: true, pageClass: PAYMENTS }),
    paymentsListMobile,
    shortcut('charges/linkMobile', 'service/leftMenu/link/charges/link', charges, () =>
      navigation.move('/charges/link'),
    ),
    shortcut('charges/fines/ip/searchMobile', 'service/leftMenu/link/charges/fines/ip/search', fines, () =>
      navigation.move('/charges/fines/ip/search'),
    ),
    shortcut('charges/taxes/ip/searchMobile', 'service/leftMenu/link/charges/taxes/ip/search', fines, () =>
      navigation.move('/charges/taxes/ip/search'),
    ),
    shortcut('paymentP2POther', 'payments/P2P/other', cardToCard, () => navigation.move('/paymentP2P')),
    shortcut('paymentForeignMobile', 'payments/foreign/tarvik', foreignCard, () => navigation.move('/paymentForeign')),
    shortcut('templates/paymentsMobile', 'templates/header/transfers', service('templateViewService'), () =>
      navigation.move('/templates/payments'),
    ),
    route('kaskoTrvk', 'insuranceTrvk/kasko', always, placeholder, {
      hidden: true,
      icon: 'fps',
      pageClass: PAYMENTS,
      headerConfig: pageHeader('pages/kasko'),
    }),
  ],
} satisfies RouteSection
