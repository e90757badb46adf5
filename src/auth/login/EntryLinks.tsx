import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { useLazy } from '@/core/utils/useLazy'
import { Text } from '@/i18n/startText'
import { Button } from '@/ui/button/Button'
import { showRecovery, showRegistration } from './entryWindows'

const loadPortalEntry = () =>
  import('../identification/RemoteIdentificationEntry').then(module => module.RemoteIdentificationEntry)

interface EntryLinksProps {
  /** The phone knows its customer, who may only have forgotten the password. */
  readonly isKnown: boolean
}

/** Links for people without a login or a password, as far as the bank offers them. */
export function EntryLinks({ isKnown }: EntryLinksProps) {
  const configs = useSelector(selectData(dataIds.CONFIGS))
  const { notClientRegistration, selfRegistration, passwordRecovery, remoteIdentificationConfig } = configs
  const PortalEntry = useLazy(loadPortalEntry, !isKnown && remoteIdentificationConfig?.enabled === true)
  const canRegister =
    notClientRegistration?.notClientRegisterAvailable === true || selfRegistration?.selfRegistrationAvailable === true
  const recoversAccess = passwordRecovery?.recoveryAccessRequisitesAvailable === true
  return (
    <>
      {canRegister && (recoversAccess || !isKnown) && (
        <Button classModifiers="second" onClick={showRegistration}>
          <Text k={recoversAccess ? 'login/registerOrRecover' : 'login/register'} />
        </Button>
      )}
      {passwordRecovery?.recoveryPasswordAvailable === true && !recoversAccess && (
        <Button classModifiers="third" onClick={showRecovery}>
          <Text k="login/passwordRecoveryLink" />
        </Button>
      )}
      {PortalEntry && <PortalEntry />}
    </>
  )
}
