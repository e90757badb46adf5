/*
 * Wraps its children in a block whose look is set by modifiers of the class `info-text`, as in
 * `info-text--loader`.
 */
import type { ReactNode } from 'react'
import { type Modifier, mergeModifiers } from '@/core/utils/classNames'
import './infoText.css'

export interface InfoTextProps {
  readonly classModifiers?: Modifier<
    'changes' | 'component-loader' | 'loader' | 'operations' | 'pfm-error' | 'pfm-page' | 'with-animation'
  >
  readonly children?: ReactNode
}

export const InfoText = ({ classModifiers, children }: InfoTextProps) => (
  <div className={mergeModifiers('info-text', classModifiers)}>{children}</div>
)
