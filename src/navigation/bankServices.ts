import type { Address } from '@/core/address'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import type { MenuRoute } from './types'

/** A service of the bank that the customer can order on a page. */
export interface BankService {
  readonly id: string
  /** Its name in the links of banners and letters. */
  readonly uiAnchor?: string
  readonly keyWords?: string
  readonly name?: string
  /** Services with a smaller number come first. */
  readonly priority?: number
  /** The kinds of products that the service is for. Without any it only leads to another page. */
  readonly forAccount?: boolean
  readonly forCard?: boolean
  readonly forCredit?: boolean
  readonly forDeposit?: boolean
  /** The service is also offered in the products' windows and by the search. */
  readonly clientView?: boolean
  readonly isFavorite?: boolean
  readonly isTrusted?: boolean
  readonly isTrustedConfirmed?: boolean
  readonly image?: { readonly mimeType?: string; readonly image?: string }
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly BANK_SERVICES: readonly BankService[]
  }
}

const servicesOf = selectData(dataIds.BANK_SERVICES)

export const requestPath = ({ id }: BankService) => `user/bankServiceRequest/${encodeURIComponent(id)}` as const

/** Routes that lead from the services' anchors to their pages. */
export const bankServiceLinks = (state: RootState): readonly MenuRoute[] =>
  servicesOf(state).flatMap(service => {
    if (!service.uiAnchor) return []
    const path = `user/BankServices/${service.uiAnchor}`
    return { path, link: `/${path}`, pathRedirect: requestPath(service) }
  })

/** The page for changing the account that receives transfers by phone number. Undefined without such a service. */
export function accountChangePath(state: RootState): Address | undefined {
  const service = servicesOf(state).find(({ keyWords }) => keyWords?.includes('fpsChangeAccountCard'))
  return service && `/${requestPath(service)}`
}
