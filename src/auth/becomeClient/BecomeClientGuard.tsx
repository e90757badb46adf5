/*
 * Stops a person who is not yet a client and leads them to the next step or to the main page. It
 * waits for the first fetch of the registration state, then shows an alert if the application was
 * sent or failed, and otherwise asks whether to go on. Agreeing opens NextDialog with that state.
 */
import { useEffect, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { type ClientRegistrationState, clientRegistrationStates } from '@/core/serverValues'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { navigation } from '@/platform/navigation'
import { identificationConfig } from '../enrolment/enrolmentConfigs'
import { failureTextOf } from '../identification/remoteIdentificationActions'
import { useClientRegistrationState } from './clientRegistrationState'
import { NextDialog } from './NextDialog'

const { APPLICATION_SENT, APPLICATION_ERROR } = clientRegistrationStates

const selectSlot = selectData(dataIds.CLIENT_REGISTRATION_STATE, true)
const toMainPage = () => navigation.move('/main')

/** Turns true when the first fetch ends, and stays so. */
function useIsSettled() {
  const { status } = useSelector(selectSlot)
  const [isSettled, setSettled] = useState(false)
  // biome-ignore lint/correctness/useExhaustiveDependencies: the fetch may have begun after this was drawn
  useEffect(() => {
    // The drawn status may still be that of an earlier fetch while a new one runs, so the store's
    // present status decides.
    const now = selectSlot(getState()).status
    if (now === dataIds.FETCHED || now === dataIds.FETCH_ERROR) setSettled(true)
  }, [status])
  return isSettled
}

/** Shown over a product's page to a person who still has to become a client. */
export function BecomeClientGuard() {
  const state = useClientRegistrationState()
  const isSettled = useIsSettled()
  const [opened, setOpened] = useState<ClientRegistrationState>()

  useEffect(() => {
    if (!isSettled) return
    const { applicationSentText, identificationRequiredText } = identificationConfig().services ?? {}
    // Every other state, an unknown one included, leads to the question.
    const isOver = state === APPLICATION_SENT || state === APPLICATION_ERROR
    const dialog = isOver
      ? popupService.showAlert({ text: state === APPLICATION_SENT ? applicationSentText : failureTextOf(state) })
      : popupService.showConfirm({
          text: identificationRequiredText,
          confirm: localize('popup/remoteIdentification/becomeAClient'),
        })
    // A rejected dialog leads to the main page in both cases. A resolved one does so only when the
    // application is over.
    dialog.then(isOver ? toMainPage : () => setOpened(state), toMainPage)
    // A change of state closes the old dialog before the effect shows the next, so they don't pile
    // up.
    return () => popupService.closePopup(dialog)
  }, [state, isSettled])

  return <NextDialog state={opened} onClose={toMainPage} />
}
