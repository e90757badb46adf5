/*
 * Turns the limits in `AttachmentSettings` into hints beside a file field. It only words the
 * limits and enforces none of them.
 */
import { localize, type TextLike } from '@/i18n/localize'
import { fileSize } from '@/i18n/numbers/measures'
import { AttachmentRequirements } from '@/ui/documents/AttachmentRequirements'
import type { AttachmentSettings } from './checkFiles'

interface RestrictionHintsProps {
  readonly settings: AttachmentSettings
  readonly header?: TextLike
}

export function RestrictionHints({ settings, header = 'attachments/restrictionsHeader' }: RestrictionHintsProps) {
  // A limit that is missing or 0 yields no text, only its own falsy value: with `count` 3 and no
  // sizes the list is one text and two times undefined.
  const { count, maxOneFileSize, maxAllFilesSize, fileExtensions } = settings
  return (
    <AttachmentRequirements
      header={localize.textPropsPrepare(header)}
      fileExtensions={fileExtensions}
      // Without a list every file is allowed, and nothing is said about it.
      fileExtensionsEmpty={fileExtensions?.length ? undefined : null}
      requirements={[
        count && localize('attachments/filesCount', count),
        maxOneFileSize && localize('attachments/fileMaxSize', fileSize(maxOneFileSize)),
        maxAllFilesSize && localize('attachments/filesMaxSize', fileSize(maxAllFilesSize)),
      ]}
      collapseEnable
    />
  )
}
