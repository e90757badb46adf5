/*
 * Asks the phone once, on mount, whether its PIN is usable, and words the settings page
 * accordingly.
 */
import { useState } from 'react'
import { useMountEffect } from '@/core/utils/useMountEffect'
import { localize } from '@/i18n/localize'
import { PinIcon } from '@/icons/settings/PinIcon'
import { popupService } from '@/platform/dialogs/popupService'
import { navigation } from '@/platform/navigation'
import { SwitchPage } from '../access/SwitchPage'
import { pinMarks } from '../session/thisDevice'

const askToChange = () =>
  popupService.askYesOrNo({
    title: localize('user/pin/change/popupTitle'),
    text: localize('user/pin/change/confirmText'),
    confirm: localize('common/change'),
  })

const states = { on: 'user/pin/isOn', off: 'user/pin/isOff' } as const

/** Shows whether this phone has a PIN, and leads to setting a new one. */
export function PinManagePage() {
  // Stays undefined until the phone has answered. Meanwhile the text and the button are those of a
  // phone without a PIN.
  const [hasPin, setHasPin] = useState<boolean>()
  useMountEffect(() => void pinMarks.isUsable().then(setHasPin))
  const goOn = async () => {
    // Without a PIN the question is skipped. With one, the customer has to agree before the page
    // changes.
    if (!hasPin || (await askToChange())) navigation.move('/user/pin/change')
  }
  return (
    <SwitchPage
      icon={PinIcon}
      title="user/pin/menu"
      text={hasPin ? undefined : 'user/pin/pageText'}
      isOn={hasPin}
      states={states}
      button={hasPin ? 'user/pin/btnChange' : 'user/pin/btnSetup'}
      onSwitch={goOn}
    />
  )
}
