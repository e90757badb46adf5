import { asFailure } from '@/confirmation/flow/failure'
import { apiClient } from '@/core/api/apiClient'
import { type Asker, quietRequest } from '@/core/api/quietRequest'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { getState } from '@/core/store/store'
import { formActions } from '@/forms/state/formSlice'
import { localize } from '@/i18n/localize'
import { numberToLookUp, phoneSteps } from '@/payments/phone/byPhone'
import { setPredefinedFormValues } from '@/payments/phone/handOver'
import { popupService } from '@/platform/dialogs/popupService'
import { whileLoading } from '@/platform/loader/whileLoading'
import { navigation } from '@/platform/navigation'
import { stepsActions } from '@/ui/steps/stepsSlice'
import { type FpsRecipient, fpsForm, paymentFpsActions, selectRecipient } from './paymentFpsSlice'
import { selectBankItems, selectCurrentBankId } from './recipientBanks'

declare module '@/core/data/configs' {
  interface FpsConfig {
    /** If the recipient is a client of the bank, a transfer within it is offered with the text `redirectConfirmMsg`. */
    readonly allowRedirect?: boolean
    readonly redirectConfirmMsg?: string
  }
}

interface FpsDefaultBankResult extends FpsRecipient {
  readonly result?: boolean
  readonly messages?: readonly string[]
}

/** Returns to the first step and clears the number, without an error at the field that the customer didn't empty. */
export function askForAnotherNumber() {
  paymentFpsActions.setFormValues({ phoneNumber: '', fpsBank: '' })
  formActions.preset({ form: fpsForm.name, field: 'phoneNumber', value: '' })
  if (getState().steps.steps) stepsActions.setStep(phoneSteps[0].name)
}

async function offerTransferWithinBank() {
  const state = getState()
  const { allowRedirect, redirectConfirmMsg: text } = selectData(dataIds.CONFIGS)(state).fps ?? {}
  const { phoneNumber, from } = fpsForm.values(state)
  if (!allowRedirect || !phoneNumber || !selectData(dataIds.USER)(state).actions?.canPhoneNumberTransfer) return
  const question = { title: localize('payments/fps/header'), text, confirm: localize('payments/fps/goTo') }
  if (!(await popupService.askYesOrNo(question))) return
  setPredefinedFormValues({ phoneNumber, source: from })
  askForAnotherNumber()
  navigation.move('/paymentPhone')
}

/** Chooses the recipient's default bank, unless the customer, a template or a past transfer has chosen one. */
function updateBankRecipient(bankId: string) {
  const state = getState()
  const isListed = (id: string | undefined) => selectBankItems(state).some(bank => bank.id === id)
  if (isListed(fpsForm.values(state).fpsBank)) return
  if (isListed(bankId)) paymentFpsActions.setFormValues({ fpsBank: bankId })
  else if (bankId === selectCurrentBankId(state)) void offerTransferWithinBank()
}

const fetchCustomerBank = (phoneNumber: string) =>
  apiClient
    .post<FpsDefaultBankResult>('v1/transfers/fps/checkDefaultBank', { data: { phoneNumber } })
    .catch((error): FpsDefaultBankResult => ({ messages: asFailure(error).messages ?? [] }))

/** Asks which bank gets the money for a number. If that fails in a new transfer, the number is cleared. */
export function recipientAsker(isUsual: boolean): Asker<string> {
  const asker = quietRequest({
    forget: () => paymentFpsActions.clearCustomerBank(),
    send: (number: string) => (isUsual ? whileLoading(fetchCustomerBank(number)) : fetchCustomerBank(number)),
    take(answer, lookedUpNumber) {
      if (!lookedUpNumber || lookedUpNumber !== numberToLookUp(fpsForm.values(), getState())) return
      if (answer?.result) {
        const { bankRecipientId, awId, recipientName } = answer
        paymentFpsActions.setCustomerBank({ lookedUpNumber, bankRecipientId, awId, recipientName })
        if (bankRecipientId) updateBankRecipient(bankRecipientId)
      } else if (isUsual) {
        const text = answer?.messages?.[0] ?? localize('payments/fps/error/message')
        void popupService.showAlert({ title: localize('payments/fps/error/title'), text }).then(askForAnotherNumber)
      } else paymentFpsActions.setCustomerBank({ lookedUpNumber })
    },
  })
  return {
    ...asker,
    // When the connection returns, the question is repeated, and a failure would clear a recipient who was found.
    ask: number => (selectRecipient(getState())?.awId ? () => {} : asker.ask(number)),
  }
}

/** Asks about the number in the form once more: an answer serves for one transfer only, signed or not. */
export function askAgain() {
  paymentFpsActions.clearCustomerBank()
  const state = getState()
  recipientAsker(true).ask(numberToLookUp(fpsForm.values(state), state))
}
