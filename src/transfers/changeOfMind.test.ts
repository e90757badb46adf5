/*
 * Checks that the document of a payment depends only on the recipient named last. Each `Walk`
 * holds a page and several ways to name a recipient on it. The test first records the document
 * that each way gives on a newly opened page. Then it goes through the ordered pairs of ways,
 * naming one recipient after another, and expects the recorded document of the second, so anything
 * left over from the first shows up as a difference. Walks with `shown` fields also have their
 * confirmation compared with the document.
 */
import { demoProducts } from '@sandbox/products/demoProducts'
import { olgasCard } from '@sandbox/transfers/cards/knownCards'
import { olgasAccount } from '@sandbox/transfers/recipients'
import { openPayment } from '@test/openPayment'
import { shownText } from '@test/shownText'
import { signInAtSandbox } from '@test/signedIn'
import { taxAddress } from '@test/taxAddress'
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { confirmationActions } from '@/confirmation/confirmationSlice'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { getState } from '@/core/store/store'
import { getIn } from '@/core/utils/paths'
import { formActions } from '@/forms/state/formSlice'
import { loadAllTexts } from '@/i18n/dictionary'
import type { PaymentPage } from '@/payments/page/paymentPage'
import { transferCommonActions } from '@/payments/transferCommonActions'
import type { TrustedRecipient } from '@/payments/trustedRecipients'
import { lookUpCard } from './bankCard/cardCheck'
import { paymentForeign } from './bankCard/paymentForeign'
import { typeToAccount, typeToBic } from './budget/budgetChanges'
import { paymentBudget } from './budget/paymentBudget'
import { paymentP2P } from './cardToCard/paymentP2P'
import { pickTarget } from './cardToCard/pickCard'
import { setBankByBic } from './currency/banks'
import { paymentCurrency } from './currency/paymentCurrency'
import { lookUpRecipient, typeBic } from './details/recipient'
import { paymentIndividual, paymentLegal, paymentPrivate, type RequisitesPage } from './details/requisitesPages'
import { paymentPhone } from './phone/paymentPhone'

beforeAll(async () => {
  await loadAllTexts()
  // The first confirmation would wait for it.
  await import('@/documents/renderers/registry')
})
// `void` drops the result, because vitest would run a function returned from this hook as a
// cleanup.
beforeEach(async () => void (await signInAtSandbox()))

/**
 * `payment` is written over the form after a way has run. It shouldn't hold fields of the
 * recipient, since that would hide what a former recipient left behind.
 */
interface Walk {
  readonly page: PaymentPage
  /** What the payment needs beside its recipient. */
  readonly payment: object
  /** The ways to name a recipient. Each names another one. */
  readonly ways: readonly (() => unknown)[]
  /** The fields of the document that the confirmation repeats. */
  readonly shown: readonly string[]
}

/** As in a field, the same text again is no change. */
function type({ form }: PaymentPage, values: Readonly<Record<string, string | boolean>>) {
  // The comparison is finished before the first change is sent, so handlers that react to one
  // field can't affect which of the others are sent.
  const changed = Object.entries(values).filter(([field, value]) => getIn(form.values(), field) !== value)
  for (const [field, value] of changed) formActions.change({ form: form.name, field, value })
}

/** Does what a tap in the window of trusted recipients does. */
function pick(page: PaymentPage, recipient: TrustedRecipient) {
  // The page's own hook runs after the form has taken the recipient. Its result is returned so
  // that a caller can wait for it.
  transferCommonActions.setTrustedRecipient(page.id, recipient)
  return page.onSetTrustedRecipient?.(recipient)
}

function pickTrusted(page: PaymentPage, name: string) {
  // Part of the name is enough, and the first match counts. A missing recipient throws here,
  // rather than letting the way do nothing and fail later in a comparison.
  const recipient = selectData(dataIds.TRUSTED_RECIPIENTS)(getState()).find(one => one.name?.includes(name))
  if (!recipient) throw new Error(`${name} isn't among the trusted recipients`)
  return pick(page, recipient)
}

