/*
 * Takes requests for credits: returns the terms to accept, checks a request against its program
 * and files it as a document. Executing the document stores an application, which a timer approves
 * after the time of consideration and then announces to the customer. The document's progress is
 * read from that same application.
 */
import * as v from 'valibot'
import { creditPaymentTypes, creditRequestModelType } from '@/core/serverValues'
import { DocType } from '@/documents/documentTypes'
import type { Bank } from '../bank'
import { written } from '../bankTime'
import { optionalText, readBody, sum } from '../body'
import { fullNameOf } from '../customer'
import { printedSum } from '../documents/pdf'
import { receiveDocument, senderOf } from '../documents/receiveDocument'
import { answeredGroups, attachedIds, describedFiles, readAnswers } from '../forms/questionnaire'
import { announce } from '../omni/crossChannel'
import type { Routes } from '../subject'
import type { CreditApplication } from './applications'
import { applicationsOf, approve, progressOf, requestFacts } from './applications'
import { months } from './calculator'
import { findProgram, needTerms } from './programs'

/** How long the bank considers a request, in milliseconds. */
const consideration = 4000

const request = v.object({
  programId: v.string(),
  isoCode: v.string(),
  amount: sum,
  term: months,
  paymentType: v.picklist(Object.values(creditPaymentTypes)),
  requisiteGroups: answeredGroups,
  attachInfo: attachedIds,
})

const termsOf = (name: string) => ({ text: `Принимаю общие условия кредита «${name}»`, needApprove: true })

export function creditRequestRoutes(routes: Routes, bank: Bank) {
  routes.post('/v1/credits/offer', async context => {
    const program = findProgram((await readBody(context, v.object({ programId: optionalText }))).programId)
    // An unknown or missing program isn't refused here. The answer then has no text to accept.
    return context.json({ result: true, ...(program && termsOf(program.name)) })
  })

  routes.post('/v1/credits', async context => {
    const customer = context.get('customer')
    const { requisiteGroups, attachInfo, programId, paymentType, ...terms } = await readBody(context, request)
    const isAnnuity = paymentType === creditPaymentTypes.ANNUITE
    // The terms are checked before the answers, so a term that the program lacks is refused
    // whatever the form holds. The rate found now is the one the application keeps.
    const { program, rate } = needTerms({ ...terms, programId, isAnnuity })
    const answers = readAnswers(bank, customer, program.requisiteGroups, requisiteGroups)

    // Set by execute and read by progress, which gives undefined until then.
    let application: CreditApplication | undefined
    return context.json(
      receiveDocument(bank, senderOf(context), {
        docType: DocType.creditOpenType,
        model: {
          ...terms,
          docType: creditRequestModelType,
          docDate: written(),
          customer: fullNameOf(customer),
          creditProgram: program.name,
          paymentType,
          attachInfo: describedFiles(bank, customer, attachInfo),
          requisiteGroups: answers,
          offer: termsOf(program.name),
        },
        request: {
          ...requestFacts(program.name),
          rows: [['Сумма', printedSum(terms.amount, terms.isoCode)]],
          progress: () => application && progressOf(application),
        },
        execute({ id }) {
          // This one object goes to progress, the stored applications and approve. With a copy in
          // any of these places, a change to the application would no longer show in the others.
          const taken: CreditApplication = {
            ...terms,
            id,
            programName: program.name,
            rate,
            isAnnuity,
            stage: 'considered',
          }
          application = taken
          applicationsOf(bank, customer).set(id, taken)
          // The announcement follows approve, so that it doesn't go out ahead of the decision.
          // Because of unref, a pending decision doesn't keep the process running.
          setTimeout(() => {
            approve(bank, customer, taken)
            announce(bank, customer.id, ['useractions'])
          }, consideration).unref()
        },
      }),
    )
  })
}
