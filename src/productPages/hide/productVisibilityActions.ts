import { fetchData } from '@/core/data/fetchData'
import { localizeText } from '@/i18n/translate'
import { popupService } from '@/platform/dialogs/popupService'
import { AppLoader } from '@/platform/loader/appLoader'
import { productVisibilityApi } from '@/products/visibility/productVisibilityApi'
import { changedLists, kindOf, type OwnProduct } from '../productKinds'

export const tellVisibility = (text: string) =>
  void popupService.showAlert({ title: localizeText('productVisibility/showActionHeader'), text })

/**
 * Each action ends when the lists have been read again, and gives whether it worked. The customer is told about a
 * failure.
 */
export const productVisibilityActions = {
  async hideProduct(product: OwnProduct): Promise<boolean> {
    AppLoader.showPageLoader()
    const isHidden = await productVisibilityApi.hideProduct(kindOf(product).word, product.id)
    await fetchData(changedLists(product))
    void AppLoader.hidePageLoader()
    return isHidden
  },

  async showProduct(product: OwnProduct): Promise<boolean> {
    const { word, lists } = kindOf(product)
    AppLoader.showPageLoader()
    const { isShown, text } = await productVisibilityApi.showProduct(word, product.id, product)
    // After a success these lists are already being read.
    await fetchData(isShown ? lists : changedLists(product))
    void AppLoader.hidePageLoader()
    if (!isShown) tellVisibility(text)
    return isShown
  },
}
