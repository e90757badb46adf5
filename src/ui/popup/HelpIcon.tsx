import { type ReactNode, useState } from 'react'
import { useTranslator } from '@/i18n/localize'
import { HintIcon } from '@/icons/controls/HintIcon'
import { Popup } from './Popup'
import './HelpIcon.css'

/** A question mark beside a field or an item. A tap shows the explanation, the next tap hides it. */
export function HelpIcon({ children }: { readonly children: ReactNode }) {
  const [isShown, show] = useState(false)
  const translate = useTranslator()
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: keys use the button in it
    <span className="ryx-help" onClick={() => show(!isShown)}>
      <button type="button" className="ryx-help__button" aria-label={translate('app/help')} aria-expanded={isShown}>
        <HintIcon />
      </button>
      <Popup value={isShown} onChange={show} hideOnEsc placeInParent className="ryx-help__layer">
        <div className="ryx-help__text" role="status">
          {children}
        </div>
      </Popup>
    </span>
  )
}
