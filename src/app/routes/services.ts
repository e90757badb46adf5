/*
 * Builds the rows for the menu of services and payments: catalogue, product actions, taxes,
 * charges, invoices and templates. The loaders point at page modules, two local helpers fill in
 * the settings that groups of rows have in common, and `servicesSection` collects the finished
 * rows under one root. Building the table loads no page, because a row only holds a function and
 * the import starts when that function is called. Gates and headers, in contrast, are created as
 * soon as this module is evaluated, and several rows share the same ones.
 */
import type { TextKey } from '@/i18n/dictionary'
import { type PageLoader, pageLayoutKinds, type RouteSection } from '@/navigation/types'
import { always, calendar, chargesSearch, cityCharges, fines, housing, payedCharges, payments, service } from './gates'
import { calendarPage, payedChargesPage } from './history'
import { pageHeader, route, searchHeader, templates } from './route'

/**
 * Page class for the rows made by `productAction` and for `closeDeposit`, which is written out by
 * hand and has to be kept in step with them.
 */
const { PAYMENTS } = pageLayoutKinds
/**
 * Created once and used by both `invoices` and `invoice/:invoiceId`, so the list and a single
 * invoice open under the same condition. With separate gates, a list could show invoices that
 * cannot be opened.
 */
const invoices = service('invoicingService')

/**
 * The import stands inside a function so that the page's code is requested on the first call;
 * later calls get the module that is already loaded. `then` picks one named export, because a
 * loader has to deliver the component and not the whole module. If loading fails, the rejected
 * promise goes to whoever called the loader. The other loaders follow the same pattern.
 */
const invoicesPage: PageLoader = () => import('@/services/invoices/InvoicesPage').then(module => module.InvoicesPage)
const invoicePage: PageLoader = () => import('@/services/invoices/InvoicePage').then(module => module.InvoicePage)
const paymentsMenu: PageLoader = () =>
  import('@/services/menu/PaymentsMenuPage').then(module => module.PaymentsMenuPage)
/**
 * Serves `services` and `services/:groupId`, so the page also has to work without a `groupId`.
 */
const providers: PageLoader = () => import('@/services/catalogue/ServicesPage').then(module => module.ServicesPage)
/**
 * The row of this page has an empty title, which `route` turns into undefined. Its visible text
 * comes only from the header, as with the rows of `productAction`.
 */
const servicePayment: PageLoader = () =>
  import('@/services/pay/ServicePaymentPage').then(module => module.ServicePaymentRoute)
const autoPayments: PageLoader = () =>
  import('@/services/auto/AutoPaymentsPage').then(module => module.AutoPaymentsPage)

/** The phone's menu of payments and transfers. The section of the transfers lists it too. */
export const paymentsListMobile = route('paymentsListMobile', 'common/transfers', always, paymentsMenu, {
  hidden: true,
  pageClass: 'paymentsListMobile',
  headerConfig: searchHeader({ baseComponent: 'headerPaymentsBlock', props: { title: 'services/menuLabel' } }),
})

/**
 * Shared by the two catalogue rows; only `services` adds a search key to it. The spread in `route`
 * is shallow, so both rows hold the very same `headerConfig` object, and changing it through one
 * row would change the other.
 */
const catalogue = {
  icon: 'services',
  hidden: true,
  pageClass: 'ryx-page-services services-page',
  headerConfig: pageHeader('services/menuLabel', '/paymentsListMobile'),
}

/**
 * Four rows lead to this page, for cards, deposits, credits and accounts, and each names its
 * parameter after the product. The name matters beyond the page, because `productAction` derives
 * the highlighted menu link from it.
 */
const hideProduct: PageLoader = () =>
  import('@/productPages/hide/HideProductPage').then(module => module.HideProductRoute)
/**
 * The deposit's row passes null as the back route and the credit's row passes nothing. A default
 * parameter replaces only undefined, so null reaches the header as it is, while the credit gets
 * `/main`.
 */
const renameProduct: PageLoader = () =>
  import('@/productPages/rename/RenameProductPage').then(module => module.RenameProductRoute)
const linkPhone: PageLoader = () =>
  import('@/productPages/phoneLink/LinkPhonePage').then(module => module.LinkPhoneRoute)
