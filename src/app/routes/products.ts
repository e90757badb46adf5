/*
 * Describes the routes for cards, accounts, credits, deposits, insurance and brokerage. A loader
 * made by `forClients` puts a guard for one kind of product around the loaded page; the others
 * give the page as it is. `route` and `slider` turn the loaders into routes, which are gathered
 * into sections, and in most sections the list page is both the root and the first child. Building
 * the table fetches no page: loaders run when a page is prepared or opened, and an `onClick` runs
 * on a tap.
 */
import { becomeClientServices, withBecomeClientGuard } from '@/auth/becomeClient/withBecomeClientGuard'
import type { CardKindId } from '@/cards/order/orderKinds'
import { getState } from '@/core/store/store'
import type { TextKey } from '@/i18n/dictionary'
import { type HeaderSlot, type PageLoader, pageLayoutKinds, type RouteSection } from '@/navigation/types'
import { navigation } from '@/platform/navigation'
import { all, always, narrow, right, service } from './gates'
import { pageHeader, route } from './route'

/**
 * `LazyPage` looks at this class too: a page that has it shows the skeleton of a form while its
 * code loads, and not that of a list of operations.
 */
const { PAYMENTS } = pageLayoutKinds
const { OpenAccount, OpenCard, OpenCredit, OpenDeposit } = becomeClientServices

/** A page that lists or opens products of one kind. Who isn't a client yet is asked to become one first. */
const forClients =
  (kind: string, load: PageLoader): PageLoader =>
  () =>
    load().then(withBecomeClientGuard(kind))

/**
 * `forClients` returns a new function on each call, and loaded pages are remembered by their
 * loader. The result is therefore kept in a constant; calling `forClients` again for the same page
 * would load and wrap it a second time. The guard is put on after the download, so a failed
 * download rejects before the guard is reached.
 */
const cardsList = forClients(OpenCard, () => import('@/cards/list/CardsListPage').then(module => module.CardsListPage))

/**
 * A constant of its own, because the section needs the same route twice, as its root and as a
 * child.
 */
const cards = route('cards', 'cards/cards', service('cards'), cardsList, {
  subMenuTitle: 'cards/cardList',
  icon: 'cards-custom',
  pageClass: 'ryx-page-cards',
  headerConfig: pageHeader('cards/cards', '/'),
})

/** A phone's page for one kind of products, with a carousel of them in the header. */
const slider = <const Path extends string>(path: Path, header: TextKey, lowComponent: HeaderSlot, page: PageLoader) =>
  route(path, 'cards/cardsMobile', always, page, {
    subMenuTitle: 'cards/cardList',
    icon: 'cards-custom',
    pageClass: 'ryx-page-cards-mobile',
    hidden: true,
    menuLink: `/${path.replace(/Mobile$/, '')}`,
    headerConfig: {
      middleComponent: { baseComponent: 'mobilePageHeader', props: { title: header, backRoute: '/' } },
      lowComponent,
      boundry: 'mid',
    },
  })

const cardsMobile = forClients(OpenCard, () =>
  import('@/cards/phone/MobileCardsPage').then(module => module.MobileCardsPage),
)
const accountsMobile = forClients(OpenCard, () =>
  import('@/accounts/phone/AccountsMobilePage').then(module => module.AccountsMobilePage),
)
const depositsMobile = forClients(OpenCard, () =>
  import('@/deposits/phone/DepositsMobilePage').then(module => module.DepositsMobilePage),
)

/**
 * Not wrapped by `forClients`, so no guard for becoming a client is put around this form. The same
 * goes for `attachWay4Card`.
 */
const attachCard: PageLoader = () => import('@/cards/attach/AttachCardForm').then(module => module.AttachCardForm)
const attachWay4Card: PageLoader = () =>
  import('@/cards/attach/AttachWay4CardForm').then(module => module.AttachWay4CardForm)
const creditsMobile = forClients(OpenCard, () =>
  import('@/credits/phone/CreditsMobilePage').then(module => module.CreditsMobilePage),
)

/**
 * Gives the whole module, since three order pages live in it. The browser evaluates a module once,
 * so after one of the orders has been opened the other two find their code already there.
 */
const cardOrders = () => import('@/cards/order/CardRequestPage')
/**
 * Serves both `requestCard` and `requestAdditionalCard`, which thus share one loaded page. What
 * differs is the `route` that `LazyPage` hands to it. `virtualOrder` is shared by two routes in
 * the same way.
 */
