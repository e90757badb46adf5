import type { MouseEvent } from 'react'
import type { TextKey } from '@/i18n/dictionary'
import { useTranslator } from '@/i18n/localize'
import { CloseIcon } from '@/icons/controls/CloseIcon'

interface ClearButtonProps {
  readonly className: string
  readonly text?: TextKey | undefined
  /** It clears more than the keys can, so that the Tab key has to reach it. */
  readonly isTabStop?: boolean
  readonly onClear: () => void
}

/** The cross in a field, beside the element that it clears. The focus stays in that element or goes there. */
export function ClearButton({ className, text = 'common/clear', isTabStop = false, onClear }: ClearButtonProps) {
  const translate = useTranslator()
  const clear = ({ currentTarget: { parentElement } }: MouseEvent) => {
    parentElement?.querySelector<HTMLElement>('input, textarea, [role="combobox"]')?.focus()
    onClear()
  }
  return (
    <button
      type="button"
      tabIndex={isTabStop ? undefined : -1}
      className={className}
      aria-label={translate(text)}
      onMouseDown={event => event.preventDefault()}
      onClick={clear}
    >
      <CloseIcon width={20} />
    </button>
  )
}
