/*
 * Derives from the form and the bank's settings which accounts may pay a currency transfer and its
 * fee, and who may be charged. One form switch, internal or abroad, steers the source lists and
 * the fee flags alike.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import { sourcesThat } from '@/payments/roubles/roubleTransfers'
import { paymentCurrencyForm } from './paymentCurrencySlice'

declare module '@/core/data/configs' {
  interface Configs {
    /** Who may pay the fee: "RT05" within the bank, "RT04" abroad. */
    readonly curTransferConfig?: Readonly<Partial<Record<`commissionType${'My' | 'Foreign'}AccRT0${4 | 5}`, boolean>>>
  }
}

const isInternal = (state: RootState) => paymentCurrencyForm.values(state).internalPaymentSwitcher === true

/**
 * Both selectors are made once, when byMode is called; the state picks between them at each read,
 * so a list follows the switch.
 */
const byMode =
  <List>(inBank: (state: RootState) => List, abroad: (state: RootState) => List) =>
  (state: RootState) =>
    (isInternal(state) ? inBank : abroad)(state)

const sources = byMode(sourcesThat('canCurTransferInBankFrom'), sourcesThat('canCurTransferOutFrom'))

export const paymentCurrencySelectors = {
  isInternal,
  sources,
  commissionSources: byMode(sourcesThat('canCurInTransferCommission'), sourcesThat('canCurTransferCommission')),
  // Undefined while no source of the current mode has the chosen id.
  sourceCurrency: (state: RootState) =>
    sources(state).find(({ id }) => id === paymentCurrencyForm.values(state).from)?.currencyIsoCode,
  chargesTypes: createSelector([selectData(dataIds.CONFIGS), isInternal], ({ curTransferConfig: flags }, inBank) => {
    // Inside the bank the flags read are commissionTypeMyAccRT05 and commissionTypeForeignAccRT05.
    // An absent flag drops its option, so the list may be empty.
    const mode = inBank ? 'RT05' : 'RT04'
    return [
      ...(flags?.[`commissionTypeMyAcc${mode}`] ? [{ id: 'OUR', key: 'payments/currency/fromMyAccount' }] : []),
      ...(flags?.[`commissionTypeForeignAcc${mode}`]
        ? [{ id: 'BEN', key: 'payments/currency/fromReceiverAccount' }]
        : []),
    ]
  }),
}
