/*
 * Lets the customer choose a product and the terms of its statement, then requests the statement
 * and moves to the page that shows it. The address decides which product is chosen: picking
 * another one replaces the address, and the form field follows it. The period, the directions and
 * the wish for a mini statement live in `statementForm`, outside the components, so they can
 * outlast a change of address. Dates are checked before a request can be sent, and a lock holds
 * back the next one for some seconds.
 */
import { useLayoutEffect, useMemo, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import { historyPeriods, operationDirectionOptions } from '@/documents/historyFilters'
import { LinkPicker } from '@/forms/choices/LinkPicker'
import { PeriodPicker } from '@/forms/dates/PeriodPicker'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { BoundForm } from '@/forms/state/BoundForm'
import { useFormValues } from '@/forms/state/formValues'
import { bankToday } from '@/i18n/bankTime'
import { localize, Text } from '@/i18n/localize'
import { useParams } from '@/navigation/RoutedPage'
import { hasReturned } from '@/platform/browserSteps'
import { navigation } from '@/platform/navigation'
import { useLocation } from '@/platform/routerAdapter'
import { routerHistory } from '@/platform/routerHistory'
import { getProductUrl, isAccount } from '@/products/helpers/kinds'
import { productItemsMap } from '@/products/pickers/itemsMaps'
import type { ProductRecord } from '@/products/productRecords'
import { Button } from '@/ui/button/Button'
import { RequireData } from '@/ui/data/RequireData'
import { Page } from '@/ui/page/Page'
import { historyProducts } from '../filter/historyProducts'
import { periodUntilToday } from '../filter/operationsFilter'
import { BankTimeNote } from './BankTimeNote'
import { PeriodChoice } from './PeriodChoice'
import { statementForm } from './statementForm'
import { isStatementKind, listIds } from './statementKinds'
import { offersMini, overDepth, periodErrors, requestStatement, selectDepth } from './statementPeriod'
import { useRefreshLock } from './useRefreshLock'
import './statements.css'

/** The state of an address that the customer has reached by picking a product: the chosen period is kept. */
const picked = 'picked'

const byKey = { titleLocResKey: 'name' } as const

/** The product named in the address. If the page was opened for one product, it offers only products of its kind. */
function useProductChoice() {
  // In spite of its name, this may be the id of an account or a deposit too, as the lookup below
  // covers all three lists.
  const { cardId } = useParams()
  const { search } = useLocation()
  const accounts = useSelector(selectData(dataIds.ACCOUNTS))
  const cards = useSelector(selectData(dataIds.CARDS))
  const deposits = useSelector(selectData(dataIds.DEPOSITS))
  return useMemo(() => {
    const chosen = [...accounts, ...cards, ...deposits].find(({ id, isForeignBank }) => id === cardId && !isForeignBank)
    // True if the address names a known product and has no `filterType`. With no product chosen
    // all kinds are offered, and `pick` then adds `filterType=all`, so the first pick doesn't
    // narrow the list to one kind.
    const isOneKind = chosen !== undefined && !search.includes('filterType')
    const inUse = historyProducts.getProducts({ accounts, cards, deposits })
    // An account is offered through its card, unless the card is not in use.
    const isShownByCard = (product: ProductRecord) =>
      isAccount(product) && product.cards?.some(card => inUse.some(({ id }) => id === card.id))
    // Leaves out products of other banks and accounts that a card in use stands for. For one kind,
    // only products with the `entityType` of the chosen one remain.
    const usual = inUse
      .filter(product => !product.isForeignBank && !isShownByCard(product))
      .filter(({ entityType }) => !isOneKind || entityType === chosen.entityType)
    // Replaces the address instead of adding one, so that going back doesn't step through every
    // product tried. The `picked` state tells the form to keep its period.
    const pick = (id: string | number) =>
      routerHistory.replace(`/transactions/${encodeURIComponent(id)}${isOneKind ? '' : '?filterType=all'}`, picked)
    // The chosen product must be in the list even if the filters dropped it, for example an
    // account opened directly although its card is in use. It is then put first. `includes`
    // compares objects, so the lists must share the same records.
    return { chosen, pick, offered: chosen && !usual.includes(chosen) ? [chosen, ...usual] : usual }
  }, [accounts, cards, deposits, cardId, search])
}

/** Starts with the last week and all directions, unless the customer comes back or has only picked another product. */
function useFreshForm(isPicked: boolean) {
  // State keeps the answer of the first render. If it were computed anew each time, a later change
  // of the address could reset a period that the customer has already set.
  const [isKept] = useState(isPicked || hasReturned())
  // A layout effect runs before the browser paints, so values from an earlier visit don't flash
  // up.
  useLayoutEffect(() => {
    // Even a form that should be kept is filled if it has no start date yet.
    if (isKept && statementForm.values().dateStart) return
    pickPeriod('thisWeek')
    statementForm.change('operationType', [])
  }, [isKept])
}

/**
 * Serves both the first filling of the form and the period picker. The day is read at each call
 * and is the bank's, so a period ends on the bank's today even if the customer's date differs.
 */
function pickPeriod(id: string) {
  const { dateStart, dateEnd } = periodUntilToday(id, bankToday())
  statementForm.change('dateStart', dateStart)
  statementForm.change('dateEnd', dateEnd)
}

function StatementRequest() {
  const { chosen, offered, pick } = useProductChoice()
  const chosenKind = getProductUrl(chosen)
  // A product whose kind has no statement gives undefined, as does a missing product. Either way
  // the button stays disabled.
  const kind = isStatementKind(chosenKind) ? chosenKind : undefined
  const depth = useSelector(selectDepth)
  const { isMini: wantsMini, dateStart, dateEnd } = useFormValues(statementForm, ['isMini', 'dateStart', 'dateEnd'])
  // The wish stays in the form while the product changes. If the mini statement is wanted and a
  // product without one is picked, the period fields appear; picking a suitable card again brings
  // the mini statement back.
  const isMini = useSelector(state => offersMini(state, kind)) && wantsMini === true
  const isFetching = useSelector(({ transactions }) => transactions.list.status === fetchStatuses.FETCHING)
  const { seconds, lock } = useRefreshLock()
  useFreshForm(useLocation().state === picked)
  // Copies the product of the address into the form, and empties the field if the address names no
  // known product.
  useLayoutEffect(() => statementForm.change('product', chosen?.id), [chosen?.id])

  const period = { dateStart, dateEnd }
  // Only the first error is shown. A mini statement has no period, so wrong dates left in the
  // hidden fields must not block it.
  const [error] = isMini ? [] : Object.values(periodErrors(period))
  // The depth is compared only for a period without errors. The result carries a message and the
  // start date that would fit.
  const cut = error ? undefined : overDepth(period, depth)
  // Moves the start date and leaves the end as it is. It runs when the picker is submitted or
  // closed, and does nothing if the period fits.
  const cutPeriod = () => cut && statementForm.change('dateStart', cut.dateStart)
  const isReady = kind && chosen && !error && !isFetching && seconds === 0
  const apply = () => {
    // The form's own submit also calls this, and the disabled button doesn't stop that way, so the
    // condition is checked again.
    if (!isReady) return
    // Not awaited: the next page opens at once, while the request is still running. An undefined
    // period asks for the mini statement.
    void requestStatement({ kind, id: chosen.id }, isMini ? undefined : period)
    lock()
    navigation.move(`/transactions-view/${kind}/${encodeURIComponent(chosen.id)}`)
  }
  return (
    <Page
      footer={
        <Button disabled={!isReady} onClick={apply}>
          <Text k="history/transactions/apply" />
        </Button>
      }
    >
      <BoundForm form={statementForm} className="ryx-statement-form" validate={periodErrors} onSubmit={apply}>
        <ProductPicker
          name={statementForm.fields.product}
          items={offered}
          itemsMap={productItemsMap}
          required
          hideClearLink
          hideAmount
          withStatus
          minSearch={100}
          labelText="history/transactions/selectProduct"
          pickText="history/transactions/emptyProduct"
          emptyText="history/noProducts"
          onPick={pick}
        />
        <PeriodChoice kind={kind} isMini={isMini} onPick={choice => statementForm.change('isMini', choice)} />
        <BankTimeNote />
        {!isMini && (
          <>
            <PeriodPicker
              items={historyPeriods}
              itemsMap={byKey}
              labelText="history/title/datePeriod"
              hasPeriodBtnModal
              invalid={Boolean(error)}
              customErrors={cut && [cut.message]}
              onAfterSubmit={cutPeriod}
              onClose={cutPeriod}
              onPick={pickPeriod}
            />
            {error && (
              <p className="ryx-form__error" role="alert">
                {localize.textPropsPrepare(error)}
              </p>
            )}
            <LinkPicker
              name={statementForm.fields.operationType}
              labelText="transactions/mini/transactionType"
              items={operationDirectionOptions}
              itemsMap={byKey}
              multipleSelect
            />
          </>
        )}
      </BoundForm>
    </Page>
  )
}

/** Asks for the product and the period of a statement, which the next page shows. */
export const ProductStatementPage = () => (
  <RequireData optional={Object.values(listIds)}>
    <StatementRequest />
  </RequireData>
)
