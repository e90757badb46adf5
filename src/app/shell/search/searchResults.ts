import { entityTypes } from '@/core/data/entityTypes'
import { getUniqueValuesFromArray } from '@/core/utils/lists'
import { folded, searchWordsOf } from '@/core/utils/search/search'
import type { TextKey } from '@/i18n/dictionary'
import type { Translator } from '@/i18n/translate'
import { BankingDetailsIcon } from '@/icons/actions/BankingDetailsIcon'
import { BankServicesIcon } from '@/icons/actions/BankServicesIcon'
import { DefaultActionIcon } from '@/icons/actions/DefaultActionIcon'
import { EmailIcon } from '@/icons/contacts/EmailIcon'
import { MessageIcon } from '@/icons/contacts/MessageIcon'
import type { Drawing } from '@/icons/drawing'
import type { BankService } from '@/navigation/bankServices'
import { openRoute } from '@/navigation/openRoute'
import { routeRegistry } from '@/navigation/routeRegistry'
import type { MenuRoute } from '@/navigation/types'
import type { ServiceRecord } from '@/payments/providers/serviceRecords'
import { modalActions } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'
import { endOfNumber, getProductTitle } from '@/products/helpers/productTexts'
import { openProductWindow } from '@/products/openProductWindow'
import type { AccountRecord } from '@/products/productRecords'
import { routeSearchIcon } from './routeSearchIcon'
import { bankDetailsPurposes, bankDetailsWords, searchWords } from './searchWords'

export interface SearchResult {
  readonly id: string
  readonly name: string
  readonly icon: Drawing
  /** The bank's own picture. It replaces the icon. */
  readonly image?: string | undefined
  readonly open: () => void
}

export interface SearchSources {
  readonly routes: readonly MenuRoute[]
  readonly services: readonly ServiceRecord[]
  readonly bankServices: readonly BankService[]
  readonly accounts: readonly AccountRecord[]
}

const maxServices = 20

const by =
  <Item>(textOf: (item: Item) => string) =>
  (one: Item, other: Item) =>
    textOf(one) < textOf(other) ? -1 : 1

function bankServiceIcon(name: string): Drawing | undefined {
  if (name.includes('SMS')) return MessageIcon
  return name.includes('E-mail') ? EmailIcon : undefined
}

function bankServiceResult({ id, name = '', image }: BankService): SearchResult {
  const icon = bankServiceIcon(name)
  return {
    id: `bankService ${id}`,
    name,
    icon: icon ?? BankServicesIcon,
    image: !icon && image?.image ? `data:${image.mimeType};base64,${image.image}` : undefined,
    open: () => navigation.move(`/user/bankServiceRequest/${encodeURIComponent(id)}`),
  }
}

/** "карты" and "карту" are one word. A short word has no ending to spare. */
const ending = /(?<=.{4})(ами|ями|ого|его|ов|ев|ей|ам|ям|ах|ях|ой|ый|ий|ую|юю|ая|яя|ые|ие|ом|ем|[аеиоуыэюяйь])$/

/** What a text has to contain to be found: each word of the query, in any of its forms. */
export const stemsOf = (text: string): readonly string[] => searchWordsOf(text).map(word => word.replace(ending, ''))

/** A menu lists a page by its title, which also serves as its name here. */
function nameOf({ search, link, hidden, isLogin, path }: MenuRoute, isAsked: boolean): TextKey | undefined {
  const { title, component } = routeRegistry.routeConfigs[link] ?? {}
  return search ?? (isAsked && component && !hidden && !isLogin && !path.includes(':') ? title : undefined)
}

/**
 * Finds pages and the bank's services by their names and what customers call them, accounts for their bank details, and
 * providers by their key words. Without a text it gives the pages that have a name for the search.
 */
export function findResults(text: string, sources: SearchSources, translate: Translator): readonly SearchResult[] {
  const stems = stemsOf(text)
  const matches = (...texts: readonly (string | undefined)[]) => {
    const words = folded(texts.join(' '))
    return stems.every(stem => words.includes(stem))
  }
  const found = sources.routes.flatMap((route): SearchResult[] => {
    const key = nameOf(route, stems.length > 0)
    const title = route.headerConfig?.middleComponent?.props?.title
    const name = key ? translate(key) : ''
    const isFound = name && matches(name, title && translate(title), searchWords[route.path])
    return isFound ? [{ id: route.link, name, icon: routeSearchIcon(route.path), open: () => openRoute(route) }] : []
  })
  // Two results of one address would also be one to React, which would leave old rows above the new ones.
  const pages = getUniqueValuesFromArray(getUniqueValuesFromArray(found, 'id'), 'name').toSorted(by(({ name }) => name))
  if (stems.length === 0) return pages

  const isAboutDetails = stems.some(stem => stem.length > 2 && bankDetailsWords.includes(stem))
  const bankDetails = sources.accounts
    .map(account => ({
      id: `account ${account.id}`,
      name: `${translate('cards/bankingDetails')}: ${getProductTitle(account)} ${endOfNumber(account)}`,
      icon: BankingDetailsIcon,
      open() {
        openProductWindow(entityTypes.ACCOUNT, account.id)
        modalActions.setPage('bankingDetails')
      },
    }))
    .filter(({ name }) => isAboutDetails && matches(name, bankDetailsWords, bankDetailsPurposes))

  const services = sources.services
    .filter(({ keyWords }) => matches(keyWords))
    .sort(by(({ keyWords = '' }) => keyWords))
    .slice(0, maxServices)
    .map(({ id, name }) => ({
      id: `service ${id}`,
      name,
      icon: DefaultActionIcon,
      open: () => navigation.move(`/service/${encodeURIComponent(id)}`),
    }))
  const bankServices = sources.bankServices
    .filter(({ name, keyWords, clientView }) => clientView && matches(name, keyWords))
    .map(bankServiceResult)
  return [...bankDetails, ...pages, ...services, ...bankServices]
}
