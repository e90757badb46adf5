import { use } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { currencyCodes } from '@/i18n/money/currencyList'
import { canOpenPage } from '@/navigation/routeSelectors'
import { navigation } from '@/platform/navigation'
import { Button } from '@/ui/button/Button'
import { DataGap } from '@/ui/data/dataGap'
import { NoticeBar } from '@/ui/status/NoticeBar'
import { accountSelectors } from '../accountSelectors'
import { isStopped } from '../helpers/productStatus'
import { cardConfig } from '../helpers/sources'
import type { ProductRecord } from '../productRecords'

const texts = {
  source: 'products/needed/source',
  roubles: 'products/needed/roubles',
  foreign: 'products/needed/foreign',
  target: 'products/needed/target',
  second: 'products/needed/second',
  sameCurrency: 'products/needed/sameCurrency',
  brokerage: 'products/needed/brokerage',
  card: 'products/needed/card',
  credit: 'products/needed/credit',
  deposit: 'products/needed/deposit',
  rest: 'products/needed/rest',
} as const satisfies Readonly<Record<string, TextKey>>

/** What a customer may lack for a payment or an order. */
export type NeededProduct = keyof typeof texts

const mayOpenAccount = canOpenPage('/accountRequest')

const rouble = currencyCodes.currISOCodeLegacy
const currenciesOf = (products: readonly ProductRecord[]): readonly string[] =>
  products.filter(product => !isStopped(product)).map(({ currencyIsoCode = rouble }) => currencyIsoCode)

/** Whether the customer has what is needed. Then it is the bank that doesn't allow it to be used here. */
function isOwned(product: NeededProduct, currency: string | undefined, state: RootState): boolean {
  const accounts = accountSelectors.visibleAccountsSelector(state).data
  // Who has only a credit card is helped by an account.
  const cards = selectData(dataIds.CARDS)(state).filter(card => card.isDebet && cardConfig.baseFilter(card))
  // A card makes no pair with its own account.
  const own = currenciesOf(product === 'second' ? accounts : [...accounts, ...cards])
  const brokerage = currenciesOf(selectData(dataIds.BROKERAGEACCOUNTS)(state))
  switch (product) {
    // Not every kind of account can hold a card.
    case 'card':
      return false
    case 'brokerage':
      return brokerage.length > 0
    case 'sameCurrency':
      return own.some(one => brokerage.includes(one))
    case 'second':
      return new Set(own).size < own.length
    case 'roubles':
    case 'target':
      return own.includes(rouble)
    case 'foreign':
      return own.some(one => one !== rouble)
    default:
      return currency ? own.includes(currency) : own.length > 0
  }
}

interface ProductNeededProps {
  readonly product: NeededProduct | undefined
  /** The currency that the account must have, if the kind of product doesn't say it. */
  readonly currency?: string | undefined
}

/** Says at the start of a form which product it can't do without, and leads to where the customer opens one. */
export function ProductNeeded({ product, currency }: ProductNeededProps) {
  const hasGap = use(DataGap)
  const canOpen = useSelector(mayOpenAccount)
  const isRefused = useSelector(state => product !== undefined && isOwned(product, currency, state))
  if (!product || hasGap) return null
  return (
    <NoticeBar
      button={
        canOpen &&
        !isRefused &&
        product !== 'brokerage' && (
          <Button classModifiers={['second', 'supplemental']} onClick={() => navigation.move('/accountRequest')}>
            <Text k="accounts/open/open" />
          </Button>
        )
      }
    >
      <p>
        <Text k={isRefused ? 'products/needed/refused' : texts[product]} />
      </p>
    </NoticeBar>
  )
}
