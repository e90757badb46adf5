import { useEffect, useLayoutEffect } from 'react'
import { useQuestion } from '@/core/api/useQuestion'
import { useSelector } from '@/core/store/hooks'
import { joinPath } from '@/core/utils/paths'
import { useFormPlace } from '@/forms/state/formPlace'
import { formActions } from '@/forms/state/formSlice'
import { type OfferCheck, offerAsker, offerCheckActions } from './offerSlice'

/**
 * The bank's terms for the surrounding form. They are cleared when the page opens or closes and when `subject` changes.
 * While the bank is asked again about the same subject, the known terms stay.
 */
export function useOfferCheck(check: OfferCheck | undefined, subject?: unknown) {
  const offer = useSelector(state => state.offer)
  const { form, section } = useFormPlace()
  // biome-ignore lint/correctness/useExhaustiveDependencies: each subject has terms of its own
  useLayoutEffect(offerCheckActions.openForm, [subject])
  const askAgain = useQuestion(offerAsker, check)
  // biome-ignore lint/correctness/useExhaustiveDependencies: new terms need a new consent
  useEffect(() => {
    formActions.preset({ form: form.name, field: joinPath(section, 'offerSwitcher'), value: false })
  }, [offer.text])
  return { offer, askAgain }
}
