/*
 * Renders the figures around the rows of a statement, taking them from the transactions state
 * through one structured selector. The line builders turn those figures into names and formatted
 * values, and `Lines` lays them out. The footer picks one of three layouts by the product and the
 * display format. The selector and `Lines` are exported because the statement view page builds its
 * own layout from them.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createStructuredSelector } from '@/core/store/createSelector'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { mergeModifiers } from '@/core/utils/classNames'
import { isCard } from '@/products/helpers/kinds'
import type { ProductRecord } from '@/products/productRecords'
import { HeaderBlock, type HeaderBlockProps } from '@/ui/blocks/HeaderBlock'
import { balanceLines, type FooterLine, footerBlocks, infoLines, totalLines } from './footerLines'
import { transactionsActions } from './transactionsSlice'
import './statements.css'

/**
 * `hasRows` looks at the loaded list and takes no directions, so a filter that hides every row
 * doesn't remove the footer.
 */
export const selectFigures = createStructuredSelector({
  asked: ({ transactions }: RootState) => transactions.asked,
  rests: ({ transactions }: RootState) => transactions.rests,
  infos: ({ transactions }: RootState) => transactions.infos,
  currencyIsoCode: ({ transactions }: RootState) => transactions.currencyIsoCode,
  hasRows: ({ transactions }: RootState) => transactions.list.data.length > 0,
})

/** A block with lines of a name and a figure. */
export function Lines({ lines, ...block }: { readonly lines: readonly FooterLine[] } & HeaderBlockProps) {
  // Without lines a block still appears if it has a header, but then without an empty `dl`.
  if (lines.length === 0 && !block.header) return null
  return (
    <HeaderBlock {...block}>
      {lines.length > 0 && (
        <dl>
          {lines.map(({ name, value, tone }, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the two balances of one day bear the same name
            <div key={index} className="ryx-statement-line">
              <dt>{name}</dt>
              <dd className={mergeModifiers('ryx-statement-line__value', tone)}>{value}</dd>
            </div>
          ))}
        </dl>
      )}
    </HeaderBlock>
  )
}

/**
 * The statement's own format wins over the configured one, and 0 or a missing format falls back to
 * the configuration. So 2 with a configured 1 gives false, while 0 with a configured 1 gives true.
 */
const hasBlocks = (state: RootState) =>
  (state.transactions.statementFormat || selectData(dataIds.CONFIGS)(state).cardInfo?.displayFormat) === 1

/** The totals, the balances and the bank's other figures for the period. */
export function StatementFooter({ product }: { readonly product: ProductRecord }) {
  const figures = useSelector(selectFigures)
  const fold = useSelector(({ transactions }) => transactions.fold)
  const withBlocks = useSelector(hasBlocks)
  if (!figures.hasRows) return null

  const totals = totalLines(figures)
  const balances = balanceLines(figures, product)
  // Accounts and deposits list the balances before the totals; cards do the reverse.
  if (!isCard(product)) return <Lines lines={[...balances, ...totals]} />
  if (!withBlocks) return <Lines lines={[...totals, ...balances, ...infoLines(figures)]} />
  return (
    <>
      <Lines lines={[...totals, ...balances]} />
      {footerBlocks(figures, product).map(({ key, title, lines }) => (
        <Lines
          key={key}
          header={title}
          lines={lines}
          folding={{ state: fold[key], onToggle: () => transactionsActions.toggleBlock(key) }}
        />
      ))}
    </>
  )
}
