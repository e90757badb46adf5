/*
 * Selects the banks that can receive a transfer and marks the recipient's default one, joining the
 * bank list with the answer about the phone number.
 */
import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import { localizeText } from '@/i18n/translate'
import { fpsBanksSelector } from '@/products/banks/fpsBanks'
import { type BankItem, frequentFirst, otherBanks } from '../bankItems'
import { selectRecipient } from './paymentFpsSlice'

/**
 * The page loads the banks with this same filter, so the selectors find what was fetched.
 */
export const receivers = 'C2CPUSHReceiver'

/**
 * Undefined if no bank in the list is marked as the current one.
 */
export const selectCurrentBankId = (state: RootState): string | undefined =>
  fpsBanksSelector(state, receivers).find(({ isCurrentBank }) => isCurrentBank)?.extId

/** The recipient's default bank has a note. */
export const selectBankItems = createSelector(
  [frequentFirst(otherBanks(receivers)), (state: RootState) => selectRecipient(state)?.bankRecipientId],
  (banks, defaultId): readonly BankItem[] =>
    banks.map(bank =>
      bank.id === defaultId ? { ...bank, note: localizeText('payments/fps/recipientDefaultBank') } : bank,
    ),
)
