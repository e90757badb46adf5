import { useState } from 'react'
import { mergeClasses } from '@/core/utils/classNames'
import { OfficeIcon } from '@/icons/contacts/OfficeIcon'
import { rowTile } from '@/icons/tiles/tile'
import { getBankInfo, type WithLogo } from './bankInfo'
import './BankLogo.css'

const AnyBank = rowTile(OfficeIcon)

interface BankLogoProps {
  readonly bank: WithLogo
  readonly className?: string
}

/** The logo that the server has of a bank, or the picture that stands for all others. */
export function BankLogo({ bank, className }: BankLogoProps) {
  const [missing, setMissing] = useState<string>()
  const address = getBankInfo('', bank).icon
  if (!address || address === missing) return <AnyBank className={className} />
  return (
    <img
      className={mergeClasses('ryx-bank-logo', className)}
      src={address}
      alt=""
      loading="lazy"
      onError={() => setMissing(address)}
    />
  )
}
