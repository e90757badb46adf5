import { apiClient } from '@/core/api/apiClient'
import { quietRequest, takeTurns } from '@/core/api/quietRequest'
import { popupService } from '@/platform/dialogs/popupService'
import { targetNumber } from '../cardNumber'
import { checkTrust, isWholeNumber } from '../trustedCard'
import {
  paymentForeignActions as actions,
  type CardBinRecord,
  type ForeignCardCheckResult,
  paymentForeignForm,
} from './paymentForeignSlice'

const binLength = 6
const checkedLength = 16
const takeTurn = takeTurns()

/** Failures are ignored, since the bank checks the number again when the transfer is sent. */
const ask = <Answer>(path: string, data: object) => apiClient.post<Answer>(path, { data }).catch(() => undefined)

async function fetchBinRecord(byValue: string, isCurrent: () => boolean) {
  const data = { predefinedFilters: { byValue } }
  const answer = await ask<{ readonly list?: readonly CardBinRecord[] }>('v1/cards/bins/search', data)
  if (!answer || !isCurrent()) return
  const [found] = answer.list ?? []
  if (found) actions.fetchBinRecordSuccess(found)
  else actions.fetchBinRecordClear()
}

async function checkCardNumber(data: object, isCurrent: () => boolean) {
  const answer = await ask<ForeignCardCheckResult>('v1/transfers/foreignCard/check', data)
  if (!answer || !isCurrent()) return
  if (answer.result === false && answer.messages?.length) void popupService.showAlert({ text: answer.messages })
  actions.checkCard.success(answer)
  if (answer.fio) actions.setFormValues({ fio: answer.fio })
}

/** Asks the bank about the number in the form. The answer is dropped if the number has changed meanwhile. */
export async function lookUpCard(): Promise<void> {
  const values = paymentForeignForm.values()
  const digits = targetNumber.digitsIn(values)
  const isNewest = takeTurn()
  const isCurrent = () => isNewest() && targetNumber.digitsIn(paymentForeignForm.values()) === digits
  const isChecked = digits.length === checkedLength
  const number = targetNumber.plainIn(values)
  const numberEncrypted = targetNumber.encryptedIn(values)
  const question = numberEncrypted ? { numberEncrypted } : isWholeNumber(number) && { number }

  // Clears the last check here, since another device may have changed the number.
  actions.checkCard.request()
  checkTrust('transferForeignCard', isChecked ? number : undefined)
  await Promise.all([
    digits.length >= binLength ? fetchBinRecord(digits, isCurrent) : actions.fetchBinRecordClear(),
    isChecked && question && checkCardNumber(question, isCurrent),
  ])
}

/** Asks once the customer pauses, and not at every digit. */
export const cardAsker = quietRequest({
  send: (_digits: string) => lookUpCard(),
  // The answers are in the page's record by then.
  take: () => undefined,
})

/** Called when the page closes. */
export function forgetCard() {
  takeTurn()
  actions.fetchBinRecordClear()
}
