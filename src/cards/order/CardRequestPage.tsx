/*
 * Loads what an order needs, restores the order and then hands over to the form, for debit,
 * virtual and credit cards alike. The kind comes from the forced card kind and the parentCardId in
 * the address. Order starts as loading and becomes ready or failed; a reload sets it back to
 * loading. The loaded data enter the store before the form is mounted, because the form reads its
 * catalogue only once.
 */
import { useEffect, useMemo, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { useSelector } from '@/core/store/hooks'
import { sameCustomer } from '@/core/store/reset'
import { formActions } from '@/forms/state/formSlice'
import { useTranslator } from '@/i18n/localize'
import { getQueryParamFromLocation } from '@/platform/urlHelpers'
import { deliveryData } from '@/productPages/delivery/deliverySelectors'
import { RequireData } from '@/ui/data/RequireData'
import { Loader } from '@/ui/loader/Loader'
import { Page } from '@/ui/page/Page'
import { FetchFailure } from '@/ui/status/FetchStatusView'
import { CardRequestForm } from './CardRequestForm'
import { cardRequestActions, cardRequestForm } from './cardRequestSlice'
import { fetchOrderData, resumeOrder } from './fillOrder'
import { type CardKindId, type OrderKind, orderKind } from './orderKinds'

const { ACCOUNTS, CARDS, DEPOSITS, COUNTRIES, CURRENCIES, USER_INFO } = dataIds
const { CARD_VENDORS, CARD_SERVICE_SCHEMES, CARD_BLOCK_REMINDERS } = dataIds

/** Without these neither the choice of the card nor the name on it can be shown. */
const needed = [CARD_VENDORS, USER_INFO]
const lists = [
  ACCOUNTS,
  CARDS,
  DEPOSITS,
  COUNTRIES,
  CURRENCIES,
  CARD_SERVICE_SCHEMES,
  CARD_BLOCK_REMINDERS,
  ...deliveryData,
]

function Order({ kind }: { readonly kind: OrderKind }) {
  const [status, setStatus] = useState<'loading' | 'failed' | 'ready'>('loading')
  const title = useTranslator()(kind.heading)

  // Runs again when status returns to loading, which is how a reload repeats the request; in the
  // other states it stops at once. An answer that arrives after the cleanup is dropped.
  useEffect(() => {
    if (status !== 'loading') return
    let isOpen = true
    // Taken before the request and checked after it, so that data requested for one customer do
    // not end up in the order of the next.
    const isSameCustomer = sameCustomer()
    void fetchOrderData(kind).then(loaded => {
      if (!isOpen || !isSameCustomer()) return
      if (loaded) {
        cardRequestActions.setLoadedData(loaded)
        resumeOrder(kind)
      }
      setStatus(loaded ? 'ready' : 'failed')
    })
    return () => {
      isOpen = false
    }
  }, [kind, status])

  // The form clears only the secrets on the screen, and on a later step the code word is not there.
  useEffect(
    () => () =>
      formActions.change({ form: cardRequestForm.name, field: `${kind.formCode}.codeWord`, value: undefined }),
    [kind],
  )

  if (status === 'ready') return <CardRequestForm kind={kind} title={title} />
  return (
    <Page title={title}>
      {status === 'failed' ? <FetchFailure onReload={() => setStatus('loading')} /> : <Loader />}
    </Page>
  )
}

function CardRequestPage({ forcedCardKind }: { readonly forcedCardKind: CardKindId }) {
  const parentCardId = useSelector(({ routing }) => getQueryParamFromLocation(routing.location, 'parentCardId'))
  // The memo matters to Order, whose effects depend on kind: a new object at each render would run
  // the cleanup that erases the code word while it is being typed. An empty parentCardId is
  // treated as absent.
  const kind = useMemo(() => orderKind(forcedCardKind, parentCardId || undefined), [forcedCardKind, parentCardId])
  return (
    <RequireData types={needed} optional={lists}>
      <Order key={kind.formCode} kind={kind} />
    </RequireData>
  )
}

export const DebitCardRequestPage = () => <CardRequestPage forcedCardKind="DEBET" />
export const VirtualCardRequestPage = () => <CardRequestPage forcedCardKind="VIRTUAL" />
export const CreditCardRequestPage = () => <CardRequestPage forcedCardKind="CREDIT" />
