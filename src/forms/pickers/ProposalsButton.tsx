import { useTranslator } from '@/i18n/localize'
import { ChevronDownIcon } from '@/icons/controls/ChevronDownIcon'

/** The button at the end of a text field that opens its list of ready texts. */
export function ProposalsButton({ isOpen, onOpen }: { readonly isOpen: boolean; readonly onOpen: () => void }) {
  const translate = useTranslator()
  return (
    <button
      type="button"
      className="ryx-form__end ryx-form__end--list"
      aria-label={translate('components/select/select')}
      aria-haspopup="dialog"
      aria-expanded={isOpen}
      onClick={onOpen}
    >
      <ChevronDownIcon />
    </button>
  )
}
