/*
 * Ties the template switch, name and frequent flag to the payment page's entry in the store.
 * Values are read by the page's id and written back under the same id, and the component keeps
 * none itself, so the template flows find them there when they save.
 */
import { useSelector } from '@/core/store/hooks'
import { selectPaymentEntry } from '../page/pageEntrySlice'
import type { PaymentPageId } from '../paymentPages'
import { transferCommonActions } from '../transferCommonActions'
import { SaveTemplateView } from './SaveTemplateView'

const { setSaveTemplateSwitcher, setFrequentTemplateSwitcher, setSaveTemplateName } = transferCommonActions

interface SaveTemplateBlockProps {
  readonly pageId: PaymentPageId
  /**
   * Called by the button in the narrow page's sheet; on a wide page TemplateButtons has the button
   * that creates a template.
   */
  readonly onSave: () => void
}

/** Offers to save a template on a payment page, whose entry of the state holds the values. */
export function SaveTemplateBlock({ pageId, onSave }: SaveTemplateBlockProps) {
  // Each selector gives one plain value, so none has to build a new object at every call.
  const isOn = useSelector(state => selectPaymentEntry(state, pageId).saveTemplateSwitcher)
  const isFrequent = useSelector(state => selectPaymentEntry(state, pageId).frequentTemplateSwitcher)
  const name = useSelector(state => selectPaymentEntry(state, pageId).saveTemplateName)
  return (
    <SaveTemplateView
      isOn={isOn}
      name={name}
      isFrequent={isFrequent}
      onSave={onSave}
      onToggle={() => setSaveTemplateSwitcher(pageId, !isOn)}
      onName={text => setSaveTemplateName(pageId, text)}
      onFrequent={flag => setFrequentTemplateSwitcher(pageId, flag)}
    />
  )
}
