/*
 * Two small presentational pieces: a hint that `visible` can switch off, and a rule.
 */
import type { ReactNode } from 'react'
import './Tips.css'

interface TipsProps {
  readonly text: ReactNode
  readonly visible?: boolean
}

export const Tips = ({ text, visible = true }: TipsProps) => visible && <p className="ryx-tips">{text}</p>

export const Divider = () => <hr className="ryx-divider" />
