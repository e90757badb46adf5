import { plugTestPorts } from '@test/ports'
import { renderPage } from '@test/renderPage'
import { cleanup } from '@testing-library/react'
import type { ReactNode } from 'react'
import { beforeAll, expect, test } from 'vitest'
import { AccountsMobileSlider } from '@/accounts/phone/AccountsMobileSlider'
import { type DataId, dataIds } from '@/core/data/dataIds'
import { updateData } from '@/core/data/fetchData'
import { CreditsMobileSlider } from '@/credits/phone/CreditsMobileSlider'
import { DepositsMobileSlider } from '@/deposits/phone/DepositsMobileSlider'
import { loadAllTexts } from '@/i18n/dictionary'

beforeAll(async () => {
  plugTestPorts()
  await loadAllTexts()
})

const accountType = { showAsAcc: true, showAsDep: true }

test.each<[DataId, () => ReactNode, sum: object, unknown: string]>([
  [dataIds.ACCOUNTS, AccountsMobileSlider, { rest: '1200.50' }, '—Блокирован'],
  [dataIds.DEPOSITS, DepositsMobileSlider, { balance: 1200.5 }, '—Блокирован'],
  [dataIds.CREDITS, CreditsMobileSlider, { mainDebtAmount: '1200.50' }, '—'],
])(
  'a slide of %s shows the balance, a dash where the bank has sent none, and a block',
  (dataId, Slider, sum, unknown) => {
    const shownFor = (fields: object) => {
      updateData(dataId, { list: [{ id: 'one', currencyIsoCode: 'RUR', accountType, ...fields }] })
      renderPage(<Slider />, '/main?item=one')
      const shown = document.querySelector('.ryx-product-slider__slide')?.textContent.replaceAll('\u00a0', ' ')
      cleanup()
      return shown
    }
    expect(shownFor({ ...sum, status: 'OPEN' })).toBe('1 200,50 ₽')
    expect(shownFor({ status: 'BLOCKED' })).toBe(unknown)
  },
)
