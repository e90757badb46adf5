/*
 * Shows the early repayment page of one credit and wraps it for the hosts that `hostsOf` returns.
 * The page compares the start of the credit's payment dates with the bank's current day and then
 * shows either a message or the form. The form gets its context, values and terms from
 * `useApplication`, hands them to the frame and the fields, and passes the submitted values to
 * `repayEarly`.
 */
import { dataIds } from '@/core/data/dataIds'
import { BoundForm } from '@/forms/state/BoundForm'
import { bankToday } from '@/i18n/bankTime'
import { readDay } from '@/i18n/dates/days'
import { Text } from '@/i18n/localize'
import { RequireData } from '@/ui/data/RequireData'
import { InfoText } from '@/ui/loader/InfoText'
import { hostsOf, RepaymentFrame } from '../repayment/RepaymentFrame'
import { CreditFact } from '../repayment/RepaymentNotes'
import { sourceData } from '../repayment/repaymentSources'
import type { RepaymentProps } from '../repayment/sendRepayment'
import { ofOneCredit } from './designs'
import { EarlyRepaymentFields, useApplication } from './EarlyRepaymentFields'
import { repayEarly } from './earlyRepayment'
import { earlyRepaymentForm } from './earlyRepaymentSlice'

function ApplicationForm({ isOnRoute, ...props }: RepaymentProps) {
  const { product } = props
  const form = earlyRepaymentForm.of(product.id)
  // The fields and `repayEarly` get this same object, so both work with one design and one form.
  const application = { ...props, design: ofOneCredit, form }
  // Undefined as long as there is no context. The fields are then left out and the frame is told
  // that repayment is impossible, as it also is until a repayment type is set.
  const shown = useApplication(ofOneCredit, form, product)
  return (
    <BoundForm
      form={form}
      className={isOnRoute ? 'ryx-page' : undefined}
      onSubmit={values => repayEarly(application, values)}
    >
      <RepaymentFrame
        title="credits/creditEarlyRepayment"
        isOnRoute={isOnRoute}
        isImpossible={!shown?.values.repaymentType || shown.terms.isImpossible}
      >
        <CreditFact label="earlyRepayment/contractNumber" value={product.contractNumber} />
        {shown && <EarlyRepaymentFields {...shown} application={application} />}
      </RepaymentFrame>
    </BoundForm>
  )
}

/** The early repayment of one credit, in part or in full. */
export function CreditEarlyRepaymentPage(props: RepaymentProps) {
  // Without a day the check is skipped and the form is shown. The comparison is strict: a start
  // day of yesterday gives the message, while today's gives the form.
  const firstDay = readDay(props.product.followPayDateStart)
  // The bank has not updated the credit's dates yet.
  if (firstDay && firstDay < bankToday()) {
    return (
      <InfoText>
        <Text k="earlyRepayment/temporarily/unavailable" />
      </InfoText>
    )
  }
  return (
    <RequireData optional={[...sourceData, dataIds.OFFERS, dataIds.WORK_CALENDAR]}>
      <ApplicationForm {...props} />
    </RequireData>
  )
}

export const {
  InWindow: CreditEarlyRepaymentInWindow,
  OnRoute: CreditEarlyRepaymentRoute,
  InOperation: CreditEarlyRepaymentInOperation,
} = hostsOf(CreditEarlyRepaymentPage)
