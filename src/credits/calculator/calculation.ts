/*
 * Talks to the bank for the credit calculator: calculates the fitting programs, mails a
 * calculation and asks for an offer. The requests go through ask, which turns a failure into
 * undefined, and tell shows the bank's messages or a text from the dictionary. calculateCredit and
 * forgetCalculation share takeTurn, so whichever took a turn last decides whether an answer may
 * still reach the store.
 */
import { apiClient } from '@/core/api/apiClient'
import { path } from '@/core/api/path'
import { takeTurns } from '@/core/api/quietRequest'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { creditPaymentTypes } from '@/core/serverValues'
import { getState } from '@/core/store/store'
import { getDateApiDMY } from '@/i18n/dates/forServer'
import type { TextKey } from '@/i18n/dictionary'
import { localize } from '@/i18n/localize'
import type { CurrencyRecord } from '@/i18n/money/currencyList'
import { findCurrency } from '@/i18n/money/currencyList'
import { localizeText } from '@/i18n/translate'
import { popupService } from '@/platform/dialogs/popupService'
import type { CreditProgram } from '../programs/creditPrograms'
import { conditionIn, getConditionsFromProgram, lowestRate } from '../programs/creditPrograms'
import { availableForCreditCalcPrograms, filterPrograms } from '../programs/programFilters'
import type { CreditCalcResult, CreditCalcValues } from './creditCalcSlice'
import { creditCalcActions } from './creditCalcSlice'

interface Reply {
  readonly result?: boolean
  readonly messages?: readonly string[]
}

/**
 * An empty list of messages counts as none, so the other text is shown.
 */
const tell = (reply: Reply | undefined, otherwise: TextKey) =>
  void popupService.showAlert({
    title: localize('popup/message'),
    text: reply?.messages?.length ? reply.messages : localizeText(otherwise),
  })

/** Gives nothing if no answer came. */
const ask = <Answer = Reply>(address: string, data?: object) =>
  apiClient.post<Answer>(address, { data }).catch(() => undefined)

const takeTurn = takeTurns()

/** Called when an input changes. Clears the results and drops an answer that is still on its way. */
export function forgetCalculation() {
  // Taking a turn without using it makes isNewest false for a calculation that is still waiting.
  takeTurn()
  creditCalcActions.clearResult()
}

/**
 * One model for each program, all with the same inputs. A program without a condition in the
 * currency goes to lowestRate as an empty object, and a missing date becomes today.
 */
const buildCalcModels = (
  values: Partial<CreditCalcValues>,
  programs: readonly CreditProgram[],
  currencies: readonly CurrencyRecord[],
) =>
  programs.map(program => ({
    currency: findCurrency(values.currency, currencies),
    term: values.term,
    amount: values.amount,
    rate: lowestRate(conditionIn(getConditionsFromProgram([program]), values.currency) ?? {}),
    date: `${getDateApiDMY(values.date || new Date())}T00:00:00`,
    isAnnuite: values.paymentType === creditPaymentTypes.ANNUITE,
    productId: program.id,
  }))

/**
 * Success is a bare list; a refusal is an object with messages, and a failed request undefined.
 */
const isResults = (reply: unknown): reply is readonly CreditCalcResult[] => Array.isArray(reply)

export async function calculateCredit(values: Partial<CreditCalcValues>): Promise<void> {
  const programs = filterPrograms(availableForCreditCalcPrograms(getState()), values)
  // If no program fits, no request is made and no turn is taken.
  if (programs.length === 0) return tell(undefined, 'credits/calc/empty')

  const isNewest = takeTurn()
  const models = buildCalcModels(values, programs, selectData(dataIds.CURRENCIES)(getState()))
  const reply = await ask<readonly CreditCalcResult[] | Reply>('v1/credits/request/calc', { models })
  // Checked before anything else, so an outdated failure shows no message either.
  if (!isNewest()) return
  if (isResults(reply)) return creditCalcActions.setResult(reply)
  creditCalcActions.clearResult()
  tell(reply, 'credits/calc/requestError')
}

export async function sendCalculationByMail({ storedDataId, productId }: CreditCalcResult, mail: string) {
  const reply = await ask(path`v1/credits/request/${storedDataId}/mail`, { mail, productId })
  // An explicit success is needed here, so no answer or a missing result is told as an error.
  if (reply?.result) tell(undefined, 'credits/calc/computationSent')
  else tell(reply, 'credits/calc/computationSendError')
}

/** Asks the bank to prepare an offer for the customer. */
export async function requestCreditProposal() {
  const isWanted = await popupService.askYesOrNo({
    title: localize('popup/message'),
    text: localizeText('credits/calc/specialProposition'),
    confirm: localize('popup/answer/order'),
  })
  if (!isWanted) return
  const reply = await ask('v1/credits/request')
  // Unlike for mail, a reply without a result passes as success, and success shows no message.
  if (!reply || reply.result === false) tell(reply, 'credits/calc/requestError')
}
