import { isValidElement, type ReactNode } from 'react'
import { useSelector } from 'react-redux'
import { createReducer } from '@/core/store/createReducer'
import type { RootState } from '@/core/store/state'
import { dispatch } from '@/core/store/store'
import type { Folding } from './HeaderBlock'

/** The headers of the blocks that the customer has folded; they stay so until the sign-out. */
export interface FolderToggleInfo {
  readonly closedFoldersToggle: readonly string[]
}

declare module '@/core/store/state' {
  interface RootState {
    readonly folderToggleInfo: FolderToggleInfo
  }
}

const folderToggleActionTypes = {
  CLOSE_FOLDER_TOGGLE: 'FOLDER_TOGGLE.CLOSE_FOLDER_TOGGLE',
  OPEN_FOLDER_TOGGLE: 'FOLDER_TOGGLE.OPEN_FOLDER_TOGGLE',
} as const

const initial: FolderToggleInfo = { closedFoldersToggle: [] }

export const folderToggleInfoReducer = createReducer(initial, folderToggleActionTypes, {
  CLOSE_FOLDER_TOGGLE: ({ closedFoldersToggle }, header: string) => ({
    closedFoldersToggle: [...new Set([...closedFoldersToggle, header])],
  }),
  OPEN_FOLDER_TOGGLE: ({ closedFoldersToggle }, header: string) => ({
    closedFoldersToggle: closedFoldersToggle.filter(closed => closed !== header),
  }),
})

export const folderToggleActions = {
  closeFolderToggle: (header: string) => dispatch({ type: folderToggleActionTypes.CLOSE_FOLDER_TOGGLE, data: header }),
  openFolderToggle: (header: string) => dispatch({ type: folderToggleActionTypes.OPEN_FOLDER_TOGGLE, data: header }),
}

/** Folds a block and remembers it by the header: a text, or the key of a localised one. */
export function useKeptFolding(header: ReactNode): Folding {
  const key = String(isValidElement(header) ? header.key : header)
  const state = useSelector(({ folderToggleInfo }: RootState) => folderToggleInfo.closedFoldersToggle.includes(key))
  const { openFolderToggle, closeFolderToggle } = folderToggleActions
  return { state, hasArrow: true, onToggle: () => (state ? openFolderToggle(key) : closeFolderToggle(key)) }
}
