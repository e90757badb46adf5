/*
 * Draws menu entries as tiles or as rows, once `useOffered` has filtered them and given each its
 * action, and wraps any content in a titled sheet.
 */
import type { ReactNode } from 'react'
import { LinksList } from '@/ui/blocks/LinksList'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { ModalContainer } from '@/ui/modal/ModalContainer'
import { ActionRows } from '../menu/ActionRows'
import { type MenuEntry, useOffered } from '../menu/productMenu'

interface EntriesProps {
  readonly entries: readonly MenuEntry[]
}

export const ActionTiles = ({ entries }: EntriesProps) => <LinksList links={useOffered(entries)} />

export const SheetMenu = ({ entries }: EntriesProps) => <ActionRows entries={useOffered(entries)} />

interface ProductSheetProps {
  /** The sheet that is shown. A tile or a row of another sheet opens it. */
  readonly sheet: { readonly title: string; readonly content: ReactNode } | undefined
  readonly onClose: () => void
}

/**
 * The title is the key, so going from one sheet to another mounts a new container. A close request
 * that comes without an event is ignored.
 */
export const ProductSheet = ({ sheet, onClose }: ProductSheetProps) =>
  sheet && (
    <ModalContainer key={sheet.title} isOpen baseHeight={300} onRequestClose={event => event && onClose()}>
      <ModalTitle>{sheet.title}</ModalTitle>
      {sheet.content}
    </ModalContainer>
  )
