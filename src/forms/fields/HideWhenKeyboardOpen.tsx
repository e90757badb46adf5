import type { ReactNode } from 'react'
import { useSelector } from '@/core/store/hooks'

/** Hides its children while the phone's own keyboard is open, which needs the room. */
export const HideWhenKeyboardOpen = ({ children }: { readonly children: ReactNode }) =>
  useSelector(({ app }) => app.isKeyboardOpened) ? null : children
