/*
 * Shows a required switch for the Faster Payments consent while the bank accepts one and the
 * customer's record lacks it. The outer component decides whether to ask; the inner one loads the
 * offer for the label, writes the answer to the form and may warn about the receiving account.
 */
import { useEffect, useRef } from 'react'
import { findOffer } from '@/confirmation/offerTypeCodes'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { fpsOfferHelpers } from '@/documents/offer/fpsOfferHelpers'
import { SwitchField } from '@/forms/fields/SwitchField'
import { anyField } from '@/forms/state/declareForm'
import { check } from '@/forms/validation/check'
import { isTrue } from '@/forms/validation/validators'
import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { isAllowApplicationFPS, isFPSRequestAgreed } from './fpsAgreement'
import { useApplicationOffer } from './useApplicationOffer'

interface FpsAgreementSwitcherProps {
  /** The title of the note about the receiving account. */
  readonly pageHeader?: TextKey
}

const isGiven = check({ handler: isTrue, message: 'fps/request/offer/error' })

/**
 * Kept apart from the exported component so that its hooks, including the loading of the offer,
 * run only while the consent is asked for.
 */
function Consent({ pageHeader }: FpsAgreementSwitcherProps) {
  useApplicationOffer()
  const offer = findOffer(useSelector(selectData(dataIds.OFFERS)), 'fpsServiceApplicationOffer')
  const hasNote = useSelector(selectData(dataIds.CONFIGS)).fpsServiceApplication?.showNoteInTransfers
  // A ref, because the popup has to be reachable at unmount but its change needn't draw anything.
  const note = useRef<Promise<unknown>>(undefined)
  const tell = (_: string, isOn: boolean) => {
    const text = localize('fps/request/connect/accountWarning')
    // The alert appears only on switching on, and only if the configuration wants it; switching
    // off shows nothing.
    if (isOn && hasNote) note.current = popupService.showAlert({ title: pageHeader && localize(pageHeader), text })
  }
  // The cleanup reads the ref when the component goes, so it closes the latest alert, which would
  // otherwise outlast the form it belongs to.
  useEffect(() => () => void (note.current && popupService.closePopup(note.current)), [])
  return (
    <SwitchField
      id="fpsAgreementSwitcher"
      name={anyField('fpsAgreement')}
      labelHtml={fpsOfferHelpers.getOfferModifiedLabel(offer, true)}
      validate={isGiven}
      secret
      onSwitch={tell}
      required
    />
  )
}

/**
 * Asks for the consent in the form's field "fpsAgreement", where the bank takes one and the customer hasn't given it yet.
 */
export function FpsAgreementSwitcher(props: FpsAgreementSwitcherProps) {
  const isAsked = useSelector(state => isAllowApplicationFPS(state) && !isFPSRequestAgreed(state))
  return isAsked && <Consent {...props} />
}
