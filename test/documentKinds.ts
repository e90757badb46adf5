/*
 * Describes signable operations as rows of one shape, so that the same tests can run over them. A
 * row is used in two steps: `fill` loads data and fills forms, and the function it resolves to
 * sends the request. Small builders make the rows that follow a pattern, and the others are
 * written out. Filling and sending work on the shared store and API client, so both must be set up
 * before `fill` is called, against a bank that knows the ids named here.
 */
import { vi } from 'vitest'
import { accountCloseForm } from '@/accounts/close/accountCloseSlice'
import { closeAccount } from '@/accounts/close/closeAccount'
import { requestAccount } from '@/accounts/open/accountRequest'
import { accountRequestForm } from '@/accounts/open/accountRequestSlice'
import { changeMobileAccess, changeScreenshotPermission, changeTwoPhaseAuth } from '@/auth/access/accessRequests'
import { sendApplication } from '@/auth/becomeClient/application'
import { changeLogin, changeLoginForm, changePassword, changePasswordForm } from '@/auth/credentials/changeCredentials'
import { newSetForm, sessionKeysActions } from '@/auth/sessionKeys/sessionKeysActions'
import { sendAuthData } from '@/auth/wizard/sendAuthData'
import { singleAuthForm } from '@/auth/wizard/singleAuthSlice'
import { brokerageReplenish } from '@/brokerage/replenish/brokerageReplenish'
import { cardBlock } from '@/cards/block/cardBlock'
import { limitsChange } from '@/cards/limits/limitsChange'
import { accountChange, activation, pinChange, renewalRefusal } from '@/cards/manage/operations'
import { type CardOperation, formOf, operationPath, sendCardOperation } from '@/cards/operation/cardOperation'
import { cardRequestForm } from '@/cards/order/cardRequestSlice'
import { type OrderKind, orderKind } from '@/cards/order/orderKinds'
import { requestCard } from '@/cards/order/requestCard'
import { overdraftRequest } from '@/cards/overdraft/overdraftRequest'
import { cardReissue } from '@/cards/reissue/cardReissue'
import { restrictionChange } from '@/cards/restrictions/restrictions'
import { smsRequest } from '@/cards/sms/smsRequest'
import { apiClient } from '@/core/api/apiClient'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { getState } from '@/core/store/store'
import { signContract } from '@/credits/agreement/loanAgreement'
import { partialDesign } from '@/credits/earlyRepayment/designs'
import { repayEarly } from '@/credits/earlyRepayment/earlyRepayment'
import { creditRepaymentForm, payCredit } from '@/credits/repayment/creditRepayment'
import { requestCredit } from '@/credits/requests/creditRequest'
import { creditRequestForm } from '@/credits/requests/creditRequestSlices'
import { closeDeposit } from '@/deposits/close/closeDeposit'
import { depositCloseForm } from '@/deposits/close/depositCloseSlice'
import { requestDeposit } from '@/deposits/open/depositRequest'
import { depositRequestActions, depositRequestForm } from '@/deposits/open/depositRequestSlice'
import type { OperationDocument } from '@/documents/operationRecords'
import type { Form } from '@/forms/state/declareForm'
import { formActions } from '@/forms/state/formSlice'
import { recallForm, recallOperation } from '@/history/recall/recall'
import { autoPaymentActions } from '@/history/schedule/autoPaymentActions'
import { paymentCalendarActions } from '@/history/schedule/paymentCalendarActions'
import { sendLetter, writeMailForm } from '@/messaging/mail/write/writeMail'
import { fillPayment, startOf } from '@/payments/page/fillPayment'
import type { PaymentPage } from '@/payments/page/paymentPage'
import { sendPayment } from '@/payments/page/sendPayment'
import { bankServiceForm } from '@/productPages/bankServices/bankServiceSlice'
import { submitRequest } from '@/productPages/bankServices/request/bankServiceRequest'
import { inquiriesForm } from '@/productPages/inquiries/inquirySlice'
import { requestInquiry } from '@/productPages/inquiries/requestInquiry'
import { sendUserInfoChange } from '@/profile/personalData/userInfoChange'
import { userContactsForm } from '@/profile/personalData/userInfoSlice'
import { fieldValuesOf } from '@/profile/personalData/userInfoValues'
import { initialize } from '@/services/form/loadForm'
import { openServiceForm } from '@/services/form/serviceForm'
import { payAction } from '@/services/pay/payAction'
import { removeTrustedService } from '@/services/pay/serviceLinks'
import { paymentForeign } from '@/transfers/bankCard/paymentForeign'
import { paymentBudget } from '@/transfers/budget/paymentBudget'
import { paymentP2P } from '@/transfers/cardToCard/paymentP2P'
import { settleTerms } from '@/transfers/cardToCard/terms/termsFlow'
import { paymentCurrency } from '@/transfers/currency/paymentCurrency'
import { paymentIndividual, paymentLegal, paymentPrivate } from '@/transfers/details/requisitesPages'
import { paymentMyself } from '@/transfers/own/paymentMyself'
import { sendAliasRequest, visaAliasForm } from '@/transfers/visa/aliasLink'
import { paymentVisa } from '@/transfers/visa/paymentVisa'
import { fillCardOrder } from './fillCardOrder'
import { fpsDocumentKinds } from './fpsDocumentKinds'

