import { use } from 'react'
import { useSelector } from '@/core/store/hooks'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { canOpenPage } from '@/navigation/routeSelectors'
import { navigation } from '@/platform/navigation'
import { Button } from '@/ui/button/Button'
import { DataGap } from '@/ui/data/dataGap'
import { NoticeBar } from '@/ui/status/NoticeBar'

const texts = {
  source: 'products/needed/source',
  roubles: 'products/needed/roubles',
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

/** Says at the start of a form which product it can't do without, and leads to where the customer opens one. */
export function ProductNeeded({ product }: { readonly product: NeededProduct | undefined }) {
  const hasGap = use(DataGap)
  const canOpen = useSelector(mayOpenAccount)
  if (!product || hasGap) return null
  return (
    <NoticeBar
      button={
        canOpen &&
        product !== 'brokerage' && (
          <Button classModifiers={['second', 'supplemental']} onClick={() => navigation.move('/accountRequest')}>
            <Text k="accounts/open/open" />
          </Button>
        )
      }
    >
      <p>
        <Text k={texts[product]} />
      </p>
    </NoticeBar>
  )
}
