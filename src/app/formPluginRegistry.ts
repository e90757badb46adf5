import type { FormPlugins } from '@/forms/state/formSlice'

/** The forms whose values also answer to what happens elsewhere, each with its reducer. */
export const formPluginRegistry = {} satisfies FormPlugins
