/*
 * Shows the page of the card's bank in a frame and waits for a window message with the result. On
 * each load the frame's page is sent 'secure3d'; a message from the frame goes through the
 * listener to `confirmSteps.confirm3DS`. An address that `embeddableAddress` doesn't let through
 * gives a text instead of the frame.
 */
import { useEffect, useEffectEvent, useRef } from 'react'
import { apiClient } from '@/core/api/apiClient'
import { embeddableAddress, frameRights } from '@/core/safeUrl'
import { isRecord } from '@/core/utils/paths'
import { Text } from '@/i18n/localize'
import { coverFrameSteps } from '@/platform/browserSteps'
import { InfoText } from '@/ui/loader/InfoText'
import { SignedSubject } from '../code/SignedSubject'
import { confirmSteps } from '../flow/confirmSteps'
import type { StepProps } from './StepFrame'
import './steps.css'

const banksOrigin = () => new URL(apiClient.getPath(), document.baseURI).origin

/**
 * The card's bank checks the payment on its own page. After that a page of our bank in the frame reports the result.
 */
export function RedirectConfirmStep({ confirmation }: StepProps) {
  const { params, reqs, response, operationInProgress } = confirmation
  const frame = useRef<HTMLIFrameElement>(null)
  const loadedPages = useRef(0)
  const address = embeddableAddress(response?.url)

  const receiveResult = useEffectEvent(({ source, data }: MessageEvent<unknown>) => {
    // Other windows can post messages here too, so the sender has to be the frame's own window.
    if (!source || source !== frame.current?.contentWindow) return
    confirmSteps.confirm3DS({ result: isRecord(data) ? data.result : undefined, params, reqs, response })
  })
  // The listener is added once, yet sees the props of the latest render through the effect event.
  useEffect(() => {
    const listener = (event: MessageEvent) => receiveResult(event)
    window.addEventListener('message', listener)
    return () => window.removeEventListener('message', listener)
  }, [])
  // A count above one means that the frame has moved past its first page.
  useEffect(() => () => void (loadedPages.current > 1 && coverFrameSteps()), [])

  return (
    <div className="ryx-step">
      <SignedSubject confirmation={confirmation} />
      {address ? (
        <iframe
          ref={frame}
          className="ryx-step__frame"
          title="3ds confirmation"
          sandbox={frameRights}
          src={address}
          aria-busy={operationInProgress}
          onLoad={({ currentTarget }) => {
            loadedPages.current += 1
            // The browser delivers this to a page of the given origin alone, so a card bank's page
            // on another origin doesn't get it.
            currentTarget.contentWindow?.postMessage('secure3d', banksOrigin())
          }}
        />
      ) : (
        <InfoText>{response?.messages?.[0] ?? <Text k="confirmations/intervale/error" />}</InfoText>
      )}
    </div>
  )
}
