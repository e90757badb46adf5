import type { ExchangeRate } from '@/i18n/money/conversion'

export type RestOption = 'TOBANK' | 'TOPRODUCT'

declare module '@/core/data/configs' {
  interface Configs {
    readonly accountService?: {
      /** The fee for opening an account can be paid only in the account's currency. */
      readonly isMatchCurrencyCommissionWithOpening?: boolean
      readonly isMatchCurrencyCommissionWithClosing?: boolean
      readonly isMatchCurrencyTransferWithClosing?: boolean
      /** The choices for the money on an account that is being closed. */
      readonly restTransferOptions?: readonly RestOption[]
      readonly toProductNotRequiredOnZeroBalance?: boolean
      /**
       * The rest of the money can go only to accounts and deposits, or only to cards, with the account's own bank code.
       */
      readonly needSameBicRestAccount?: boolean
      readonly needSameBicRestCard?: boolean
    }
  }
}

export const areExchanged = (rates: readonly ExchangeRate[], one: string | undefined, other: string | undefined) =>
  rates.some(({ baseIso, iso }) => (baseIso === one && iso === other) || (baseIso === other && iso === one))
