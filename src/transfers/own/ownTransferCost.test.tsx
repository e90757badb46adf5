/*
 * Renders the fields of an own transfer with a given fee and reads from the page which total is
 * announced and which error is shown. The form, the fee and the products are put straight into the
 * store before rendering, so no answer from the bank is needed for them.
 */
import { plugTestPorts } from '@test/ports'
import { renderRouted } from '@test/renderPage'
import { fireEvent, screen } from '@testing-library/react'
import { beforeAll, expect, test } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { updateData } from '@/core/data/fetchData'
import type { TransferCommission } from '@/documents/documentRecords'
import { BoundForm } from '@/forms/state/BoundForm'
import { loadAllTexts } from '@/i18n/dictionary'
import { PaymentMyselfFields } from './PaymentMyselfFields'
import { paymentMyselfActions, paymentMyselfForm } from './paymentMyselfSlice'

const both = { canAccountTransferFrom: true, canAccountTransferTo: true }
const product = { currencyIsoCode: 'RUR', actions: both }

// The only source holds 1429.00, and the sums in the table lie right around that limit.
beforeAll(async () => {
  plugTestPorts()
  await loadAllTexts()
  updateData(dataIds.ACCOUNTS, { list: [{ ...product, id: 'target', rest: '0.00' }] })
  updateData(dataIds.CARDS, { list: [{ ...product, id: 'source', balance: '1429.00' }] })
})

/**
 * A fee is exact when its two ends are equal; only then can a total be told.
 */
const exactly = (amount: string) => ({ minAmount: amount, maxAmount: amount })

// 1000 with a fee of 429 uses up the balance exactly and passes, and one kopeck more is refused
// because of the fee. 1429.01 is too much even without a fee, so it gets the other message. A fee
// given as a range, or in another currency than the source, yields neither a total nor an error.
test.each<[amount: string, fee: TransferCommission, debited: string | undefined, wrong: string | undefined]>([
  ['1000', exactly('429'), '1 429,00 ₽', undefined],
  ['1000.01', exactly('429'), '1 429,01 ₽', 'Вместе с комиссией средств не хватит'],
  ['1429', exactly('0'), '1 429,00 ₽', undefined],
  ['1429.01', exactly('0'), '1 429,01 ₽', 'Недостаточно средств для перевода'],
  ['1000', { minAmount: '10', maxAmount: '429' }, undefined, undefined],
  ['1000', { ...exactly('5'), currencyIsoCode: 'USD' }, undefined, undefined],
])('of %s with the fee %j, %s are debited: %s', async (amount, fee, debited, wrong) => {
  paymentMyselfActions.setData({ form: { from: 'source', to: 'target', amount, amountCurrency: 'RUR' } })
  paymentMyselfActions.fetchCommission.request()
  paymentMyselfActions.fetchCommission.success(fee)
  renderRouted(
    <BoundForm form={paymentMyselfForm} onSubmit={() => {}}>
      <PaymentMyselfFields />
    </BoundForm>,
  )
  // Leaving the field sets off its check, whose message is looked for below.
  fireEvent.blur(await screen.findByRole('textbox', { name: /Сумма/ }))
  // Formatted amounts contain no-break spaces, which would not match the plain ones in the table.
  const shown = document.body.textContent.replaceAll('\u00a0', ' ')
  // If the line isn't on the page, `exec` gives null and the result is undefined, as the last two
  // rows expect.
  expect(/Спишется ([\d ,]+₽)/.exec(shown)?.[1]).toBe(debited)
  expect(/Вместе с комиссией средств не хватит|Недостаточно средств для перевода/.exec(shown)?.[0]).toBe(wrong)
})