const debitOrder = forClients(OpenCard, () => cardOrders().then(module => module.DebitCardRequestPage))
const virtualOrder = forClients(OpenCard, () => cardOrders().then(module => module.VirtualCardRequestPage))
const creditOrder = forClients(OpenCard, () => cardOrders().then(module => module.CreditCardRequestPage))
const cardRequestsMenu: PageLoader = () =>
  import('@/cards/order/CardRequestsMenuPage').then(module => module.CardRequestsMenuPage)

/** Called from a menu. The bank is asked first whether the order may be begun. */
const beginOrder = (kind: CardKindId) => (): void =>
  void import('@/cards/order/startRequest').then(module => module.openCardRequestPage(kind))

/**
 * These four gates are combined in pairs: a right for the kind of card and a service for a main or
 * an additional one. With `canOpenVirtualCard` and `openMainCardService` a customer is offered
 * `requestVirtualCard`, but `requestAdditionalVirtualCard` also needs
 * `openingAdditionalCardService`.
 */
const debitCard = right('canOpenDebitCard')
const virtualCard = right('canOpenVirtualCard')
const mainCard = service('openMainCardService')
const additionalCard = service('openingAdditionalCardService')

/**
 * Several routes below hold this same object, so a change made in place for one of them would show
 * in the others.
 */
const cardsHeader = pageHeader('cards/cards', '/')

/**
 * The slider cuts the ending off its path for the menu, so `cardsMobile` gets the link `/cards`
 * and the phone's page belongs to the same menu entry as the full list. The orders for main cards
 * and the credit card begin through `beginOrder` when chosen in a menu; the two for additional
 * cards are hidden and have no `onClick`.
 */
export const cardsSection = {
  subMenuHeader: 'cards/header',
  root: cards,
  children: [
    cards,
    slider('cardsMobile', 'cards/cards', { baseComponent: 'mobileCardsHeader' }, cardsMobile),
    route('requestCard', 'cards/open/orderNewCard', all(debitCard, mainCard), debitOrder, {
      onClick: beginOrder('DEBET'),
      search: 'cards/open/orderNewCard',
      headerConfig: pageHeader('cards/open/orderNewCard', '/'),
    }),
    route('requestVirtualCard', 'cards/open/orderNewVirtualCard', all(virtualCard, mainCard), virtualOrder, {
      onClick: beginOrder('VIRTUAL'),
      search: 'cards/open/orderNewVirtualCard',
      headerConfig: cardsHeader,
    }),
    route('requestCreditCard', 'cards/open/orderNewCard/credit', service('openCreditCardService'), creditOrder, {
      onClick: beginOrder('CREDIT'),
      search: 'pages/search/requestCreditCard',
      headerConfig: cardsHeader,
    }),
    route('requestAdditionalCard', 'cards/open/orderNewCard', all(debitCard, additionalCard), debitOrder, {
      hidden: true,
      headerConfig: cardsHeader,
    }),
    route(
      'requestAdditionalVirtualCard',
      'cards/open/orderNewVirtualCard',
      all(virtualCard, additionalCard),
      virtualOrder,
      { hidden: true, headerConfig: cardsHeader },
    ),
    route('attachCard', 'cards/attach/attachOtherBankCard', always, attachCard, {
      pageClass: PAYMENTS,
      search: 'cards/attach/attachOtherBankCard',
      headerConfig: pageHeader('cards/attach/attachCard', '/paymentP2P'),
    }),
    route('attachWay4Card', 'cards/attach/attachOtherBankCard', service('cardsWay4Available'), attachWay4Card, {
      subMenuTitle: 'cards/attach/withCvc',
      headerConfig: pageHeader('cards/attach/attachCard', '/cards'),
    }),
    route('cardsActionsListMobile', 'cards/cards', always, cardRequestsMenu, {
      hidden: true,
      headerConfig: cardsHeader,
    }),
  ],
} satisfies RouteSection

const accountsList = forClients(OpenAccount, () =>
  import('@/accounts/list/AccountsListPage').then(module => module.AccountsListPage),
)

/**
 * The class `ryx-page-accounts` is used by the insurance and brokerage lists as well, so a change
 * of its styles reaches them too.
 */
