import type { ReactNode } from 'react'
import { InfoText } from '@/ui/loader/InfoText'
import { Page } from '@/ui/page/Page'
import type { CardProps } from '../cardProps'

/** Replaces the form and says why the operation is not available. */
export function NoOperation({ isOnRoute, children }: Pick<CardProps, 'isOnRoute'> & { readonly children: ReactNode }) {
  const text = <InfoText>{children}</InfoText>
  return isOnRoute ? <Page>{text}</Page> : text
}