const cardBlock: PageLoader = () => import('@/cards/block/CardBlockUnblockPage').then(module => module.CardBlockRoute)
const cardReissue: PageLoader = () => import('@/cards/reissue/CardReissuePage').then(module => module.CardReissueRoute)
const cardOverdraft: PageLoader = () =>
  import('@/cards/overdraft/CardOverdraft').then(module => module.CardOverdraftRoutePage)
const cardSms: PageLoader = () =>
  import('@/cards/sms/CardSmsInformation').then(module => module.CardSmsInformationRoute)
/**
 * Its path has no parameter, so the pattern in `productAction` would not match and `replace` would
 * return `closeDeposit` unchanged as the menu link. The row is therefore written out with
 * `/deposits`.
 */
const closeDeposit: PageLoader = () =>
  import('@/deposits/close/DepositClosePage').then(module => module.DepositCloseRoute)
/**
 * Used for four kinds of product. For `accountBankDetails/:accountId` the pattern captures
 * `account` and gives the menu link `/accounts`. This works only while the parameter ends the path
 * and its name ends in `Id`.
 */
const bankDetails: PageLoader = () =>
  import('@/productPages/bankDetails/ProductBankDetailsPage').then(module => module.ProductBankDetailsRoute)

/** A page that is opened from the menu of a product. */
const productAction = <const Path extends string>(
  path: Path,
  title: TextKey,
  page: PageLoader,
  backRoute: string | null | undefined = '/main',
) =>
  route(path, '', payments, page, {
    hidden: true,
    pageClass: PAYMENTS,
    // ":cardId" highlights the menu's link "/cards".
    menuLink: path.replace(/^.*:(\w+)Id$/, '/$1s'),
    headerConfig: pageHeader(title, backRoute),
  })

const taxes: PageLoader = () => import('@/services/taxes/TaxesPage').then(module => module.TaxesPage)
/**
 * This menu and the next one are two exports of one module, so opening either also loads the code
 * of the other.
 */
const chargesMenu: PageLoader = () => import('@/services/charges/ChargesMenus').then(module => module.ChargesSearchPage)
const subscriptionsMenu: PageLoader = () =>
  import('@/services/charges/ChargesMenus').then(module => module.ChargesLinkPage)
export const finesSearch: PageLoader = () =>
  import('@/services/charges/register/ChargesIpPage').then(module => module.FinesPage)
export const taxesSearch: PageLoader = () =>
  import('@/services/charges/register/ChargesIpPage').then(module => module.TaxChargesPage)
const finesLink: PageLoader = () =>
  import('@/services/charges/register/FinesLinkPage').then(module => module.FinesLinkPage)
/**
 * The tax pages go through `chargesPage` too, which fixes the gate to `fines`. A condition of
 * their own would need another parameter there.
 */
const taxesLink: PageLoader = () =>
  import('@/services/charges/register/TaxesLinkPage').then(module => module.TaxesLinkPage)
/**
 * Housing and city bills call `route` directly because each has its own gate, and they set no
 * header.
 */
const housingBills: PageLoader = () =>
  import('@/services/charges/housing/HousingChargesPage').then(module => module.HousingChargesPage)
const cityBills: PageLoader = () =>
  import('@/services/charges/city/FsgChargesPage').then(module => module.FsgChargesPage)

/** A page for charges that are searched by a document or a requisite. */
const chargesPage = <const Path extends string>(
  path: Path,
  title: TextKey,
  page: PageLoader,
  pageClass: string,
  header: TextKey,
  backRoute: string,
) => route(path, title, fines, page, { hidden: true, pageClass, headerConfig: pageHeader(header, backRoute) })

/**
 * `satisfies` checks the shape but keeps each path as a literal type; a plain `RouteSection`
 * annotation would widen the paths and `Address` would lose them. The root has no page of its own.
 * A path with a parameter is no usable address by itself, so the templates row also gives `link`,
 * where `operationsType` is already filled in as `services`.
 */