const accounts = route('accounts', 'accounts/accounts', service('accounts'), accountsList, {
  subMenuTitle: 'accounts/listHeader',
  icon: 'accounts-custom',
  pageClass: 'ryx-page-accounts',
  headerConfig: pageHeader('accounts/accounts', '/'),
})

/**
 * Two checks stand before this form. The gate `openAccountService` decides whether the route is
 * offered, and the guard added here acts once the page's code has come.
 */
const accountRequest = forClients(OpenAccount, () =>
  import('@/accounts/open/AccountRequestPage').then(module => module.AccountRequestPage),
)

/**
 * The list depends on the service `accounts`, but the slider's gate is `always`. Switching the
 * service off therefore closes `accounts` and leaves the gate of `accountsMobile` open.
 */
export const accountsSection = {
  subMenuHeader: 'accounts/header',
  root: accounts,
  children: [
    accounts,
    slider('accountsMobile', 'accounts/accounts', { baseComponent: 'accountsMobileSlider' }, accountsMobile),
    route('accountRequest', 'accounts/open/open', service('openAccountService'), accountRequest, {
      search: 'accounts/open/open',
      headerConfig: pageHeader('accounts/open', '/'),
    }),
  ],
} satisfies RouteSection

const creditList = forClients(OpenCredit, () => import('@/credits/list/CreditsPage').then(module => module.CreditsPage))
const creditRequest = forClients(OpenCredit, () =>
  import('@/credits/requests/OpenNewCreditRequestPage').then(module => module.OpenNewCreditRequestPage),
)
/**
 * Unlike the list and the request, the calculator isn't wrapped by `forClients`, so it opens
 * without the question about becoming a client.
 */
const creditCalc: PageLoader = () => import('@/credits/calculator/CreditCalcPage').then(module => module.CreditCalcPage)

/**
 * Spread as the first of the options, so a `pageClass` written after it in a route would win.
 * `creditCalc` needs nothing more and takes the object itself.
 */
const creditsPage = { pageClass: 'ryx-page-credits' }
const credits = route('credits', 'credits/credits', service('credits'), creditList, {
  ...creditsPage,
  subMenuTitle: 'credits/listHeader',
  icon: 'credits-custom',
  headerConfig: pageHeader('credits/credits', '/'),
})

/**
 * The request and the calculator hang on different services, `openCreditService` and
 * `creditCalcService`, so either can be offered without the other.
 */
export const creditsSection = {
  subMenuHeader: 'credits/header',
  root: credits,
  children: [
    credits,
    slider('creditsMobile', 'credits/credits', { baseComponent: 'creditsMobileSlider' }, creditsMobile),
    route('openNewCreditRequest', 'credits/open/request', service('openCreditService'), creditRequest, {
      ...creditsPage,
      headerConfig: pageHeader('pages/creditRequest'),
    }),
    route('creditCalc', 'credits/calc/header', service('creditCalcService'), creditCalc, creditsPage),
  ],
} satisfies RouteSection

const depositsList = forClients(OpenDeposit, () =>
  import('@/deposits/list/DepositsPage').then(module => module.DepositsPage),
)
const depositRequest = forClients(OpenDeposit, () =>
  import('@/deposits/open/DepositRequestPage').then(module => module.DepositRequestPage),
)
/**
 * No guard here either, as with the credit calculator, while the list and the request of deposits
 * both have one.
 */
const depositCalc: PageLoader = () => import('@/deposits/calc/DepositCalcPage').then(module => module.DepositCalcPage)

const depositsPage = { pageClass: 'ryx-page-deposits' }
const deposits = route('deposits', 'deposits/deposits', service('deposits'), depositsList, {
  ...depositsPage,
  subMenuTitle: 'deposits/listHeader',
  icon: 'deposits-custom',
  headerConfig: pageHeader('deposits/deposits', '/'),
  // The state is read at the tap and not when the table is built, so the choice follows
  // `app.mobile` as it is then: true leads to `/depositsMobile`, false to `/deposits`.
  onClick: () => navigation.move(narrow(getState()) ? '/depositsMobile' : '/deposits'),
})

/**
 * `deposits` stands here as root and as child, and both carry its `onClick`, so a tap on either
 * makes the same choice between the phone's page and the list.
 */
