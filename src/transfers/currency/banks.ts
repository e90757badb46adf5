/*
 * Finds banks on the server and writes them into the transfer form. Searches by text go to the
 * foreignBanks slice for the pickers to show, while a picked bank or a typed code fills the form
 * fields of its role. Answers may come out of order, so each request takes a turn first and its
 * answer is used only if no later turn was taken.
 */
import { apiClient } from '@/core/api/apiClient'
import { takeTurns } from '@/core/api/quietRequest'
import type { FilterCondition } from '@/core/api/searchRequest'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { type ListReply, listOf } from '@/core/store/fetchedStages'
import { getState } from '@/core/store/store'
import { type ForeignBank, foreignBanksActions } from './foreignBanksSlice'
import {
  type BankRole,
  bankFields,
  bankValues,
  paymentCurrencyActions,
  paymentCurrencyForm,
} from './paymentCurrencySlice'

const shortestSearch = 3
/**
 * Searches and code lookups take separate turns, so that typing in a picker doesn't discard a
 * pending lookup. Lookups are also told apart by role.
 */
const takeSearchTurn = takeTurns()
const takeCodeTurn = takeTurns()

const like = (column: string, value: string): FilterCondition => ({ column, op: 'like', value })

/** Returns nothing if the request fails. */
const find = (list: 'branches' | 'foreignBanks', filter: FilterCondition) =>
  apiClient
    .post<ListReply<ForeignBank>>(`v1/${list}/search`, { data: { filter } })
    .then(listOf)
    .catch(() => undefined)

export function clearBanks() {
  // Taking a turn without a request makes a pending search outdated, so its late answer can't
  // refill the cleared list.
  takeSearchTurn()
  foreignBanksActions.clearToBankSearch()
}

export async function searchBank(text: string): Promise<void> {
  if (text.length < shortestSearch) return clearBanks()
  const isNewest = takeSearchTurn()
  const found = await find('foreignBanks', { or: [like('bicInt', `%${text}%`), like('name', `%${text}%`)] })
  if (!isNewest()) return
  // An empty array is a successful search without matches; only undefined means failure.
  if (found) foreignBanksActions.setToBankSearchSuccess(found)
  else foreignBanksActions.failToBankSearch()
}

/** Fills in a bank that was picked from a list. */
export function pickBank(role: BankRole, bank: ForeignBank | undefined) {
  if (!bank) return
  // A pick outdates a pending lookup for the same role, which could otherwise overwrite the picked
  // bank.
  takeCodeTurn(role)
  // Abroad, bicInt comes first and bic is the fallback; a bank with neither leaves an empty code.
  const code = paymentCurrencyForm.values().internalPaymentSwitcher ? bank.bic : (bank.bicInt ?? bank.bic)
  paymentCurrencyForm.change(bankFields[role].bic, code ?? '')
  paymentCurrencyActions.setFormValues(bankValues(role, bank))
}

/** Fills in the bank of a code, if the form still holds that code when the answer comes. */
export async function setBankByBic(role: BankRole, code: string): Promise<void> {
  // The turn is taken before the check for an empty code, so clearing the input also cancels the
  // lookup of the old code.
  const isNewest = takeCodeTurn(role)
  if (!code) return
  const isInternal = paymentCurrencyForm.values().internalPaymentSwitcher
  const found = await (isInternal ? find('branches', like('bic', code)) : find('foreignBanks', like('bicInt', code)))
  const bank = found?.[0]
  // The form is compared as well because its code can change without a new lookup. If 'TESTDEFF'
  // was asked for and the form now holds 'TESTDEF', the answer is dropped.
  if (!bank || !isNewest() || paymentCurrencyForm.values()[bankFields[role].bic] !== code) return
  paymentCurrencyActions.setFormValues(bankValues(role, bank))
}

/** Switches between transfers within the bank and abroad. If there is only one branch, it is filled in. */
export function setMode(isInternal: boolean) {
  const [only, other] = selectData(dataIds.BRANCHES)(getState())
  // With two branches, or in the mode for abroad, this is a falsy value, and spreading it adds no
  // fields.
  const branch = isInternal && only && !other && { name: only.name, bic: only.bic }
  paymentCurrencyActions.setInternalPaymentSwitcher({ value: isInternal, ...branch })
}
