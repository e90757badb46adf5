import { trimString } from '@/core/utils/texts'
import { date } from '@/i18n/dates/format'
import { Text } from '@/i18n/localize'
import { InsuranceIcon } from '@/icons/payments/InsuranceIcon'
import { rowTile } from '@/icons/tiles/tile'
import { Button } from '@/ui/button/Button'
import { type InsuranceContractRecord, insuranceHelpers } from '../insurance/insuranceHelpers'
import { TileRow } from './TileRow'

const nameLength = 25
const InsuranceTile = rowTile(InsuranceIcon, 'green')

interface InsuranceContractTileProps {
  readonly item: InsuranceContractRecord
  readonly onClick?: ((item: InsuranceContractRecord) => void) | undefined
  readonly daysToProlongation?: number | undefined
}

export function InsuranceContractTile({ item, onClick, daysToProlongation }: InsuranceContractTileProps) {
  const { name = '', contractEndDate } = item
  const isExpiring = insuranceHelpers.isExpire(item, daysToProlongation)
  return (
    <TileRow
      tooltip={name}
      onClick={onClick && (() => onClick(item))}
      picture={<InsuranceTile className="ryx-product-logotype" />}
      title={trimString(name, nameLength)}
      text={
        contractEndDate && (
          <>
            <Text k="insuranceContract/until" />
            {date(contractEndDate)}
          </>
        )
      }
      sumText={
        contractEndDate && (
          <span className={isExpiring ? 'ryx-tile__outgoing' : undefined}>{insuranceHelpers.period(item)}</span>
        )
      }
    >
      {isExpiring && (
        <Button classModifiers={['second', 'supplemental']} onClick={insuranceHelpers.sendToProlongation}>
          <Text k="insuranceContract/prolongationOnline" />
        </Button>
      )}
    </TileRow>
  )
}
