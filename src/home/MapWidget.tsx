/*
 * Offers two rows that open the map page, one with offices chosen and one with cash machines. The
 * choice travels in the address as pointType, so the map needs no shared state from here. The
 * point data is requested on this page too, because the rows show the counts beside their titles.
 */
import { addressOf } from '@/core/address'
import { dataIds } from '@/core/data/dataIds'
import { useSelector } from '@/core/store/hooks'
import { localize, Text } from '@/i18n/localize'
import { AtmIcon } from '@/icons/contacts/AtmIcon'
import { OfficeIcon } from '@/icons/contacts/OfficeIcon'
import { rowTile } from '@/icons/tiles/tile'
import { pointTypeNames } from '@/map/points/bankPoints'
import { pointCountTexts, selectPointCounts } from '@/map/points/pointCounts'
import { FolderToggle } from '@/ui/blocks/FolderToggle'
import { useData } from '@/ui/data/useData'
import { ListRow } from '@/ui/list/ListRow'

const OfficeTile = rowTile(OfficeIcon)
const AtmTile = rowTile(AtmIcon, 'green')

/** Links to the map, with offices or cash machines chosen. */
export function MapWidget() {
  useData(dataIds.POINT_TYPES)
  useData(dataIds.POINT_OPERATION_TYPES)
  useData(dataIds.POINTS_QUANTITY)
  // The selector takes the counts from the store and pointCountTexts turns them into row texts, so
  // the rows follow the store when the quantities arrive.
  const counts = pointCountTexts(useSelector(selectPointCounts))
  return (
    <FolderToggle headerText={localize('points/atms')}>
      <ul>
        <ListRow
          picture={OfficeTile}
          title={<Text k="map/offices" />}
          text={counts.office}
          to={addressOf('/points', { pointType: pointTypeNames.OFFICE })}
        />
        <ListRow
          picture={AtmTile}
          title={<Text k="map/atms" />}
          text={counts.atm}
          to={addressOf('/points', { pointType: pointTypeNames.ATM })}
        />
      </ul>
    </FolderToggle>
  )
}
