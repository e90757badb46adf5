/*
 * Shows how MoneySum draws amounts under different options and currencies, with every amount given
 * as a string.
 */
import { MoneySum } from '@/ui/money/MoneySum'
import { type CatalogueEntry, Example, Examples } from '../Example'

/**
 * The first two examples share the amount 52310.45, so withCoins is the only difference between
 * them. The example of noZeros has a whole amount, without coins to lose. The last has 14 digits
 * before the point and 2 after, all of which a string keeps.
 */
const Sums = () => (
  <Examples>
    <Example name="roubles only">
      <MoneySum amount="52310.45" currencyIso="RUB" />
    </Example>
    <Example name="withCoins">
      <MoneySum amount="52310.45" currencyIso="RUB" withCoins />
    </Example>
    <Example name="opacity, in a large size">
      <b style={{ fontSize: 'var(--text-sum)', fontWeight: 'var(--weight-title)', lineHeight: 1.15 }}>
        <MoneySum amount="15000" currencyIso="RUB" withCoins opacity />
      </b>
    </Example>
    <Example name="noZeros">
      <MoneySum amount="150000" currencyIso="USD" withCoins noZeros />
    </Example>
    <Example name="searchText 12.5">
      <MoneySum amount="-1284.5" currencyIso="EUR" withCoins searchText="12.5" />
    </Example>
    <Example name="16 digits">
      <MoneySum amount="12345678901234.56" currencyIso="RUB" withCoins />
    </Example>
  </Examples>
)

export const sumsEntry: CatalogueEntry = { title: 'MoneySum', Component: Sums }
