/*
 * Frames the first step of a registration questionnaire, around fields that its callers supply.
 * One component puts the step behind the state of the request for the field descriptions, the
 * other ends the form with the captcha, the banners and the terms. The bank's terms decide whether
 * a required switch, a bare link or nothing comes last.
 */
import type { ReactNode } from 'react'
import { captchaPlacements } from '@/core/serverValues'
import { useSelector } from '@/core/store/hooks'
import { SwitchField } from '@/forms/fields/SwitchField'
import { anyField } from '@/forms/state/declareForm'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { bannerAreaCodes } from '@/products/banners/bannerGrounds'
import { FetchStatusView } from '@/ui/status/FetchStatusView'
import { OutsideLink } from '@/ui/text/OutsideLink'
import { CaptchaBlock } from '../captcha/CaptchaBlock'
import { isAccepted } from '../enrolment/isAccepted'
import { LoginBanners } from '../login/LoginBanners'
import { registrationActions } from './registrationActions'

/**
 * Built once, so that every render hands LoginBanners the same array.
 */
const grounds = [bannerAreaCodes.IC_REGISTRATION_BOTTOM, bannerAreaCodes.MOB_REGISTRATION_BOTTOM]

/** Shows the first step when the bank's description of its fields has arrived. */
export function WithQuestionnaire({ children }: { readonly children: ReactNode }) {
  // A reload runs fetchQuestionnaire, whose answer lands in this same slice and so renders the
  // view again.
  const state = useSelector(({ registrationQuestionnaire }) => registrationQuestionnaire)
  return (
    <FetchStatusView state={state} onReload={registrationActions.fetchQuestionnaire}>
      {children}
    </FetchStatusView>
  )
}

interface QuestionnaireEndProps {
  /**
   * Here acceptTerm says whether consent is asked for. The customer's answer is kept in the form
   * under the same name.
   */
  readonly terms: { readonly acceptTerm?: boolean; readonly url?: string }
  readonly label: TextKey
  readonly linkText: TextKey
  /** The link continues the sentence of the label. */
  readonly isOneSentence?: boolean
}

/** What follows the fields of both questionnaires: the picture code, the banners and the terms. */
export function QuestionnaireEnd({ terms, label, linkText, isOneSentence = false }: QuestionnaireEndProps) {
  // Without a url this is false, which React renders as nothing, so the places that use it need no
  // check.
  const link = Boolean(terms.url) && (
    <OutsideLink className="ryx-enrolment__link" href={terms.url}>
      <Text k={linkText} />
    </OutsideLink>
  )
  const labelText = (
    <span>
      <Text k={label} /> {isOneSentence && link}
    </span>
  )
  // The link appears at most once: inside the label for one sentence, else as the tip of the
  // switch, or alone if no consent is asked for.
  return (
    <>
      <CaptchaBlock placement={captchaPlacements.REGISTRATION} isHorizontal />
      <LoginBanners groundIds={grounds} />
      {terms.acceptTerm ? (
        <SwitchField
          name={anyField('acceptTerm')}
          labelText={labelText}
          tipText={!isOneSentence && link}
          validate={isAccepted}
          required
        />
      ) : (
        !isOneSentence && link
      )}
    </>
  )
}
