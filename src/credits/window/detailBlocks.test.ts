/*
 * Checks which rows detailBlocks keeps for sparse credits, since a row disappears or stays
 * depending on its value, the status and the configuration.
 */
import { beforeAll, expect, test } from 'vitest'
import { loadAllTexts } from '@/i18n/dictionary'
import type { CreditRecord } from '@/products/productRecords'
import { detailBlocks } from './detailBlocks'

beforeAll(loadAllTexts)

/**
 * Flattens the blocks to bare row names in display order, so a case doesn't tell which block a row
 * belongs to.
 */
const shown = (fields: Partial<CreditRecord>, creditFieldsDisabled?: string) =>
  detailBlocks({ id: 'c', entityType: 'CREDIT', ...fields }, { tarvikbankConfig: { creditFieldsDisabled } }).flatMap(
    ({ rows }) => rows.map(([name]) => name.replace('credits/', '')),
  )

// A zero main debt keeps its row, while zero overdue sums and a zero full cost lose theirs.
test.each<[Partial<CreditRecord>, string | undefined, string[]]>([
  [{ mainDebtAmount: 0, overdueSum: 0, overdueDebtInterest: 0, fullAmount: 0 }, undefined, ['mainDebtAmount']],
  [{ overdueSum: 0, overdueDebtInterest: 20 }, undefined, ['overdueDebtInterest']],
  [{ status: 'PAID', followPayAmount: 5 }, undefined, ['creditStatus']],
  [{ interestRate: 5, branchName: 'А' }, 'credits/rate, credits/branchName', ['branchName']],
])('the rows of %j without %s', (fields, disabled, rows) => {
  expect(shown(fields, disabled)).toEqual(rows)
})
