/*
 * Checks the closing page against the sandbox bank, and the warning that `closeAccount` puts into
 * the confirmation.
 */
import { renderPage } from '@test/renderPage'
import { shownText } from '@test/shownText'
import { signInAtSandbox } from '@test/signedIn'
import { screen } from '@testing-library/react'
import { beforeAll, expect, test, vi } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { AccountClosePageWrapper } from './AccountClosePageWrapper'
import { accountCloseForm } from './accountCloseSlice'
import { closeAccount } from './closeAccount'

// The tests look for translated wording, so the texts have to be loaded first.
beforeAll(loadAllTexts)

test.each([
  ['100.00', 1],
  ['-0.01', 0],
])('the account in the address is closed; with %s on it there are %i buttons', async (rest, buttons) => {
  const products = (await signInAtSandbox()).bank.productsOf('1001')
  // The balance is changed before the page asks for accounts. At -0.01 `canClose` is false and the
  // button is left out.
  products.accounts = products.accounts.map(account => (account.id === 'account-2290' ? { ...account, rest } : account))
  await fetchData([dataIds.CONFIGS])
  renderPage(<AccountClosePageWrapper />, '/accountClose?item=account-2290')
  // The fee is asked for by the form's fields, so a fetched fee proves that the form was drawn.
  // Without this wait, zero buttons could just mean a page still loading.
  await vi.waitFor(() => expect(getState().accounts.accountClose.commissionStatus).toBe(fetchStatuses.FETCHED))
  expect(document.querySelector('.ryx-account-to-close')?.textContent).toContain('2290')
  expect(screen.queryAllByRole('button', { name: 'Закрыть счет' })).toHaveLength(buttons)
})

// Only TOBANK loses the 1250.40; with a target the explanation is empty. The bare dots in the
// pattern accept whatever separator the amount is formatted with.
test.each([
  ['TOBANK', null, /^Остаток 1.250,40.\$ достанется банку: деньги к вам не вернутся$/],
  ['TOPRODUCT', 'account-2290', /^$/],
] as const)('above the code stands what is lost: %s', async (optionOfRest, toProductId, shown) => {
  await signInAtSandbox()
  const account = { entityType: 'ACCOUNT', id: 'account-8402', rest: '1250.40', currencyIsoCode: 'USD' } as const
  const request = { optionOfRest, toProductId, commissionProductId: 'card-4417' }
  // Not awaited, since the check looks at the confirmation while it is open.
  void closeAccount(accountCloseForm.of(account.id), account, request)
  await vi.waitFor(() => expect(getState().confirmation.visible).toBe(true))
  expect(shownText(getState().confirmation.params?.smsExplanationText)).toMatch(shown)
})
