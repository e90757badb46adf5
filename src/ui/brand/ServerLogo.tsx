import { useState } from 'react'
import { mergeClasses } from '@/core/utils/classNames'
import type { Drawing } from '@/icons/drawing'
import './ServerLogo.css'

interface ServerLogoProps {
  readonly address: string | undefined
  /** Stands for everybody whose logo is missing. */
  readonly common: Drawing
  readonly className?: string | undefined
}

/** The logo that the server has of somebody, at the head of a row that names them. */
export function ServerLogo({ address, common: Common, className }: ServerLogoProps) {
  const [missing, setMissing] = useState<string>()
  const classes = mergeClasses('ryx-server-logo', className)
  if (!address || address === missing) return <Common className={classes} />
  return <img className={classes} src={address} alt="" loading="lazy" onError={() => setMissing(address)} />
}