/**
 * The three pages with requisites share these ways. Their name fields differ, so `nameField`
 * serves as a computed key below.
 */
function requisites(page: RequisitesPage, template: string): Walk {
  const { nameField } = page.kind
  // Waits for the lookup, so that the document isn't taken before its result has arrived.
  async function typeAccount(account: string) {
    type(page, { account })
    await lookUpRecipient(page)
  }
  return {
    page,
    payment: { from: 'account-6605', amount: '100', description: 'Долг', VatType: '' },
    shown: [nameField, 'account', 'toBranchName'],
    ways: [
      () => typeAccount(olgasAccount),
      async () => {
        pickTrusted(page, 'Гаврилов')
        await lookUpRecipient(page)
      },
      async () => {
        pickTrusted(page, 'Смирнова')
        await lookUpRecipient(page)
      },
      () => openPayment(page, `?templateId=${template}`),
      async () => {
        // The lookup has finished before the requisites are typed, so a late answer can't replace
        // them.
        await typeAccount('40817810555550001234')
        // Those of a template stay, to be changed by hand.
        type(page, { [nameField]: 'Пётр Ильин', toInn: '770455500103', kpp: '770401001' })
        typeBic(page, '044525225')
      },
    ],
  }
}

/**
 * Being part of `payment`, these are set again after each way, so codes that came with an opened
 * address don't count as a difference between recipients.
 */
const codes = {
  field101: '13',
  field104: '18210604012021000110',
  field105: '45382000',
  field106: 'ТП',
  field107: 'TAXPAYMENT',
  field107Param: 'ГД.00.2025',
  field108: '0',
  field109: '0',
}

const budget: Walk = {
  page: paymentBudget,
  payment: { ...codes, from: 'account-6605', amount: '100', description: 'Налог', VatType: '', tag: '' },
  shown: ['toName', 'toAccount', 'toBranchName'],
  ways: [
    () => openPayment(paymentBudget, `${taxAddress}&payerId=77`),
    () => pickTrusted(paymentBudget, 'Гаврилов'),
    () => pickTrusted(paymentBudget, 'Казначейство'),
    () => {
      typeToAccount('03100643000000019500')
      type(paymentBudget, { toName: 'УФК', toInn: '7727406020', field103: '770801001', uip: '0' })
      typeToBic('017003983')
    },
  ],
}

const currency: Walk = {
  page: paymentCurrency,
  payment: {
    from: demoProducts.dollarAccount.id,
    amountFrom: '100',
    ground: 'Gift',
    chargesType: 'BEN',
    loanCurrencyIsoCode: 'USD',
  },
  shown: ['toName', 'toNumber', 'toBranchName'],
  ways: [
    () => openPayment(paymentCurrency, '?paymentId=824004'),
    async () => {
      pickTrusted(paymentCurrency, 'Hans')
      // Awaited, so that the bank is in the form when the document is taken.
      await setBankByBic('receiver', 'TESTDEFF')
    },
    async () => {
      type(paymentCurrency, { toNumber: 'GB29NWBK60161331926819', toName: 'Ann Lee', toBranchBic: 'AMBEUSBO' })
      await setBankByBic('receiver', 'AMBEUSBO')
      type(paymentCurrency, { toCountryCode: '840', toPlace: 'Boston', toAddress: 'Main Street 1' })
    },
  ],
}

/**
 * With `shown` empty only the documents are compared, and no confirmation is opened.
 */
const card: Walk = {
  page: paymentForeign,
  payment: { from: 'card-4417', amount: '100', description: '' },
  shown: [],
  ways: [
    () => openPayment(paymentForeign, '?paymentId=824001'),
    async () => {
      pickTrusted(paymentForeign, 'Пётр')
      await lookUpCard()
    },
    async () => {
      type(paymentForeign, { toNumber: olgasCard })
      await lookUpCard()
    },
  ],
}

