/*
 * Lists two ways to reissue a card, with names and descriptions from the bank's configuration, and
 * sends the customer to the page of the one clicked.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { modalActions } from '@/platform/modal/modalSlice'
import { ListRow } from '@/ui/list/ListRow'
import { ManageBlock } from '../operation/ManageBlock'

/**
 * Each pair joins a key of the `reissue` configuration with the page it opens. The order here is
 * the order on the screen.
 */
const ways = [
  ['digitalParameters', 'manage/reissuingDigital'],
  ['standartParameters', 'manage/reissuing'],
] as const

/** The choice between a plastic and a virtual card, if the card can be reissued as either. */
export function ReissueTypePage() {
  // Both fallbacks matter: without `cardInfo` or `reissue` the rows are still drawn and clickable,
  // only without a title or text.
  const { reissue = {} } = useSelector(selectData(dataIds.CONFIGS)).cardInfo ?? {}
  return (
    <ManageBlock header="cards/reissuing">
      <ul className="ryx-rows--lined">
        {ways.map(([way, page]) => (
          <ListRow
            key={way}
            title={reissue[way]?.name}
            text={reissue[way]?.description}
            sum={
              <span className="ryx-link">
                <Text k="cards/goTo" />
              </span>
            }
            onClick={() => modalActions.setPage(page, { forceRedirect: true })}
          />
        ))}
      </ul>
    </ManageBlock>
  )
}
