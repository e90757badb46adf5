import type { TextKey } from '@/i18n/dictionary'
import { type HeaderSlot, type PageLoader, pageLayoutKinds, type RouteSection } from '@/navigation/types'
import { navigation } from '@/platform/navigation'
import { all, always, right, service } from './gates'
import { pageHeader, placeholder, route } from './route'

const { PAYMENTS } = pageLayoutKinds

const cards = route('cards', 'cards/cards', service('cards'), placeholder, {
  subMenuTitle: 'cards/cardList',
  icon: 'cards-custom',
  pageClass: 'ryx-page-cards',
  headerConfig: pageHeader('cards/cards', '/'),
})

/** A phone's page of one kind of products, which the customer leafs through in the header. */
const slider = <const Path extends string>(path: Path, header: TextKey, lowComponent: HeaderSlot, page = placeholder) =>
  route(path, 'cards/cardsMobile', always, page, {
    subMenuTitle: 'cards/cardList',
    icon: 'cards-custom',
    pageClass: 'ryx-page-cards-mobile',
    menuLink: `/${path.replace(/Mobile$/, '')}`,
    headerConfig: {
      middleComponent: { baseComponent: 'mobilePageHeader', props: { title: header, backRoute: '/' } },
      lowComponent,
      boundry: 'mid',
    },
  })

const accountsMobile: PageLoader = () =>
  import('@/accounts/phone/AccountsMobilePage').then(module => module.AccountsMobilePage)
const depositsMobile: PageLoader = () =>
  import('@/deposits/phone/DepositsMobilePage').then(module => module.DepositsMobilePage)

const debitCard = right('canOpenDebitCard')
const virtualCard = right('canOpenVirtualCard')
const mainCard = service('openMainCardService')
const additionalCard = service('openingAdditionalCardService')

const cardsHeader = pageHeader('cards/cards', '/')

export const cardsSection = {
  subMenuHeader: 'cards/header',
  root: cards,
  children: [
    cards,
    slider('cardsMobile', 'cards/cards', { className: 'cards-slider-main-header' }),
    slider('accountsMobile', 'accounts/accounts', { baseComponent: 'accountsMobileSlider' }, accountsMobile),
    slider('depositsMobile', 'deposits/deposits', { baseComponent: 'depositsMobileSlider' }, depositsMobile),
    slider('creditsMobile', 'credits/credits', { baseComponent: 'creditsMobileSlider' }),
    route('requestCard', 'cards/open/orderNewCard', all(debitCard, mainCard), placeholder, {
      headerConfig: pageHeader('cards/open/orderNewCard', '/'),
    }),
    route('requestVirtualCard', 'cards/open/orderNewVirtualCard', all(virtualCard, mainCard), placeholder, {
      headerConfig: cardsHeader,
    }),
    route('requestCreditCard', 'cards/open/orderNewCard/credit', service('openCreditCardService'), placeholder, {
      search: 'pages/search/requestCreditCard',
      headerConfig: cardsHeader,
    }),
    route('requestAdditionalCard', 'cards/open/orderNewCard', all(debitCard, additionalCard), placeholder, {
      hidden: true,
      headerConfig: cardsHeader,
    }),
    route(
      'requestAdditionalVirtualCard',
      'cards/open/orderNewVirtualCard',
      all(virtualCard, additionalCard),
      placeholder,
      { hidden: true, headerConfig: cardsHeader },
    ),
    route('attachCard', 'cards/attach/attachOtherBankCard', always, placeholder, {
      pageClass: PAYMENTS,
      headerConfig: pageHeader('cards/attach/attachCard', '/paymentP2P'),
    }),
    route('attachWay4Card', 'cards/attach/attachOtherBankCard', service('cardsWay4Available'), placeholder),
    route('cardsActionsListMobile', 'cards/cards', always, placeholder, { hidden: true, headerConfig: cardsHeader }),
  ],
} satisfies RouteSection

const accountsList: PageLoader = () =>
  import('@/accounts/list/AccountsListPage').then(module => module.AccountsListPage)

