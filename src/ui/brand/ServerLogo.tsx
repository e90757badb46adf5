import { useState } from 'react'
import { mergeClasses } from '@/core/utils/classNames'
import type { Drawing } from '@/icons/drawing'
import './ServerLogo.css'

interface ServerLogoProps {
  readonly address: string | undefined
  /** Shown if there is no logo. */
  readonly common: Drawing
  readonly className?: string | undefined
}

/** A logo from the server, at the start of a row. */
export function ServerLogo({ address, common: Common, className }: ServerLogoProps) {
  const [missing, setMissing] = useState<string>()
  const classes = mergeClasses('ryx-server-logo', className)
  if (!address || address === missing) return <Common className={classes} />
  return <img className={classes} src={address} alt="" loading="lazy" onError={() => setMissing(address)} />
}
