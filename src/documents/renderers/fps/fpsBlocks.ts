import { dataIds } from '@/core/data/dataIds'
import type { RootState } from '@/core/store/state'
import { DATE_FULL_FORMAT } from '@/i18n/dates/patterns'
import type { TextLike } from '@/i18n/localize'
import { internationalPhone, phone } from '@/i18n/numbers/phones'
import { type FpsBank, type FpsBankFilter, fetchFpsBanks, fpsBanksSelector } from '@/products/banks/fpsBanks'
import type { DataProviderConfig } from '../../dataProviders'
import type { DocumentFields } from '../../documentRecords'
import { historyFields } from '../../fields/historyFields'
import { isStartingWithSeven } from '../../lookups'
import { type HistoryItem, HistoryItemId } from '../../rows'
import type { ProviderData } from '../documentRenderer'

const { bankRecipient, custom, docDate } = historyFields

export const ownProducts = { cards: dataIds.CARDS, accounts: dataIds.ACCOUNTS, deposits: dataIds.DEPOSITS } as const

/** The banks of the system, and the given data beside them. Each configuration has a token of its own. */
export const withFpsBanks = (
  filter: FpsBankFilter = 'all',
  others?: DataProviderConfig['providers'],
): DataProviderConfig => ({
  pledgeSymbol: Symbol('fps'),
  providers: { fpsBanks: () => fetchFpsBanks(filter), ...others },
  selectors: { fpsBanks: (state: RootState) => fpsBanksSelector(state, filter) },
})

/** A list that a provider has given, or none. */
export const listIn = <Item>(provided: unknown): readonly Item[] => (Array.isArray(provided) ? provided : [])

export const fpsBank = (id: string | undefined, { fpsBanks }: ProviderData, name?: TextLike): HistoryItem =>
  bankRecipient({ bankRecipientId: id }, { name }, listIn<FpsBank>(fpsBanks))

export const moment = (document: DocumentFields): HistoryItem =>
  docDate({ ...document, dateFormat: DATE_FULL_FORMAT }, { name: 'transactions/mini/transactionDate' })

/** With the time only where the server tells one. */
export const dayOrMoment = (document: DocumentFields): HistoryItem =>
  (document.docDate?.length ?? 0) > 10 ? moment(document) : docDate({ ...document, dateFormat: undefined })

export const phoneRow = (text: string, name: TextLike): HistoryItem =>
  custom(text, name, undefined, [HistoryItemId.PHONE_NUMBER])

export const anyPhone = (number: string | undefined): string =>
  isStartingWithSeven(number) ? phone(number) : internationalPhone(number)

export const operationId = ({ awId }: { readonly awId?: string }): HistoryItem =>
  custom(awId, 'history/paySystemOperationId')
