/*
 * Shows the message of a registration result and, for two of the results, a button that leads to
 * another window. Each button needs both a matching result and a configuration that allows the way
 * it offers, so otherwise only the message is left.
 */
import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { Button } from '@/ui/button/Button'
import { recoveryConfig, selfRegistrationConfig } from '../enrolment/enrolmentConfigs'
import { showRecovery } from '../login/entryWindows'
import { registrationActions } from './registrationActions'
import { getRegistrationMessage, type Registration } from './registrationSlice'

interface RegistrationResultNoticeProps {
  readonly registration: Pick<Registration, 'messages' | 'registrationResult'>
  readonly onClose?: () => void
}

/**
 * Closes the registration window before the recovery window opens. The failure text of the
 * client's wizard uses it too.
 */
export function turnToRecovery() {
  registrationActions.closeWindow()
  showRecovery()
}

/** Why the bank has refused a registration, and what the person can do instead. */
export function RegistrationResultNotice({ registration, onClose }: RegistrationResultNoticeProps) {
  const { recoveryPasswordAvailable } = useSelector(recoveryConfig)
  const { selfRegistrationAvailable } = useSelector(selfRegistrationConfig)
  const { registrationResult } = registration
  // Builds a click handler that first lets the owner of the notice close it, if onClose was given,
  // and then opens the new window.
  const leadTo = (open: () => void) => () => {
    onClose?.()
    open()
  }
  return (
    <>
      <p className="ryx-enrolment__error" role="alert">
        {getRegistrationMessage(registration)}
      </p>
      {recoveryPasswordAvailable && registrationResult === 'PASSWORD_RECOVERY' && (
        <Button onClick={leadTo(turnToRecovery)}>
          <Text k="login/passwordRecoveryLink" />
        </Button>
      )}
      {selfRegistrationAvailable && registrationResult === 'CLIENT_REGISTRATION' && (
        <Button onClick={leadTo(() => registrationActions.showWindow('client'))}>
          <Text k="user/authorization" />
        </Button>
      )}
    </>
  )
}