import { taxAddress } from './taxAddress'

/**
 * A test can do something between filling and tapping, such as making the network fail, because
 * the request to `path` starts only when the function from `fill` is called. `form` and `path`
 * have to agree with what that function really uses, since nothing here ties them together.
 */
export interface DocumentKind {
  readonly name: string
  /** What the customer types for it, which must not be there to be sent again. Null if they type nothing. */
  readonly form: Pick<Form<object>, 'name' | 'section' | 'keeps'> | null
  /** Where its first request goes. */
  readonly path: string
  /** Where the customer can see that the bank has it, as a warning names it. */
  readonly place: 'историю операций' | 'историю обслуживания' | 'свои настройки' | 'свои данные для входа'
  /** Fills its page, and returns a function that taps its button. */
  readonly fill: () => Promise<() => unknown>
  /** Only fills the page of a payment that has templates and can be repeated. */
  readonly open?: () => Promise<PaymentPage>
}

/**
 * Builds the row of a payment page. `search` is the query part of the page's address, such as
 * '?from=account-6605&to=deposit-1520&amount=100', and settles what the page starts with: plain
 * values, a template or an earlier payment.
 */
const payment = (name: string, page: PaymentPage, search: string): DocumentKind => {
  // Worked out once, as the module loads, and shared by later calls of `open` and `fill`.
  const start = startOf(page, search)
  // The result of `fillPayment` is dropped and the page returned, so a caller of `open` can go on
  // with its form and actions.
  const open = () => fillPayment(page, start, () => true).then(() => page)
  const fill = async () => {
    await open()
    // The form is read at the tap and not at filling, so values changed in between are the ones
    // sent. The transfer between cards relies on this.
    return () => sendPayment(page, start, page.form.values())
  }
  return { name, form: page.form, path: page.path, place: 'историю операций', open, fill }
}

/**
 * Builds the row of an operation on a card. Form and path are both derived from the operation, so
 * a row gives only the operation and its values.
 */
const cardRequest = <Values extends object>(
  name: string,
  operation: CardOperation<Values>,
  values: Partial<Values>,
): DocumentKind => ({
  name,
  form: formOf(operation),
  path: operationPath(operation),
  place: 'историю обслуживания',
  // Nothing is loaded or typed here: the outer function only keeps to the two steps, and the inner
  // one hands the values straight to the operation, past the form.
  fill: async () => () => sendCardOperation(operation, values),
})

/**
 * Builds the row of a card order. Unlike `cardRequest`, it types the values into the form that
 * belongs to `kind.formCode`, because the card to order is worked out from them.
 */
