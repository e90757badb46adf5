import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { Input } from '@/forms/fields/Input'
import { SwitchField } from '@/forms/fields/SwitchField'
import { FieldFrame } from '@/forms/frame/FieldFrame'
import { Text, useTranslator } from '@/i18n/localize'
import { Button } from '@/ui/button/Button'
import { DialogModal, ModalButtons } from '@/ui/modal/DialogModal'
import { selectPaymentEntry } from '../page/pageEntrySlice'
import type { PaymentPageId } from '../paymentPages'
import { transferCommonActions } from '../transferCommonActions'

const { setSaveTemplateSwitcher, setFrequentTemplateSwitcher, setSaveTemplateName } = transferCommonActions

interface SaveTemplateBlockProps {
  readonly pageId: PaymentPageId
  /** For the sheet, which covers the page's own buttons. */
  readonly onSave: () => void
}

function Name({ pageId }: Pick<SaveTemplateBlockProps, 'pageId'>) {
  const name = useSelector(state => selectPaymentEntry(state, pageId).saveTemplateName)
  const translate = useTranslator()
  return (
    <FieldFrame labelText="payments/templateName" isDirt={name !== ''}>
      <Input
        value={name}
        maxLength={150}
        placeholder={translate('payments/typeTemplateName')}
        onChange={text => setSaveTemplateName(pageId, text)}
      />
    </FieldFrame>
  )
}

/** Offers to keep the payment as a template: below the switch on wide pages, in a sheet on narrow ones. */
export function SaveTemplateBlock({ pageId, onSave }: SaveTemplateBlockProps) {
  const isOn = useSelector(state => selectPaymentEntry(state, pageId).saveTemplateSwitcher)
  const isFrequent = useSelector(state => selectPaymentEntry(state, pageId).frequentTemplateSwitcher)
  const isNamed = useSelector(state => selectPaymentEntry(state, pageId).saveTemplateName.trim() !== '')
  const isNarrow = useIsNarrow()
  const toggle = () => setSaveTemplateSwitcher(pageId, !isOn)

  const name = <Name pageId={pageId} />
  const frequent = (
    <SwitchField
      switch
      id="saveFrequent"
      value={isFrequent}
      labelText="templates/saveAsFrequent"
      onSwitch={() => setFrequentTemplateSwitcher(pageId, !isFrequent)}
    />
  )
  return (
    <>
      <SwitchField switch id="saveTemplate" value={isOn} labelText="templates/saveAsTemplate" onSwitch={toggle}>
        {!isNarrow && name}
      </SwitchField>
      {isOn && !isNarrow && frequent}
      {isNarrow && (
        <DialogModal open={isOn} onClose={toggle} title={<Text k="templates/saveAsTemplate" />}>
          {name}
          {frequent}
          <ModalButtons>
            <Button classDisabled={!isNamed} onClick={isNamed ? onSave : undefined}>
              <Text k="common/save" />
            </Button>
          </ModalButtons>
        </DialogModal>
      )}
    </>
  )
}
