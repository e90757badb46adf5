import type { ExchangeRate } from '@/i18n/money/conversion'

export type RestOption = 'TOBANK' | 'TOPRODUCT'

declare module '@/core/data/configs' {
  interface Configs {
    readonly accountService?: {
      /** The fee for opening an account is paid in the account's currency only. */
      readonly isMatchCurrencyCommissionWithOpening?: boolean
      readonly isMatchCurrencyCommissionWithClosing?: boolean
      readonly isMatchCurrencyTransferWithClosing?: boolean
      /** What may become of the money on an account that is closed. */
      readonly restTransferOptions?: readonly RestOption[]
      readonly toProductNotRequiredOnZeroBalance?: boolean
      /** The rest goes only to accounts and deposits, or to cards, under the account's own bank code. */
      readonly needSameBicRestAccount?: boolean
      readonly needSameBicRestCard?: boolean
    }
  }
}

export const areExchanged = (rates: readonly ExchangeRate[], one: string | undefined, other: string | undefined) =>
  rates.some(({ baseIso, iso }) => (baseIso === one && iso === other) || (baseIso === other && iso === one))
