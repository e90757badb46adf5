/*
 * Lists the categories of the analytics figures, each with its colour, number of operations and
 * sum, or a text when there are none. A click puts the category into the store as the filter and
 * scrolls to the top. While the store marks the list as collapsed, only its first part is drawn,
 * and a button below releases the rest.
 */
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { strEndLres } from '@/i18n/dates/durations'
import { Text } from '@/i18n/localize'
import { colouredSourceByLabel } from '@/icons/categories/getSourceByLabel'
import { headerActions } from '@/platform/header/headerSlice'
import { Button } from '@/ui/button/Button'
import { ListRow } from '@/ui/list/ListRow'
import { InfoText } from '@/ui/loader/InfoText'
import { MoneySum } from '@/ui/money/MoneySum'
import { selectFigures } from './analyticsSelectors'
import { analyticsActions } from './analyticsSlice'

/**
 * With 60 categories 50 are drawn and the button appears; with 50 or fewer nothing is cut off and
 * there is no button.
 */
const collapsedCount = 50
const operationForms = ['analytics/operations/one', 'analytics/operations/few', 'analytics/operations/many'] as const

function openCategory(label: string) {
  analyticsActions.setAnalyticsCategoryFilter(label)
  const { sticked, resticked } = getState().header
  // Flipped rather than set to a fixed value, so that each click under a sticked header changes
  // the state.
  if (sticked) headerActions.setResticked(!resticked)
  // A narrow page scrolls inside its frame, a wide one with the window.
  for (const page of [document.querySelector('.ryx-content-wrapper'), window]) page?.scrollTo({ top: 0 })
}

export function AnalyticsCategoryList() {
  // The label is both the key of a row and the value of the filter, so it must be unique within
  // `statistics`.
  const { statistics } = useSelector(selectFigures)
  const isCollapsed = useSelector(({ analyticsHistory }) => analyticsHistory.category.isCollapsed)
  const shown = isCollapsed ? statistics.slice(0, collapsedCount) : statistics
  if (shown.length === 0) {
    return (
      <InfoText classModifiers="operations">
        <Text k="category/custom/nothing" />
      </InfoText>
    )
  }
  return (
    <>
      <ul>
        {shown.map(({ label, color, count, value, currency }) => (
          <ListRow
            key={label}
            picture={colouredSourceByLabel(label, color)}
            title={label}
            text={
              <>
                <span className="ryx-donut-mark" style={{ background: color }} />
                {strEndLres(count, operationForms)}
              </>
            }
            sum={<MoneySum amount={value} currencyIso={currency || 'RUR'} withCoins noZeros />}
            onClick={() => openCategory(label)}
          />
        ))}
      </ul>
      {shown.length < statistics.length && (
        <Button classModifiers="third" onClick={() => analyticsActions.setCategoryRelease()}>
          <Text k="category/custom/all/show" />
        </Button>
      )}
    </>
  )
}
