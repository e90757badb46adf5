/*
 * Sends a new name and reports the outcome, with the page loader shown for the time of the request
 * only.
 */
import { asFailure, tellFailure } from '@/confirmation/flow/failure'
import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { fetchData } from '@/core/data/fetchData'
import { localizeText } from '@/i18n/translate'
import { popupService } from '@/platform/dialogs/popupService'
import { AppLoader } from '@/platform/loader/appLoader'
import { changedLists, kindOf, type OwnProduct } from '../productKinds'

/**
 * Saves the customer's name for a product. An empty one removes it. `onDone` is called after the message of success.
 */
export async function renameProduct(product: OwnProduct, name: string, onDone: () => void): Promise<void> {
  const { word } = kindOf(product)
  AppLoader.showPageLoader()
  try {
    // `finally` hides the loader after success and failure alike, before either message is shown.
    const reply = await apiClient
      .put<{ readonly result?: boolean }>(path`v1/${word}/${product.id}/name`, { data: { name } })
      .finally(() => void AppLoader.hidePageLoader())
    // A refusal joins the failed requests in the `catch`, so both are told the same way and
    // `onDone` isn't called.
    if (!reply.result) throw reply
    // Not awaited, so the message doesn't wait for the refreshed lists.
    void fetchData(changedLists(product))
    const text = localizeText(`${word}/changeNameSuccess`)
    void popupService.showAlert({ iconType: 'success', title: localizeText('popup/success'), text }).then(onDone)
  } catch (error) {
    void tellFailure(asFailure(error))
  }
}
