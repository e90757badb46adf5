/*
 * Declares the draft of `UserInfoPage`, with `userInfoChange` as its part, and adds its type to
 * the shared `DraftForms`.
 */
import type { DraftForm } from '@/core/omni/sharedPaths'
import { profileState } from './startingState'

export const profileDrafts = {
  UserInfoPage: { parts: { userInfoChange: profileState.userInfoChange } },
} satisfies Readonly<Record<string, DraftForm>>

type Own = typeof profileDrafts

declare module '@/core/omni/sharedPaths' {
  interface DraftForms extends Own {}
}
