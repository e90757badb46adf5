import type { ReactNode } from 'react'
import { useKeptFolding } from './folderToggleInfo'
import { HeaderBlock } from './HeaderBlock'

interface FolderToggleProps {
  readonly headerText: ReactNode
  readonly children: ReactNode
}

/** A block that the customer can fold. After that all blocks with this header stay folded until the sign-out. */
export const FolderToggle = ({ headerText, children }: FolderToggleProps) => (
  <HeaderBlock header={headerText} folding={useKeptFolding(headerText)}>
    {children}
  </HeaderBlock>
)
