import { useEffect } from 'react'
import { createPortal } from 'react-dom'
import { localize, Text } from '@/i18n/localize'
import { localizeText } from '@/i18n/translate'
import { isNative } from '@/platform/device/platform'
import { Button } from '@/ui/button/Button'
import { SessionKeysList } from './SessionKeysList'
import './NewSessionKeys.css'

interface NewSessionKeysProps {
  readonly cardId: string | undefined
  readonly password: string | undefined
  readonly keys: readonly string[]
}

function askBeforeReload(event: BeforeUnloadEvent) {
  event.preventDefault()
  // Chrome asks only for this before version 119.
  event.returnValue = true
}

/** The web view of a phone's app can't print, but the phone's own sheet saves, sends and prints. */
const canShare = () => isNative() && typeof navigator.share === 'function'

function share({ cardId, password, keys }: NewSessionKeysProps) {
  const lines = [
    `${localizeText('user/sessionKeys/newCardId')}: ${cardId}`,
    `${localizeText('user/sessionKeys/newCardPassword')}: ${password}`,
    ...keys.map((key, place) => `${place + 1}. ${key}`),
  ]
  // It also fails when the customer closes the sheet without a choice.
  navigator.share?.({ text: lines.join('\n') }).catch(() => undefined)
}

/** The keys of a card that was just made. They are shown once, so they can be printed, and a reload asks first. */
export function NewSessionKeys(card: NewSessionKeysProps) {
  useEffect(() => {
    addEventListener('beforeunload', askBeforeReload)
    return () => removeEventListener('beforeunload', askBeforeReload)
  }, [])
  return (
    <>
      <SessionKeysList keys={card.keys} />
      {(!isNative() || canShare()) && (
        <Button
          className="ryx-new-keys__print"
          classModifiers="second"
          onClick={() => (isNative() ? share(card) : window.print())}
        >
          <Text k="user/sessionKeys/printCard" />
        </Button>
      )}
      {createPortal(
        <section className="ryx-new-keys__sheet">
          <h1>{localize('registration/keySetData')}</h1>
          <p>
            <Text k="user/sessionKeys/newCardId" />: <b>{card.cardId}</b>
          </p>
          <p>
            <Text k="user/sessionKeys/newCardPassword" />: <b>{card.password}</b>
          </p>
          <SessionKeysList keys={card.keys} />
        </section>,
        document.body,
      )}
    </>
  )
}
