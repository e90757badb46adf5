import { useEffect, useLayoutEffect } from 'react'
import { useQuestion } from '@/core/api/useQuestion'
import { useSelector } from '@/core/store/hooks'
import { joinPath } from '@/core/utils/paths'
import { useFormPlace } from '@/forms/state/formPlace'
import { formActions } from '@/forms/state/formSlice'
import { type OfferCheck, offerAsker, offerCheckActions } from './offerSlice'

/**
 * The bank's terms for the surrounding form. Those of another page never show here, and neither do the known ones
 * once `subject` has changed; they stay only while the same subject is asked about anew.
 */
export function useOfferCheck(check: OfferCheck | undefined, subject?: unknown) {
  const offer = useSelector(state => state.offer)
  const { form, section } = useFormPlace()
  // biome-ignore lint/correctness/useExhaustiveDependencies: each subject has terms of its own
  useLayoutEffect(() => {
    offerCheckActions.clearOffer()
    return offerCheckActions.clearOffer
  }, [subject])
  const askAgain = useQuestion(offerAsker, check)
  // biome-ignore lint/correctness/useExhaustiveDependencies: who agreed to other terms has not agreed to these
  useEffect(() => {
    formActions.preset({ form: form.name, field: joinPath(section, 'offerSwitcher'), value: false })
  }, [offer.text])
  return { offer, askAgain }
}
