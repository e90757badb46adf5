/*
 * Declares the form of the replenish payment and the actions that change it. The common payment
 * actions are extended with one for the amount's currency, and the handlers at the end tie two of
 * these actions to the form's values.
 */
import { command } from '@/core/store/slice'
import { declareForm } from '@/forms/state/declareForm'
import { type PaymentValues, paymentPageActions } from '@/payments/page/pageState'
import { paymentPages } from '@/payments/paymentPages'
import { brokerageState } from '../startingState'

export interface BrokerageReplenishValues extends PaymentValues {
  readonly to: string
}

export const brokerageReplenishForm = declareForm<BrokerageReplenishValues>('BrokerageReplenishPage', {
  keeps: 'draft',
})

const prefix = 'BROKERAGE_REPLENISH.'

export const brokerageReplenishActions = {
  ...paymentPageActions({
    id: paymentPages.BROKERAGE_REPLENISH_PAGE,
    prefix,
    record: 'brokerageReplenish',
    emptyRecord: brokerageState.payments.brokerageReplenish,
    form: brokerageReplenishForm,
    initialValues: { templateName: '', from: '', to: '', amount: '', amountCurrency: null },
  }),
  setAmountCurrency: command<string | null>(`${prefix}SET_AMOUNT_CURRENCY`),
}

const { clearSource, setAmountCurrency } = brokerageReplenishActions

// Without a source the amount has no currency to follow. A handler returns just the fields it
// changes.
brokerageReplenishForm.handle(clearSource, () => ({ amountCurrency: null }))
brokerageReplenishForm.handle(setAmountCurrency, (_, amountCurrency) => ({ amountCurrency }))
