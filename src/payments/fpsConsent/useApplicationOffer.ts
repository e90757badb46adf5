import { useEffect } from 'react'
import { useQuestion } from '@/core/api/useQuestion'
import { offerAsker, offerCheckActions } from '@/documents/offer/offerSlice'

const question = { url: 'v1/fps/serviceapp/offer', data: {} }

/** Keeps the terms of joining the Faster Payments System in the slice `offer`, for as long as the component shows. */
export function useApplicationOffer() {
  useEffect(offerCheckActions.openForm, [])
  useQuestion(offerAsker, question)
}
