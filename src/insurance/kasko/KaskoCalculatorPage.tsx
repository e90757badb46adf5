/*
 * Shows a partner's insurance calculator in a frame, or a notice if its address may not be
 * embedded. The page takes the addresses from the bank's settings, and CalculatorFrame loads the
 * frame and the optional resizer script side by side. A loader covers the wait until both are
 * done. The frame's height then follows the messages that askedHeight accepts.
 */
import { useEffect, useRef, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { embeddableAddress, frameRights } from '@/core/safeUrl'
import { useSelector } from '@/core/store/hooks'
import { mergeClasses } from '@/core/utils/classNames'
import { Text, useTranslator } from '@/i18n/localize'
import { useFrameOpening } from '@/ui/frame/useFrameOpening'
import { InfoText } from '@/ui/loader/InfoText'
import { Loader } from '@/ui/loader/Loader'
import { Page } from '@/ui/page/Page'
import { askedHeight, calculatorAddress, frameId, loadResizer } from './calculator'
import './KaskoCalculatorPage.css'

function CalculatorFrame({ address, resizer }: { readonly address: string; readonly resizer: string | undefined }) {
  const translate = useTranslator()
  const frame = useRef<HTMLIFrameElement>(null)
  const [frameLoaded, setFrameLoaded] = useState(false)
  // Also set when the script fails, since loadResizer reports both outcomes. A broken script
  // therefore does not hide the calculator for good.
  const [resizeLoaded, setResizeLoaded] = useState(false)
  // The attempt is the frame's key, so a new one makes React replace the iframe and the effect
  // below insert the script again.
  const { attempt, noteLoad } = useFrameOpening()

  // biome-ignore lint/correctness/useExhaustiveDependencies: each attempt needs the script, too
  useEffect(() => (resizer ? loadResizer(resizer, () => setResizeLoaded(true)) : undefined), [resizer, attempt])
  // The listener reads the ref when a message arrives, so it needs no dependencies and keeps
  // working after the iframe is replaced.
  useEffect(() => {
    // The resizer changes the same style, so React must not control it.
    const resize = (event: MessageEvent<unknown>) => {
      const height = frame.current && askedHeight(event, frame.current)
      // A message asking for 640 sets 640px. Refused heights come back undefined and leave the
      // style alone.
      if (height) frame.current?.style.setProperty('height', `${height}px`)
    }
    window.addEventListener('message', resize)
    return () => window.removeEventListener('message', resize)
  }, [])

  // Without a resizer the frame's own load is enough; with one, both must have settled.
  const isReady = frameLoaded && (resizeLoaded || !resizer)
  return (
    <div className="kasko-frame-wrapper">
      {!isReady && <Loader />}
      <iframe
        key={attempt}
        ref={frame}
        id={frameId}
        title={translate('insuranceTrvk/kaskoCalculator')}
        sandbox={frameRights}
        src={address}
        className={mergeClasses('kasko-frame', !isReady && 'hidden')}
        onLoad={() => {
          noteLoad()
          setFrameLoaded(true)
        }}
      />
    </div>
  )
}

/** A partner's calculator for car insurance, in a frame with the height of its content. */
export function KaskoCalculatorPage() {
  const config = useSelector(state => selectData(dataIds.CONFIGS)(state).tarvikbankConfig)
  const address = calculatorAddress(config?.kaskoUrl, config?.kaskoApiKey)
  if (!address) {
    return (
      <Page>
        <InfoText>
          <Text k="service/notAvailable2" />
        </InfoText>
      </Page>
    )
  }
  // The key mounts the frame anew when the address changes, which resets both loading flags. A
  // resizer address that may not be embedded becomes undefined, and the calculator then works
  // without the script.
  return <CalculatorFrame key={address} address={address} resizer={embeddableAddress(config?.kaskoSizejsgUrl)} />
}
