/*
 * Draws a hint as a button and opens its longer answer in an alert when tapped.
 */
import type { ReactNode } from 'react'
import { localize } from '@/i18n/localize'
import { HintIcon } from '@/icons/controls/HintIcon'
import { popupService } from '@/platform/dialogs/popupService'

interface FrequentOperationsTipProps {
  readonly message: {
    readonly title?: ReactNode
    readonly text?: ReactNode
    readonly tipText: ReactNode
    readonly textPlain?: string
    readonly classStyle?: string
  }
}

/** A question that the customer may have. A tap shows the answer. */
export function FrequentOperationsTip({ message }: FrequentOperationsTipProps) {
  const { title = localize('popup/message'), text, tipText, textPlain, classStyle = 'ryx-frequent__tip' } = message
  const answer = () => {
    // An answer is optional: without `text` the tap does nothing, though the button is still
    // drawn. The title alone never opens an alert.
    if (text) void popupService.showAlert({ title, text })
  }
  return (
    <button type="button" className={classStyle} title={textPlain} onClick={answer}>
      <HintIcon /> {tipText}
    </button>
  )
}
