import { useEffect, useState } from 'react'
import { useSelector } from '@/core/store/hooks'
import { localize, Text } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { Brand } from '@/ui/brand/Brand'
import { Button } from '@/ui/button/Button'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { ModalContainer } from '@/ui/modal/ModalContainer'
import { biometricPhrase } from '../biometric/biometricPhrase'
import { signInOnPhone } from '../session/signInOnPhone'
import { PinPad } from './PinPad'
import { getPINStrength } from './pinRules'
import type { PinScreenState } from './pinSlice'

type ModeProps = PinScreenState & { readonly disabled: boolean }

const SignIn = ({ length, hasSensor, disabled }: ModeProps) => (
  <>
    <ModalTitle>
      <Text k="user/pin/enter/header" />
    </ModalTitle>
    <PinPad
      length={length}
      disabled={disabled}
      functionKey={{ caption: 'common/exit', onPress: signInOnPhone.backToPassword }}
      onSensor={hasSensor ? signInOnPhone.touchSensor : undefined}
      onEntered={signInOnPhone.enterPin}
    />
  </>
)

/** Asks for a new PIN twice. */
function Setup({ length, disabled }: ModeProps) {
  const [first, setFirst] = useState<string>()
  const startAgain = () => setFirst(undefined)
  const enter = (pin: string) => {
    if (first === undefined) return setFirst(pin)
    if (pin === first) return signInOnPhone.enterPin(pin)
    startAgain()
    void popupService.showAlert({ title: localize('popup/error'), text: localize('user/pin/notEquals') })
  }
  return (
    <>
      <ModalTitle aria-live="polite">
        <Text k={first ? 'login/pin/confirmInput' : 'login/pin/setup'} />
      </ModalTitle>
      <p className="ryx-pin__note" aria-live="polite">
        {!first && <Text k="login/pin/purpose" />}
        {first && getPINStrength(first) === 'weak' && <Text k="login/pin/weak" />}
      </p>
      <PinPad
        length={length}
        disabled={disabled}
        functionKey={first ? { caption: 'login/pin/back', onPress: startAgain } : { caption: 'login/pin/clear' }}
        onEntered={enter}
      />
      <Button classModifiers="second" disabled={disabled} onClick={signInOnPhone.skipSetup}>
        <Text k="login/interruptPIN/skip" />
      </Button>
    </>
  )
}

/** Stands under the phone's own prompt. */
function Sensor() {
  const title = useSelector(state => biometricPhrase(state, 'login/useBiometric'))
  return (
    <>
      <ModalTitle>
        <Text k={title} />
      </ModalTitle>
      <p className="ryx-pin__note">
        <Text k="login/pin/sensorNote" />
      </p>
    </>
  )
}

const modes = { signIn: SignIn, setup: Setup, sensor: Sensor }

/** Covers the phone's sign-in page while a PIN is asked for. */
export function PinScreen() {
  const { screen, inProcess } = useSelector(state => state.PIN)
  const isSignedIn = useSelector(({ app }) => app.userIsAuthorized === true)
  useEffect(signInOnPhone.open, [])
  if (!screen) return null
  const Mode = modes[screen.mode]
  return (
    <ModalContainer isOpen stays classModifiers="full-screen">
      <div className="ryx-pin">
        <Brand />
        <Mode {...screen} disabled={inProcess || isSignedIn} />
      </div>
    </ModalContainer>
  )
}
