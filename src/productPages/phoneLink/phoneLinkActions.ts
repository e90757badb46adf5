/*
 * Proposes a phone for a product and carries out linking and unlinking. Both go to the same
 * address, with PUT to link and DELETE to unlink, and pass through `ask`, which turns a rejected
 * request into an answer with the result false. The two flows therefore need no error handling for
 * requests and end in `tell`, unless the customer declines.
 */
import { asFailure } from '@/confirmation/flow/failure'
import type { ConfirmationResponse } from '@/confirmation/records'
import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import type { RootState } from '@/core/store/state'
import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { whileLoading } from '@/platform/loader/whileLoading'
import { ownProducts, productData } from '@/products/fpsProductSelectors'
import { kindOf, type OwnProduct } from '../productKinds'

/** The product's own phone. Without one, a phone of the customer that no product has yet, if there is a choice. */
export function defaultPhone(product: OwnProduct, state: RootState): string | undefined {
  if (product.phone) return product.phone
  const { mobilePhone, smsPhone } = selectData(dataIds.USER)(state).addInfo ?? {}
  // With `mobilePhone` 'A' and `smsPhone` 'B', the result is 'B' if one of the products has 'A',
  // and otherwise 'A'. If `mobilePhone` is missing, a product without a phone matches too, but
  // both orders below then give `smsPhone`.
  const isTaken = ownProducts(state).some(({ phone }) => phone === mobilePhone)
  return (isTaken ? smsPhone || mobilePhone : mobilePhone || smsPhone) || undefined
}

const addressOf = (product: OwnProduct) => path`v1/${kindOf(product).word}/${product.id}/phone`

/** A failed request counts as refused. */
const ask = (request: Promise<ConfirmationResponse>) =>
  whileLoading(request).catch((error): ConfirmationResponse => ({ result: false, messages: asFailure(error).messages }))

/** Shows the outcome and reads all lists again, since the phone may have been linked to another product before. */
async function tell(isDone: boolean, { messages }: ConfirmationResponse, failure: TextKey) {
  // Not awaited, so the lists are read again while the message is still open.
  void popupService.showAlert({
    iconType: isDone ? 'success' : 'error',
    title: localize(isDone ? 'popup/success' : 'popup/error'),
    text: messages?.length ? messages : localize(isDone ? 'fps/resultProcessed' : failure),
  })
  await fetchData(productData.map(id => ({ id, forced: true })))
}

export async function requestPhoneLink(product: OwnProduct, phone: string): Promise<void> {
  // Only the last ten characters are sent: '12345678901' becomes '2345678901'. A shorter value
  // goes out whole.
  let answer = await ask(apiClient.put(addressOf(product), { data: { phoneNumber: phone.slice(-10) } }))
  const confirmToken = answer.confirm?.confirmToken
  // A token means that the server wants a confirmation first. Its messages become the question,
  // and the second answer replaces the first, so `tell` reports only the final outcome.
  if (confirmToken) {
    const isSure = await popupService.askYesOrNo({
      title: localize('phoneLink/confirmHeader'),
      text: answer.messages?.length ? answer.messages : localize('phoneLink/error'),
      confirm: localize('phoneLink/link'),
    })
    if (!isSure) return
    answer = await ask(apiClient.post('v1/confirm/phoneLink', { data: { confirmToken } }))
  }
  // Linking counts as done only on an explicit true, so an answer without a result is told as an
  // error.
  await tell(answer.result === true, answer, 'phoneLink/error')
}

export async function requestPhoneUnlink(product: OwnProduct): Promise<void> {
  const isSure = await popupService.askYesOrNo({
    title: localize('phoneLink/confirmUnlinkHeader'),
    text: localize('phone/unlinkPhonePrompt'),
    confirm: localize('phoneLink/unlink'),
  })
  if (!isSure) return
  const answer = await ask(apiClient.delete(addressOf(product)))
  // Here only an explicit false is an error, which is also what `ask` gives for a failed request.
  // An answer without a result counts as done.
  await tell(answer.result !== false, answer, 'popup/defaultErrorDescription')
}
