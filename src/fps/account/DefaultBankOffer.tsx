/*
 * Asks for the offer tied to making this the default bank and shows its agreement field from the
 * store's offer state.
 */
import { useLayoutEffect } from 'react'
import { useQuestion } from '@/core/api/useQuestion'
import { useSelector } from '@/core/store/hooks'
import { offerAsker, offerCheckActions } from '@/documents/offer/offerSlice'
import { OfferAgreementField } from '@/forms/fields/OfferAgreementField'
import { defaultBankOffer } from './fpsAccountActions'

export function DefaultBankOffer() {
  // Runs once on mounting, before the browser paints.
  useLayoutEffect(offerCheckActions.clearOffer, [])
  useQuestion(offerAsker, defaultBankOffer)
  return <OfferAgreementField data={useSelector(state => state.offer)} />
}
