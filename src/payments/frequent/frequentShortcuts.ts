import type { Address } from '@/core/address'
import { entityTypes } from '@/core/data/entityTypes'
import { getTemplateLink } from '@/core/utils/paymentLinks'
import { getCategoryName } from '@/documents/operationTypes'
import { localizeText } from '@/i18n/translate'
import type { Drawing } from '@/icons/drawing'
import { frequentTiles, letterTile } from '@/icons/tiles/frequentTiles'
import { hasPage } from '@/navigation/routeSelectors'
import type { MenuRoute } from '@/navigation/types'
import type { ServiceRecord } from '../providers/serviceRecords'
import type { TemplateRecord } from '../templateRecords'

export interface Shortcut {
  readonly id: string
  readonly href: Address
  readonly picture: Drawing
  readonly name: string
  /** The kind of payment, if the name doesn't tell it. */
  readonly kind?: string
}

const quickTransfers = ['paymentFPS', 'paymentP2P', 'paymentPhone', 'paymentMyself'] as const

const quickShortcut = (id: (typeof quickTransfers)[number]): Shortcut => ({
  id,
  href: `/${id}`,
  picture: frequentTiles[id],
  name: localizeText(`frequent/empty/${id}`),
})

/** What stands beside the row: actions for transfers to a card and by phone, or the menu of all transfers. */
export type RowNeighbour = 'actions' | 'menu' | undefined

/** The row doesn't offer again what its neighbour has. */
const quickBeside = (neighbour: RowNeighbour) =>
  quickTransfers.filter(id => !neighbour || (neighbour === 'actions' && id === 'paymentMyself'))

/** Shown in the row until the customer's payments have loaded. */
export const placeholderShortcuts = (neighbour?: RowNeighbour): readonly Shortcut[] =>
  quickBeside(neighbour).map(quickShortcut)

/** Providers with a picture of their own. The first one that has a word among the key words is taken. */
const providers: readonly (readonly [picture: keyof typeof frequentTiles, ...words: string[]])[] = [
  ['beeline', '2000beeline', 'билайн', 'вымпелком'],
  ['mts', '2000mts'],
  ['letay', '2000letay'],
  ['tele2', '2000tele2'],
  ['megafon', '2000megafon'],
  ['yota', '2000yota'],
  ['tattelekom', '2000tattelecom'],
  ['obrkarta', '2000obraz'],
  ['domru', '2000domru'],
  ['steam', '2000steam'],
  ['gazprom', 'gazprom'],
]

type Item = TemplateRecord | ServiceRecord

const isOf = ({ type, entityType }: Item, kind: string) => type === kind || entityType === kind

export function frequentPictureOf(item: Item): Drawing {
  if (isOf(item, entityTypes.SERVICE)) {
    const keyWords = item.keyWords?.toLowerCase() ?? ''
    const provider = providers.find(([, ...words]) => words.some(word => keyWords.includes(word)))
    if (provider) return frequentTiles[provider[0]]
  }
  const isOwnBank = isOf(item, entityTypes.FRIEND) || isOf(item, entityTypes.ACCOUNT)
  return isOwnBank ? frequentTiles.tarvikbank : letterTile(item.name)
}

const allPayments = '/templates/services'

const itemShortcut = (item: Item, href: Address): Shortcut => ({
  id: `${item.entityType} ${item.id}`,
  href,
  picture: frequentPictureOf(item),
  name: item.name,
  kind: getCategoryName(item.type || item.entityType),
})

function templateShortcut(template: TemplateRecord): Shortcut {
  const to = getTemplateLink(template)?.to
  return itemShortcut(template, to ? `${to.pathname}${to.search}` : allPayments)
}

interface Payments {
  readonly templates?: readonly TemplateRecord[] | undefined
  readonly services?: readonly ServiceRecord[] | undefined
}

/**
 * The customer's frequent payments, then transfers, then the link to all payments: those whose pages are among the
 * routes.
 */
export function frequentShortcuts(
  { templates = [], services = [] }: Payments,
  routes: readonly MenuRoute[],
  neighbour?: RowNeighbour,
) {
  const isOpen = ({ href }: Shortcut) => hasPage(routes, href)
  const own = [
    ...templates.filter(({ isFrequent }) => isFrequent).map(templateShortcut),
    ...services
      .filter(({ isFavorite }) => isFavorite)
      .map(service => itemShortcut(service, `/service/${encodeURIComponent(service.id)}`)),
  ].filter(isOpen)
  const all: Shortcut = {
    id: 'all',
    href: allPayments,
    picture: frequentTiles.all,
    name: localizeText('templates/header/services'),
  }
  const others = [...quickBeside(neighbour).map(quickShortcut), all].filter(isOpen)
  return { shortcuts: [...own, ...others], ownCount: own.length }
}
