import { useMemo } from 'react'
import { quietRequest } from '@/core/api/quietRequest'
import { useQuestion } from '@/core/api/useQuestion'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { getStringValue } from '@/core/utils/values'
import { errorOf, selectForm } from '@/forms/state/formSlice'
import type { PaymentPageId } from '../paymentPages'
import { type PaymentPageType, paymentPageTypes } from '../paymentPages'
import { transferCommonActions } from '../transferCommonActions'
import { selectPaymentEntry } from './pageEntrySlice'
import type { PaymentPage } from './paymentPage'
import { usePaymentStart } from './usePaymentStart'

declare module '@/core/data/configs' {
  interface Configs {
    readonly commonTransfer?: CommonTransferConfig
  }
  /** Settings that all transfers by bank details share. */
  interface CommonTransferConfig {
    /** Customers may pay under another INN than their own. */
    readonly internalTransferEditINN?: boolean
  }
}

/** A payment that was opened in one of these ways may be filled with somebody else's INN. */
const filledTypes: ReadonlySet<PaymentPageType> = new Set([
  paymentPageTypes.TEMPLATE,
  paymentPageTypes.PAYMENT,
  paymentPageTypes.CHARGE,
  paymentPageTypes.FAST,
])
const innAsker = (pageId: PaymentPageId) =>
  quietRequest({
    send: (inn: string) => transferCommonActions.checkInn(pageId, inn),
    // The check puts its own answer into the page's entry.
    take: () => undefined,
    forget: () => transferCommonActions.clearInnCheck(pageId),
  })

interface PayerInnOptions {
  readonly field?: string
  /** False while the customer pays for another person. */
  readonly isOn?: boolean
}

/** The props of the field for the payer's INN. They tell the customer if it isn't their own. */
export function usePayerInn(page: PaymentPage, { field = 'payerInn', isOn = true }: PayerInnOptions = {}) {
  const { type } = usePaymentStart()
  const ownInn = useSelector(selectData(dataIds.USER)).addInfo?.inn
  const { commonTransfer } = useSelector(selectData(dataIds.CONFIGS))
  const inn = useSelector(state => getStringValue(selectForm(state, page.form.name)?.values?.[field]))
  const isWrong = useSelector(state => errorOf(selectForm(state, page.form.name), field) !== undefined)
  const isAccepted = useSelector(state => selectPaymentEntry(state, page.id).innCheck)

  const isFixed = Boolean(isOn && ownInn && commonTransfer && !commonTransfer.internalTransferEditINN)
  const isForeign = Boolean(isOn && ownInn && inn && !isWrong && inn !== ownInn.trim())

  const asker = useMemo(() => innAsker(page.id), [page])
  useQuestion(asker, isForeign ? inn : undefined)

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
