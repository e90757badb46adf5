import { useEffect, useLayoutEffect, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { AttachmentsField } from '@/forms/attachments/AttachmentsField'
import { InputField } from '@/forms/fields/InputField'
import { TextAreaFormField } from '@/forms/fields/TextAreaFormField'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { BoundForm } from '@/forms/state/BoundForm'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { useEmptied } from '@/forms/state/useEmptied'
import { check } from '@/forms/validation/check'
import { required } from '@/forms/validation/validators'
import { Text } from '@/i18n/localize'
import { Loader } from '@/ui/loader/Loader'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import type { Prefill } from '../mailWindow'
import { beginLetter, filesPage, leaveLetter, sendLetter, writeMailForm } from './writeMail'

const { fields } = writeMailForm
const longestTitle = 200
const byWords = { title: 'messageType' } as const

const filled = check({ handler: required, message: 'mails/mandatoryField' })
const titleCheck = check(filled, title =>
  String(title).length > longestTitle ? 'mails/maxTitleLengthExceeded ' : undefined,
)

function LetterFields() {
  const types = useSelector(selectData(dataIds.MAIL_TYPES))
  const { mailInfo } = useSelector(selectData(dataIds.CONFIGS))
  return (
    <>
      <ProductPicker
        name={fields.type}
        pickerId={PICKER_NAME.WRITE_MAIL_TYPE}
        labelText="mails/type"
        items={types}
        itemsMap={byWords}
        validate={filled}
        required
        hideClearLink
      />
      <InputField name={fields.title} labelText="mails/mailTitle" validate={titleCheck} required />
      <TextAreaFormField name={fields.text} labelText="mails/textMessage" maxLength={1000} validate={filled} required />
      <AttachmentsField pageName={filesPage} settings={mailInfo?.attachSettings} />
      <SubmitButton text={<Text k="mails/send" />} />
    </>
  )
}

export function WriteMailModalForm({ prefill }: { readonly prefill: Prefill | undefined }) {
  const [isReady, setReady] = useState(false)
  const emptied = useEmptied(writeMailForm)
  useLayoutEffect(() => leaveLetter, [])
  // biome-ignore lint/correctness/useExhaustiveDependencies: an emptied letter begins anew
  useEffect(() => {
    let isOpen = true
    void beginLetter(prefill, () => isOpen).then(() => setReady(true))
    return () => {
      isOpen = false
    }
  }, [prefill, emptied])
  return (
    <BoundForm form={writeMailForm} className="ryx-form ryx-letter-form" onSubmit={sendLetter}>
      <ModalTitle>
        <Text k="mails/writeMailMobile" />
      </ModalTitle>
      {isReady ? <LetterFields /> : <Loader />}
    </BoundForm>
  )
}