const cardOrder = (name: string, kind: OrderKind, values: object = {}): DocumentKind => ({
  name,
  form: cardRequestForm.of(kind.formCode),
  path: kind.base,
  place: 'историю обслуживания',
  async fill() {
    // The card must be known before the tap, which passes it on. If no card fits, `fill` rejects
    // and there is no tap at all.
    const card = await fillCardOrder(kind, values)
    return () => requestCard(kind, card)
  },
})

/**
 * Shared by several rows. The row that blocks a card puts card-4425 in place of this id, so the
 * block doesn't fall on the card that the others use. `as const` keeps the literal types, which
 * would otherwise widen to string.
 */
const salaryCard = { id: 'card-4417', entityType: 'CARD', status: 'ACTIVE' } as const
/**
 * The keys `employer` and `income` repeat the ids of the two fields given to `overdraftRequest`;
 * `amount` comes on top of them.
 */
const overdraftValues = { amount: '10000', employer: 'ООО «Ромашка»', income: '90000' }

/**
 * Takes the place first and returns a builder for rows that share it. These rows have no filling
 * of their own, so a form that needs values must get them inside `tap`.
 */
const shownIn =
  (place: DocumentKind['place']) =>
  (name: string, path: string, tap: () => unknown, form: DocumentKind['form'] = null): DocumentKind => ({
    name,
    form,
    path,
    place,
    // Resolves to `tap` itself without calling it. With `then(tap)` the request would already go
    // out while the page is being filled.
    fill: () => fetchData([dataIds.USER]).then(() => tap),
  })
const setting = shownIn('историю обслуживания')
/**
 * For changes that a warning tells the customer to look up in the settings and not in a history.
 */
const unlistedSetting = shownIn('свои настройки')
const credentials = shownIn('свои данные для входа')

/**
 * Both repayment rows use this credit. Their paths spell the id out, so a change here has to be
 * made there too.
 */
const credit = { id: 'credit-5120', entityType: 'CREDIT' } as const
/**
 * Built ahead of the list because its row both spreads it and calls this `fill` from within its
 * own.
 */
const cardTransfer = payment('a transfer between cards', paymentP2P, '?paymentId=824002')

