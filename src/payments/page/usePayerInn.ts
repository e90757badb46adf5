import { useEffect } from 'react'
import { useSelector } from 'react-redux'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { getStringValue } from '@/core/utils/values'
import { errorOf, selectForm } from '@/forms/state/formSlice'
import { type PaymentPageType, paymentPageTypes } from '../paymentPages'
import { transferCommonActions } from '../transferCommonActions'
import { selectPaymentEntry } from './pageEntrySlice'
import { type PaymentPage, valuesOf } from './paymentPage'
import { usePaymentStart } from './usePaymentStart'

declare module '@/core/data/configs' {
  interface Configs {
    readonly commonTransfer?: CommonTransferConfig
  }
  /** What holds for all transfers by bank details. */
  interface CommonTransferConfig {
    /** Customers may pay under another INN than their own. */
    readonly internalTransferEditINN?: boolean
  }
}

/** These may bring the INN of somebody else. */
const filledTypes: ReadonlySet<PaymentPageType> = new Set([
  paymentPageTypes.TEMPLATE,
  paymentPageTypes.PAYMENT,
  paymentPageTypes.CHARGE,
])
const quiet = 500

interface PayerInnOptions {
  readonly field?: string
  /** False where another person is paid for. */
  readonly isOn?: boolean
}

/** What the field of the payer's INN gets: customers pay under their own, and are told when they don't. */
export function usePayerInn(page: PaymentPage, { field = 'payerInn', isOn = true }: PayerInnOptions = {}) {
  const { type } = usePaymentStart()
  const ownInn = useSelector(selectData(dataIds.USER)).addInfo?.inn
  const { commonTransfer } = useSelector(selectData(dataIds.CONFIGS))
  const inn = useSelector((state: RootState) => getStringValue(valuesOf(page, state)[field]))
  const isWrong = useSelector((state: RootState) => errorOf(selectForm(state, page.formName), field) !== undefined)
  const isAccepted = useSelector((state: RootState) => selectPaymentEntry(state, page.id).innCheck)

  const isFixed = Boolean(isOn && ownInn && commonTransfer && !commonTransfer.internalTransferEditINN)
  const isForeign = Boolean(isOn && ownInn && inn && !isWrong && inn !== ownInn.trim())

  useEffect(() => {
    transferCommonActions.clearInnCheck(page.id)
    if (!isForeign) return
    const timer = setTimeout(() => void transferCommonActions.checkInn(page.id, inn), quiet)
    return () => clearTimeout(timer)
  }, [page, inn, isForeign])

  return {
    readOnly: isFixed,
    tipText: isForeign && isAccepted === false ? ('payments/differentInnTip' as const) : undefined,
    labelButton:
      isFixed && filledTypes.has(type) && inn !== ownInn
        ? {
            text: 'payments/useOwnInn' as const,
            onClick: () => transferCommonActions.setPayerInn(page.id, ownInn ?? ''),
          }
        : undefined,
  }
}
