/*
 * Shows card-to-card transfers in one of two ways, chosen by the configured provider. Either the
 * customer fills in the form here and answers the terms in a modal, or the provider's own page
 * opens in a window. In the second case this page draws just a loader and switches the p2pFrame
 * state, from which TransferFrameHost draws the window.
 */
import { useEffect } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { useSelector } from '@/core/store/hooks'
import { selectProvider } from '@/payments/cardTransferProvider'
import { PaymentPageBase } from '@/payments/page/PaymentPageBase'
import type { PaymentPageProps } from '@/payments/page/paymentPage'
import { rouble } from '@/payments/roubles/roubleTransfers'
import { RequireData } from '@/ui/data/RequireData'
import { Loader } from '@/ui/loader/Loader'
import { SumField } from '../SumField'
import { SourceCardFields, TargetCardFields } from './CardFields'
import { p2pFrameActions } from './frames/p2pFrameSlice'
import { paymentP2P } from './paymentP2P'
import { paymentP2PSelectors } from './paymentP2PSelectors'
import { IntervaleTermsModal } from './terms/IntervaleTermsModal'
import { settleTerms } from './terms/termsFlow'

function Fields() {
  // Closes open or requested terms when their form goes, also when the page is only filled again.
  useEffect(() => () => settleTerms(), [])
  // A typed source card has no record to take a currency from, so the sum is then in roubles.
  const currency = useSelector(state => paymentP2PSelectors.source(state)?.currencyIsoCode ?? rouble)
  return (
    <>
      <SourceCardFields />
      <TargetCardFields />
      <SumField
        page={paymentP2P}
        name={paymentP2P.form.fields.amount}
        labelText="common/amountNew"
        placeholderText="common/enterAmountNum"
        currency={currency}
      />
    </>
  )
}

/** Opens the provider's own page in a window over this one. */
function ProvidersPage() {
  // The empty list ties the window to this component: it opens once on mounting and closes on
  // unmounting.
  useEffect(() => {
    p2pFrameActions.open()
    return () => p2pFrameActions.close()
  }, [])
  // The window takes its address from the same configs, so they are required here although the
  // loader itself doesn't use them.
  return (
    <RequireData types={[dataIds.CONFIGS]}>
      <Loader />
    </RequireData>
  )
}

export function PaymentP2PPage({ embedding }: PaymentPageProps) {
  // No hook follows in this component, so the early return keeps the order of hooks intact when
  // the provider changes.
  if (useSelector(state => selectProvider(state).p2pServiceId === 'SBCTechnology')) return <ProvidersPage />
  return (
    <>
      <PaymentPageBase page={paymentP2P} embedding={embedding}>
        <Fields />
      </PaymentPageBase>
      <IntervaleTermsModal />
    </>
  )
}