/** Everything that a customer can sign. Each row goes through all faults of `nobodyPaysTwice.ts`. */
export const documentKinds: readonly DocumentKind[] = [
  payment('a transfer between own products', paymentMyself, '?from=account-6605&to=deposit-1520&amount=100'),
  payment('a top-up of a brokerage account', brokerageReplenish, '?from=account-6605&to=broker-3021&amount=100'),
  payment('a transfer to a person', paymentPrivate, '?templateId=700001'),
  payment('a transfer to an entrepreneur', paymentIndividual, '?templateId=700008'),
  payment('a transfer to a company', paymentLegal, '?templateId=700003'),
  payment('a transfer to a card of the bank', paymentForeign, '?paymentId=824001'),
  payment('a transfer to a Visa alias', paymentVisa, '?paymentId=824003'),
  {
    name: 'a change of a periodic payment',
    form: null,
    path: 'v1/schedules/800003',
    place: 'историю операций',
    // The first argument holds what changes, the second says which payment; its id has to stay the
    // one in `path`.
    fill: async () => () => paymentCalendarActions.changePayment({ amount: '700' }, { id: '800003', type: 'SERVICE' }),
  },
  payment('a transfer abroad', paymentCurrency, '?paymentId=824004'),
  {
    ...cardTransfer,
    path: 'v1/transfers/friend/terms/accept',
    // Only `path` and `fill` differ from the plain row. The name, the form, the place and `open`
    // come from the spread, so `open` still fills the page without the values set below.
    async fill() {
      // The page is filled first and the values are replaced afterwards; the other way round, the
      // filling could overwrite them. The tap made here still sends the new ones, since it reads
      // the form when it is called.
      const tap = await cardTransfer.fill()
      // Such a small sum is signed by a code.
      paymentP2P.actions.setFormValues({
        amount: '5',
        csc: '123',
        cardSwitcher: false,
        to: 'card-2208',
        toNumber: '123450',
      })
      // Falsy until the store holds terms, which is what keeps the wait below going.
      const hasTerms = () => getState().payments.paymentP2P.intervaleTerms
      // Deliberately not awaited: awaiting would keep `fill` from returning its tap until the
      // terms are there. The wait runs alongside, for at most ten seconds from the filling, and
      // settles the terms as soon as they appear.
      void vi.waitUntil(hasTerms, 10_000).then(() => settleTerms({ src_city: 'Тула', dst_purpose: 'Подарок' }))
      return tap
    },
  },
  {
    name: 'a new Visa alias',
    form: visaAliasForm,
    path: 'v1/visa/alias/management',
    place: 'историю обслуживания',
    // The card is named in the request itself, so no list of cards has to be loaded before.
    fill: async () => () => sendAliasRequest({ aliasTypeId: '3', alias: 'anna', cardId: 'card-4417' }),
  },
  payment('a payment to the budget', paymentBudget, taxAddress),
  ...fpsDocumentKinds,
  {
    name: 'a payment to a provider',
    // A getter puts the call off until the row's form is read. As a plain field it would run while
    // the module loads, before `initialize` has opened a service. Spreading this row would read it
    // at once and lose that delay.
    get form() {
      return openServiceForm()
    },
    path: 'v1/transfers/service',
    place: 'историю операций',
    // `payAction` gets no arguments and works with what `initialize` has set up, so the loading
    // must be finished before the tap is handed out.
    async fill() {
      await initialize({ serviceId: '4102', templateId: '700004' })
      return () => payAction()
    },
  },
  {
    name: 'the end of an automatic payment',
    form: null,
    path: 'v1/transfers/service/autopayments/810001/terminate',
    place: 'историю операций',
    // The id is the one in `path`; the two have to change together.
    fill: async () => () => autoPaymentActions.recallProduct('810001'),
  },
  {
    name: 'the removal of a trusted service',
    form: null,
    path: 'v1/transfers/trustedRecipients/820001',
    place: 'историю обслуживания',
    fill: async () => () => removeTrustedService('820001'),
  },
  {
    name: 'a recall',
    form: recallForm,
    path: 'v1/withdraws',
    place: 'историю обслуживания',
    // The operation isn't fixed by an id but looked up: the first in the bank's list that may be
    // withdrawn. The list is read while filling, so the tap itself sends nothing but the recall.
    async fill() {
      const { list } = await apiClient.get<{ readonly list: readonly OperationDocument[] }>('v1/operations')
      // `actions` may be absent, which counts as not withdrawable. If nothing is found, the tap
      // does nothing and returns undefined.
      const pending = list.find(({ actions }) => actions?.canWithdraw)
      return () => pending && recallOperation(pending.id, pending, 'Ошибка в сумме')
    },
  },
  {
    name: 'a payment towards a credit',
    form: creditRepaymentForm.of(credit.id),
    path: 'v1/credits/credit-5120/repaid',
    place: 'историю операций',
    // The form is the one of this credit, as `of` picks it by id, but the values go to the request
    // directly.
    fill: async () => () => payCredit({ product: credit }, { source: 'card-4417', amount: '100' }),
  },
  {
    name: 'an early repayment',
    form: partialDesign.form,
    path: 'v1/credits/credit-5120/earlyRepaid',
    place: 'историю операций',
    // The design brings its own form, and the same one is named in the row, so the form checked is
    // the form that the repayment works with.
    fill: async () => () =>
      repayEarly(
        { design: partialDesign, form: partialDesign.form, product: credit },
        { repaymentType: 'PARTLY', amount: '100' },
      ),
  },
  {
    name: 'a credit request',
    form: creditRequestForm,
    path: 'v1/credits',
    place: 'историю обслуживания',
    // Currencies are loaded before the tap because the request names its currency by an id, '810',
    // from that list.
    async fill() {
      await fetchData([dataIds.CURRENCIES])
      const values = {
        program: '402',
        currency: '810',
        amount: '50000',
        term: '6',
        paymentType: 'ANNUITE',
      }
      // The program's id is given twice, as the product and among the values, and both are '402'.
      return () => requestCredit({ id: '402', name: '' }, values)
    },
  },
  {
    name: 'a loan agreement',
    form: null,
    path: 'v1/credits/704401/contract',
    place: 'историю обслуживания',
    fill: async () => () => signContract('704401'),
  },
  {
    name: 'a new account',
    form: accountRequestForm,
    path: 'v1/accounts',
    place: 'историю обслуживания',
    fill: async () => () => requestAccount({ accountTypeId: 'savings', currencyId: '810' }),
  },
  {
    name: 'the closing of an account',
    form: accountCloseForm.of('account-2290'),
    path: 'v1/accounts/account-2290/closed',
    place: 'историю обслуживания',
    // The account's id stands in the form, the path and the product alike. The last argument is an
    // empty set of values: this row types nothing.
    fill: async () => () =>
      closeAccount(accountCloseForm.of('account-2290'), { id: 'account-2290', entityType: 'ACCOUNT' }, {}),
  },
  cardRequest('the block of a card', cardBlock({ ...salaryCard, id: 'card-4425' }), { reason: 'lost' }),
  cardRequest('the unblocking of a card', cardBlock({ id: 'card-3305', entityType: 'CARD' }), { reason: 'found' }),
  cardRequest('the activation of a card', activation('card-5560'), {}),
  cardRequest('a new PIN', pinChange(salaryCard.id), { newPin: '2580' }),
  cardRequest('another account for a card', accountChange(salaryCard.id), { newAccountId: 'account-6605' }),
  cardRequest('the refusal of a renewal', renewalRefusal(salaryCard.id), { cardServicingTypeId: 'unused' }),
  cardRequest('a restriction of a card', restrictionChange(salaryCard, 'abroad'), { enable: true }),
  cardRequest('a new limit', limitsChange(salaryCard, [{ id: 'cash', shortText: '', isMoney: true, userEdit: true }]), {
    amount_cash: '100',
  }),
  cardRequest(
    'an overdraft',
    overdraftRequest(salaryCard.id, [
      { id: 'employer', name: '' },
      { id: 'income', name: '' },
    ]),
    overdraftValues,
  ),
  cardRequest(
    'the reissue of a card',
    cardReissue({ id: 'card-7001', entityType: 'CARD', isVirtual: true, isMain: true }),
    {
      reissueReason: 'exposed',
      embossedName: 'ANNA SMIRNOVA',
    },
  ),
  cardOrder('a new card', orderKind('VIRTUAL')),
  cardOrder('a new additional card', orderKind('VIRTUAL', salaryCard.id)),
  cardOrder('a new credit card', orderKind('CREDIT'), {
    selectedDeliveryType: '3',
    selectedDeliveryDivision: '7701',
    work: { employer: 'ООО «Ромашка»', salary: '90000' },
    papers: { contact: 'Олег' },
  }),
  cardRequest('the end of notices by SMS', smsRequest(salaryCard.id), { smsInfoType: 'REMOVE' }),
  credentials(
    'a new password',
    'v1/users/password',
    () => changePassword({ oldPassword: 'Tarvik2026', password: 'Zima-2027' }),
    changePasswordForm,
  ),
  credentials(
    'a new login',
    'v1/users/login',
    () => changeLogin({ newLogin: 'anna.s', currentPassword: 'Tarvik2026' }),
    changeLoginForm,
  ),
  credentials('credentials that the bank wants replaced', 'v1/users/authData', () => {
    // Set inside the tap because `shownIn` only fetches the user when filling. `sendAuthData`
    // takes no arguments, so the form has to hold the three values before it is called.
    singleAuthForm.change('oldPassword', 'Tarvik2026')
    singleAuthForm.change('password', 'Zima-2027')
    singleAuthForm.change('newLogin', 'anna.s')
    return sendAuthData()
  }),
  setting('two phases of the sign-in', 'v1/users/twoPhaseAuth', () => changeTwoPhaseAuth(true)),
  unlistedSetting('the access from phones', 'v1/users/accessControl', () => changeMobileAccess(true)),
  unlistedSetting('the permission of screenshots', 'v1/user/permission/screenShot', () =>
    changeScreenshotPermission(true),
  ),
  {
    name: 'a new deposit',
    form: depositRequestForm,
    path: 'v1/deposits',
    place: 'историю обслуживания',
    async fill() {
      // The offer below names a group and a type by id, 31 and 302, so both lists are loaded
      // first.
      await fetchData([dataIds.DEPOSIT_GROUPS, dataIds.DEPOSIT_TYPES])
      const offer = { depositGroupId: '31', depositTypeId: '302', accrualType: 'DEPOSIT', tarvikOffer: true }
      // The terms of the offer and the customer's own choice, account and amount, go into the
      // slice in one step. The request gets none of them as arguments, so this must come before
      // the tap.
      depositRequestActions.setData({ ...offer, fromProductId: 'account-6605', amount: '30000' })
      // The callback is required but has nothing to do here, as no page is open that would react
      // to it.
      return () => requestDeposit(() => {})
    },
  },
  {
    name: 'the closing of a deposit',
    form: depositCloseForm.of('deposit-4983'),
    path: 'v1/deposits/deposit-4983/close',
    place: 'историю обслуживания',
    fill: async () => () => closeDeposit(depositCloseForm.of('deposit-4983'), 'deposit-4983', {}),
  },
  {
    name: 'a letter to the bank',
    form: writeMailForm,
    path: 'v1/mails/output',
    place: 'историю обслуживания',
    async fill() {
      // The letter gives its type as an id, '1', so the types are loaded before it can be sent.
      await fetchData([dataIds.MAIL_TYPES])
      return () => sendLetter({ type: '1', title: 'Вопрос', text: 'Где офис?' })
    },
  },
  {
    name: 'a certificate',
    form: inquiriesForm,
    path: 'v1/inquiry',
    place: 'историю обслуживания',
    async fill() {
      // Delivery is chosen by id too, so its types are loaded first; the certificate itself is
      // named by '601'.
      await fetchData([dataIds.DELIVERY_TYPES])
      return () => requestInquiry('account-6605', { selectedName: '601', selectedDeliveryType: '1' })
    },
  },
  {
    name: 'a service of the bank',
    form: bankServiceForm.of('509'),
    path: 'v1/bankServices/application',
    place: 'историю обслуживания',
    // The id '509' picks both the form and the service asked for, and the product is the account
    // it concerns.
    fill: async () => () => submitRequest('509', { productId: 'account-6605' }),
  },
  {
    name: 'a change of personal data',
    form: userContactsForm,
    path: 'v1/users/info',
    place: 'историю обслуживания',
    async fill() {
      await fetchData([dataIds.USER_INFO])
      // Read only after the fetch, since the form is to start from what the bank holds.
      const values = fieldValuesOf(selectData(dataIds.USER_INFO)(getState()))
      formActions.initialize({ form: userContactsForm.name, values })
      // Comes after `initialize`, which would otherwise replace it. The form then differs from the
      // stored data in the e-mail alone, so there is exactly one change to send.
      userContactsForm.change('email', 'anna@post.example')
      return () => sendUserInfoChange(userContactsForm)
    },
  },
  {
    name: 'an application to become a client',
    form: null,
    path: 'v1/clientregistration/applications',
    place: 'историю обслуживания',
    fill: async () => () => sendApplication(undefined),
  },
  {
    name: 'a new set of session keys',
    form: newSetForm,
    path: 'v1/sessionKeys',
    place: 'историю обслуживания',
    // The way of delivery is passed with the request, so `newSetForm` needs no filling.
    fill: async () => () => sessionKeysActions.createNewSessionKeys({ data: { deliveryType: 'screen' } }),
  },
]
