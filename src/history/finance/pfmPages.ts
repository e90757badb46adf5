/*
 * Translates between the client's addresses and the page names of the finance service.
 * `pageParams` turns an address into parameters for the main module, while
 * `cashOffNavigationHandler` turns a module's event into a move of the client or into a window
 * with an account's details. The layout is read from the store at each call.
 */
import type { Address } from '@/core/address'
import { getState } from '@/core/store/store'
import { modalActions } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'
import type { IntegrationParams, ModuleParams } from './library'
import { isMainModule } from './moduleNames'

/**
 * For `/pfm/transactions` the main module gets `main_menu: 'client_trans'` in the wide layout and
 * `menu: 'trans'` in the mobile one.
 */
const pages: readonly (readonly [Address, string])[] = [
  ['/pfm/overview', 'overview'],
  ['/pfm/reports', 'reports'],
  ['/pfm/transactions', 'trans'],
  ['/pfm/budgets', 'budgets'],
  ['/pfm/goals', 'goals'],
  ['/pfm/profiles', 'profiles'],
  ['/pfm/suggestions', 'suggestions'],
  ['/pfm/offers', 'offers'],
  ['/pfm/cashback', 'cashback'],
]

/** The service's name for the page of each address, in the present layout. */
const mainPagesMap = () =>
  pages.map(([address, page]) => ({ address, page: getState().app.mobile ? page : `client_${page}` }))

/** Tells the main module which page to show. */
export const pageParams = (path: string): ModuleParams => ({
  [getState().app.mobile ? 'menu' : 'main_menu']: mainPagesMap().find(({ address }) => address === path)?.page,
})

export function cashOffNavigationHandler(_event: unknown, moduleName: string, params: ModuleParams = {}) {
  if (isMainModule(moduleName)) {
    // A page outside the table leaves both the open window and the address alone.
    const target = mainPagesMap().find(({ page }) => page === params.main_menu)
    if (!target) return
    modalActions.closeModal()
    navigation.move(target.address)
  } else if (moduleName === 'account-details' && params.account) {
    modalActions.setData({ id: String(params.account), product: 'PFM', productType: params.products_type })
    modalActions.setPage('details')
  }
}

/** Lets a module open other pages of the client. */
export const navigationParams: IntegrationParams = { navigation: { '*': cashOffNavigationHandler } }
