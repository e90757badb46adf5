/*
 * Draws a help button on pages that aren't narrow. A click passes the title and text of `message`
 * to `popupService` as an alert, while `textPlain` goes no further than the button's tooltip.
 */
import type { ReactNode } from 'react'
import { useIsNarrow } from '@/core/store/hooks'
import { localize, useTranslator } from '@/i18n/localize'
import { HintIcon } from '@/icons/controls/HintIcon'
import { popupService } from '@/platform/dialogs/popupService'
import './HelpIcon.css'

interface QuestionMarkProps {
  readonly message: { readonly title?: ReactNode; readonly text?: ReactNode; readonly textPlain?: string }
}

/** On wide pages, a question mark that shows its message in an alert. */
export function QuestionMark({ message }: QuestionMarkProps) {
  const isNarrow = useIsNarrow()
  const translate = useTranslator()
  // Stays below both hooks, since React needs the same hooks to run on each render, also when the
  // width changes.
  if (isNarrow) return null
  const show = () => {
    // Without `text` a click does nothing, even if there is a title.
    if (message.text) popupService.showAlert({ title: message.title ?? localize('popup/message'), text: message.text })
  }
  return (
    <span className="ryx-help ryx-question-mark">
      <button
        type="button"
        className="ryx-help__button"
        aria-label={translate('app/help')}
        title={message.textPlain}
        onClick={show}
      >
        <HintIcon />
      </button>
    </span>
  )
}
