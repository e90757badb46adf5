import { OfficeIcon } from '@/icons/contacts/OfficeIcon'
import { rowTile } from '@/icons/tiles/tile'
import { ServerLogo } from '@/ui/brand/ServerLogo'
import { getBankInfo, type WithLogo } from './bankInfo'

const AnyBank = rowTile(OfficeIcon)

interface BankLogoProps {
  readonly bank: WithLogo
  readonly className?: string
}

/** A bank's logo from the server, or the common picture of a bank. */
export const BankLogo = ({ bank, className }: BankLogoProps) => (
  <ServerLogo address={getBankInfo('', bank).icon} common={AnyBank} className={className} />
)
