import { useState } from 'react'
import { mergeModifiers } from '@/core/utils/classNames'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import type { Drawing } from '@/icons/drawing'
import { Button } from '@/ui/button/Button'
import { Loader } from '@/ui/loader/Loader'
import { Page } from '@/ui/page/Page'
import './access.css'

interface SwitchPageProps {
  readonly icon: Drawing
  readonly title: TextKey
  readonly text?: TextKey | undefined
  /** Undefined while it is still being read. */
  readonly isOn: boolean | undefined
  /** What this page says is so now. */
  readonly states: { readonly on: TextKey; readonly off: TextKey }
  readonly button: TextKey
  /** The button is busy until the promise ends. */
  readonly onSwitch: () => Promise<unknown>
}

/** Shows whether something is set up on this phone, with one button that changes it. */
export function SwitchPage({ icon: Icon, title, text, isOn, states, button, onSwitch }: SwitchPageProps) {
  const [isBusy, setBusy] = useState(false)
  const press = () => {
    setBusy(true)
    void onSwitch().finally(() => setBusy(false))
  }
  const footer = isOn !== undefined && (
    <Button classModifiers={isOn && 'second'} isBusy={isBusy} onClick={press}>
      <Text k={button} />
    </Button>
  )
  return (
    <Page footer={footer}>
      <section className="ryx-security ryx-security--about">
        <Icon className="ryx-security__picture" />
        <h2>
          <Text k={title} />
        </h2>
        {text && (
          <p>
            <Text k={text} />
          </p>
        )}
        {isOn === undefined ? (
          <Loader />
        ) : (
          <p className={mergeModifiers('ryx-security__state', isOn && 'on')} role="status">
            <Text k={isOn ? states.on : states.off} />
          </p>
        )}
      </section>
    </Page>
  )
}
