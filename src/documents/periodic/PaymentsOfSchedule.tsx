/*
 * Shows a link that opens and closes the list of a schedule's single payments. The outer component
 * keeps the open state and mounts the list only while it is open, so the list's texts and settings
 * are read only then. Each line has the weekday and date, the state in lower case and the sum.
 */
import { useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { DATE_ONLY_FORMAT } from '@/i18n/dates/patterns'
import { prepareDateString } from '@/i18n/dates/read'
import { Text, useTranslator } from '@/i18n/localize'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { MoneySum } from '@/ui/money/MoneySum'
import type { OperationDocument } from '../operationRecords'
import { getOperationStatusName } from '../operationStatus'
import './PaymentsOfSchedule.css'

interface PaymentsOfScheduleProps {
  readonly payments: NonNullable<OperationDocument['payments']>
  readonly currencyIso: string | undefined
}

/**
 * The list key is `id`, or `date` without one, so payments that lack an id must differ in their
 * dates. The currency is shared by all the lines, since a payment brings only its amount.
 */
function Payments({ payments, currencyIso }: PaymentsOfScheduleProps) {
  const translate = useTranslator()
  const configs = useSelector(selectData(dataIds.CONFIGS))
  return (
    <ul className="ryx-schedule-payments" aria-label={translate('periodicPayment/schedule')}>
      {payments.map(({ id, date, amount, status }) => (
        <li key={id ?? date}>
          <span>
            {date ? prepareDateString(date).format(`dd, ${DATE_ONLY_FORMAT}`) : <Text k="common/dateUndefined" />}{' '}
            <span className="ryx-schedule-payments__status">
              {getOperationStatusName(status, configs).toLowerCase()}
            </span>
          </span>{' '}
          <MoneySum amount={amount} currencyIso={currencyIso} withCoins />
        </li>
      ))}
    </ul>
  )
}

/** A link that shows and hides the single payments of a schedule. */
export function PaymentsOfSchedule(props: PaymentsOfScheduleProps) {
  // The state is local and starts closed, so a newly mounted link hides its payments again.
  const [isOpenPayments, setOpenPayments] = useState(false)
  return (
    <>
      <StyledLink onClick={() => setOpenPayments(!isOpenPayments)}>
        <Text k={isOpenPayments ? 'periodicPayment/hideGraph' : 'periodicPayment/showGraph'} />
      </StyledLink>
      {isOpenPayments && <Payments {...props} />}
    </>
  )
}
