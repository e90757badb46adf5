/*
 * Draws up to two rows that lead to car insurance, as the bank's configuration allows. The first
 * row opens an address taken from that configuration through openLink, while the second goes to a
 * page of the app itself. With neither on offer the whole block is left out, header included.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { localize, Text } from '@/i18n/localize'
import { InsuranceIcon } from '@/icons/payments/InsuranceIcon'
import { CarIcon } from '@/icons/products/CarIcon'
import { rowTile } from '@/icons/tiles/tile'
import { openLink } from '@/platform/openLink'
import { FolderToggle } from '@/ui/blocks/FolderToggle'
import { ListRow } from '@/ui/list/ListRow'

declare module '@/core/data/configs' {
  interface TarvikbankConfig {
    readonly osagoVisible?: boolean
    readonly kaskoVisible?: boolean
    /** The page on which compulsory insurance is bought. */
    readonly osagoUrl?: string
  }
}

const OsagoTile = rowTile(InsuranceIcon, 'green')
const KaskoTile = rowTile(CarIcon)

/** Links to the two kinds of car insurance. */
export function InsuranceBlock() {
  const config = useSelector(selectData(dataIds.CONFIGS)).tarvikbankConfig ?? {}
  // Holds the address itself, not a flag, so the row can pass it on to openLink. Switched on
  // without an address, it is falsy and the row is absent.
  const osagoUrl = config.osagoVisible && config.osagoUrl
  const hasKasko = config.kaskoVisible && config.kaskoUrl
  if (!osagoUrl && !hasKasko) return null
  return (
    <FolderToggle headerText={localize('main/insuranceTrvk')}>
      <ul>
        {osagoUrl && (
          <ListRow picture={OsagoTile} title={<Text k="insuranceTrvk/osago" />} onClick={() => openLink(osagoUrl)} />
        )}
        {hasKasko && <ListRow picture={KaskoTile} title={<Text k="insuranceTrvk/kasko" />} to="/kaskoTrvk" />}
      </ul>
    </FolderToggle>
  )
}
