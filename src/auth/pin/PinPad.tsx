import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react'
import { useSelector } from '@/core/store/hooks'
import { type Modifier, mergeModifiers } from '@/core/utils/classNames'
import type { TextKey } from '@/i18n/dictionary'
import { Text, useTranslator } from '@/i18n/localize'
import { BackspaceIcon } from '@/icons/controls/BackspaceIcon'
import { FaceIdIcon } from '@/icons/settings/FaceIdIcon'
import { FingerprintIcon } from '@/icons/settings/FingerprintIcon'
import { biometricPhrase } from '../biometric/biometricPhrase'
import './PinPad.css'

/** How long the last mark of a full entry is shown, in milliseconds. */
const marksStay = 100

interface KeyProps {
  readonly onPress: () => void
  readonly label?: string
  readonly classModifiers?: Modifier<'plain'>
  readonly children: ReactNode
}

/** Reacts when the finger lands, so that quick typing with two thumbs loses nothing. */
function PinPadKey({ onPress, label, classModifiers, children }: KeyProps) {
  const button = useRef<HTMLButtonElement>(null)
  const [isHeld, setHeld] = useState(false)
  const touch = useEffectEvent((event: TouchEvent) => {
    // Prevents the click that would follow. React's own touch listeners are passive and can't do that.
    event.preventDefault()
    if (button.current?.matches(':disabled')) return
    setHeld(true)
    onPress()
  })
  useEffect(() => {
    const key = button.current
    const listening = new AbortController()
    const { signal } = listening
    key?.addEventListener('touchstart', event => touch(event), { passive: false, signal })
    for (const type of ['touchend', 'touchcancel']) key?.addEventListener(type, () => setHeld(false), { signal })
    return () => listening.abort()
  }, [])
  return (
    <button
      ref={button}
      type="button"
      className={mergeModifiers('ryx-pin__key', classModifiers, isHeld && 'active')}
      aria-label={label}
      onClick={onPress}
    >
      {children}
    </button>
  )
}

function SensorKey({ onPress }: Pick<KeyProps, 'onPress'>) {
  const translate = useTranslator()
  const label = useSelector(state => biometricPhrase(state, 'login/useBiometric'))
  const Icon = useSelector(({ biometric }) => (biometric.biometricType === 'face' ? FaceIdIcon : FingerprintIcon))
  return (
    <PinPadKey classModifiers="plain" label={translate(label)} onPress={onPress}>
      <Icon width={32} />
    </PinPadKey>
  )
}

interface PinPadProps {
  readonly length: number
  readonly disabled: boolean
  /** Its key empties the pad and then calls `onPress`. */
  readonly functionKey: { readonly caption: TextKey; readonly onPress?: () => void }
  readonly onSensor?: (() => void) | undefined
  /** Called once with each full entry. */
  readonly onEntered: (pin: string) => void
}

/** The keys for typing a PIN, and a mark for each digit. The phone's own keyboard is not used. */
export function PinPad({ length, disabled, functionKey, onSensor, onEntered }: PinPadProps) {
  const translate = useTranslator()
  const [pin, showPin] = useState('')
  // Two fingers may land before the next render, so the digits are also kept here.
  const typed = useRef('')
  const setPin = (digits: string) => {
    typed.current = digits
    showPin(digits)
  }
  const type = (digit: string) => {
    if (typed.current.length >= length) return
    setPin(typed.current + digit)
    if (typed.current.length < length) return
    setTimeout(setPin, marksStay, '')
    onEntered(typed.current)
  }
  const digitKey = (digit: string) => (
    <PinPadKey key={digit} onPress={() => type(digit)}>
      {digit}
    </PinPadKey>
  )
  const pressFunction = () => {
    setPin('')
    functionKey.onPress?.()
  }

  return (
    <>
      <div className={mergeModifiers('ryx-pin__marks', disabled && 'waiting')} aria-hidden="true">
        {Array.from({ length }, (_, place) => place).map(place => {
          const isLast = place === pin.length - 1
          return (
            <span
              key={place}
              className={mergeModifiers('ryx-pin__mark', isLast ? 'last' : place < pin.length && 'filled')}
            >
              {isLast && pin[place]}
            </span>
          )
        })}
      </div>
      <p className="ryx-unseen" aria-live="polite">
        {translate('login/pin/entered', String(pin.length), length)}
      </p>
      <fieldset className="ryx-pin__keys" disabled={disabled}>
        {[...'123456789'].map(digitKey)}
        <PinPadKey classModifiers="plain" onPress={pressFunction}>
          <Text k={functionKey.caption} />
        </PinPadKey>
        {digitKey('0')}
        {pin === '' ? (
          onSensor && <SensorKey onPress={onSensor} />
        ) : (
          <PinPadKey
            classModifiers="plain"
            label={translate('common/delete')}
            onPress={() => setPin(typed.current.slice(0, -1))}
          >
            <BackspaceIcon width={28} />
          </PinPadKey>
        )}
      </fieldset>
    </>
  )
}
