import type { ReactNode } from 'react'
import { type Modifier, mergeModifiers } from '@/core/utils/classNames'
import './infoText.css'

interface InfoTextProps {
  readonly classModifiers?: Modifier
  readonly children?: ReactNode
}

export const InfoText = ({ classModifiers, children }: InfoTextProps) => (
  <div className={mergeModifiers('info-text', classModifiers)}>{children}</div>
)
