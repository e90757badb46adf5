import { confirmationFormPlugins } from '@/confirmation/formPlugins'
import type { FormPlugins } from '@/forms/state/formSlice'

/** The forms whose values also answer to what happens elsewhere, each with its reducer. */
export const formPluginRegistry = { ...confirmationFormPlugins } satisfies FormPlugins
