import { useLayoutEffect, useMemo } from 'react'
import { useLocation, useParams } from 'react-router'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import { PeriodPicker } from '@/forms/dates/PeriodPicker'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { useFormValues } from '@/forms/state/formValues'
import { localize, Text } from '@/i18n/localize'
import { navigation } from '@/platform/navigation'
import { routerHistory } from '@/platform/routerAdapter'
import { getProductUrl, isAccount } from '@/products/helpers/kinds'
import { productItemsMap } from '@/products/pickers/itemsMaps'
import type { ProductRecord } from '@/products/productRecords'
import { Button } from '@/ui/button/Button'
import { RequireData } from '@/ui/data/RequireData'
import { Page } from '@/ui/page/Page'
import { historyProducts } from '../filter/historyProducts'
import { DirectionsField, PeriodChoice, pickRange, rangeChoice, StatementForm } from './StatementForm'
import { isStatementKind, listIds } from './statementKinds'
import { isMiniChosen, periodErrors, requestStatement, selectDepth, statementForm } from './statementPeriod'
import { useRefreshLock } from './useRefreshLock'

/** The state of an address that the customer has reached by picking a product: the chosen period is kept. */
const picked = 'picked'

/** The product named in the address. If the page was opened for one product, it offers only products of its kind. */
function useProductChoice() {
  const { cardId } = useParams()
  const { search } = useLocation()
  const accounts = useSelector(selectData(dataIds.ACCOUNTS))
  const cards = useSelector(selectData(dataIds.CARDS))
  const deposits = useSelector(selectData(dataIds.DEPOSITS))
  return useMemo(() => {
    const chosen = [...accounts, ...cards, ...deposits].find(({ id, isForeignBank }) => id === cardId && !isForeignBank)
    const isOneKind = chosen !== undefined && !search.includes('filterType')
    const inUse = historyProducts.getProducts({ accounts, cards, deposits })
    // An account is offered through its card, unless the card is not in use.
    const isShownByCard = (product: ProductRecord) =>
      isAccount(product) && product.cards?.some(card => inUse.some(({ id }) => id === card.id))
    const usual = inUse
      .filter(product => !product.isForeignBank && !isShownByCard(product))
      .filter(({ entityType }) => !isOneKind || entityType === chosen.entityType)
    const pick = (id: string | number) =>
      routerHistory.replace(`/transactions/${encodeURIComponent(id)}${isOneKind ? '' : '?filterType=all'}`, picked)
    return { chosen, pick, offered: chosen && !usual.includes(chosen) ? [chosen, ...usual] : usual }
  }, [accounts, cards, deposits, cardId, search])
}

function StatementRequest() {
  const { chosen, offered, pick } = useProductChoice()
  const isResumed = useLocation().state === picked
  const chosenKind = getProductUrl(chosen)
  const kind = isStatementKind(chosenKind) ? chosenKind : undefined
  const depth = useSelector(selectDepth)
  const isMini = useSelector(state => isMiniChosen(state, kind))
  const isFetching = useSelector(({ transactions }) => transactions.list.status === fetchStatuses.FETCHING)
  const days = useFormValues(statementForm, ['dateStart', 'dateEnd'])
  const { seconds, lock } = useRefreshLock()
  useLayoutEffect(() => statementForm.change('product', chosen?.id), [chosen?.id])

  const [error] = isMini ? [] : Object.values(periodErrors(days, depth))
  const isReady = kind && chosen && !error && !isFetching && seconds === 0
  const apply = () => {
    if (!isReady) return
    void requestStatement({ kind, id: chosen.id }, isMini)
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
      <StatementForm className="ryx-statement-form" depth={depth} isKept isResumed={isResumed} onSubmit={apply}>
        <ProductPicker
          name={statementForm.fields.product}
          items={offered}
          itemsMap={productItemsMap}
          required
          hideClearLink
          hideAmount
          withStatus
          titleUnderBalance
          minSearch={100}
          labelText="history/transactions/selectProduct"
          pickText="history/transactions/emptyProduct"
          emptyText="history/noProducts"
          onPick={pick}
        />
        <PeriodChoice kind={kind} />
        {!isMini && (
          <>
            <PeriodPicker
              {...rangeChoice}
              labelText="history/title/datePeriod"
              hasPeriodBtnModal
              formValues={days}
              invalid={Boolean(error)}
              onPick={pickRange}
            />
            {error && (
              <p className="ryx-form__error" role="alert">
                {localize.textPropsPrepare(error)}
              </p>
            )}
            <DirectionsField labelText="transactions/mini/transactionType" />
          </>
        )}
      </StatementForm>
    </Page>
  )
}

/** Asks for the product and the period of a statement, which the next page shows. */
export const ProductStatementPage = () => (
  <RequireData optional={Object.values(listIds)}>
    <StatementRequest />
  </RequireData>
)
