import type { ReactNode } from 'react'
import { useSelector } from '@/core/store/hooks'

/** Gives its room to the phone's own keyboard while that is open. */
export const HideWhenKeyboardOpen = ({ children }: { readonly children: ReactNode }) =>
  useSelector(({ app }) => app.isKeyboardOpened) ? null : children
