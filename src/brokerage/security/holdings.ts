/*
 * Turns the securities nested in brokerage accounts into products of their own, and splits their
 * additional information into named entries.
 */
import { entityTypes } from '@/core/data/entityTypes'
import { createSelector } from '@/core/store/createSelector'
import type { AccountStockRecord, BrokerageStockRecord } from '@/products/productRecords'
import { brokerageSelectors } from '@/products/productSelectors'

/**
 * The spread comes first, so the fields after it win over any of the same name in the holding.
 */
const asProduct = (holding: AccountStockRecord): BrokerageStockRecord => ({
  ...holding,
  entityType: entityTypes.BROKERAGESTOCK,
  name: holding.stock?.issuer ?? '',
  currencyIsoCode: holding.stock?.currencyIsoCode ?? '',
})

/** The securities on all accounts, in the order of the accounts. */
export const selectHoldings = createSelector([brokerageSelectors.brokerageAccounts], slot => ({
  ...slot,
  data: slot.data.flatMap(({ accountStocks = [] }) => accountStocks.map(asProduct)),
}))

/** Reads the entries of "ISIN:RU0001;Время:10:30;Погашение", without the empty ones. */
export const getInfo = (additionalInfo = '') =>
  additionalInfo
    .split(';')
    .map(entry => {
      // Only the first colon divides: "Время:10:30" gives "Время" and "10:30". Without a colon the
      // index is -1, so the slice from 0 keeps the whole text as the value, under the name "-".
      const colon = entry.indexOf(':')
      return { name: colon < 0 ? '-' : entry.slice(0, colon), value: entry.slice(colon + 1) }
    })
    .filter(({ value }) => value !== '')
