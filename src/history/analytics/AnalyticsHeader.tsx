/*
 * Draws the top of the analytics screen: a back button and a title, then either the ring of all
 * categories or the sum and monthly bars of one. The selected label decides between the two, and
 * without category data neither is drawn. In the ring view, the month arrows, the chips and the
 * period picker change the shared analytics state, and the selectors bring the new figures back
 * into the ring. The view of one category gets its statistic and its month calculation from the
 * parent, which can therefore prepare it out of sight while the ring is still shown.
 */
import { useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { Text, useTranslator } from '@/i18n/localize'
import { currencySymbol } from '@/i18n/money/currencies'
import { colouredSourceByLabel, getSourceByLabel } from '@/icons/categories/getSourceByLabel'
import { ChevronDownIcon } from '@/icons/controls/ChevronDownIcon'
import { ChevronLeftIcon } from '@/icons/controls/ChevronLeftIcon'
import { ChevronRightIcon } from '@/icons/controls/ChevronRightIcon'
import { Icon } from '@/icons/Icon'
import { backButton } from '@/navigation/backButton'
import { useStepBack } from '@/navigation/stepBack'
import { Chips } from '@/ui/chips/Chips'
import { MoneySum } from '@/ui/money/MoneySum'
import { AnalyticsPeriodPicker, fillPeriodPicker } from './AnalyticsPeriodPicker'
import { analyticsFilter } from './analyticsFilter'
import {
  selectApplied,
  selectChosen,
  selectCurrency,
  selectFigures,
  selectIsCost,
  selectIsFetching,
  selectLabel,
  selectMonthsCalculation,
  selectPeriodName,
  selectStatus,
} from './analyticsSelectors'
import { analyticsActions } from './analyticsSlice'
import { CategoryBarChart, type CategoryBarChartProps } from './CategoryBarChart'
import { DonutChart } from './DonutChart'
import { DrawnAhead } from './DrawnAhead'
import type { AnalyticsStatistic } from './OperationsStatistics'
import './spending.css'

/**
 * The codes mirror the two values of isCost: 'cost' is true and 'income' is false. The array
 * stands outside the component, so every render passes the same one to the chips.
 */
const views = [
  { code: 'cost', label: <Text k="filter/custom/cost" /> },
  { code: 'income', label: <Text k="filter/custom/income" /> },
] as const

/**
 * The step starts from the applied period as the store holds it at the click, not from one
 * captured at render. During a fetch a click does nothing. The button is marked with aria-disabled
 * instead of disabled, so it keeps the keyboard focus when its own step starts a fetch.
 */
function MonthArrow({ step }: { readonly step: -1 | 1 }) {
  const translate = useTranslator()
  const isFetching = useSelector(selectIsFetching)
  return (
    <button
      type="button"
      className="ryx-round-button"
      aria-label={translate(step < 0 ? 'analytics/previousMonth' : 'analytics/nextMonth')}
      aria-disabled={isFetching}
      onClick={() => isFetching || analyticsFilter.stepMonth(selectApplied(getState()), step)}
    >
      {step < 0 ? <ChevronLeftIcon /> : <ChevronRightIcon />}
    </button>
  )
}

function AllCategories() {
  const translate = useTranslator()
  const { statistics, total } = useSelector(selectFigures)
  const isCost = useSelector(selectIsCost)
  // Marks the diagram as busy and makes a pick of cost or income do nothing until the fetch has
  // ended.
  const isFetching = useSelector(selectIsFetching)
  // The sum is drawn in the fetched state alone, but its paragraph with the role of a status stays
  // mounted. Screen readers can thus announce a new sum, and a failed fetch leaves the place empty
  // instead of showing an old total.
  const isFetched = useSelector(selectStatus) === fetchStatuses.FETCHED
  const currency = useSelector(selectCurrency)
  const period = useSelector(selectPeriodName)
  const [showPickerPeriod, setShowPickerPeriod] = useState(false)

  // Empty codes are dropped, and the chips appear from two currencies on. A list of 'RUR' and an
  // empty code gives one item and therefore no chips.
  const currencies = currency.list.flatMap(code => (code ? [{ code, label: currencySymbol(code) }] : []))
  // The form is filled before the dialog opens, so days that were typed earlier but not applied
  // give way to the period in force.
  const openPicker = () => {
    fillPeriodPicker()
    setShowPickerPeriod(true)
  }
  return (
    <div className="ryx-analytics-diagram" aria-busy={isFetching}>
      <div className="ryx-analytics-diagram__choices">
        <Chips
          aria-label={translate('operation/custom/analytics')}
          items={views}
          value={isCost ? 'cost' : 'income'}
          onPick={({ code }) => isFetching || analyticsActions.changeAnalyticsIsCost(code === 'cost')}
        />
        {currencies.length > 1 && (
          <Chips
            aria-label={translate('analytics/currency')}
            items={currencies}
            value={currency.filter}
            onPick={({ code }) => analyticsActions.setAnalyticsCurrencyFilter(code)}
          />
        )}
      </div>
      <div className="ryx-analytics-diagram__ring">
        <MonthArrow step={-1} />
        <DonutChart data={statistics} name={translate(isCost ? 'filter/custom/cost' : 'filter/custom/income')}>
          <p className="ryx-donut__total" role="status">
            {isFetched && <MoneySum amount={total} currencyIso={currency.filter || 'RUR'} withCoins noZeros opacity />}
          </p>
          <button type="button" className="ryx-link" aria-haspopup="dialog" onClick={openPicker}>
            {period}
            <ChevronDownIcon width={16} />
          </button>
        </DonutChart>
        <MonthArrow step={1} />
      </div>
      <AnalyticsPeriodPicker isOpen={showPickerPeriod} onClose={() => setShowPickerPeriod(false)} />
    </div>
  )
}

interface OneCategoryProps extends CategoryBarChartProps {
  /**
   * Undefined if the category has no statistic. The sum then gets no amount, its currency falls
   * back to 'RUR' and the icon is drawn without the category's colour.
   */
  readonly chosen: AnalyticsStatistic | undefined
}

/**
 * The cashback line needs a sum other than zero. It is left out for 0 and also for undefined,
 * which means that at least one operation does not tell its cashback. The period is put in lower
 * case because it stands inside a sentence.
 */
function OneCategory({ label, chosen, calculateMonths }: OneCategoryProps) {
  const period = useSelector(selectPeriodName)
  const isCost = useSelector(selectIsCost)
  return (
    <div className="ryx-analytics-diagram">
      <div className="ryx-analytics-diagram__category">
        <div>
          <p className="ryx-analytics-diagram__sum">
            <MoneySum amount={chosen?.value} currencyIso={chosen?.currency || 'RUR'} withCoins noZeros opacity />
          </p>
          <p className="ryx-analytics-diagram__note">
            <Text k={isCost ? 'analytics/spentIn' : 'analytics/earnedIn'} args={[period.toLowerCase()]} />
          </p>
        </div>
        <Icon
          source={chosen ? colouredSourceByLabel(label, chosen.color) : getSourceByLabel(label)}
          width={40}
          height={40}
        />
      </div>
      <CategoryBarChart label={label} calculateMonths={calculateMonths} />
      {chosen?.cashback ? (
        <p className="ryx-analytics-diagram__note">
          <Text k="operations/header/analiticCashback" /> {chosen.cashback} ₽
        </p>
      ) : null}
    </div>
  )
}

/** The total of the period as a ring of its categories, or one category month by month. */
export function AnalyticsHeader() {
  const translate = useTranslator()
  const label = useSelector(selectLabel)
  const chosen = useSelector(selectChosen)
  const calculateMonths = useSelector(selectMonthsCalculation)
  // The selected label wins. Without one, the label of the chosen statistic is used, if there is
  // any, so that this category can be drawn ahead while the ring is visible.
  const drawnLabel = label ?? chosen?.label
  // Guards both views. Until there is at least one category, the back button and the title stand
  // alone.
  const hasCategories = useSelector(state => selectData(dataIds.ANALYTICS_CATEGORY)(state).length > 0)
  // While a category is open, a step back clears it and returns to the ring. Without a category no
  // such step is given.
  useStepBack(label ? analyticsActions.clearAnalyticsCategoryFilter : undefined)
  return (
    <>
      <div className="ryx-page-header">
        <button
          type="button"
          className="ryx-round-button"
          aria-label={translate('common/back')}
          onClick={() => backButton.goBack({ fallback: '/operations' })}
        >
          <ChevronLeftIcon />
        </button>
        <h1 className="ryx-page-header__title">{label ?? <Text k="main/analytic" />}</h1>
      </div>
      {hasCategories && !label && <AllCategories />}
      <DrawnAhead isShown={Boolean(label)}>
        {hasCategories && drawnLabel && (
          <OneCategory label={drawnLabel} chosen={chosen} calculateMonths={calculateMonths} />
        )}
      </DrawnAhead>
    </>
  )
}
