/*
 * Shows the use of each limit as a bar, in a daily and a monthly block, with a legend above and
 * footnotes below. `LimitsPage` requests the limits and the bank's hint, and `Limits` looks up the
 * entry of each limit type and passes it to a bar. The hint and the period of the free transfer
 * limit may both need a footnote, so their marks are settled before the bars are built.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import type { TextKey } from '@/i18n/dictionary'
import { localize, Text, useTranslator } from '@/i18n/localize'
import { InfoIcon } from '@/icons/actions/InfoIcon'
import { popupService } from '@/platform/dialogs/popupService'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { RequireData } from '@/ui/data/RequireData'
import { LimitUsageBar } from '@/ui/limit/LimitUsageBar'
import { RowGuard } from '@/ui/list/RowGuard'
import { Page } from '@/ui/page/Page'
import { type LimitType, periodText } from './limits'
import './limits.css'

/**
 * The full `Record` makes a new limit type without a label a compile error.
 */
const labels: Readonly<Record<LimitType, TextKey>> = {
  LIMIT_DAY_TRANSFER: 'limits/constants/limit_day_transfer',
  LIMIT_DAY_PAYMENT: 'limits/constants/limit_day_payment',
  LIMIT_MONTH_TRANSFER: 'limits/constants/limit_month_transfer',
  LIMIT_MONTH_PAYMENT: 'limits/constants/limit_month_payment',
  LIMIT_FREE_TRANSFER: 'limits/constants/limit_free_transfer',
}

/**
 * Sets the order of the blocks and of the bars in them. The compiler does not check that each
 * limit type is listed, and one left out here would not be shown.
 */
const blocks: readonly (readonly [TextKey, readonly LimitType[]])[] = [
  ['limits/day/title', ['LIMIT_DAY_TRANSFER', 'LIMIT_DAY_PAYMENT']],
  ['limits/month/title', ['LIMIT_MONTH_TRANSFER', 'LIMIT_MONTH_PAYMENT', 'LIMIT_FREE_TRANSFER']],
]

function Limits() {
  const translate = useTranslator()
  const isNarrow = useIsNarrow()
  // A missing list counts as empty, so the lookups below give undefined and don't throw.
  const { limits = [] } = useSelector(selectData(dataIds.LIMITS))
  const { limitsHint: hint } = useSelector(selectData(dataIds.LIMITS_CONFIGS))
  // If a type occurs twice, the first entry counts.
  const entryOf = (type: LimitType) => limits.find(({ limitType }) => limitType === type)
  // A narrow page shows the bank's hint behind an icon, a wide one in its first footnote.
  const isHintBelow = Boolean(hint) && !isNarrow
  // A hint below the bars takes the single asterisk, so the period moves on to the double one. On
  // a narrow page, or without a hint, the period has the single asterisk.
  const mark = isHintBelow ? '**' : '*'
  // Without an entry the empty object makes `periodText` return an empty string, and so does a
  // `periodCount` of 0. Then both the mark in the bar's title and the footnote are left out.
  const period = periodText(entryOf('LIMIT_FREE_TRANSFER') ?? {}, mark)

  // A type without an entry still goes through here, with undefined values. `showIfEmpty` is off
  // for the free transfer limit alone.
  const bar = (type: LimitType) => {
    const entry = entryOf(type)
    const { maxValue, curValue, enabled } = entry ?? {}
    // Only the label of this type is given an argument: the mark, or an empty string if there is
    // no period to explain.
    const isFree = type === 'LIMIT_FREE_TRANSFER'
    return (
      <RowGuard key={type} record={entry}>
        <LimitUsageBar
          maxValue={maxValue}
          curValue={curValue}
          enabled={enabled}
          title={translate(labels[type], ...(isFree ? [period && mark] : []))}
          emptyText="limits/limitNotSet"
          showIfEmpty={!isFree}
          showTitle
          withCenteredValue
          roundValue
          showCoins={false}
          reverseDirection={false}
          showFootLabel={false}
        />
      </RowGuard>
    )
  }

  return (
    <Page title={isHintBelow ? translate('limits/titleWithFootnote') : undefined}>
      <div className="ryx-limits__legend">
        <span className="ryx-limits__swatch ryx-limits__swatch--used">
          <Text k="limits/used" />
        </span>
        <span className="ryx-limits__swatch">
          <Text k="limits/left" />
        </span>
        {hint && isNarrow && (
          <StyledLink onClick={() => void popupService.showAlert({ title: localize('limits/info'), text: hint })}>
            <InfoIcon title={translate('limits/info')} />
          </StyledLink>
        )}
      </div>
      {blocks.map(([title, types]) => (
        <HeaderBlock key={title} header={<Text k={title} />}>
          <div className="ryx-limits__bars">{types.map(bar)}</div>
        </HeaderBlock>
      ))}
      <div className="ryx-limits__footnotes">
        {isHintBelow && <p>* {hint}</p>}
        {period && <p>{period}</p>}
      </div>
    </Page>
  )
}

/** How much of the bank's daily and monthly limits the customer has used. */
export const LimitsPage = () => (
  <RequireData types={[{ id: dataIds.LIMITS, forced: true }]} optional={[{ id: dataIds.LIMITS_CONFIGS, forced: true }]}>
    <Limits />
  </RequireData>
)
