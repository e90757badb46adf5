import { changeProduct } from '@sandbox/products/productChanges'
import { customerAt } from '@test/atSandbox'
import { renderPage } from '@test/renderPage'
import { signInAtSandbox } from '@test/signedIn'
import { screen } from '@testing-library/react'
import { beforeAll, expect, test, vi } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { fetchData } from '@/core/data/fetchData'
import { fetchStatuses } from '@/core/store/fetchStatus'
import { getState } from '@/core/store/store'
import { loadAllTexts } from '@/i18n/dictionary'
import { AccountClosePageWrapper } from './AccountClosePageWrapper'

beforeAll(loadAllTexts)

test.each([
  ['100.00', 1],
  ['-0.01', 0],
])(
  'the account in the address is the one that is closed; with %s on it there are %i buttons',
  async (rest, buttons) => {
    const sandbox = await signInAtSandbox()
    changeProduct(sandbox.bank, customerAt(sandbox).customer, 'accounts', 'account-2290', { rest })
    await fetchData([dataIds.CONFIGS])
    renderPage(<AccountClosePageWrapper />, '/accountClose?item=account-2290')
    await vi.waitFor(() => expect(getState().accounts.accountClose.commissionStatus).toBe(fetchStatuses.FETCHED))
    expect(document.querySelector('.ryx-account-to-close')?.textContent).toContain('2290')
    expect(screen.queryAllByRole('button', { name: 'Закрыть счет' })).toHaveLength(buttons)
  },
)
