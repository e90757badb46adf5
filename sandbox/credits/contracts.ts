/*
 * Lets a customer sign or decline the contract of an approved credit, and prints that contract.
 * Signing is a served request: `signing` prepares its model, its money movement and the final step
 * that adds the credit to the products. Declining takes effect at once. Both start from
 * `needApproved`, and both record the outcome in the application's `stage`, which closes the offer
 * to any later answer.
 */
import * as v from 'valibot'
import { DocType } from '@/documents/documentTypes'
import type { Bank } from '../bank'
import { bankToday } from '../bankTime'
import type { Customer } from '../customer'
import { print } from '../documents/pdf'
import type { BankRequest } from '../documents/serveRequest'
import { serveRequest } from '../documents/serveRequest'
import { targetFields, walletsOf } from '../products/balances'
import { addProduct } from '../products/productChanges'
import { isUsable } from '../products/products'
import { refuse } from '../refusal'
import type { Routes } from '../subject'
import type { CreditApplication } from './applications'
import { applicationsOf, contractNumberOf, contractOf, paysOf } from './applications'
import { scheduleFields } from './schedule'
import { paysTable } from './scheduleRoutes'

/**
 * Returns the reason why the offer cannot be answered, or undefined if it can. Signed and refused
 * applications share one message.
 */
const faultOf = ({ stage }: CreditApplication) => {
  if (stage === 'considered') return 'Банк еще рассматривает заявку'
  return stage === 'approved' ? undefined : 'Вы уже ответили на это предложение'
}

/**
 * Refuses both an unknown id and an application at the wrong stage, so callers can go on without
 * checks of their own.
 */
function needApproved(bank: Bank, customer: Customer, id: string | undefined): CreditApplication {
  const application = applicationsOf(bank, customer).get(id ?? '') ?? refuse('Заявка не найдена')
  const fault = faultOf(application)
  return fault ? refuse(fault) : application
}

function signing(bank: Bank, customer: Customer, application: CreditApplication): BankRequest {
  const { id, amount, isoCode, programName } = application
  // Takes the first usable account in the credit's currency. It receives the money and later
  // becomes the repayment account, so without one the request is refused before a document exists.
  const account =
    walletsOf(bank, customer).find(
      one => one.walletType === 'account' && one.currencyIsoCode === isoCode && isUsable(one),
    ) ?? refuse('Откройте счет в валюте кредита')
  // Used for the target, the money movement and the new product alike, which ties the three
  // together.
  const creditId = `credit-${id}`
  const contractNumber = contractNumberOf(application)
  // Puts together the prefix, characters 6 to 8 of the account number and the id padded to 12
  // digits. With id 704401 the last part is 000000704401, so a full account number gives 20
  // characters.
  const loanAccount = `45506${account.number?.slice(5, 8)}${id.padStart(12, '0')}`
  return {
    model: contractOf(application),
    target: { targetId: creditId, targetType: 'credit', targetNumber: loanAccount, targetProductType: programName },
    rows: [['Номер договора', contractNumber]],
    // A function and not a value, so the stage is read when it is called. An offer that was
    // declined after the request began is then caught.
    refusal: () => faultOf(application),
    // One incoming movement for the full credit amount, from the bank to the chosen account.
    moves: () => [
      {
        type: DocType.external,
        external: true,
        payerOrReceiver: 'Тарвикбанк',
        operationIcon: 'tarvikbank',
        description: `Выдача кредита по договору ${contractNumber}`,
        creditId,
        ...targetFields(account),
        fromCurrencyIsoCode: isoCode,
        toSum: amount,
      },
    ],
    execute(document) {
      // From here on `faultOf` reports the offer as answered, so it can be neither signed again
      // nor declined.
      application.stage = 'signed'
      // `progressOf` passes this id on, which links the credit request in the history to the
      // document that signed it.
      application.signedBy = document.id
      // The new credit owes its full amount, and its schedule is counted from the day of
      // execution, not from the day the request began.
      addProduct(bank, customer, 'credits', {
        id: creditId,
        systemName: `Кредит «${programName}»`,
        type: 'Потребительский кредит',
        contractNumber,
        loanAccount,
        status: 'UNPAID',
        paymentType: application.isAnnuity ? 'ANNUITY' : 'DIFFERENTIAL',
        currencyIsoCode: isoCode,
        amount,
        mainDebtAmount: amount,
        interestRate: application.rate,
        contractDate: bankToday(),
        issueDate: bankToday(),
        ...scheduleFields(paysOf(application)),
        repaymentAccount: account.number,
        repaymentAccountId: account.id,
      })
    },
  }
}

export function contractRoutes(routes: Routes, bank: Bank) {
  serveRequest(routes, bank, {
    path: '/v1/credits/:id/contract',
    docType: DocType.loanAgreementType,
    title: 'Подписание кредитного договора',
    body: v.object({}),
    // The stage is checked before `signing` looks for an account, so an offer that is not open is
    // reported first.
    request: (_, customer, { id }) => signing(bank, customer, needApproved(bank, customer, id)),
  })
  // Needs no signature. The stage changes directly, and a second call is refused because the
  // application is no longer approved.
  routes.post('/v1/credits/:id/contract/decline', context => {
    needApproved(bank, context.get('customer'), context.req.param('id')).stage = 'refused'
    return context.json({ result: true })
  })
}

export function contractFiles(files: Routes, bank: Bank) {
  // Matches ids such as contract-704401, the form that `contractOf` gives to its attachment. The
  // rest of the id is the application's key.
  files.get('/v1/attachments/:id{contract-\\d+}', context => {
    const application = applicationsOf(bank, context.get('customer')).get(
      context.req.param('id').replace('contract-', ''),
    )
    // There is no contract to print before approval. Signed and refused applications still have
    // theirs.
    if (!application || application.stage === 'considered') return print(context, undefined)
    const { contractNumber, contractAdditional } = contractOf(application)
    const blocks = [
      { text: contractAdditional },
      { heading: 'График платежей' },
      paysTable(paysOf(application), application.isoCode),
    ]
    return print(context, { title: `Кредитный договор ${contractNumber}`, blocks })
  })
  // The files of a questionnaire are among the customer's uploads.
  files.get('/v1/credits/:id/attachments/:fileId', context =>
    context.redirect(
      `../../../attachments/${encodeURIComponent(context.req.param('fileId'))}${new URL(context.req.url).search}`,
    ),
  )
}
