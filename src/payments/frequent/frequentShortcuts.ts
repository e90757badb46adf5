import type { Address } from '@/core/address'
import type { Configs } from '@/core/data/configs'
import type { Customer } from '@/core/data/customer'
import { entityTypes } from '@/core/data/entityTypes'
import { getTemplateLink } from '@/core/utils/paymentLinks'
import { getCategoryName } from '@/documents/operationTypes'
import type { TextKey } from '@/i18n/dictionary'
import { localizeText } from '@/i18n/translate'
import type { Drawing } from '@/icons/drawing'
import { frequentTiles, letterTile } from '@/icons/tiles/frequentTiles'
import type { ServiceRecord } from '../providers/serviceRecords'
import type { TemplateRecord } from '../templateRecords'

export interface Rights {
  readonly userServices: Readonly<Record<string, boolean>>
  readonly user: Customer
  readonly configs: Configs
}

export interface Shortcut {
  readonly id: string
  readonly href: Address
  readonly picture: Drawing
  readonly name: string
  /** The kind of payment, if the name doesn't tell it. */
  readonly kind?: string
}

const cardServices: readonly (string | undefined)[] = ['Intervale', 'SBCTechnology']

interface QuickTransfer {
  readonly id: 'paymentFPS' | 'paymentP2P' | 'paymentPhone' | 'paymentMyself'
  readonly text: TextKey
  readonly isAllowed: (rights: Rights) => boolean | undefined
}

const quickTransfers: readonly QuickTransfer[] = [
  { id: 'paymentFPS', text: 'frequent/empty/paymentFPS', isAllowed: ({ userServices }) => userServices.fpsTransfer },
  {
    id: 'paymentP2P',
    text: 'frequent/empty/paymentP2P',
    isAllowed: ({ user, configs }) =>
      user.actions?.canFriendTransfer && cardServices.includes(configs.p2pTransferConfig?.p2pServiceId),
  },
  {
    id: 'paymentPhone',
    text: 'frequent/empty/paymentPhone',
    isAllowed: ({ user }) => user.actions?.canPhoneNumberTransfer,
  },
  {
    id: 'paymentMyself',
    text: 'frequent/empty/paymentMyself',
    isAllowed: ({ user }) => user.actions?.canAccountTransfer,
  },
]

const quickShortcut = ({ id, text }: QuickTransfer): Shortcut => ({
  id,
  href: `/${id}`,
  picture: frequentTiles[id],
  name: localizeText(text),
})

/** Beside the actions that offer transfers to a card and by phone, the row doesn't offer them again. */
const quickBeside = (hasActions: boolean) => quickTransfers.filter(({ id }) => !hasActions || id === 'paymentMyself')

/** Shown in the row until the customer's payments have loaded. */
export const placeholderShortcuts = (hasActions = false): readonly Shortcut[] =>
  quickBeside(hasActions).map(quickShortcut)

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

/** The customer's frequent payments, then the transfers that they may make, then the link to all payments. */
export function frequentShortcuts({ templates = [], services = [] }: Payments, rights: Rights, hasActions = false) {
  const own = [
    ...templates.filter(({ isFrequent }) => isFrequent).map(templateShortcut),
    ...services
      .filter(({ isFavorite }) => isFavorite)
      .map(service => itemShortcut(service, `/service/${encodeURIComponent(service.id)}`)),
  ]
  const quick = quickBeside(hasActions)
    .filter(({ isAllowed }) => isAllowed(rights))
    .map(quickShortcut)
  const all: Shortcut = {
    id: 'all',
    href: allPayments,
    picture: frequentTiles.all,
    name: localizeText('templates/header/services'),
  }
  return { shortcuts: [...own, ...quick, all], ownCount: own.length }
}
