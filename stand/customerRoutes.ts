/*
 * Tells the client who is signed in, joining the customer held in the request context with the
 * main product and session length that the bank knows. An earlier handler must have put the
 * customer into the context, since nothing here looks one up.
 */
import { Hono } from 'hono'
import type { Bank } from './bank'
import type { StandEnv } from './signIn/sessions'

/** What a customer may do. */
const actions = {
  canOpenDebitCard: true,
  canOpenVirtualCard: true,
  canAccountTransfer: true,
  canFriendTransfer: true,
  canForeignCardTransfer: true,
  canPhoneNumberTransfer: true,
  canPrivateTransfer: true,
  canIndividualTransfer: true,
  canLegalTransfer: true,
  canBudgetTransfer: true,
  canCurrencyTransfer: true,
  canGetOneTimePasswordByPush: true,
}

export function customerRoutes(bank: Bank) {
  const routes = new Hono<StandEnv>()
  routes.get('/v1/users', context => {
    const { id, login, firstName, middleName, lastName } = context.get('customer')
    // The reply is built field by field, so whatever else the customer object holds stays out of
    // it. The timer value is 80% of the session: 15 minutes would give 12.
    return context.json({
      id,
      login,
      firstName,
      middleName,
      lastName,
      addInfo: { isClient: true, email: `${login}@mail.example` },
      actions,
      mainProduct: bank.productsOf(id).main,
      userProfileInfo: {
        sessionExpirationTime: bank.sessionMinutes,
        sessionExpirationTimeBeforeTimer: bank.sessionMinutes * 0.8,
        pinAuthOn: true,
        touchIdAuthOn: true,
        canChangeTwoPhaseAuth: true,
      },
    })
  })
  return routes
}
