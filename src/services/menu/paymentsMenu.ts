/*
 * Decides where each page of the transfers' section stands in the menu, for wide and narrow
 * screens. A fixed table maps links to places; menuEntriesOf joins it with the pages that the
 * customer has and the groups of providers that the bank offers, and entriesIn then picks and
 * sorts the entries of one group. On a narrow screen some entries stand for a sheet: other entries
 * name that entry's link as their `narrow` place, and the same entriesIn call with that link lists
 * them.
 */
import type { PageAddress } from '@/core/address'
import type { TextKey } from '@/i18n/dictionary'
import { BankingDetailsIcon } from '@/icons/actions/BankingDetailsIcon'
import { DefaultActionIcon } from '@/icons/actions/DefaultActionIcon'
import { SbpIcon } from '@/icons/brands/SbpIcon'
import { CalendarIcon } from '@/icons/controls/CalendarIcon'
import { MoreIcon } from '@/icons/controls/MoreIcon'
import type { Drawing } from '@/icons/drawing'
import { CardTransferIcon } from '@/icons/payments/CardTransferIcon'
import { ChargeSearchIcon } from '@/icons/payments/ChargeSearchIcon'
import { ChargeSubscriptionIcon } from '@/icons/payments/ChargeSubscriptionIcon'
import { FinesIcon } from '@/icons/payments/FinesIcon'
import { InsuranceIcon } from '@/icons/payments/InsuranceIcon'
import { InternetIcon } from '@/icons/payments/InternetIcon'
import { MobilePaymentIcon } from '@/icons/payments/MobilePaymentIcon'
import { OwnTransferIcon } from '@/icons/payments/OwnTransferIcon'
import { PhoneTransferIcon } from '@/icons/payments/PhoneTransferIcon'
import { QrIcon } from '@/icons/payments/QrIcon'
import { UtilitiesIcon } from '@/icons/payments/UtilitiesIcon'
import { rowTile } from '@/icons/tiles/tile'
import type { NamedRecord } from '@/payments/providers/serviceRecords'
import { navigation } from '@/platform/navigation'
import type { MenuEntry } from '@/ui/menu/MenuRows'
import type { MenuPage } from '@/ui/menu/menuPages'

/**
 * The ids don't match the titles word for word: 'pay' holds the transfers and 'translate' the
 * payments to providers. Go by the titles in menuGroups when placing a new page.
 */
type GroupId = 'pay' | 'translate' | 'service'
/**
 * Links of entries that open a sheet. Each is also a key in the table, with a place of its own.
 */
type Sheet = '/mobileRequisitesLink' | '/mobilePhoneLink' | '/mobileP2PLink'

/**
 * The menu page renders its blocks in this order.
 */
export const menuGroups: readonly { readonly id: GroupId; readonly title: TextKey }[] = [
  { id: 'pay', title: 'services/menu/transfer' },
  { id: 'translate', title: 'services/menu/pay' },
  { id: 'service', title: 'services/menu/service' },
]

interface Place {
  /** Its group on a wide page. */
  readonly wide?: GroupId
  /** Its group on a narrow one, or the entry whose sheet holds it. */
  readonly narrow?: GroupId | Sheet
  /** Entries of the same order keep that of the route table. */
  readonly order?: number
  /**
   * The bare drawing. It gets its tile when `places` is built, and an entry without one gets the
   * default icon.
   */
  readonly icon?: Drawing
  /** The bank's name of the group of providers that it opens. */
  readonly providers?: string
  /** The entry is shown even if the bank has no such group. */
  readonly isAlwaysShown?: boolean
}

/**
 * Spread into the entries of providers, which belong to the same group on both widths.
 */
const toPay = { wide: 'translate', narrow: 'translate' } as const

