import { keyVaneToken } from '@/confirmation/keyVane/keyVaneToken'
import { check } from '@/forms/validation/check'
import { lengthEquals, mandatoryHelper } from '@/forms/validation/validators'
import { currentLocaleId, localizeText } from '@/i18n/translate'
import { navigation } from '@/platform/navigation'

const pinLength = 4

export const mandatory = mandatoryHelper('errors/mandatoryField')

export const pinChecks = {
  pin: check(mandatory, {
    handler: lengthEquals,
    length: pinLength,
    message: ['user/keyvane/pinCodeLengthMessage', pinLength],
  }),
  repeated: check(mandatory, (value, { pin }) => (value === pin ? undefined : 'user/keyvane/pinCodeConfirmMessage')),
}

/** Opens the token's storage. Asks the customer to set a lock screen if the phone has none. */
export const openTokenStorage = () =>
  keyVaneToken.initKeychain({
    locale: currentLocaleId(),
    setLockScreen: true,
    textLockScreen: localizeText('user/keyvane/lockScreenMessage'),
  })

/** Leaving the page also clears its form. */
export const backToMenu = () => navigation.move('/user/keyvane/manage')
