import type { ReactNode } from 'react'
import { useSelector } from '@/core/store/hooks'
import { Text, useTranslator } from '@/i18n/localize'
import { PrintIcon } from '@/icons/documents/PrintIcon'
import type { Drawing } from '@/icons/drawing'
import { Icon } from '@/icons/Icon'
import { StyledLink } from '../blocks/StyledLink'
import { documentUrls } from './documentUrls'

interface PrintLinkProps {
  /** The server's path of the document. */
  readonly linkOperation: string
  readonly linkParams?: Readonly<Record<string, unknown>>
  readonly icon?: Drawing
  /** "Распечатать" when absent; null for an icon alone, which then needs a `title`. */
  readonly text?: ReactNode
  /** On phones: "Версия для печати" when absent. */
  readonly mobileText?: ReactNode
  /** On phones a printer icon replaces the text. */
  readonly onlyIcon?: boolean
  readonly title?: string
  readonly className?: string
  /** Shown after the text. */
  readonly children?: ReactNode
}

/** Opens a document to be read or printed, on a phone in the phone's own browser. */
export function PrintLink({
  linkOperation,
  linkParams,
  icon,
  text = <Text k="common/print" />,
  mobileText = text === null ? null : <Text k="common/printVersion" />,
  onlyIcon = false,
  title,
  className,
  children,
}: PrintLinkProps) {
  const translate = useTranslator()
  const isNarrow = useSelector(({ app }) => app.native || app.mobile)
  return (
    <StyledLink to={documentUrls.printUrl(linkOperation, linkParams)} className={className} title={title}>
      <Icon source={icon} />
      {isNarrow ? onlyIcon ? <PrintIcon title={translate('common/print')} /> : mobileText : text}
      {children}
    </StyledLink>
  )
}
