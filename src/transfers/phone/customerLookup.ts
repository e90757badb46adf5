/*
 * Looks up the client behind a phone number and, if there is one, checks for a card, writing both
 * answers to the store. The second request starts only from a positive first answer.
 */
import { apiClient } from '@/core/api/apiClient'
import { quietRequest, takeTurns } from '@/core/api/quietRequest'
import { popupService } from '@/platform/dialogs/popupService'
import { whileLoading } from '@/platform/loader/whileLoading'
import { type CustomerInfo, paymentPhoneActions } from './paymentPhoneSlice'

interface CardCheck {
  readonly result?: boolean
  readonly messages?: readonly string[]
  readonly checkDataId?: string
}

const takeCheckTurn = takeTurns()

async function checkCardByPhone(phoneNumber: string) {
  // The turn is taken before the wait, so that a later check or forget makes this one outdated.
  const isNewest = takeCheckTurn()
  const request = apiClient.post<CardCheck>('v1/transfers/phone/cardCheck', { data: { phoneNumber } })
  // A failed request counts as an empty answer: checkDataId becomes null, and no alert follows
  // because result isn't false.
  const { result, messages, checkDataId } = await whileLoading(request).catch((): CardCheck => ({}))
  if (!isNewest()) return
  paymentPhoneActions.setCardCheck(checkDataId ?? null)
  if (result === false && messages?.length) void popupService.showAlert({ text: messages })
}

/** Asks whose number it is, and then whether that client has a card for the money. The transfer waits for neither. */
export const customerAsker = quietRequest({
  send: (phoneNumber: string) => apiClient.post<CustomerInfo>('v1/transfers/phone/customer', { data: { phoneNumber } }),
  forget() {
    // Takes a turn without a request, so a check still running can't write its answer after the
    // clearing.
    takeCheckTurn()
    paymentPhoneActions.clearCustomerInfo()
  },
  take(customerInfo, lookedUpNumber) {
    if (!customerInfo || !lookedUpNumber) return
    paymentPhoneActions.setCustomerInfo({ lookedUpNumber, customerInfo })
    if (customerInfo.result) void checkCardByPhone(lookedUpNumber)
  },
})
