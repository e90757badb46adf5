/*
 * Sends changes of the customer's cards to the bank and tells how they ended. Both ways of
 * attaching go through `attach`, which prepares the values, and deletion goes through
 * deleteForeignCard; they meet in changeCards, which reads the answer, has the card list fetched
 * again and shows the message. Its boolean lets the forms decide whether to empty themselves.
 */
import { asFailure, tellFailure } from '@/confirmation/flow/failure'
import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { sameCustomer } from '@/core/store/reset'
import { localizeText } from '@/i18n/translate'
import { popupService } from '@/platform/dialogs/popupService'
import { whileLoading } from '@/platform/loader/whileLoading'
import { getProductNumber, quotedTitle } from '@/products/helpers/productTexts'
import type { CardRecord } from '@/products/productRecords'

export interface AttachValues {
  readonly cardNumber: string
  readonly cardName: string
  /** "MM/YY" */
  readonly expirationDate: string
  readonly embossedName: string
  readonly cvc2: string
}

interface Reply {
  readonly result?: boolean
}

/** Tells the customer how a change of their cards has ended. Gives true if the bank has made it. */
async function changeCards(sent: Promise<Reply>, successText: string, otherwise?: string): Promise<boolean> {
  // Must be taken before the wait, as it is compared afterwards with whoever is signed in then.
  const isSameCustomer = sameCustomer()
  // An answer without a true `result` counts as a failure just like a rejected request, so
  // `failure` is undefined only after a success.
  const failure = await sent.then(reply => (reply?.result ? undefined : asFailure(reply)), asFailure)
  if (!isSameCustomer()) return false
  // Also after a failure: a request whose answer was lost may have been carried out.
  void fetchData([{ id: dataIds.CARDS, forced: true }])
  // Neither message is awaited: the caller gets its result while the popup may still be open.
  if (failure) void tellFailure(failure, { otherwise })
  else void popupService.showAlert({ iconType: 'success', title: localizeText('popup/success'), text: successText })
  return !failure
}

/**
 * "05/27" becomes "0527", and a text without digits becomes undefined rather than an empty string.
 */
const digitsIn = (text: string | undefined) => text?.replace(/\D/g, '') || undefined

function attach(url: string, { cardName, cardNumber, expirationDate, embossedName, cvc2 }: Partial<AttachValues>) {
  const data = {
    cardName,
    cardNumber: digitsIn(cardNumber),
    expirationDate: digitsIn(expirationDate),
    embossedName: embossedName || undefined,
    cvc2: cvc2 || undefined,
  }
  return changeCards(
    apiClient.post(url, { data }),
    localizeText('cards/attach/success'),
    localizeText('cards/attach/error'),
  )
}

export const attachForeignCard = (values: Partial<AttachValues>) => attach('v1/cards/foreignBank', values)
export const requestWay4Binding = (values: Partial<AttachValues>) => attach('v1/cards/way4Binding', values)

function deleteForeignCard(card: CardRecord) {
  const done = localizeText('cards/deleteCardConfirm', quotedTitle(card), getProductNumber(card))
  return changeCards(whileLoading(apiClient.delete<Reply>(path`v1/cards/${card.id}`)), done)
}

/** `leave` is called after any answer of the bank, before the list is read again. */
export async function askToDeleteCard(card: CardRecord, leave: () => void) {
  // Taken before the question, so it covers the time the dialog is open as well as the request. If
  // another customer has signed in by the end, `leave` isn't called.
  const isSameCustomer = sameCustomer()
  const question = { title: 'cards/deleteForeign', text: 'cards/deleteForeignPrompt', confirm: 'common/delete' }
  if (!(await popupService.askYesOrNo(question))) return
  // The result isn't used: a refusal has already been reported, and the page is left either way.
  await deleteForeignCard(card)
  if (isSameCustomer()) leave()
}