const accounts = route('accounts', 'accounts/accounts', service('accounts'), accountsList, {
  subMenuTitle: 'accounts/listHeader',
  icon: 'accounts-custom',
  pageClass: 'ryx-page-accounts',
  headerConfig: pageHeader('accounts/accounts', '/'),
})

const accountRequest: PageLoader = () =>
  import('@/accounts/open/AccountRequestPage').then(module => module.AccountRequestPage)

export const accountsSection = {
  subMenuHeader: 'accounts/header',
  root: accounts,
  children: [
    accounts,
    route('accountRequest', 'accounts/open/open', service('openAccountService'), accountRequest, {
      search: 'accounts/open/open',
      headerConfig: pageHeader('accounts/open', '/'),
    }),
  ],
} satisfies RouteSection

const creditsPage = { pageClass: 'ryx-page-credits' }
const credits = route('credits', 'credits/credits', service('credits'), placeholder, {
  ...creditsPage,
  subMenuTitle: 'credits/listHeader',
  icon: 'credits-custom',
  headerConfig: pageHeader('credits/credits', '/'),
})

export const creditsSection = {
  subMenuHeader: 'credits/header',
  root: credits,
  children: [
    credits,
    route('openNewCreditRequest', 'credits/open/request', service('openCreditService'), placeholder, {
      ...creditsPage,
      headerConfig: pageHeader('pages/creditRequest'),
    }),
    route('creditCalc', 'credits/calc/header', service('creditCalcService'), placeholder, creditsPage),
  ],
} satisfies RouteSection

const depositsPage = { pageClass: 'ryx-page-deposits' }
const deposits = route('deposits', 'deposits/deposits', service('deposits'), placeholder, {
  ...depositsPage,
  subMenuTitle: 'deposits/listHeader',
  icon: 'deposits-custom',
  headerConfig: pageHeader('deposits/deposits', '/services'),
  onClick: () => navigation.move('/depositsMobile'),
})

export const depositsSection = {
  subMenuHeader: 'deposits/header',
  root: deposits,
  children: [
    deposits,
    route('depositRequest', 'deposits/open', service('openDepositService'), placeholder, {
      ...depositsPage,
      search: 'deposits/open',
      headerConfig: pageHeader('pages/depositRequest', '/'),
    }),
    route('depositCalc', 'deposits/depositCalc', service('DepositContributionDesc'), placeholder, depositsPage),
  ],
} satisfies RouteSection

/** These pages look like those of the accounts. */
const accountsPage = { pageClass: 'ryx-page-accounts' }

const insurance = service('InsuranceDesc')
/** The "С" is a Cyrillic one: banners and letters link to it so. */
const insuranceContracts = route('insuranceСontracts', 'insurance/insurance', insurance, placeholder, {
  ...accountsPage,
  subMenuTitle: 'insurance/contractListHeader',
  icon: 'insurance',
})

export const insuranceSection = {
  subMenuHeader: 'insurance/header',
  root: insuranceContracts,
  children: [
    insuranceContracts,
    route('insurance', '', insurance, placeholder, { ...accountsPage, subMenuTitle: 'insurance/listHeader' }),
  ],
} satisfies RouteSection

const broker = service('brokerageAccounts')
const brokerageAccounts = route('brokerageAccounts', 'brokerageServices/accounts', broker, placeholder, {
  ...accountsPage,
  subMenuTitle: 'brokerageServices/listHeader',
  icon: 'broker',
})
const securities = route('brokerageStock', 'brokerageStock/title', broker, placeholder, {
  ...accountsPage,
  subMenuTitle: 'brokerageStock/listHeader',
  icon: 'brokerageStock',
})

export const brokerageSections = [
  {
    subMenuHeader: 'brokerageServices/accounts',
    root: brokerageAccounts,
    children: [brokerageAccounts, route('brokerageReplenish', 'brokerageAccount/replenish', broker, placeholder)],
  },
  {
    subMenuHeader: 'brokerage/historyOperations',
    root: { path: 'brokerageHistory' } as const,
    children: [route('broker/operations', 'brokerage/operationHistory', broker, placeholder)],
  },
  { subMenuHeader: 'brokerageStock/listHeader', root: securities, children: [securities] },
] satisfies RouteSection[]
