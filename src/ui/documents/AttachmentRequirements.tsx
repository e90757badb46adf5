/*
 * Turns the permitted file extensions and further requirements into one list, under a header that
 * may fold it away. The extensions are first narrowed to those the device can attach, and what
 * remains decides whether names, a help icon or the text for "none" is shown. That line and the
 * given requirements then pass one filter, and the same list goes into either a folding or a plain
 * block.
 */
import type { ReactNode } from 'react'
import { Text } from '@/i18n/localize'
import { ChevronDownIcon } from '@/icons/controls/ChevronDownIcon'
import { isNative } from '@/platform/device/platform'
import { StyledLink } from '../blocks/StyledLink'
import { HelpIcon } from '../popup/HelpIcon'
import './AttachmentRequirements.css'

interface AttachmentRequirementsProps {
  readonly header?: ReactNode
  /** With or without the dot. */
  readonly fileExtensions?: readonly string[] | undefined
  readonly fileExtensionsTitle?: ReactNode
  readonly fileExtensionsEmpty?: ReactNode
  /** Further requirements for a file, one in each line. */
  readonly requirements?: readonly ReactNode[]
  /** Shows only the header at first. */
  readonly collapseEnable?: boolean
  readonly linkTitle?: ReactNode
  readonly onClickLink?: () => void
}

/**
 * Upper case without a dot, the form into which `canAttach` brings an extension before it looks
 * here.
 */
const phoneExtensions: ReadonlySet<string> = new Set(['JPG', 'JPEG', 'GIF', 'PNG', 'BMP'])
const mostInLine = 10

/** The phone's application can attach pictures only. */
const canAttach = (extension: string) => !isNative() || phoneExtensions.has(extension.replace(/^\./, '').toUpperCase())

/** The extensions and other requirements for an attached file. */
export function AttachmentRequirements({
  header,
  fileExtensions = [],
  fileExtensionsTitle = <Text k="attachments/fileExtensions" />,
  fileExtensionsEmpty = <Text k="attachments/fileExtensionsEmpty" />,
  requirements = [],
  collapseEnable = false,
  linkTitle,
  onClickLink,
}: AttachmentRequirementsProps) {
  // On the phone `['pdf', '.jpg', 'PNG']` becomes `['.jpg', 'PNG']`: the dot is ignored for the
  // comparison but stays in what is shown.
  const allowed = fileExtensions.filter(canAttach)
  // The text for "none" also appears when no extensions were passed at all. A caller who wants no
  // such line passes null, because only undefined brings the default back.
  const names = allowed.length > 0 ? allowed.join(', ').toUpperCase() : fileExtensionsEmpty
  const extensions = names && (
    <>
      {fileExtensionsTitle} {allowed.length > mostInLine ? <HelpIcon>{names}</HelpIcon> : <>– {names}</>}
    </>
  )
  // Drops absent lines, so a caller can write a requirement as `condition && text`.
  const lines = [extensions, ...requirements].filter(Boolean)
  // Without lines even a given header or link is not shown.
  if (lines.length === 0) return null

  const list = (
    <>
      <ul className="ryx-requirements__list">
        {lines.map((line, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the lines have no id
          <li key={index}>{line}</li>
        ))}
      </ul>
      {linkTitle && onClickLink && <StyledLink onClick={onClickLink}>{linkTitle}</StyledLink>}
    </>
  )
  // Folding needs a header, since that is what the customer clicks to open the list.
  if (header && collapseEnable) {
    return (
      <details className="ryx-requirements">
        <summary className="ryx-requirements__h">
          {header}
          <ChevronDownIcon width={16} />
        </summary>
        {list}
      </details>
    )
  }
  return (
    <div className="ryx-requirements">
      {header && <p className="ryx-requirements__h">{header}</p>}
      {list}
    </div>
  )
}
