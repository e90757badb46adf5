import { useEffect } from 'react'
import { Navigate, useParams } from 'react-router'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { LinkPicker } from '@/forms/choices/LinkPicker'
import { LabeledField } from '@/forms/dates/LabeledField'
import { useForm } from '@/forms/state/useForm'
import { formatSecondsToMinutesSeconds } from '@/i18n/dates/durations'
import { serverDate } from '@/i18n/dates/format'
import { localize, Text } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import type { ProductRecord } from '@/products/productRecords'
import { RequireData } from '@/ui/data/RequireData'
import { ListComponent } from '@/ui/list/ListComponent'
import { Loader } from '@/ui/loader/Loader'
import { Page } from '@/ui/page/Page'
import { RefreshButton } from '@/ui/refresh/RefreshButton'
import { TransactionItem } from '../transactions/TransactionItem'
import { MiniStatementBlock } from './MiniStatementBlock'
import { StatementFooter } from './StatementFooter'
import { DirectionsField, PeriodChoice, pickRange, rangeChoice, StatementForm, showFirstPage } from './StatementForm'
import { StatementProduct } from './StatementProduct'
import {
  findProduct,
  isStatementKind,
  listIds,
  type StatementKind,
  type StatementOwner,
  statementKinds,
} from './statementKinds'
import {
  isMiniChosen,
  overDepth,
  periodErrors,
  requestStatement,
  selectDepth,
  selectStatementInfo,
  statementForm,
} from './statementPeriod'
import { refusalOf, selectRowsOfDays } from './statementRows'
import { transactionsActions } from './transactionsSlice'
import { useRefreshLock } from './useRefreshLock'

const { fields } = statementForm

/** Requests the chosen statement. An invalid period becomes the last week, and one that is too long is shortened. */
function fetchChosen(owner: StatementOwner) {
  const isMini = isMiniChosen(getState(), owner.kind)
  if (!isMini) {
    if (Object.keys(periodErrors(statementForm.values())).length > 0) pickRange('thisWeek')
    const cut = overDepth(statementForm.values(), selectDepth(getState()))
    if (cut) {
      statementForm.change('dateStart', cut.dateStart)
      void popupService.showAlert({ title: localize('popup/error'), text: localize(...cut.message) })
    }
  }
  void requestStatement(owner, isMini)
}

interface ListProps {
  readonly kind: StatementKind
  readonly product: ProductRecord
  readonly pageSize: number
  readonly lockedFor: number
}

function StatementList({ kind, product, pageSize, lockedFor }: ListProps) {
  const refresh = useForm(statementForm).handleSubmit()
  const rows = useSelector(selectRowsOfDays)
  const days = useSelector(({ transactions }) => transactions.asked?.days)
  const offset = useSelector(({ transactions }) => transactions.offset)
  const currencyIsoCode = useSelector(({ transactions }) => transactions.currencyIsoCode)
  const { statementInfo, operationsHistoryInfo: history } = useSelector(selectData(dataIds.CONFIGS))
  const serverTimeZone = history?.showTimeInUserTimezone === false ? history.serverTimeZone : undefined
  const isFetching = rows.status === fetchStatuses.FETCHING
  return (
    <>
      {serverTimeZone && history?.showServerTimezone && (
        <p className="ryx-statement-note">
          <Text k="transactions/timeZone" args={[serverTimeZone]} />
        </p>
      )}
      <ListComponent
        items={rows}
        itemComponent={TransactionItem}
        itemProps={{
          isNumbered: 'true',
          serverTimeZone,
          currencyIsoCode,
          showTime: statementInfo?.showTime ?? true,
          product: kind,
          productIsoCode: product.currencyIsoCode,
        }}
        textResource={{
          header: (
            <Text k="transactions/statementHeader" args={[serverDate(days?.beginDate), serverDate(days?.endDate)]} />
          ),
          empty: <Text k={statementKinds[kind].empty} />,
          error: refusalOf(rows),
        }}
        link={
          <span className="ryx-statement-refresh">
            <span role="timer">{formatSecondsToMinutesSeconds(lockedFor)}</span>
            <RefreshButton isBusy={isFetching} disabled={isFetching || lockedFor > 0} onClick={() => void refresh()} />
          </span>
        }
        pages={{ pageSize, value: offset, onChange: transactionsActions.setOffset }}
      />
      <StatementFooter product={product} />
    </>
  )
}

function Statement({ kind, product }: Pick<ListProps, 'kind' | 'product'>) {
  const { id } = product
  const { seconds, lock } = useRefreshLock()
  const isMini = useSelector(state => isMiniChosen(state, kind))
  const isAsked = useSelector(({ transactions: { asked } }) => asked?.kind === kind && asked.id === id)
  const pageSize = useSelector(state => selectStatementInfo(state)?.recordsCount || 10)
  useEffect(() => fetchChosen({ kind, id }), [kind, id])

  const apply = () => {
    fetchChosen({ kind, id })
    lock()
  }
  const list = isMini ? (
    <MiniStatementBlock pageSize={pageSize} />
  ) : (
    <StatementList kind={kind} product={product} pageSize={pageSize} lockedFor={seconds} />
  )
  return (
    <Page>
      <StatementProduct kind={kind} product={product} />
      <StatementForm className="ryx-statement-form" onSubmit={() => seconds === 0 && apply()}>
        <PeriodChoice kind={kind} onPick={apply} />
        {!isMini && (
          <>
            <div className="ryx-statement-form__days">
              <LabeledField name={fields.dateStart} labelText="periodicPayment/startDate" onChange={showFirstPage} />
              <LabeledField name={fields.dateEnd} labelText="periodicPayment/endDate" onChange={showFirstPage} />
            </div>
            <div className="ryx-statement-form__choices">
              <LinkPicker {...rangeChoice} onPick={pickRange} />
              <DirectionsField />
            </div>
          </>
        )}
      </StatementForm>
      {isAsked ? list : <Loader />}
    </Page>
  )
}

function OfProduct({ kind, id }: StatementOwner) {
  const product = useSelector(state => findProduct(state, { kind, id }))
  return product && !product.isForeignBank ? (
    <Statement kind={kind} product={product} />
  ) : (
    <Navigate replace to="/transactions" />
  )
}

/** The statement of one product, with the form that requests it. */
export function TransactionsPage() {
  const { product: kind, productId = '' } = useParams()
  if (!isStatementKind(kind)) return <Navigate replace to="/transactions" />
  return (
    <RequireData key={kind} types={[listIds[kind]]}>
      <OfProduct kind={kind} id={productId} />
    </RequireData>
  )
}
