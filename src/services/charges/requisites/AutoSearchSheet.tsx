/*
 * Shows the settings of the automatic search in a modal sheet, for fines, taxes and housing alike.
 * The subscription is requested on mount and read from the store, and the switch calls the action
 * that turns it on or off. The choice of push notifications appears only while the subscription is
 * on.
 */
import { Suspense } from 'react'
import { useSelector } from '@/core/store/hooks'
import { retryingLazy } from '@/core/utils/retryingLazy'
import { useMountEffect } from '@/core/utils/useMountEffect'
import { SwitchField } from '@/forms/fields/SwitchField'
import { localize, Text } from '@/i18n/localize'
import { DetailRows } from '@/payments/charges/ChargeSheet'
import type { InfoRow } from '@/ui/details/infoRows'
import { Loader } from '@/ui/loader/Loader'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { ModalFrame } from '@/ui/modal/ModalFrame'
import { chargeSearchActions } from './chargeSearchActions'
import type { OfKind } from './requisitesSlice'
import { type SearchRequisites, searchKinds } from './searchKinds'

/**
 * The dynamic import leaves the code of the notifications page unloaded until the switch is
 * needed. React's lazy components expect a default export, so the named one is picked out here.
 */
const lazyPushSwitch = retryingLazy(() =>
  import('@/history/activity/NotificationSubscriptionsPage').then(module => module.NotificationSubscriptionsPage),
)

/**
 * Becomes the name of the first row, placed before the rows that the caller builds.
 */
const headings = {
  fines: 'charges/fines/ip/autosearch/requisites',
  taxes: 'charges/taxes/ip/autosearch/requisites',
  housing: 'charges/housing/autosearch/requisites',
} as const

interface AutoSearchProps extends OfKind {
  /**
   * The caller builds the rows, since the saved requisites differ by kind: documents for fines,
   * personal data for taxes.
   */
  readonly rowsOf: (saved: SearchRequisites) => readonly InfoRow[]
}

function AutoSearchBlock({ kind, rowsOf }: AutoSearchProps) {
  const { requisites, subscription = false, subscriptionResult } = useSelector(({ charges }) => charges.IP[kind])
  const { fetchSubscription, subscribeCharges, unsubscribeCharges } = chargeSearchActions
  const { switchText, serviceType } = searchKinds[kind]
  // Stands above the early returns, as hooks must, so the subscription is requested even if there
  // are no requisites.
  useMountEffect(() => void fetchSubscription(kind))
  const PushSwitch = lazyPushSwitch()
  // Without requisites there is nothing to search by, so this check comes first and not even the
  // loader is shown.
  if (!requisites) return null
  // Reading the subscription hides the whole block. Changing it sets subscribing instead, which
  // merely locks the switch and leaves the rows in view.
  if (subscriptionResult.fetching) return <Loader />
  return (
    <>
      <SwitchField
        switch
        name="autoSearch"
        labelText={switchText}
        value={subscription}
        readOnly={subscriptionResult.subscribing}
        onSwitch={(_, isOn) => void (isOn ? subscribeCharges : unsubscribeCharges)(kind)}
      />
      {subscription && (
        <Suspense fallback={<Loader />}>
          <PushSwitch serviceType={serviceType} />
        </Suspense>
      )}
      <DetailRows rows={[{ name: localize(headings[kind]), value: '%HEADER%' }, ...rowsOf(requisites)]} />
    </>
  )
}

/** The settings of the automatic search for charges: whether it is on, how it notifies, and the requisites. */
export const AutoSearchSheet = (props: AutoSearchProps) => (
  <ModalFrame id={searchKinds[props.kind].sheet}>
    <div className="ryx-form">
      <ModalTitle>
        <Text k="charges/housing/search/autoSearchButton" />
      </ModalTitle>
      <AutoSearchBlock {...props} />
    </div>
  </ModalFrame>
)
