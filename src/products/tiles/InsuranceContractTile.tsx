/*
 * Shows an insurance contract as a row with its end date and the time left. Whether the contract
 * expires soon is decided once, from the contract and `daysToProlongation`, and that answer both
 * highlights the time left and adds a button for prolonging online. Without an end date both texts
 * are left out.
 */
import { trimString } from '@/core/utils/texts'
import { date } from '@/i18n/dates/format'
import { Text } from '@/i18n/localize'
import { InsuranceIcon } from '@/icons/payments/InsuranceIcon'
import { rowTile } from '@/icons/tiles/tile'
import { Button } from '@/ui/button/Button'
import { getProductTitle } from '../helpers/productTexts'
import { insuranceHelpers } from '../insurance/insuranceHelpers'
import type { InsuranceContractRecord } from '../productRecords'
import { TileRow } from './TileRow'

/**
 * Created once for the module; a component made during rendering would be a new type each time and
 * React would mount it anew.
 */
export const InsuranceTile = rowTile(InsuranceIcon, 'green')

interface InsuranceContractTileProps {
  readonly item: InsuranceContractRecord
  readonly onClick?: ((item: InsuranceContractRecord) => void) | undefined
  readonly daysToProlongation?: number | undefined
  /**
   * `ProductTile` doesn't pass this, so its contracts are cut after 25 characters: "Страхование
   * квартиры и ре...".
   */
  readonly titleLength?: number
}

export function InsuranceContractTile({
  item,
  onClick,
  daysToProlongation,
  titleLength = 25,
}: InsuranceContractTileProps) {
  const { contractEndDate } = item
  const name = getProductTitle(item)
  const isExpiring = insuranceHelpers.isExpire(item, daysToProlongation)
  return (
    <TileRow
      tooltip={name}
      onClick={onClick && (() => onClick(item))}
      picture={<InsuranceTile className="ryx-product-logotype" />}
      title={trimString(name, titleLength)}
      text={
        contractEndDate && (
          <span className="ryx-tile__until">
            <Text k="insuranceContract/until" />
            {date(contractEndDate)}
          </span>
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
