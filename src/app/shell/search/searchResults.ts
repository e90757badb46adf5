import { folded } from '@/core/utils/search/search'
import type { Translator } from '@/i18n/translate'
import { BankServicesIcon } from '@/icons/actions/BankServicesIcon'
import { DefaultActionIcon } from '@/icons/actions/DefaultActionIcon'
import { EmailIcon } from '@/icons/contacts/EmailIcon'
import { MessageIcon } from '@/icons/contacts/MessageIcon'
import type { Drawing } from '@/icons/drawing'
import type { BankService } from '@/navigation/bankServices'
import { openRoute } from '@/navigation/openRoute'
import type { MenuRoute } from '@/navigation/types'
import type { ServiceRecord } from '@/payments/providers/serviceRecords'
import { navigation } from '@/platform/navigation'
import { routeSearchIcon } from './routeSearchIcon'
import { searchWords } from './searchWords'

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

/**
 * Finds pages by their search names, their titles and what customers call them, and providers and the bank's services by their key words. Without a text it gives
 * all pages.
 */
export function findResults(text: string, sources: SearchSources, translate: Translator): readonly SearchResult[] {
  const wanted = folded(text)
  const matches = (words: string | undefined) => folded(words ?? '').includes(wanted)
  const pages = sources.routes
    .flatMap((route): SearchResult[] => {
      const name = route.search ? translate(route.search) : ''
      const icon = routeSearchIcon(route.path)
      const title = route.headerConfig?.middleComponent?.props?.title
      const otherWords = [title && translate(title), searchWords[route.path]]
      const isFound = name && (matches(name) || (wanted && otherWords.some(matches)))
      return isFound ? [{ id: route.link, name, icon, open: () => openRoute(route) }] : []
    })
    .sort(by(({ name }) => name))
  if (!text) return pages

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
    .filter(({ keyWords, clientView }) => clientView && matches(keyWords))
    .map(bankServiceResult)
  return [...pages, ...services, ...bankServices]
}
