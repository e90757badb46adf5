import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { modalActions } from '@/platform/modal/modalSlice'
import { Button } from '@/ui/button/Button'
import { registrationActions } from '../registration/registrationActions'

declare module '@/core/data/configs' {
  interface Configs {
    readonly notClientRegistration?: { readonly notClientRegisterAvailable?: boolean }
    readonly selfRegistration?: { readonly selfRegistrationAvailable?: boolean }
    readonly passwordRecovery?: {
      readonly recoveryPasswordAvailable?: boolean
      /** Login and password are recovered together, on the way of the registration. */
      readonly recoveryAccessRequisitesAvailable?: boolean
    }
  }
}

const recoverPassword = () => modalActions.setData({ action: 'recoveryPassword', showLogo: true })

/** For those who have no login or have forgotten the password, as far as the bank lets them help themselves. */
export function EntryLinks() {
  const { notClientRegistration, selfRegistration, passwordRecovery } = useSelector(selectData(dataIds.CONFIGS))
  const canRegister =
    notClientRegistration?.notClientRegisterAvailable === true || selfRegistration?.selfRegistrationAvailable === true
  const recoversAccess = passwordRecovery?.recoveryAccessRequisitesAvailable === true
  return (
    <>
      {canRegister && (
        <Button classModifiers="second" onClick={registrationActions.showWindow}>
          <Text k={recoversAccess ? 'login/registerOrRecover' : 'login/register'} />
        </Button>
      )}
      {passwordRecovery?.recoveryPasswordAvailable === true && !recoversAccess && (
        <Button classModifiers="third" onClick={recoverPassword}>
          <Text k="login/passwordRecoveryLink" />
        </Button>
      )}
    </>
  )
}
