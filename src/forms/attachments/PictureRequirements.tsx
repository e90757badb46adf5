/*
 * Presents the requirements for a picture with fixed headings and a fixed line on the maximum
 * size, while the caller supplies the extensions, the link and the text on resolution.
 */
import type { ComponentProps } from 'react'
import type { TextKey } from '@/i18n/dictionary'
import { localize, Text } from '@/i18n/localize'
import { AttachmentRequirements } from '@/ui/documents/AttachmentRequirements'

interface PictureRequirementsProps
  extends Pick<ComponentProps<typeof AttachmentRequirements>, 'fileExtensions' | 'linkTitle' | 'onClickLink'> {
  /**
   * Key of the text that stands first in the list.
   */
  readonly resolution: TextKey
}

export const PictureRequirements = ({ resolution, ...others }: PictureRequirementsProps) => (
  <AttachmentRequirements
    {...others}
    header={<Text k="photo/requirementsHeader" />}
    fileExtensionsTitle={<Text k="photo/imageTypes" />}
    requirements={[localize(resolution), localize('photo/requirements/maxSize')]}
  />
)
