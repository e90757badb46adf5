/*
 * Embeds an outside page whose address has passed `embeddableAddress`, and shows a notice if it
 * has not. The loader covers the time until the first load; each load is also reported to
 * `useFrameOpening`, whose `attempt` is the key that makes React build the frame anew.
 */
import { useState } from 'react'
import { embeddableAddress, frameRights } from '@/core/safeUrl'
import { mergeClasses } from '@/core/utils/classNames'
import { Text } from '@/i18n/localize'
import { Tips } from '../blocks/Tips'
import { Loader } from '../loader/Loader'
import { useFrameOpening } from './useFrameOpening'
import './TransferFrame.css'

/** An embedded page of another company, with a loader until it has loaded. */
export function TransferFrame({ source }: { readonly source: string | undefined }) {
  // Stays true after the first load, so a frame that is opened anew shows no loader.
  const [isFrameLoaded, setFrameLoaded] = useState(false)
  const { attempt, noteLoad } = useFrameOpening()
  const address = embeddableAddress(source)
  if (!address) return <Tips text={<Text k="service/notAvailable2" />} />
  return (
    <div className="ryx-frame-wrapper">
      {!isFrameLoaded && <Loader />}
      <iframe
        key={attempt}
        sandbox={frameRights}
        src={address}
        title="p2p transfer"
        className={mergeClasses('ryx-frame', !isFrameLoaded && 'hidden')}
        onLoad={() => {
          // Notes whether the line was there at this load, which decides about reopening later.
          noteLoad()
          setFrameLoaded(true)
        }}
      />
    </div>
  )
}
