/*
 * Reads the activity types into the store on mounting and shows one switch for their push
 * messages. A move of the switch is saved through `updateActivityTypes`; afterwards the position
 * is worked out from the store again, so a refused change falls back without any code for undoing
 * it.
 */
import { useState } from 'react'
import { type FetchStatus, fetchStatuses } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import { useMountEffect } from '@/core/utils/useMountEffect'
import { SwitchField } from '@/forms/fields/SwitchField'
import { Text } from '@/i18n/localize'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { FetchStatusView } from '@/ui/status/FetchStatusView'
import { fetchActivityTypes, isPushEnabled, updateActivityTypes } from './subscriptions'

interface NotificationSubscriptionsProps {
  /** Only the events of this kind of service are switched. */
  readonly serviceType?: string
}

/** The switch for the push messages that the bank sends to the customer. */
export function NotificationSubscriptionsPage({ serviceType }: NotificationSubscriptionsProps) {
  const allTypes = useSelector(({ userActivities }) => userActivities.activityTypes)
  // The switch both reads its position from these types and saves to them. Without a `serviceType`
  // the whole list is kept.
  const types = allTypes.filter(type => !serviceType || type.serviceType === serviceType)
  const [status, setStatus] = useState<FetchStatus>(fetchStatuses.FETCHING)
  /** The new position, while it is being saved. */
  const [saving, setSaving] = useState<boolean>()

  // Also the reload handler, so the status returns to fetching before each attempt.
  async function load() {
    setStatus(fetchStatuses.FETCHING)
    setStatus((await fetchActivityTypes()) ? fetchStatuses.FETCHED : fetchStatuses.FETCH_ERROR)
  }
  useMountEffect(() => void load())

  // `saving` locks the switch and holds its position until the save ends, accepted or refused.
  // After a success the types are read again before the promise resolves, so the switch does not
  // jump back in between. Idle is `undefined`, because `false` is a position too.
  async function save(push: boolean) {
    setSaving(push)
    await updateActivityTypes(types, push)
    setSaving(undefined)
  }

  return (
    <FetchStatusView state={{ status }} onReload={load}>
      {allTypes.length > 0 && (
        <HeaderBlock header={<Text k="user/pushNotifications/text" />}>
          <SwitchField
            switch
            name="push"
            labelText="user/pushNotifications/set/allowPush"
            value={saving ?? isPushEnabled(types)}
            readOnly={saving !== undefined}
            onSwitch={(_, push) => void save(push)}
          />
        </HeaderBlock>
      )}
    </FetchStatusView>
  )
}
