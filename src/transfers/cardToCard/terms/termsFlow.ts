import { apiClient } from '@/core/api/apiClient'
import { takeTurns } from '@/core/api/quietRequest'
import type { FormValues } from '@/forms/state/formSlice'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { AppLoader } from '@/platform/loader/appLoader'
import { paymentP2PActions } from '../paymentP2PSlice'
import { answersOf, type CardTransferTerms } from './termsQuestions'

const takeTurn = takeTurns()
let decide: ((answers: FormValues | undefined) => void) | undefined

/** Closes the window of the terms. With `answers` they are accepted, without them nothing is sent. */
export function settleTerms(answers?: FormValues) {
  takeTurn()
  if (!decide) return
  decide(answers)
  decide = undefined
  paymentP2PActions.closeIntervaleTermsModal()
}

/** Returns the document with the customer's answers, if they accept the terms. Its card data stay out of the state. */
export async function withAcceptedTerms(document: object): Promise<object | undefined> {
  const isWanted = takeTurn()
  AppLoader.showPageLoader()
  const terms = await apiClient
    .post<CardTransferTerms | undefined>('v1/transfers/friend/terms/request', { data: document })
    .catch(() => undefined)
  await AppLoader.hidePageLoader()
  if (!isWanted()) return undefined
  if (!terms?.id || terms.result === false) {
    const title = localize('payments/p2p/header')
    const text = localize('payments/friend/paymentError')
    void popupService.showAlert({ iconType: 'error', title, text })
    return undefined
  }

  const answers = await new Promise<FormValues | undefined>(resolve => {
    decide = resolve
    paymentP2PActions.openIntervaleTermsModal(terms)
  })
  return (
    answers && {
      ...document,
      sourceFieldValues: answersOf(terms, 'src', answers),
      destinationFieldValues: answersOf(terms, 'dst', answers),
      intervaleTermsId: terms.id,
    }
  )
}
