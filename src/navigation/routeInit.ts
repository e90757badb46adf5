import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { getState } from '@/core/store/store'
import { setRoutes } from './menuSlice'
import { routeRegistry } from './routeRegistry'
import type { MenuRoute } from './types'

/** A service of the bank that the customer can order on a page. */
export interface BankService {
  readonly id: string
  /** Its name in the links of banners and letters. */
  readonly uiAnchor?: string
  readonly keyWords?: string | readonly string[]
}

declare module '@/core/data/dataSlice' {
  interface DataRecords {
    readonly BANK_SERVICES: readonly BankService[]
  }
}

export const bankServicePath = ({ id }: BankService): string => `user/bankServiceRequest/${encodeURIComponent(id)}`

/** Banners and letters name a bank service by its anchor. */
function bankServiceLinks(state: RootState): readonly MenuRoute[] {
  if (!state.app.userIsAuthorized) return []
  return selectData(dataIds.BANK_SERVICES)(state).flatMap(service => {
    if (!service.uiAnchor) return []
    const path = `user/BankServices/${service.uiAnchor}`
    return { path, link: `/${path}`, pathRedirect: bankServicePath(service) }
  })
}

/** Works out anew which pages there are for the customer: after a sign-in, a sign-out, a resize and new rights. */
export function initRoutes() {
  const state = getState()
  const links = bankServiceLinks(state)
  setRoutes([...routeRegistry.getRoutes(state), ...links], [...routeRegistry.getAllRoutes(state), ...links])
}
