import { useIsNarrow } from '@/core/store/hooks'
import { Input } from '@/forms/fields/Input'
import { SwitchField } from '@/forms/fields/SwitchField'
import { FieldFrame } from '@/forms/frame/FieldFrame'
import { Text, useTranslator } from '@/i18n/localize'
import { TemplateIcon } from '@/icons/documents/TemplateIcon'
import { Button } from '@/ui/button/Button'
import { DialogModal, ModalButtons } from '@/ui/modal/DialogModal'
import './SaveTemplateView.css'

interface SaveTemplateViewProps {
  readonly isOn: boolean
  readonly name: string
  readonly isFrequent: boolean
  readonly onToggle: () => void
  readonly onName: (name: string) => void
  readonly onFrequent: (isFrequent: boolean) => void
  /** Called by the button in the sheet, which covers the page's own buttons. */
  readonly onSave?: (() => void) | undefined
}

const PicturedLabel = () => (
  <span className="ryx-save-template__label">
    <TemplateIcon />
    <Text k="templates/saveAsTemplate" />
  </span>
)

/** Offers to save the payment as a template: below the switch on wide pages, in a sheet on narrow ones. */
export function SaveTemplateView({ isOn, name, isFrequent, onToggle, onSave, ...on }: SaveTemplateViewProps) {
  const translate = useTranslator()
  const isNarrow = useIsNarrow()
  const isNamed = name.trim() !== ''

  const nameField = (
    <FieldFrame labelText="payments/templateName" isDirt={name !== ''}>
      <Input
        value={name}
        maxLength={150}
        placeholder={translate('payments/typeTemplateName')}
        onChange={text => on.onName(text)}
      />
    </FieldFrame>
  )
  const frequent = (
    <SwitchField
      switch
      id="saveFrequent"
      value={isFrequent}
      labelText="templates/saveAsFrequent"
      onSwitch={() => on.onFrequent(!isFrequent)}
    />
  )
  return (
    <>
      <SwitchField
        switch
        id="saveTemplate"
        value={isOn}
        labelText={isNarrow ? <PicturedLabel /> : 'templates/saveAsTemplate'}
        onSwitch={onToggle}
      >
        {!isNarrow && nameField}
      </SwitchField>
      {isOn && !isNarrow && frequent}
      {/* It stays mounted on a wide page: a window that is taken away counts as closed by the customer. */}
      <DialogModal open={isOn && isNarrow} onClose={onToggle} title={<Text k="templates/saveAsTemplate" />}>
        {nameField}
        {frequent}
        {onSave && (
          <ModalButtons>
            <Button classDisabled={!isNamed} onClick={isNamed ? onSave : undefined}>
              <Text k="common/save" />
            </Button>
          </ModalButtons>
        )}
      </DialogModal>
    </>
  )
}
