/*
 * Holds the two forms for writing to the bank, one for a new letter and one for a reply or a copy,
 * around the same set of fields. A new letter waits for its synchronised draft before the fields
 * appear, while a reply starts at once from the values it is given. Attached files are kept apart
 * from the form, under a page name: a fixed one for new letters and the reply's own name
 * otherwise. Both forms hand their values to sendLetter, and the name tells it which form and
 * files to use.
 */
import { useEffect, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { AttachmentsField } from '@/forms/attachments/AttachmentsField'
import { attachmentActions } from '@/forms/attachments/attachmentsSlice'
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
import { beginLetter, filesPage, firstValues, replyForm, sendLetter, writeMailForm } from './writeMail'

const { fields } = writeMailForm
const longestTitle = 200
/**
 * The picker shows a type by its messageType, while the form holds the type's id, which sendLetter
 * turns back into the name.
 */
const byWords = { title: 'messageType' } as const

const filled = check({ handler: required, message: 'mails/mandatoryField' })
/**
 * A title of 200 characters passes this test and one of 201 does not.
 */
const titleCheck = check(filled, title =>
  String(title).length > longestTitle ? 'mails/maxTitleLengthExceeded ' : undefined,
)

function LetterFields({ files }: { readonly files: string }) {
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
      <AttachmentsField pageName={files} settings={mailInfo?.attachSettings} />
      <SubmitButton text={<Text k="mails/send" />} />
    </>
  )
}

const Heading = () => (
  <ModalTitle>
    <Text k="mails/writeMailMobile" />
  </ModalTitle>
)

export function WriteMailModalForm() {
  // This never goes back to false, so emptying the letter later starts it anew without showing the
  // loader again.
  const [isReady, setReady] = useState(false)
  const emptied = useEmptied(writeMailForm)
  // biome-ignore lint/correctness/useExhaustiveDependencies: an emptied letter begins anew
  useEffect(() => {
    // The window may close while the draft is still being fetched. The flag then stops beginLetter
    // from writing a default type into the form.
    let isOpen = true
    void beginLetter(() => isOpen).then(() => setReady(true))
    return () => {
      isOpen = false
    }
  }, [emptied])
  return (
    <BoundForm form={writeMailForm} className="ryx-form ryx-letter-form" onSubmit={values => sendLetter(values)}>
      <Heading />
      {isReady ? <LetterFields files={filesPage} /> : <Loader />}
    </BoundForm>
  )
}

interface ReplyFormProps {
  readonly prefill: Prefill
  /** The reply is kept under this name. */
  readonly name: string
}

/** The files lie beside the form, which knows them too: what it holds outlives a reload. */
function useKeptFiles(name: string) {
  const files = useSelector(({ attachments }) => attachments.attachmentsMap[name])
  // Files in the store are copied to the form. Only when the store has no entry under this name,
  // as after a reload, do the form's files go the other way.
  useEffect(() => {
    const form = replyForm.of(name)
    // An empty list also passes this check, so removing the last file empties the form's copy and
    // doesn't bring the old files back.
    if (files) return form.change('files', files)
    const { files: kept } = form.values()
    if (kept) attachmentActions.bringBackAttachments({ files: kept, pageName: name })
  }, [files, name])
}

/** A reply to a letter, or a copy of one. */
export function ReplyForm({ prefill, name }: ReplyFormProps) {
  // Computed once, so that a new render doesn't hand the form another object of initial values.
  // Another reply gets its own through the key set in MailModal.
  const [initialValues] = useState(() => firstValues(prefill))
  useKeptFiles(name)
  return (
    <BoundForm
      form={replyForm.of(name)}
      className="ryx-form ryx-letter-form"
      initialValues={initialValues}
      onSubmit={values => sendLetter(values, name)}
    >
      <Heading />
      <LetterFields files={name} />
    </BoundForm>
  )
}
