/*
 * Holds the blocks that the Faster Payments renderers share: the configuration of their provider
 * data, a guarded way to read it, and rows for banks, dates, phones and operation ids. Each call
 * of withFpsBanks creates a new symbol, so data gathered for one configuration does not pass the
 * token check of another, even with the same filter. dayOrMoment decides by the length of docDate:
 * 16 characters are shown with the time, 10 without it.
 */
import { dataIds } from '@/core/data/dataIds'
import type { RootState } from '@/core/store/state'
import { DATE_FULL_FORMAT } from '@/i18n/dates/patterns'
import type { TextLike } from '@/i18n/localize'
import { type FpsBank, type FpsBankFilter, fetchFpsBanks, fpsBanksSelector } from '@/products/banks/fpsBanks'
import type { DataProviderConfig } from '../../dataProviders'
import type { DocumentFields } from '../../documentRecords'
import { historyFields } from '../../fields/historyFields'
import { type HistoryItem, HistoryItemId } from '../../rows'
import type { ProviderData } from '../documentRenderer'

const { bankRecipient, custom, docDate } = historyFields

/**
 * The keys are the names under which renderers read the lists from the provider data, so renaming
 * one means changing those reads as well.
 */
export const ownProducts = { cards: dataIds.CARDS, accounts: dataIds.ACCOUNTS, deposits: dataIds.DEPOSITS } as const

/** Provides the banks of the Faster Payments System and the other given data. */
export const withFpsBanks = (
  filter: FpsBankFilter = 'all',
  others?: DataProviderConfig['providers'],
): DataProviderConfig => ({
  pledgeSymbol: Symbol('fps'),
  providers: { fpsBanks: () => fetchFpsBanks(filter), ...others },
  selectors: { fpsBanks: (state: RootState) => fpsBanksSelector(state, filter) },
})

/** The list that a provider has returned, or an empty one. */
export const listIn = <Item>(provided: unknown): readonly Item[] => (Array.isArray(provided) ? provided : [])

/**
 * Without a provided list of banks the lookup gets an empty one, and the id is passed on all the
 * same.
 */
export const fpsBank = (id: string | undefined, { fpsBanks }: ProviderData, name?: TextLike): HistoryItem =>
  bankRecipient({ bankRecipientId: id }, { name }, listIn<FpsBank>(fpsBanks))

/**
 * The format is set after the spread, so it wins over a dateFormat of the document.
 */
export const moment = (document: DocumentFields): HistoryItem =>
  docDate({ ...document, dateFormat: DATE_FULL_FORMAT }, { name: 'transactions/mini/transactionDate' })

/** The date of a document, with the time if the server sends one. */
export const dayOrMoment = (document: DocumentFields): HistoryItem =>
  (document.docDate?.length ?? 0) > 10 ? moment(document) : docDate({ ...document, dateFormat: undefined })

export const phoneRow = (text: string, name: TextLike): HistoryItem =>
  custom(text, name, undefined, [HistoryItemId.PHONE_NUMBER])

export const operationId = ({ awId }: { readonly awId?: string }): HistoryItem =>
  custom(awId, 'history/paySystemOperationId')
