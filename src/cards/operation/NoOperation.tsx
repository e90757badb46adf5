import type { ReactNode } from 'react'
import { InfoText } from '@/ui/loader/InfoText'
import { Page } from '@/ui/page/Page'
import type { CardProps } from '../cardProps'

/** Says in place of the form why there is none. */
export function NoOperation({ isOnRoute, children }: Pick<CardProps, 'isOnRoute'> & { readonly children: ReactNode }) {
  const text = <InfoText>{children}</InfoText>
  return isOnRoute ? <Page>{text}</Page> : text
}
