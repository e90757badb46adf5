/*
 * Renders a one-line stamp for a document that has an answer, adding date and time when the answer
 * carries a moment. The wording comes from a callback in the request, so a request without that
 * callback gets no stamp.
 */
import { documentSteps } from '@/core/serverValues'
import { mergeModifiers } from '@/core/utils/classNames'
import { localize, Text } from '@/i18n/localize'
import { formatTimezoneZonedDate } from '@/i18n/periods'
import type { ConfirmationRequest, ConfirmationResponse } from '../records'

interface ConfirmationDocumentAsideProps {
  readonly response?: ConfirmationResponse | undefined
  readonly params: ConfirmationRequest
}

/** The bank's stamp on a document that it has answered. */
export function ConfirmationDocumentAside({ response, params }: ConfirmationDocumentAsideProps) {
  const stamp = response && params.getStampText?.(response, params)
  if (!stamp) return null
  // A status in the request wins over the answer's own; with `||`, an empty one falls back to the
  // answer too.
  const isDeclined = (params.status || response.status) === documentSteps.DECLINED
  const signed = response.signDate ?? response.date
  const moment = [formatTimezoneZonedDate(signed, 'DD.MM.YYYY'), formatTimezoneZonedDate(signed, 'HH:mm')]
  return (
    <p className={mergeModifiers('ryx-signed__stamp', isDeclined && 'declined')}>
      {localize.textPropsPrepare(stamp)} {signed && <Text k="confirmations/stampDate" args={moment} />}
    </p>
  )
}