/** The place of each page in the menu. The route table decides which of them the customer sees. */
const table: { readonly [Link in PageAddress]?: Place } = {
  '/mobilePhoneLink': { narrow: 'pay', order: 1, icon: PhoneTransferIcon },
  '/paymentFPS': { wide: 'pay', narrow: '/mobilePhoneLink', order: 1, icon: SbpIcon },
  '/paymentPhone': { wide: 'pay', narrow: '/mobilePhoneLink', order: 1, icon: PhoneTransferIcon },
  '/mobileP2PLink': { narrow: 'pay', order: 2, icon: CardTransferIcon },
  '/paymentP2P': { wide: 'pay', narrow: '/mobileP2PLink', order: 2, icon: CardTransferIcon },
  '/paymentForeignMobile': { wide: 'pay', narrow: '/mobileP2PLink', order: 2, icon: CardTransferIcon },
  '/paymentP2POther': { wide: 'pay', order: 3, icon: CardTransferIcon },
  '/paymentForeign': { wide: 'pay', icon: CardTransferIcon },
  '/mobileRequisitesLink': { narrow: 'pay', order: 4, icon: BankingDetailsIcon },
  '/paymentBudget': { wide: 'pay', narrow: '/mobileRequisitesLink', order: 1, icon: BankingDetailsIcon },
  '/paymentPrivate': { wide: 'pay', narrow: '/mobileRequisitesLink', order: 2, icon: BankingDetailsIcon },
  '/paymentIndividual': { wide: 'pay', narrow: '/mobileRequisitesLink', order: 3, icon: BankingDetailsIcon },
  '/paymentLegal': { wide: 'pay', narrow: '/mobileRequisitesLink', order: 4, icon: BankingDetailsIcon },
  '/paymentCurrency': { wide: 'pay', narrow: '/mobileRequisitesLink', icon: BankingDetailsIcon },
  '/paymentVisaDirect': { wide: 'pay', narrow: '/mobileP2PLink', icon: CardTransferIcon },
  '/paymentMyself': { wide: 'pay', narrow: 'pay', order: 5, icon: OwnTransferIcon },
  '/PaymentMe2MePullCredit': { wide: 'pay', narrow: 'pay', icon: SbpIcon },
  '/paymentSingleQr': { wide: 'pay', narrow: 'translate', order: 2, icon: QrIcon },

  '/mobilePhonePaymentLink': { ...toPay, providers: 'Мобильная связь', order: 2, icon: MobilePaymentIcon },
  '/mobileServiceUtilitiesLink': { ...toPay, providers: 'Коммунальные платежи', order: 3, icon: UtilitiesIcon },
  '/mobileServiceEnthernetLink': { ...toPay, providers: 'Интернет и телефония', order: 5, icon: InternetIcon },
  '/mobileServiceInsuranceLink': { ...toPay, providers: 'Страхование', order: 5, icon: InsuranceIcon },
  '/mobileServiceFinesLink': { ...toPay, providers: 'Штрафы', order: 5, icon: FinesIcon, isAlwaysShown: true },
  '/mobileServiceOtherLink': { ...toPay, providers: 'Другие услуги', icon: MoreIcon, isAlwaysShown: true },

  '/templates/paymentsMobile': { wide: 'service', order: 1 },
  '/charges/fines/ip/searchMobile': { wide: 'service', order: 2, icon: ChargeSearchIcon },
  '/charges/taxes/ip/searchMobile': { wide: 'service', order: 3, icon: ChargeSearchIcon },
  '/charges/linkMobile': { wide: 'service', order: 4, icon: ChargeSubscriptionIcon },
  // A wide page lists it among the customer's payments.
  '/paymentCalendar/payments': { icon: CalendarIcon },
}

/**
 * The table with finished icons. They are wrapped once, when the module loads, so an entry keeps
 * the same icon component between renders.
 */
const places = new Map<string, Place>(
  Object.entries(table).map(([link, place]) => [link, { ...place, icon: rowTile(place?.icon ?? DefaultActionIcon) }]),
)

/**
 * The order of entries that name none, which puts them after the numbered ones, now 1 to 5. On a
 * narrow screen the payments run QR 2, utilities 3, fines 5, other services 30. The sort is
 * stable, so equal orders keep the order of the pages.
 */
const lastOrder = 30

/**
 * Keeps only the parts of a place that grouping and sorting need; the rest is used up while the
 * entry is made.
 */
interface PaymentsMenuEntry extends MenuEntry, Pick<Place, 'wide' | 'narrow' | 'order'> {}

/** Makes menu entries of the pages. An entry without a page opens a group of providers or its sheet. */
export const menuEntriesOf = (
  pages: readonly MenuPage[],
  groups: readonly NamedRecord[],
  openSheet: (link: string) => void,
): readonly PaymentsMenuEntry[] =>
  pages.flatMap(page => {
    // A page that the table doesn't name gets an empty place. It still becomes an entry, but one
    // without a group, an order or an icon.
    const { providers, isAlwaysShown, icon, ...place } = places.get(page.link) ?? {}
    // Found by name, so the names in the table must equal the bank's exactly, including case and
    // spaces.
    const group = groups.find(({ name }) => name === providers)
    // An entry for providers needs its group: without 'Страхование' among the groups, the
    // insurance entry is dropped, while the fines stay because of their flag.
    if (providers && !group && !isAlwaysShown) return []
    // The group's id becomes part of the path and is therefore encoded; id '2' leads to
    // /services/2.
    const openGroup = () => group && navigation.move(`/services/${encodeURIComponent(group.id)}`)
    // Takes the sheet first and the place second, so the same test serves the whole table and the
    // customer's own pages below.
    const isIn = (sheet: string) => (place: Place | undefined) => place?.narrow === sheet
    // Looks through the whole table, so an entry counts as a sheet's even when the customer has
    // none of the pages in it.
    const hasSheet = [...places.values()].some(isIn(page.link))
    // Drops an entry whose sheet would be empty. '/mobilePhoneLink' stays only if '/paymentFPS' or
    // '/paymentPhone' is among the pages.
    if (hasSheet && !pages.some(one => isIn(page.link)(places.get(one.link)))) return []
    // The place is spread after the page and the icon is set last, so the table wins over fields
    // of the same name in the page.
    return { ...page, ...place, icon, mobileOnClick: hasSheet ? () => openSheet(page.link) : openGroup }
  })

/** The entries of one group or sheet, in their order. */
export const entriesIn = (entries: readonly PaymentsMenuEntry[], layout: 'wide' | 'narrow', id: string | undefined) =>
  entries
    .filter(entry => id !== undefined && entry[layout] === id)
    .toSorted(({ order: one = lastOrder }, { order: other = lastOrder }) => one - other)
