/*
 * Lets a customer change how their account is reached: the code at sign-in, access from phones and
 * the permission for screenshots. The first setting lives on the customer, the other two in a
 * record kept by accessOf. Each change is wrapped in an execute function and handed on as a
 * document, so the routes themselves alter nothing.
 */
import * as v from 'valibot'
import { DocType } from '@/documents/documentTypes'
import { type Bank, endSession } from '../bank'
import { readBody } from '../body'
import { receiveDocument, senderOf } from '../documents/receiveDocument'
import { serveRequest } from '../documents/serveRequest'
import { perCustomer } from '../perCustomer'
import type { Routes } from '../subject'

/**
 * The routes write straight into the record they get, so they count on receiving the same one for
 * a customer each time.
 */
export const accessOf = perCustomer(() => ({ mobileAccessBlocked: false, allowsScreenshots: false }))

function endAppSessions(bank: Bank, customerId: string) {
  for (const session of bank.sessions.values()) {
    // Sessions outside the app go on. A Map allows entries to be removed while it is walked.
    if (session.customerId === customerId && session.isOfApp) endSession(bank, session)
  }
}

/** The second phase of the sign-in, the access from phones, and the permission for screenshots. */
export function accessRoutes(routes: Routes, bank: Bank) {
  serveRequest(routes, bank, {
    method: 'PUT',
    path: '/v1/users/twoPhaseAuth',
    docType: DocType.changeTwoPhaseAuthType,
    title: 'Настройка дополнительной авторизации',
    body: v.object({ status: v.boolean() }),
    request: ({ status }, customer) => ({
      model: { status },
      execute() {
        // Taking 'code' out first keeps it from appearing twice when the setting is turned on
        // again. It then goes to the front, and the other steps keep their order.
        const others = customer.signInSteps.filter(step => step !== 'code')
        customer.signInSteps = status ? ['code', ...others] : others
      },
    }),
  })

  routes.put('/v1/users/accessControl', async context => {
    const model = await readBody(context, v.object({ mobileAccessBlocked: v.boolean() }))
    const customer = context.get('customer')
    const execute = () => {
      accessOf(bank, customer).mobileAccessBlocked = model.mobileAccessBlocked
      // Only blocking ends sessions; lifting the block just clears the flag.
      if (model.mobileAccessBlocked) endAppSessions(bank, customer.id)
    }
    return context.json(receiveDocument(bank, senderOf(context), { docType: 'accessControl', model, execute }))
  })

  routes.get('/v1/user/permissions', context => {
    const allow = accessOf(bank, context.get('customer')).allowsScreenshots
    return context.json({ result: true, list: [{ apiKey: 'screenShot', allow }] })
  })

  routes.put('/v1/user/permission/screenShot', async context => {
    const { allow } = await readBody(context, v.object({ allow: v.boolean() }))
    const access = accessOf(bank, context.get('customer'))
    const execute = () => {
      access.allowsScreenshots = allow
    }
    const order = { docType: 'permission', model: { apiKey: 'screenShot', allow }, execute }
    return context.json(receiveDocument(bank, senderOf(context), order))
  })
}
