/*
 * Draws the portal button where the identification is available, and loads the phone dialog's code
 * only after a press. `isOpen` holds the person's wish and `Dialog` the loaded component; while
 * only the first is there, the button is busy.
 */
import { useState } from 'react'
import { useLazy } from '@/core/utils/useLazy'
import { Text } from '@/i18n/startText'
import { Button } from '@/ui/button/Button'
import { tellMissingCode } from '../login/entryWindows'
import { useRemoteIdentification } from './useRemoteIdentification'
import './identification.css'

/**
 * Kept outside the component so that each render passes the same function to `useLazy`.
 */
const loadDialog = () => import('../login/entryCode').then(code => code.loadPhoneDialog())

/** The sign-in through the state's portal, for people who are not clients yet. */
export function RemoteIdentificationEntry() {
  const { isAvailable, isInProgress } = useRemoteIdentification()
  const [isOpen, setOpen] = useState(false)
  const close = () => setOpen(false)
  // If the code can't be loaded, `isOpen` is reset too, or the button would stay busy and a
  // further press would change nothing.
  const Dialog = useLazy(loadDialog, isOpen, () => {
    close()
    tellMissingCode()
  })
  return (
    <>
      {isAvailable && (
        <Button
          classModifiers="outline"
          disabled={isInProgress}
          isBusy={isOpen && !Dialog}
          onClick={() => setOpen(true)}
        >
          <span>
            <Text k="login/loginButtonGosUslug" />{' '}
            <b className="ryx-portal-logo">
              <Text k="remoteIdentification/portal" />
            </b>
          </span>
        </Button>
      )}
      {Dialog && <Dialog onClose={close} />}
    </>
  )
}
