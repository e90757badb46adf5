import type { ComponentType } from 'react'
import type { PageAddress } from '@/core/address'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { type DataEntry, fetchData } from '@/core/data/fetchData'
import type { RootState } from '@/core/store/state'
import { historyActions } from '@/history/historyActions'
import type { TextKey } from '@/i18n/dictionary'
import { isChatAvailable } from '@/messaging/chat/ChatConfig'
import { openChat } from '@/messaging/chat/openChat'
import { mailCounters, newsCounters } from '@/messaging/counters'
import { openModalWriteMail } from '@/messaging/mail/mailWindow'
import { initRoutes } from '@/navigation/routeInit'
import { canOpenPage } from '@/navigation/routeSelectors'
import type { Gate, ShownRoute } from '@/navigation/types'
import { openLink } from '@/platform/openLink'
import { invoiceCounters, isForService } from '@/services/menu/paymentsColumn'
import type { MenuPage } from '@/ui/menu/menuPages'
import { all, never, service } from '../../routes/gates'
import { Banner, InsuranceBanner, OffersOrBanner } from './ColumnBanner'

interface ColumnLink {
  /** The page that the link opens. Without it, `onClick` is called. */
  readonly href?: PageAddress
  readonly onClick?: () => void
  readonly name: TextKey
  readonly isOffered: Gate
}

/** What a section's column contains besides the list of the section's pages. */
export interface Column {
  readonly links?: readonly ColumnLink[]
  /** Changes how a page is listed. A page for which it gives nothing is left out. */
  readonly list?: (page: MenuPage, state: RootState) => MenuPage | undefined
  /** The numbers beside the pages, by the links of the pages. */
  readonly counters?: (state: RootState) => Readonly<Record<string, number>>
  /** Called each time the customer enters the section. */
  readonly onEnter?: () => unknown
  /** Shown above the page. */
  readonly Above?: ComponentType<{ readonly route: ShownRoute }>
}

const historyLinks: readonly ColumnLink[] = [
  { href: '/operations', name: 'history/allOperations2', isOffered: service('operationHistoryService') },
  {
    href: '/serviceHistory',
    name: 'history/allServiceOperations',
    isOffered: service('serviceOperationHistoryService'),
  },
]

function creditPage(page: MenuPage, state: RootState): MenuPage | undefined {
  if (page.link === '/openNewCreditRequest') {
    return selectData(dataIds.CREDIT_PROGRAMS)(state).length > 0 ? page : undefined
  }
  if (page.link !== '/creditCalc') return page
  const { useRetailService, useFrame, url } = selectData(dataIds.CONFIGS)(state).creditCalcInfo ?? {}
  if (useRetailService || useFrame) return page
  return url ? { ...page, onClick: () => openLink(url) } : undefined
}

const forced = (id: Extract<DataEntry, string>) => ({ id, forced: true })

/** Reads the customer's products and subscriptions, since they decide which settings are offered. */
async function renewSettings() {
  const { NEWS, ACCOUNTS, CARDS, DEPOSITS, FPS_SUBSCRIPTIONS } = dataIds
  await fetchData([NEWS, forced(ACCOUNTS), forced(CARDS), forced(DEPOSITS), forced(FPS_SUBSCRIPTIONS)])
  initRoutes()
}

/** The link to the templates opens those of the providers or those of the transfers. */
const paymentsColumn = (isOfServices: Gate): Column => ({
  links: [
    {
      href: '/templates/services',
      name: 'service/leftMenu/link/templates',
      isOffered: all(service('templateViewService'), isOfServices),
    },
    {
      href: '/templates/payments',
      name: 'payment/leftMenu/link/templates',
      isOffered: all(service('templateViewService'), state => !isOfServices(state)),
    },
    ...historyLinks.slice(0, 1),
  ],
  counters: invoiceCounters,
  onEnter: () => fetchData([dataIds.INVOICES]),
  Above: Banner,
})

const pageless: Column = { list: () => undefined }

/** The columns by the path of the section's top page. */
export const columns: Readonly<Partial<Record<string, Column>>> = {
  cards: { links: historyLinks, Above: Banner },
  accounts: { links: historyLinks, Above: Banner },
  deposits: { links: historyLinks, Above: OffersOrBanner },
  credits: {
    links: historyLinks,
    list: creditPage,
    onEnter: () => fetchData([dataIds.CREDIT_PROGRAMS]),
    Above: OffersOrBanner,
  },
  payments: paymentsColumn(isForService),
  transfers: paymentsColumn(never),
  brokerageAccounts: {
    links: [
      { href: '/broker/operations', name: 'brokerage/allLastOperations', isOffered: service('brokerServiceHistory') },
    ],
    Above: Banner,
  },
  insuranceСontracts: {
    onEnter: () => [fetchData([dataIds.INVOICES]), historyActions.fetchForLeftMenu(false)],
    Above: InsuranceBanner,
  },
  settings: {
    links: [
      { href: '/mails/input', name: 'mails/header', isOffered: canOpenPage('/mails/input') },
      { onClick: openChat, name: 'chat/chatWithBank', isOffered: isChatAvailable },
    ],
    counters: newsCounters,
    onEnter: renewSettings,
    Above: Banner,
  },
  'mails/input': {
    links: [{ onClick: () => openModalWriteMail(), name: 'mails/writeMail', isOffered: service('msgInBnkService') }],
    counters: mailCounters,
  },
  'recall/:docId': pageless,
  'recallFPS/:docId': pageless,
  'withdraws/:docId': pageless,
}
