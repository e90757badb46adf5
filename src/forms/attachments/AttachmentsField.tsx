/*
 * Shows the files that the state keeps under a page's name and, where changes are allowed, lets
 * the customer add and remove them. The hidden input, the drop zone and the phone's camera all end
 * in `attach`, which checks the chosen files against those already shown and uploads them under
 * `pageName`. Removal goes through `attachmentActions` as well, so this component holds no list of
 * its own and redraws when the selected one changes.
 */
import { useRef } from 'react'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { Text, type TextLike } from '@/i18n/localize'
import { keyboardAndCamera } from '@/platform/device/keyboardAndCamera'
import { isNative } from '@/platform/device/platform'
import { Button } from '@/ui/button/Button'
import { AttachmentsList } from './AttachmentsList'
import { type Attachment, attachmentActions, selectAttachments } from './attachmentsSlice'
import { type AttachmentSettings, extensionsOf, prepareToAttachFiles } from './checkFiles'
import { dropHandlers, FileInput } from './FileInput'
import { FilesStatus } from './FilesStatus'
import { RestrictionHints } from './RestrictionHints'
import { tellFileError } from './uploadFiles'

interface AttachmentsFieldProps {
  /** The name under which the state keeps the files. Without it they can't be changed. */
  readonly pageName?: string | undefined
  /** Shown instead of the page's own files. */
  readonly items?: readonly Attachment[] | undefined
  readonly readOnly?: boolean
  readonly settings?: AttachmentSettings | undefined
  readonly restrictionsHeader?: TextLike
}

/** The files of a page. They stay in the state until the page clears them. */
export function AttachmentsField({ pageName = '', items, settings = {}, ...props }: AttachmentsFieldProps) {
  // Even an empty `items` list wins over the state, because `??` passes over only null and
  // undefined.
  const files = useSelector(state => items ?? selectAttachments(state, pageName))
  const hasDropZone = !useIsNarrow()
  const chooser = useRef<HTMLInputElement>(null)
  // An empty name gives the state no page to change, so the input, the buttons, the drop zone and
  // the removal of files all disappear with it.
  const canChange = !props.readOnly && pageName !== ''

  const choose = () => chooser.current?.click()
  // `files` counts towards the check beside the newly chosen ones. Without a body nothing is
  // uploaded.
  async function attach(chosen: readonly File[]) {
    const body = await prepareToAttachFiles(chosen, files, settings)
    if (body) await attachmentActions.uploadAttachment(body, pageName)
  }
  // The failure handler is the second argument of `then`, so it answers only for the camera. A
  // failure inside `attach` doesn't reach it and isn't reported as a failed selection.
  const takePhoto = () =>
    keyboardAndCamera.openMediaFile({ sourceType: 'CAMERA' }).then(
      ({ file }) => attach([file]),
      () => tellFileError('attachments/selectFileError'),
    )

  return (
    <div className="attachments">
      <p className="attachments__heading">
        <Text k="credits/open/attachedFiles" />
      </p>
      <FilesStatus files={files} />
      <AttachmentsList
        items={files}
        onCancelFile={canChange ? fileId => attachmentActions.cancelAttachment(fileId, pageName) : undefined}
      />
      {canChange && (
        <FileInput
          ref={chooser}
          id="file_to_upload"
          multiple={!isNative()}
          accept={isNative() ? undefined : extensionsOf(settings).join(',')}
          onFiles={attach}
        />
      )}
      {canChange && (settings.separateUploadLink || !hasDropZone) && (
        <div className="attachments__buttons-block">
          <Button classModifiers="second" className="attachments__button" onClick={choose}>
            <Text k="attachments/attach" />
          </Button>
          {isNative() && (
            <Button classModifiers="second" className="attachments__button photo" onClick={takePhoto}>
              <Text k="attachments/makePhoto" />
            </Button>
          )}
        </div>
      )}
      {canChange && hasDropZone && (
        <button type="button" id="dropZone" className="attachments__drop" onClick={choose} {...dropHandlers(attach)}>
          <Text k="attachments/dropFilesMessage" />
        </button>
      )}
      <RestrictionHints settings={settings} header={props.restrictionsHeader} />
    </div>
  )
}
