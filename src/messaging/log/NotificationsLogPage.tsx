import { useLayoutEffect, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { LabeledField } from '@/forms/dates/LabeledField'
import { PeriodPicker } from '@/forms/dates/PeriodPicker'
import { checkPeriod, type Period, periodConditions } from '@/forms/dates/wholeDays'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { useForm } from '@/forms/state/useForm'
import { Text } from '@/i18n/localize'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { Button } from '@/ui/button/Button'
import { Page } from '@/ui/page/Page'
import { FetchStatusView } from '@/ui/status/FetchStatusView'
import { PagedList } from '../lists/PagedList'
import { logRows } from './logRows'
import { fetchNotificationsLog } from './notificationsLog'

/** `dateStart` and `dateEnd` are the fields of the narrow page. */
const form = declareForm<Period & { readonly dateStart?: string; readonly dateEnd?: string }>(
  'UserNotificationLogFilterForm',
)

const usualPageSize = 10

interface FilterProps {
  readonly onApply: (period: Period) => void
}

function NarrowFilter({ onApply }: FilterProps) {
  const values = useSelector(form.values)
  const apply = () => onApply({ periodFrom: values.dateStart, periodTo: values.dateEnd })
  return <PeriodPicker labelText="history/period" formValues={{ ...values }} onAfterSubmit={apply} onClose={apply} />
}

function WideFilter({ onApply }: FilterProps) {
  const { valid } = useForm()
  const isBusy = useSelector(({ userNotificationsLog }) => userNotificationsLog.status === fetchStatuses.FETCHING)
  const clear = () => {
    form.reset()
    onApply({})
  }
  return (
    <div className="ryx-log-filter">
      <LabeledField name={form.fields.periodFrom} labelText="user/activities/fromDate" validateOnChange />
      <LabeledField name={form.fields.periodTo} labelText="user/activities/toDate" />
      <SubmitButton isBusy={isBusy} text={<Text k="common/apply" />} />
      {valid && <Button classModifiers="second" onClick={clear} text={<Text k="common/clear" />} />}
    </div>
  )
}

/** The SMS and pushes that the bank has delivered. */
export function NotificationsLogPage() {
  const Filter = useIsNarrow() ? NarrowFilter : WideFilter
  const { list, status } = useSelector(({ userNotificationsLog }) => userNotificationsLog)
  const { notificationLog } = useSelector(selectData(dataIds.CONFIGS))
  const [period, setPeriod] = useState<Period>({})
  const apply = (next: Period) => setPeriod({ ...next })
  useLayoutEffect(() => void fetchNotificationsLog(periodConditions(period)), [period])
  return (
    <Page>
      <BoundForm form={form} destroyOnUnmount={false} validate={checkPeriod} onSubmit={apply}>
        <Filter onApply={apply} />
      </BoundForm>
      <HeaderBlock>
        <FetchStatusView state={{ status }} onReload={() => apply(period)}>
          <PagedList
            entries={logRows(list)}
            row={row => row}
            pageSize={notificationLog?.pageSize || usualPageSize}
            emptyText="user/notifications/empty"
          />
        </FetchStatusView>
      </HeaderBlock>
    </Page>
  )
}
