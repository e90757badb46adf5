/*
 * Draws the button for becoming a client and picks what a press does from the registration state.
 * A finished or failed application is answered with an alert, an unknown state is fetched, and the
 * others are handed to NextDialog. An error of the identification is shown above the button,
 * unless the person declined the app.
 */
import { useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { type ClientRegistrationState, clientRegistrationStates } from '@/core/serverValues'
import { useSelector } from '@/core/store/hooks'
import { localize, Text } from '@/i18n/localize'
import { InfoIcon } from '@/icons/actions/InfoIcon'
import { PersonIcon } from '@/icons/settings/PersonIcon'
import { popupService } from '@/platform/dialogs/popupService'
import { Button } from '@/ui/button/Button'
import { identificationConfig } from '../enrolment/enrolmentConfigs'
import { appDeclined, failureTextOf } from '../identification/remoteIdentificationActions'
import { useRemoteIdentification } from '../identification/useRemoteIdentification'
import { useClientRegistrationState } from './clientRegistrationState'
import { NextDialog } from './NextDialog'
import '../identification/identification.css'

const { UNDEFINED, APPLICATION_ERROR, APPLICATION_SENT } = clientRegistrationStates

/** The button in the header for becoming a client. */
export function RemoteIdentificationButton() {
  const { buttonName, completionText } = useSelector(identificationConfig)
  const { isAvailable, isInProgress, error } = useRemoteIdentification()
  const state = useClientRegistrationState()
  // Holds the state at the moment of the press, so a later change of it does not swap the dialog
  // that is open. Undefined means closed.
  const [opened, setOpened] = useState<ClientRegistrationState>()
  // This has to stay below the hooks, since React needs the same hooks on every draw.
  if (!isAvailable) return null

  // For UNDEFINED the press only fetches the state, and it takes another press to act on it.
  // NextDialog has a dialog for NOT_STARTED and STARTED and draws nothing for other states.
  function act() {
    if (state === APPLICATION_ERROR) void popupService.showAlert({ text: failureTextOf(state) })
    else if (state === APPLICATION_SENT)
      void popupService.showAlert({ text: completionText ?? localize('common/requestAccepted') })
    else if (state === UNDEFINED) void fetchData([dataIds.CLIENT_REGISTRATION_STATE])
    else setOpened(state)
  }
  const Icon = state === APPLICATION_ERROR ? InfoIcon : PersonIcon
  return (
    <div className="ryx-become-client">
      {Boolean(error) && error !== appDeclined && <p>{failureTextOf(error)}</p>}
      <Button classModifiers="second" disabled={isInProgress} onClick={act}>
        <Icon width={24} />
        {buttonName || <Text k="login/registerUsingEsia" />}
      </Button>
      <NextDialog state={opened} onClose={() => setOpened(undefined)} />
    </div>
  )
}
