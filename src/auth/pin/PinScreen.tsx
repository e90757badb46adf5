/*
 * Draws whichever PIN step the store's PIN state names, and nothing while it names none. Each step
 * gets that state as its props, and the two that take digits hand them to PinPad. A full entry
 * comes back through onEntered and goes on to signInOnPhone. What the customer typed first and
 * what was refused live in the steps themselves, so they are lost when the mode changes.
 */
import { type ReactNode, useEffect, useState } from 'react'
import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { useStepBack } from '@/navigation/stepBack'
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

const Refusal = ({ children }: { readonly children: ReactNode }) => <span className="ryx-pin__refusal">{children}</span>

function SignIn({ length, hasSensor, disabled }: ModeProps) {
  const [refusal, setRefusal] = useState<ReactNode>()
  // The old refusal is cleared before the wait, so it doesn't stand there during the new attempt,
  // and the same words are announced again if they come back.
  const enter = async (pin: string) => {
    setRefusal(undefined)
    setRefusal(await signInOnPhone.enterPin(pin))
  }
  return (
    <>
      <ModalTitle>
        <Text k="user/pin/enter/header" />
      </ModalTitle>
      <p className="ryx-pin__note" aria-live="polite">
        {refusal && <Refusal>{refusal}</Refusal>}
      </p>
      <PinPad
        length={length}
        disabled={disabled}
        functionKey={{ caption: 'common/exit', onPress: signInOnPhone.backToPassword }}
        onSensor={hasSensor ? signInOnPhone.touchSensor : undefined}
        onEntered={enter}
      />
    </>
  )
}

/** Asks for a new PIN twice. */
function Setup({ length, disabled }: ModeProps) {
  // Undefined means that the first entry is still to come, and a value means that the pad now asks
  // for the repetition.
  const [first, setFirst] = useState<string>()
  const [isMistyped, setMistyped] = useState(false)
  const startAgain = () => setFirst(undefined)
  // Stepping back returns to the first entry, and is taken over only while there is one to drop.
  useStepBack(first ? startAgain : undefined)
  const enter = (pin: string) => {
    // Compares with the entry before this one. After 1234 and then 1243 the note says that they
    // differ and first is emptied. The next full entry counts as a first one again, which also
    // takes the note away.
    setMistyped(first !== undefined && pin !== first)
    if (first === undefined) setFirst(pin)
    else if (pin === first) signInOnPhone.choosePin(pin)
    else startAgain()
  }
  return (
    <>
      <ModalTitle aria-live="polite">
        <Text k={first ? 'login/pin/confirmInput' : 'login/pin/setup'} />
      </ModalTitle>
      <p className="ryx-pin__note" aria-live="polite">
        {isMistyped && (
          <Refusal>
            <Text k="user/pin/notEquals" />
          </Refusal>
        )}
        {!first && !isMistyped && <Text k="login/pin/purpose" />}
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
  // Stands above the early return, as hooks must run in each render, and so it also runs on mount
  // when no step is named yet.
  useEffect(signInOnPhone.open, [])
  if (!screen) return null
  const Mode = modes[screen.mode]
  // The keys stay locked after the sign-in too, so no further PIN can be typed while the screen is
  // still there.
  return (
    <ModalContainer isOpen stays classModifiers="full-screen">
      <div className="ryx-pin">
        <Brand />
        <Mode {...screen} disabled={inProcess || isSignedIn} />
      </div>
    </ModalContainer>
  )
}
