/*
 * Supplies the catalogue's starting state, in which `appComponents` holds no entries.
 */
import type { StartingState } from '@/core/store/state'

export const catalogueState: StartingState<'appComponents'> = {
  appComponents: {},
}
