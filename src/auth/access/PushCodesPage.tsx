/*
 * Shows whether this phone is the one that gets the codes and lets the customer change it. The
 * state comes from the store and is asked for again on mount; SwitchPage draws it. Switching off
 * goes straight to the question in change, while switching on passes the checks in switchOn first
 * and then ends in the same question.
 */
import { useSelector } from '@/core/store/hooks'
import { useMountEffect } from '@/core/utils/useMountEffect'
import { localize } from '@/i18n/localize'
import { BellIcon } from '@/icons/settings/BellIcon'
import { pushCodes } from '@/messaging/push/pushCodes'
import { pushRegistration } from '@/messaging/push/pushRegistration'
import { device } from '@/platform/device/device'
import { popupService } from '@/platform/dialogs/popupService'
import { SwitchPage } from './SwitchPage'

/**
 * Nothing is sent until the customer agrees. The value picks the texts: true reads the keys under
 * set, false those under reset.
 */
async function change(value: boolean) {
  const title = localize('user/pushNotifications/confirmTitle')
  const text = localize(`user/pushNotifications/${value ? 'set' : 'reset'}/confirmText`)
  const confirm = localize(`user/pushNotifications/${value ? 'set' : 'reset'}/btnLabel`)
  if (await popupService.askYesOrNo({ title, text, confirm })) await pushCodes.setIsMaster(value)
}

/**
 * The order matters, as each step can end the attempt: a missing permission is explained in an
 * alert, and a registration without a truthy result ends it before the question.
 */
async function switchOn() {
  if (!device.isPushNotificationsAllowed()) return
  if (!(await pushRegistration.isPermitted())) {
    await popupService.showAlert({
      title: localize('user/pushNotifications/modal/pushSettingsTitle'),
      text: localize('user/pushNotifications/modal/pushSettingsDesc'),
    })
  } else if (await pushRegistration.register()) await change(true)
}

const states = { on: 'user/pushNotifications/isOn', off: 'user/pushNotifications/isOff' } as const

/** Switches the confirmation codes that come to this phone by push. */
export function PushCodesPage() {
  const { isMaster, isFetching } = useSelector(state => state.pushNotifications)
  useMountEffect(() => void pushCodes.getIsMaster())
  return (
    <SwitchPage
      icon={BellIcon}
      title="user/pushNotifications/menu"
      text="user/pushNotifications/pageText"
      states={states}
      isOn={isFetching || isMaster === undefined ? undefined : isMaster === true}
      button={isMaster ? 'user/pushNotifications/reset/btnLabel' : 'user/pushNotifications/set/btnLabel'}
      onSwitch={() => (isMaster ? change(false) : switchOn())}
    />
  )
}
