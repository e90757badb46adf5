/*
 * Keeps the attached files as the value of a form field, in place of a page's part of the state. A
 * choice goes from the hidden input through the check and the upload, and the answer is then
 * merged into the value that the field has at that time. The `shown` ref carries that latest value
 * across the wait, and both adding and removing write through `store`. On mounting the field
 * empties itself unless the context around it says to keep the files.
 */
import { createContext, useContext, useEffect, useEffectEvent, useRef } from 'react'
import { Text, type TextLike } from '@/i18n/localize'
import { isNative } from '@/platform/device/platform'
import { Button } from '@/ui/button/Button'
import { FieldFrame, type FieldTexts } from '../frame/FieldFrame'
import { labelIdOf, useFieldTies } from '../frame/fieldTies'
import type { FieldName } from '../state/declareForm'
import { type FieldOptions, useField } from '../state/useField'
import { AttachmentsList } from './AttachmentsList'
import type { Attachment } from './attachmentsSlice'
import { type AttachmentSettings, extensionsOf, prepareToAttachFiles } from './checkFiles'
import { FileInput } from './FileInput'
import { FilesStatus } from './FilesStatus'
import { RestrictionHints } from './RestrictionHints'
import { uploadFiles } from './uploadFiles'

/** True around fields that keep their files when they appear: in a form with steps, or one that is filled already. */
export const NotClearAttachedFileOnMount = createContext(false)

interface AttachmentsFormFieldProps
  extends Pick<FieldOptions, 'validate'>,
    Pick<FieldTexts, 'required' | 'labelText' | 'tipText' | 'classModifiers'> {
  readonly name: FieldName
  readonly settings?: AttachmentSettings | undefined
  readonly readOnly?: boolean | undefined
  readonly restrictionsHeader?: TextLike
}

/**
 * The form may hold null or nothing at all. Turning that into an empty list lets the code below
 * read `files.length` and filter without checks.
 */
const asFiles = (value: unknown): readonly Attachment[] => (Array.isArray(value) ? value : [])

/**
 * A component of its own, so that `useFieldTies` is called beneath `FieldFrame` and not in the
 * component that renders the frame.
 */
function ChooseButton({ name, onClick }: { readonly name: string; readonly onClick: () => void }) {
  // The accessible name joins the field's label with the button's own text: for the id `a` it
  // refers to `labelIdOf('a')` and `atext`.
  const { id, 'aria-describedby': describedBy } = useFieldTies()
  return (
    <Button
      id={id}
      name={name}
      aria-labelledby={`${labelIdOf(id)} ${id}text`}
      aria-describedby={describedBy}
      classModifiers="second"
      className="attachments-input__button"
      onClick={onClick}
    >
      <span id={`${id}text`}>
        <Text k="attachments/chooseFile" />
      </span>
    </Button>
  )
}

/** A field of a form whose value is the list of its files, or null. */
export function AttachmentsFormField(props: AttachmentsFormFieldProps) {
  const { name, validate, settings = {}, readOnly = false, restrictionsHeader, ...texts } = props
  const { input, meta } = useField(name, { validate, format: asFiles })
  const files = input.value
  const chooser = useRef<HTMLInputElement>(null)

  // The bank answers later: by then the field may have other files, or may be closed.
  const shown = useRef<typeof input>(undefined)
  // Without a dependency list this runs after every render, so the ref holds the latest `input`.
  // After unmounting only the cleanup has run, and a late answer finds undefined and changes
  // nothing.
  useEffect(() => {
    shown.current = input
    return () => {
      shown.current = undefined
    }
  })
  const keepsFiles = useContext(NotClearAttachedFileOnMount)
  // An effect event reads the current context and `input` without making them dependencies. The
  // effect below can thus run on mounting alone and doesn't wipe the files on later renders.
  const begin = useEffectEvent(() => void (keepsFiles || input.onChange(null)))
  useEffect(() => begin(), [])

  // An empty list is stored as null: removing the only file gives `[]`, and the form gets null,
  // the same value as for a field that never had files.
  const store = (next: readonly Attachment[]) => shown.current?.onChange(next.length > 0 ? next : null)
  // The check uses the files of this render, but the merge reads the value again after the upload.
  // If the field holds A, B is being uploaded and A is removed meanwhile, the result is [B]. Had A
  // stayed, it would be [B, A].
  async function attach(chosen: readonly File[]) {
    const body = await prepareToAttachFiles(chosen, files, settings)
    if (body) await uploadFiles(body, stored => store([...stored, ...(shown.current?.value ?? [])]))
  }

  return (
    <div className="attachments">
      <FilesStatus files={files} />
      <FieldFrame
        {...texts}
        meta={meta}
        isDirt={files.length > 0}
        errorAboveInput
        classModifiers={['plain', ...[texts.classModifiers].flat()]}
      >
        {files.length > 0 && (
          <>
            <p className="attachments__heading">
              <Text k="credits/open/attachedFiles" />
            </p>
            <AttachmentsList
              items={files}
              onCancelFile={readOnly ? undefined : fileId => store(files.filter(file => file.fileId !== fileId))}
            />
          </>
        )}
        {!readOnly && (
          <div className="attachments-input__button-wrapper">
            <ChooseButton name={input.name} onClick={() => chooser.current?.click()} />
            <FileInput
              ref={chooser}
              multiple={!isNative()}
              accept={isNative() ? undefined : extensionsOf(settings).join(',')}
              onFiles={attach}
            />
          </div>
        )}
      </FieldFrame>
      <RestrictionHints settings={settings} header={restrictionsHeader} />
    </div>
  )
}
