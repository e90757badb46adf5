import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { dispatch } from '@/core/store/store'
import { localizeText } from '@/i18n/translate'
import { popupService } from '@/platform/dialogs/popupService'
import { AppLoader } from '@/platform/loader/appLoader'
import { isCredit } from '../helpers/kinds'
import { getProductNumber, getProductTitle } from '../helpers/productTexts'
import type { ProductRecord } from '../productRecords'
import { productVisibilityActionTypes as types } from '../productSlices'

const { ACCOUNTS, ACCOUNTS_HIDDEN, CARDS, CREDITS, DEPOSITS } = dataIds

/** By the word for a kind of products in the server's paths: what to read anew, and what to tell the customer. */
const shown = {
  accounts: { lists: [ACCOUNTS_HIDDEN, { id: ACCOUNTS, forced: true }], text: 'productVisibility/showSuccessAccount' },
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

/** Takes products out of the customer's lists, and brings them back. */
export const productVisibilityApi = {
  hideProductRequest: () => dispatch({ type: types.HIDE_PRODUCT_REQUEST }),
  hideProductSuccess: (response: unknown) => dispatch({ type: types.HIDE_PRODUCT_SUCCESS, response }),
  hideProductFailure: (error: unknown) => dispatch({ type: types.HIDE_PRODUCT_FAILURE, error }),

  /** The caller reads the list anew. A failure is told here. */
  async hideProduct(kind: string, id: string): Promise<void> {
    productVisibilityApi.hideProductRequest()
    try {
      productVisibilityApi.hideProductSuccess(await setHidden(kind, id, true))
    } catch (error) {
      productVisibilityApi.hideProductFailure(error)
      await AppLoader.hideLoader()
      void popupService.showAlert({
        title: localizeText('productVisibility/showActionHeader'),
        text: localizeText('productVisibility/error'),
      })
    }
  },

  /** Gives what to tell the customer, also of a failure. */
  async showProduct(kind: string, id: string, product: ProductRecord): Promise<string> {
    dispatch({ type: types.SHOW_PRODUCT_REQUEST })
    try {
      dispatch({ type: types.SHOW_PRODUCT_SUCCESS, response: await setHidden(kind, id, false) })
    } catch (error) {
      dispatch({ type: types.SHOW_PRODUCT_FAILURE, error })
      return localizeText('productVisibility/error')
    }
    if (!isKnown(kind)) return localizeText('productVisibility/showSuccessDefault')
    const { lists, text } = shown[kind]
    void fetchData(lists)
    const number = isCredit(product) ? (product.contractNumber ?? '') : getProductNumber(product).slice(-4)
    return localizeText(text, getProductTitle(product), number)
  },
}
