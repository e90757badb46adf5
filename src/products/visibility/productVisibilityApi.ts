import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { declareSlice, request } from '@/core/store/slice'
import { localizeText } from '@/i18n/translate'
import { popupService } from '@/platform/dialogs/popupService'
import { isCredit } from '../helpers/kinds'
import { getProductNumber, quotedTitle } from '../helpers/productTexts'
import type { ProductRecord } from '../productRecords'
import { productsState } from '../startingState'

const { ACCOUNTS, ACCOUNTS_HIDDEN, CARDS, CREDITS, DEPOSITS } = dataIds

declare module '@/core/store/state' {
  interface RootState {
    /** The list from which a hidden product is chosen to be shown again. */
    readonly productVisibility: { readonly showProductPicker: boolean; readonly model: { readonly productId: string } }
  }
}

const hiding = request('PRODUCT_VISIBILITY.HIDE_PRODUCT')
const { showProduct: showing } = declareSlice('productVisibility', 'PRODUCT_VISIBILITY.', {
  showProduct: { success: (_, _response: unknown) => productsState.productVisibility },
})

/** The lists to fetch again and the message for the customer, by the name of the products in the server's paths. */
const shown = {
  accounts: {
    lists: [
      { id: ACCOUNTS_HIDDEN, forced: true },
      { id: ACCOUNTS, forced: true },
    ],
    text: 'productVisibility/showSuccessAccount',
  },
  cards: { lists: [{ id: CARDS, forced: true }], text: 'productVisibility/showSuccessCard' },
  credits: { lists: [{ id: CREDITS, forced: true }], text: 'productVisibility/showSuccessCredit' },
  deposits: { lists: [{ id: DEPOSITS, forced: true }], text: 'productVisibility/showSuccessDeposit' },
} as const
type ProductPath = keyof typeof shown

const isKnown = (kind: string): kind is ProductPath => Object.hasOwn(shown, kind)

async function setHidden(kind: string, id: string, value: boolean): Promise<unknown> {
  const response = await apiClient.put<{ readonly result?: boolean } | null>(path`v1/${kind}/${id}/hidden`, {
    data: { value },
  })
  if (response?.result === false) throw response
  return response
}

/** Hides products from the customer's lists, and shows them again. */
export const productVisibilityApi = {
  hideProductRequest: hiding.request,
  hideProductSuccess: hiding.success,
  hideProductFailure: hiding.failure,

  /** Returns whether it worked; the caller fetches the list again. A failure is shown here. */
  async hideProduct(kind: string, id: string): Promise<boolean> {
    productVisibilityApi.hideProductRequest()
    try {
      productVisibilityApi.hideProductSuccess(await setHidden(kind, id, true))
      return true
    } catch (error) {
      productVisibilityApi.hideProductFailure(error)
      void popupService.showAlert({
        title: localizeText('productVisibility/showActionHeader'),
        text: localizeText('productVisibility/error'),
      })
      return false
    }
  },

  /** Returns whether it worked, and the message for the customer. */
  async showProduct(kind: string, id: string, product: ProductRecord): Promise<{ isShown: boolean; text: string }> {
    showing.request()
    try {
      showing.success(await setHidden(kind, id, false))
    } catch (error) {
      showing.failure(error)
      return { isShown: false, text: localizeText('productVisibility/error') }
    }
    if (!isKnown(kind)) return { isShown: true, text: localizeText('productVisibility/showSuccessDefault') }
    const { lists, text } = shown[kind]
    void fetchData(lists)
    const number = isCredit(product) ? (product.contractNumber ?? '') : getProductNumber(product).slice(-4)
    return { isShown: true, text: localizeText(text, quotedTitle(product), number) }
  },
}
