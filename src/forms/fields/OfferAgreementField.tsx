import type { MouseEvent } from 'react'
import { openLink } from '@/platform/openLink'
import { SafeHtml } from '@/ui/SafeHtml'
import { CollapsibleText } from '../frame/CollapsibleText'
import { anyField } from '../state/declareForm'
import { check } from '../validation/check'
import { isTrue } from '../validation/validators'
import { SwitchField } from './SwitchField'

/** The terms that the bank shows before an operation. */
export interface Offer {
  /** Markup. */
  readonly text?: string | null
  /** The customer has to agree. */
  readonly needApprove?: boolean
}

interface OfferAgreementFieldProps {
  readonly data: Offer | null | undefined
  readonly onSwitch?: (name: string, value: boolean) => void
  readonly textAlignJustify?: boolean
  readonly smallText?: boolean
  /** Terms that need no consent: the whole text, or none of it. Usually a few lines show. */
  readonly terms?: 'whole' | 'none'
}

const validateOfferApprove = check({ handler: isTrue, message: 'common/offer/agreement/accept' })

/** A tap on a document opens it where the phone can show it. */
function openDocument(event: MouseEvent) {
  const link = event.target instanceof Element ? event.target.closest('a') : null
  if (!link?.href.includes('.pdf')) return
  event.preventDefault()
  event.stopPropagation()
  openLink(link.href)
}

/** The bank's terms, and where they ask for it the customer's consent: the form's field "offerSwitcher". */
export function OfferAgreementField({ data, onSwitch, textAlignJustify, smallText, terms }: OfferAgreementFieldProps) {
  if (data?.needApprove) {
    return (
      <div className="ryx-offer-approve" onClickCapture={openDocument}>
        <SwitchField
          name={anyField('offerSwitcher')}
          labelHtml={data.text ?? ''}
          validate={validateOfferApprove}
          required
          // Nobody has agreed on another device or in an earlier visit.
          secret
          onSwitch={onSwitch}
          textAlignJustify={textAlignJustify}
          smallText={smallText}
        />
      </div>
    )
  }
  if (!data?.text || terms === 'none') return null
  const text = <SafeHtml html={data.text} />
  return terms === 'whole' ? <div className="ryx-offer">{text}</div> : <CollapsibleText>{text}</CollapsibleText>
}
