/*
 * Starting values for four slices of the store; the steps slice also returns to its value here
 * when a flow ends.
 */
import type { StartingState } from '@/core/store/state'

export const uiState: StartingState<'folderToggleInfo' | 'virtualKeyboard' | 'picker' | 'steps'> = {
  folderToggleInfo: { closedFoldersToggle: [] },
  virtualKeyboard: {
    isActive: false,
    isNumber: false,
    lang: 'english',
    isShift: false,
    isCaps: false,
    isEnter: false,
  },
  picker: {},
  steps: { steps: null, activeStep: null, useInheader: false },
}