export const servicesSection = {
  subMenuHeader: 'service/leftMenu/header',
  root: route('payments', 'services/menuLabel', always, undefined, { icon: 'services-custom', hidden: true }),
  children: [
    paymentsListMobile,
    route('services', 'services/menuLabel', payments, providers, { ...catalogue, search: 'services/menuLabel' }),
    route('services/:groupId', 'services/menuLabel', payments, providers, catalogue),
    route('service/:serviceId', '', payments, servicePayment, {
      hidden: true,
      pageClass: 'serviceId',
      headerConfig: pageHeader('serviceStore/action/pay/header', '/services'),
    }),
    productAction('linkPhone/:cardId', 'phoneLink/linking', linkPhone),
    productAction('hideCard/:cardId', 'productVisibility/hideCard', hideProduct),
    productAction('depositRename/:depositId', 'pages/rename', renameProduct, null),
    productAction('creditRename/:creditId', 'pages/rename', renameProduct),
    productAction('depositHide/:depositId', 'productVisibility/hideDeposit', hideProduct),
    route('closeDeposit', 'main/service', payments, closeDeposit, {
      hidden: true,
      pageClass: PAYMENTS,
      menuLink: '/deposits',
      headerConfig: pageHeader('deposits/close'),
    }),
    productAction('creditHide/:creditId', 'productVisibility/hideCredit', hideProduct),
    productAction('cardBlock/:cardId', 'pages/cardBlock', cardBlock),
    productAction('cardReissue/:cardId', 'pages/cardReissue', cardReissue),
    productAction('cardSmsInformation/:cardId', 'pages/cardSmsInformation', cardSms),
    productAction('cardOverdraft/:cardId', 'cards/overdraftStatement', cardOverdraft),
    productAction('cardBankDetails/:cardId', 'cards/bankingDetails', bankDetails),
    productAction('depositBankDetails/:depositId', 'cards/bankingDetails', bankDetails),
    productAction('accountBankDetails/:accountId', 'cards/bankingDetails', bankDetails),
    productAction('creditBankDetails/:creditId', 'cards/bankingDetails', bankDetails),
    route('taxes', 'service/leftMenu/link/taxes', service('taxes'), taxes),
    route('charges/search', 'service/leftMenu/link/charges/search', chargesSearch, chargesMenu, {
      search: 'frequent/link/mobileServiceFinesLink',
      headerConfig: pageHeader('service/leftMenu/link/charges/search', '/paymentsListMobile'),
    }),
    route('charges/link', 'service/leftMenu/link/charges/link', fines, subscriptionsMenu, {
      pageClass: 'charges-link',
      headerConfig: pageHeader('service/leftMenu/link/charges/link', '/services'),
    }),
    chargesPage(
      'charges/fines/ip',
      'service/leftMenu/link/charges/fines/ip',
      finesSearch,
      'ChargesFinesIP',
      'charges/fines/ip/nav/header',
      '/charges/search',
    ),
    chargesPage(
      'charges/fines/link',
      'service/leftMenu/link/charges/fines/ip/link',
      finesLink,
      'ChargesFinesIPLink',
      'service/leftMenu/link/charges/link',
      '/charges/link',
    ),
    chargesPage(
      'charges/taxes/ip',
      'service/leftMenu/link/charges/taxes/ip',
      taxesSearch,
      'ChargesTaxesIP',
      'charges/taxes/ip/nav/header',
      '/charges/link',
    ),
    chargesPage(
      'charges/taxes/link',
      'service/leftMenu/link/charges/taxes/ip/link',
      taxesLink,
      'ChargesTaxesIPLink',
      'service/leftMenu/link/charges/taxes/ip/link',
      '/charges/link',
    ),
    route('charges/housing', 'charges/housing/nav/header', housing, housingBills, { hidden: true }),
    route('charges/fsg', 'charges/fsg/nav/header', cityCharges, cityBills, { hidden: true }),
    route('invoices', 'invoices/list/header', invoices, invoicesPage),
    route('autoPayments', 'autoPayment/list/menuTitle', service('autoPayment'), autoPayments),
    route('invoices/payedCharges', 'history/payedCharges', payedCharges, payedChargesPage, {
      pageClass: 'payedChargesServices',
      headerConfig: pageHeader('pages/payedCharges', '/'),
    }),
    route('invoice/:invoiceId', 'invoices/item/header', invoices, invoicePage, { hidden: true }),
    route('paymentCalendar', 'payments/calendar', calendar, calendarPage, {
      headerConfig: pageHeader('payments/calendar', '/'),
    }),
    route('templates/:operationsType', 'templates/header/transfers', service('templateViewService'), templates, {
      link: '/templates/services',
      search: 'service/leftMenu/link/templates',
      hidden: true,
      headerConfig: pageHeader('service/leftMenu/link/templates', '/'),
    }),
    productAction('accountHide/:accountId', 'productVisibility/hideAccount', hideProduct),
  ],
} satisfies RouteSection
