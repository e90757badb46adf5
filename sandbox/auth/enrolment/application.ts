/*
 * Takes a newcomer from the tax questionnaire to being a client with a first account. State, page
 * and answers are kept per customer: the questionnaire routes fill and return them, and the
 * application moves the state on. Its acceptance starts a timer that clears the newcomer flag,
 * opens the account and announces the change. Until then the routes that open products refuse the
 * customer. The state must have become STARTED at a sign-in by identification before a newcomer's
 * application can pass.
 */
import * as v from 'valibot'
import { type ClientRegistrationState, clientRegistrationStates } from '@/core/serverValues'
import { isEmpty } from '@/core/utils/values'
import { DocType } from '@/documents/documentTypes'
import type { Bank } from '../../bank'
import { optionalText, readBody } from '../../body'
import { type Customer, fullNameOf } from '../../customer'
import { print } from '../../documents/pdf'
import { serveRequest } from '../../documents/serveRequest'
import { announce } from '../../omni/crossChannel'
import { perCustomer } from '../../perCustomer'
import { addProduct } from '../../products/productChanges'
import { refuse } from '../../refusal'
import type { Routes } from '../../subject'
import { fatcaQuestions } from './fatcaQuestions'
import { emptyAccount } from './newUsers'

const { NOT_STARTED, STARTED, APPLICATION_SENT } = clientRegistrationStates
/**
 * In milliseconds, so 30 seconds pass between the accepted application and the new status.
 */
const timeToBecomeClient = 30_000

/** Each of these opens a product. */
const openingPaths = ['/v1/accounts', '/v1/deposits', '/v1/credits', '/v1/cards', '/v1/cards/creditCard']

interface Application {
  state: ClientRegistrationState
  currentPage: number
  /** By the ids of the questions. */
  answers: ReadonlyMap<string, unknown>
}

/**
 * Callers change the returned object in place, so they rely on getting the same one for the same
 * customer.
 */
export const applicationOf = perCustomer(
  (): Application => ({ state: NOT_STARTED, currentPage: 0, answers: new Map() }),
)

const answered = v.looseObject({ id: v.string(), answer: v.unknown() })
/**
 * A question sent without childs gets an empty list, which lets answersOf spread it without a
 * check.
 */
const question = v.looseObject({ ...answered.entries, childs: v.optional(v.array(answered), []) })
const fatcaModel = v.looseObject({
  passed: v.boolean(),
  currentPage: v.number(),
  pages: v.array(v.looseObject({ questions: v.array(question) })),
})

function answersOf({ pages }: v.InferOutput<typeof fatcaModel>) {
  // Puts each child right after its parent, so questions 11 and 12 end up side by side in one flat
  // map. If an id came twice, the later answer would win.
  const all = pages.flatMap(({ questions }) => questions).flatMap(one => [one, ...one.childs])
  return new Map(all.map(({ id, answer }) => [id, answer]))
}

function needAllAnswers(answers: Application['answers']) {
  const questions = fatcaQuestions.pages?.flatMap(({ questions = [] }) => questions)
  // Stops at the first required question of the pages that has no answer, and names it. Question
  // 13 isn't required, so it may stay empty.
  const open = questions?.find(({ id, required }) => required && isEmpty(answers.get(id)))
  if (open) refuse(`Нет ответа на вопрос «${open.text}»`)
}

function becomeClient(bank: Bank, customer: Customer) {
  // An existing client can send the application too, because its refusal concerns newcomers. Their
  // timer ends here without opening another account.
  if (!customer.isNewcomer) return
  customer.isNewcomer = false
  // Twelve fixed digits and an id padded to eight make a number of 20 digits: id 57 gives
  // 40817810000000000057.
  addProduct(bank, customer, 'accounts', emptyAccount(`408178100000${bank.newId().padStart(8, '0')}`))
  announce(bank, customer.id, ['notClientBecameClient'])
}

export function applicationRoutes(routes: Routes, bank: Bank) {
  // Hono runs matching handlers in the order of registration, so these guards work only if they
  // are registered before the routes that open the products.
  for (const path of openingPaths)
    routes.post(path, (context, next) =>
      context.get('customer').isNewcomer ? refuse('Сначала станьте клиентом банка') : next(),
    )

  routes.get('/v1/clientregistration/state', context =>
    context.json(applicationOf(bank, context.get('customer')).state),
  )

  routes.get('/v1/clientregistration/fatca', context => {
    const { answers, currentPage } = applicationOf(bank, context.get('customer'))
    // Tests for the presence of an entry, not for its value: if the customer has cleared the
    // preset address of question 21, it stays cleared.
    const kept = <Question extends { readonly id: string }>(one: Question) =>
      answers.has(one.id) ? { ...one, answer: answers.get(one.id) } : one
    // Builds new objects, because fatcaQuestions is shared by all customers and must not take on
    // one person's answers.
    const pages = fatcaQuestions.pages?.map(({ title, questions = [] }) => ({
      title,
      questions: questions.map(one => ({ ...kept(one), childs: one.childs?.map(kept) })),
    }))
    return context.json({ ...fatcaQuestions, currentPage, pages })
  })

  routes.post('/v1/clientregistration/fatca', async context => {
    const model = await readBody(context, fatcaModel)
    const answers = answersOf(model)
    // A draft may have gaps. The full check runs when the client declares the questionnaire
    // passed, and a failure leaves the earlier answers as they were.
    if (model.passed) needAllAnswers(answers)
    // The new answers replace the old map as a whole, while the registration state stays
    // untouched.
    Object.assign(applicationOf(bank, context.get('customer')), { answers, currentPage: model.currentPage })
    return context.json({ result: true })
  })

  serveRequest(routes, bank, {
    path: '/v1/clientregistration/applications',
    docType: DocType.dboApplication,
    title: 'Заявление о присоединении к договору обслуживания',
    body: v.object({ fatcaModel: v.optional(fatcaModel) }),
    request({ fatcaModel }, customer) {
      const application = applicationOf(bank, customer)
      // Judges the answers sent with this request, not those saved earlier. A newcomer who sends
      // no fatcaModel is refused at question 11, the first required one.
      if (customer.isNewcomer) needAllAnswers(fatcaModel ? answersOf(fatcaModel) : new Map())
      return {
        model: { fatcaModel },
        // Being a function, it reads the state when it is called. It turns away newcomers who
        // haven't been identified yet, and those whose application has already been sent.
        refusal: () =>
          customer.isNewcomer && application.state !== STARTED ? 'Заявление сейчас не принять' : undefined,
        execute() {
          application.state = APPLICATION_SENT
          // The state changes at once and the status later. With unref the waiting timer doesn't
          // keep the Node process alive.
          setTimeout(becomeClient, timeToBecomeClient, bank, customer).unref()
        },
      }
    },
  })

  routes.post('/v1/tarvik/findAddress', async context => {
    const query = await readBody(context, v.object({ subject: optionalText, city: optionalText, street: optionalText }))
    return context.json({ result: true, list: [{ ...query, zip: '125080' }] })
  })
}

export function contractFiles(files: Routes) {
  files.get('/v1/clientregistration/contractpdf', context =>
    print(context, {
      title: 'Договор банковского обслуживания',
      blocks: [
        { rows: [['Клиент', fullNameOf(context.get('customer'))]] },
        { text: 'Банк открывает клиенту текущий счет и обслуживает его по действующим тарифам.' },
      ],
    }),
  )
}
