import { localize, type TextLike } from '@/i18n/localize'
import { fileSize } from '@/i18n/numbers/measures'
import { AttachmentRequirements } from '@/ui/documents/AttachmentRequirements'
import type { AttachmentSettings } from './checkFiles'

interface RestrictionHintsProps {
  readonly settings: AttachmentSettings
  readonly header?: TextLike
}

export function RestrictionHints({ settings, header = 'attachments/restrictionsHeader' }: RestrictionHintsProps) {
  const { count, maxOneFileSize, maxAllFilesSize, fileExtensions } = settings
  return (
    <AttachmentRequirements
      header={localize.textPropsPrepare(header)}
      fileExtensions={fileExtensions}
      // No list allows every file.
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