/**
 * The ways cover both states of the target: a picked card, and a number that is typed or comes
 * from a trusted recipient. Each has to clear what the other left, including the receiver's email.
 */
const cardToCard: Walk = {
  page: paymentP2P,
  payment: { from: 'card-4417', amount: '100', payerCardHolderName: 'ANNA', payerEmail: '', expiry: '', csc: '' },
  shown: [],
  ways: [
    () => openPayment(paymentP2P, '?paymentId=824002'),
    () => pickTrusted(paymentP2P, 'Пётр'),
    () => pickTarget('card-4425'),
    () => {
      // The switch has to be flipped first, in a call of its own, because its handler resets the
      // target's number and id. If a former way has already turned it on, `type` skips it and only
      // the number changes.
      type(paymentP2P, { cardSwitcher: true })
      type(paymentP2P, { toNumber: '5555 5555 5555 4444' })
    },
  ],
}

const phone: Walk = {
  page: paymentPhone,
  payment: { from: 'card-4417', amountFrom: '100', description: '' },
  shown: [],
  ways: [
    () => pick(paymentPhone, { id: '1', name: 'Ольга', number: '79005550107' }),
    () => type(paymentPhone, { phoneNumber: '+7 (900) 555-01-03' }),
  ],
}

test.each([
  ['to a person', requisites(paymentPrivate, '700001')],
  ['to an entrepreneur', requisites(paymentIndividual, '700008')],
  ['to a company', requisites(paymentLegal, '700003')],
  ['to the budget', budget],
  ['in a foreign currency', currency],
  ['to a card of the bank', card],
  ['from card to card', cardToCard],
  ['by phone', phone],
])(
  'a transfer %s goes to the recipient who was named last, and to nobody else',
  async (_, { page, payment, ways, shown }) => {
    // The order matters: a way may open an operation or a template with its own amount and source,
    // which `payment` then overwrites. After that only the recipient can make two documents
    // differ.
    async function name(way: () => unknown) {
      await way()
      page.actions.setFormValues(payment)
      return page.getPaymentData(page.form.values(), getState())
    }

    const documents: unknown[] = []
    for (const way of ways) {
      // Opens the page anew for each way, so the recorded document can't hold anything of another
      // recipient.
      const { send, errors } = await openPayment(page)
      const document = await name(way)
      // Pushed before the `continue` below, so that `documents[place]` still belongs to
      // `ways[place]` when the confirmation is skipped.
      documents.push(document)
      // A trusted recipient of the budget lacks the KPP, which the customer then types.
      if (shown.length === 0 || Object.keys(errors()).length > 0) continue

      // Not awaited: the next line waits for the dialog itself, for up to 8 seconds.
      void send()
      await vi.waitFor(() => expect(getState().confirmation.visible).toBe(true), 8000)
      const rows = (getState().confirmation.reqs ?? []).map(({ info }) => shownText(info)).join('\n')
      // Blanks are removed on both sides, so an account shown as "4081 7810" matches "40817810". A
      // field that the document lacks becomes the text "undefined", which the rows would have to
      // contain.
      for (const field of shown)
        expect(rows.replaceAll(' ', '')).toContain(String(getIn(document, field)).replaceAll(' ', ''))
      // Left open, the dialog would satisfy the wait for the next way at once, and the old rows
      // would be compared.
      confirmationActions.closeConfirmationDialog()
    }
    // This round doesn't open the page between the two ways, so the first recipient is still in
    // the form when the second is named. Four ways give 16 pairs, including each way after itself.
    for (const former of ways) {
      for (const [place, way] of ways.entries()) {
        await name(former)
        // `toEqual` treats a field set to undefined like an absent one, so only a real leftover
        // value fails.
        expect(await name(way)).toEqual(documents[place])
      }
    }
  },
)
