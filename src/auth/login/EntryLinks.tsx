import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/startText'
import { Button } from '@/ui/button/Button'
import { RemoteIdentificationEntry } from '../identification/RemoteIdentificationEntry'
import { type selectEntryWindow, showRecovery, showRegistration } from './entryWindows'

export interface EntryLinksProps {
  /** The phone knows its customer, who may only have forgotten the password. */
  readonly isKnown: boolean
  /** The window whose code is on its way. */
  readonly awaitedWindow: ReturnType<typeof selectEntryWindow>
}

/** Links for people without a login or a password, as far as the bank offers them. */
export function EntryLinks({ isKnown, awaitedWindow }: EntryLinksProps) {
  const configs = useSelector(selectData(dataIds.CONFIGS))
  const { notClientRegistration, selfRegistration, passwordRecovery, remoteIdentificationConfig } = configs
  const { enabled: isPortalOpen, buttonAvailability: isPortalOffered } = remoteIdentificationConfig ?? {}
  const canRegister =
    notClientRegistration?.notClientRegisterAvailable === true || selfRegistration?.selfRegistrationAvailable === true
  const recoversAccess = passwordRecovery?.recoveryAccessRequisitesAvailable === true
  return (
    <>
      {passwordRecovery?.recoveryPasswordAvailable === true && !recoversAccess && (
        <Button classModifiers="third" isBusy={awaitedWindow === 'recoveryPassword'} onClick={showRecovery}>
          <Text k="login/passwordRecoveryLink" />
        </Button>
      )}
      {canRegister && (recoversAccess || !isKnown) && (
        <Button classModifiers="second" isBusy={awaitedWindow === 'registration'} onClick={showRegistration}>
          <Text k={recoversAccess ? 'login/registerOrRecover' : 'login/register'} />
        </Button>
      )}
      {!isKnown && isPortalOpen && isPortalOffered && <RemoteIdentificationEntry />}
    </>
  )
}
