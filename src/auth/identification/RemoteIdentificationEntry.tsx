import { useState } from 'react'
import { useSelector } from '@/core/store/hooks'
import { useLazy } from '@/core/utils/useLazy'
import { Text } from '@/i18n/localize'
import { Button } from '@/ui/button/Button'
import { identificationConfig } from '../enrolment/enrolmentConfigs'
import { tellMissingCode } from '../login/entryWindows'
import { useRemoteIdentification } from './useRemoteIdentification'
import './identification.css'

const loadDialog = () => import('./NotClientPhoneDialog').then(module => module.NotClientPhoneDialog)

/** The sign-in through the state's portal, for people who are not clients yet. */
export function RemoteIdentificationEntry() {
  const { buttonAvailability } = useSelector(identificationConfig)
  const { isAvailable, isInProgress } = useRemoteIdentification()
  const [isOpen, setOpen] = useState(false)
  const close = () => setOpen(false)
  const Dialog = useLazy(loadDialog, isOpen, () => {
    close()
    tellMissingCode()
  })
  return (
    <>
      {isAvailable && buttonAvailability && (
        <Button classModifiers="outline" disabled={isInProgress} onClick={() => setOpen(true)}>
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
