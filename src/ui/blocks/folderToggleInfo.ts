import { isValidElement, type ReactNode } from 'react'
import { useSelector } from '@/core/store/hooks'
import { declareSlice } from '@/core/store/slice'
import type { Folding } from './HeaderBlock'

/** The headers of the blocks that the customer has folded, kept until the sign-out. */
export interface FolderToggleInfo {
  readonly closedFoldersToggle: readonly string[]
}

declare module '@/core/store/state' {
  interface RootState {
    readonly folderToggleInfo: FolderToggleInfo
  }
}

export const folderToggleActions = declareSlice('folderToggleInfo', 'FOLDER_TOGGLE.', {
  closeFolderToggle: ({ closedFoldersToggle }, header: string) => ({
    closedFoldersToggle: [...new Set([...closedFoldersToggle, header])],
  }),
  openFolderToggle: ({ closedFoldersToggle }, header: string) => ({
    closedFoldersToggle: closedFoldersToggle.filter(closed => closed !== header),
  }),
})

/** Keeps whether a block is folded, by its header: the text, or the key of a localised one. */
export function useKeptFolding(header: ReactNode): Folding {
  const key = String(isValidElement(header) ? header.key : header)
  const state = useSelector(({ folderToggleInfo }) => folderToggleInfo.closedFoldersToggle.includes(key))
  const { openFolderToggle, closeFolderToggle } = folderToggleActions
  return { state, hasArrow: true, onToggle: () => (state ? openFolderToggle(key) : closeFolderToggle(key)) }
}
