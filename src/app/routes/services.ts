import type { TextKey } from '@/i18n/dictionary'
import { type PageLoader, pageLayoutKinds, type RouteSection } from '@/navigation/types'
import { always, any, charges, cityCharges, fines, housing, never, payedCharges, payments, service } from './gates'
import { payedChargesPage } from './history'
import { pageHeader, placeholder, route, searchHeader, templates } from './route'

const { PAYMENTS } = pageLayoutKinds
const invoices = service('invoicingService')

/** The phone's menu of payments and transfers; the transfers list it, too. */
export const paymentsListMobile = route('paymentsListMobile', 'common/transfers', always, placeholder, {
  hidden: true,
  pageClass: 'paymentsListMobile',
  headerConfig: searchHeader({ baseComponent: 'headerPaymentsBlock', props: { title: 'services/menuLabel' } }),
})

const catalogue = {
  icon: 'services',
  hidden: true,
  pageClass: 'ryx-page-services services-page',
  headerConfig: pageHeader('services/menuLabel', '/paymentsListMobile'),
}

const hideProduct: PageLoader = () =>
  import('@/productPages/hide/HideProductPage').then(module => module.HideProductRoute)
const renameProduct: PageLoader = () =>
  import('@/productPages/rename/RenameProductPage').then(module => module.RenameProductRoute)
const bankDetails: PageLoader = () =>
  import('@/productPages/bankDetails/ProductBankDetailsPage').then(module => module.ProductBankDetailsRoute)

/** What a product's own menu opens. */
const productAction = <const Path extends string>(
  path: Path,
  title: TextKey,
  page = placeholder,
  backRoute: string | null | undefined = '/main',
) =>
  route(path, '', payments, page, {
    hidden: true,
    pageClass: PAYMENTS,
    // ":cardId" lights "/cards".
    menuLink: path.replace(/^.*:(\w+)Id$/, '/$1s'),
    headerConfig: pageHeader(title, backRoute),
  })

/** Charges that are found by a document or a requisite. */
const chargesPage = <const Path extends string>(
  path: Path,
  title: TextKey,
  pageClass: string,
  header: TextKey,
  backRoute: string,
) => route(path, title, fines, placeholder, { hidden: true, pageClass, headerConfig: pageHeader(header, backRoute) })

export const servicesSection = {
  subMenuHeader: 'service/leftMenu/header',
  root: route('payments', 'services/menuLabel', always, undefined, { icon: 'services-custom', hidden: true }),
  children: [
    paymentsListMobile,
    route('services', 'services/menuLabel', payments, placeholder, { ...catalogue, search: 'services/menuLabel' }),
    route('services/:groupId', 'services/menuLabel', payments, placeholder, catalogue),
    route('service/:serviceId', '', payments, placeholder, {
      hidden: true,
      pageClass: 'serviceId',
      headerConfig: pageHeader('serviceStore/action/pay/header', '/services'),
    }),
    productAction('linkPhone/:cardId', 'phoneLink/linking'),
    productAction('hideCard/:cardId', 'productVisibility/hideCard', hideProduct),
    productAction('depositRename/:depositId', 'pages/rename', placeholder, null),
    productAction('creditRename/:creditId', 'pages/rename', renameProduct),
    productAction('depositHide/:depositId', 'productVisibility/hideDeposit', hideProduct),
    route('closeDeposit', 'main/service', payments, placeholder, {
      hidden: true,
      pageClass: PAYMENTS,
      headerConfig: pageHeader('deposits/close'),
    }),
    productAction('creditHide/:creditId', 'productVisibility/hideCredit', hideProduct),
    productAction('cardBlock/:cardId', 'pages/cardBlock'),
    productAction('cardReissue/:cardId', 'pages/cardReissue'),
    productAction('cardSmsInformation/:cardId', 'pages/cardSmsInformation'),
    productAction('cardOverdraft/:cardId', 'cards/overdraftStatement'),
    productAction('cardBankDetails/:cardId', 'cards/bankingDetails', bankDetails),
    productAction('depositBankDetails/:depositId', 'cards/bankingDetails', bankDetails),
    productAction('accountBankDetails/:accountId', 'cards/bankingDetails', bankDetails),
    productAction('creditBankDetails/:creditId', 'cards/bankingDetails', bankDetails),
    route('taxes', 'service/leftMenu/link/taxes', service('taxes'), placeholder),
    route('charges/search', 'service/leftMenu/link/charges/search', any(charges, cityCharges), placeholder, {
      search: 'frequent/link/mobileServiceFinesLink',
      headerConfig: pageHeader('service/leftMenu/link/charges/search', '/paymentsListMobile'),
    }),
    route('charges/link', 'service/leftMenu/link/charges/link', charges, placeholder, {
      pageClass: 'charges-link',
      headerConfig: pageHeader('service/leftMenu/link/charges/link', '/services'),
    }),
    chargesPage(
      'charges/fines/ip',
      'service/leftMenu/link/charges/fines/ip',
      'ChargesFinesIP',
      'charges/fines/ip/nav/header',
      '/charges/search',
    ),
    chargesPage(
      'charges/fines/link',
      'service/leftMenu/link/charges/fines/ip/link',
      'ChargesFinesIPLink',
      'service/leftMenu/link/charges/link',
      '/charges/link',
    ),
    chargesPage(
      'charges/taxes/ip',
      'service/leftMenu/link/charges/taxes/ip',
      'ChargesTaxesIP',
      'charges/taxes/ip/nav/header',
      '/charges/link',
    ),
    chargesPage(
      'charges/taxes/link',
      'service/leftMenu/link/charges/taxes/ip/link',
      'ChargesTaxesIPLink',
      'service/leftMenu/link/charges/taxes/ip/link',
      '/charges/link',
    ),
    route('charges/housing', 'charges/housing/nav/header', housing, placeholder, { hidden: true }),
    route('charges/fsg', 'charges/fsg/nav/header', cityCharges, placeholder, { hidden: true }),
    route('invoices', 'invoices/list/header', invoices, placeholder),
    route('autoPayments', 'autoPayment/list/menuTitle', service('autoPayment'), placeholder),
    route('invoices/payedCharges', 'history/payedCharges', payedCharges, payedChargesPage, {
      pageClass: 'payedChargesServices',
      headerConfig: pageHeader('pages/payedCharges', '/'),
    }),
    route('invoice/:invoiceId', 'invoices/item/header', invoices, placeholder, { hidden: true }),
    route('paymentCalendar', 'payments/calendar', never, placeholder, {
      headerConfig: pageHeader('payments/calendar', '/'),
    }),
    route('templates/:operationsType', 'templates/header/transfers', service('templateViewService'), templates, {
      link: '/templates/services',
      hidden: true,
      headerConfig: pageHeader('service/leftMenu/link/templates', '/'),
    }),
    productAction('accountHide/:accountId', 'productVisibility/hideAccount', hideProduct),
  ],
} satisfies RouteSection