export const depositsSection = {
  subMenuHeader: 'deposits/header',
  root: deposits,
  children: [
    deposits,
    slider('depositsMobile', 'deposits/deposits', { baseComponent: 'depositsMobileSlider' }, depositsMobile),
    route('depositRequest', 'deposits/open', service('openDepositService'), depositRequest, {
      ...depositsPage,
      search: 'deposits/open',
      headerConfig: pageHeader('pages/depositRequest', '/'),
    }),
    route('depositCalc', 'deposits/depositCalc', service('DepositContributionDesc'), depositCalc, depositsPage),
  ],
} satisfies RouteSection

/** These pages use the styles of the accounts' pages. */
const accountsPage = { pageClass: 'ryx-page-accounts' }

/**
 * The loaders for insurance and brokerage aren't wrapped by `forClients`. Whether these pages are
 * offered depends on their gates alone.
 */
const contractsList: PageLoader = () =>
  import('@/insurance/contracts/InsuranceContractsPage').then(module => module.InsuranceContractsPage)
const insuranceOffers: PageLoader = () =>
  import('@/insurance/offers/InsuranceProductsPage').then(module => module.InsuranceProductsPage)

/**
 * Both insurance pages use this one gate, so they are offered or left out together.
 */
const insurance = service('InsuranceDesc')
/** The "С" in the path is a Cyrillic letter: banners and letters contain this address. */
const insuranceContracts = route('insuranceСontracts', 'insurance/insurance', insurance, contractsList, {
  ...accountsPage,
  subMenuTitle: 'insurance/contractListHeader',
  icon: 'insurance',
})

/**
 * The route `insurance` has an empty title; its texts stand in `subMenuTitle` and in the header.
 * Its path and that of the contracts are separate addresses, and neither continues the other.
 */
export const insuranceSection = {
  subMenuHeader: 'insurance/header',
  root: insuranceContracts,
  children: [
    insuranceContracts,
    route('insurance', '', insurance, insuranceOffers, {
      ...accountsPage,
      subMenuTitle: 'insurance/listHeader',
      headerConfig: pageHeader('insurance/header'),
    }),
  ],
} satisfies RouteSection

/**
 * The accounts and the securities are two exports of one module, so opening either page brings the
 * code of both. They are still two loaders, because each has to give its own component.
 */
const brokerageList: PageLoader = () =>
  import('@/brokerage/list/BrokerageListPage').then(module => module.BrokerageAccountsPage)
const securitiesList: PageLoader = () =>
  import('@/brokerage/list/BrokerageListPage').then(module => module.BrokerageStockPage)
const brokerageReplenish: PageLoader = () =>
  import('@/brokerage/replenish/BrokerageReplenishPage').then(module => module.BrokerageReplenishPage)
const brokerageOperations: PageLoader = () =>
  import('@/brokerage/operations/BrokerageOperationsPage').then(module => module.BrokerageOperationsPage)

/**
 * The one gate for all the brokerage routes, in each of the three sections below.
 */
const broker = service('brokerageAccounts')
const brokerageAccounts = route('brokerageAccounts', 'brokerageServices/accounts', broker, brokerageList, {
  ...accountsPage,
  subMenuTitle: 'brokerageServices/listHeader',
  icon: 'broker',
})
const securities = route('brokerageStock', 'brokerageStock/title', broker, securitiesList, {
  ...accountsPage,
  subMenuTitle: 'brokerageStock/listHeader',
  icon: 'brokerageStock',
})

/**
 * A list of sections, each with its own heading in the menu. The middle one has a bare path as its
 * root, and its child doesn't continue that path: the operations open at `/broker/operations`, not
 * below `/brokerageHistory`. The last one has a single page, which is its root and its only child.
 */
export const brokerageSections = [
  {
    subMenuHeader: 'brokerageServices/accounts',
    root: brokerageAccounts,
    children: [
      brokerageAccounts,
      route('brokerageReplenish', 'brokerageAccount/replenish', broker, brokerageReplenish),
    ],
  },
  {
    subMenuHeader: 'brokerage/historyOperations',
    root: { path: 'brokerageHistory' } as const,
    children: [route('broker/operations', 'brokerage/operationHistory', broker, brokerageOperations)],
  },
  { subMenuHeader: 'brokerageStock/listHeader', root: securities, children: [securities] },
] satisfies RouteSection[]
