/*
 * Gives a customer a ready set of templates, so that the template pages have something to list and
 * open. A template consists of two parts that are joined by its id: the fields that lists show,
 * and for some ids a recipient from which a model is built. Templates without a recipient are
 * stored without a model, and theirs is worked out when they are read. Everything ends up in the
 * store of templatesOf, which the template routes read too.
 */
import type { Bank } from '../bank'
import { written } from '../bankTime'
import type { Customer } from '../customer'
import { mother } from '../history/habits'
import { findBank } from '../products/banks'
import { demoProducts, from, to } from '../products/demoProducts'
import { innOf } from '../transfers/recipients'
import { type SandboxTemplate, templatesOf } from './templates'

const { salaryCard, dollarAccount, deposit } = demoProducts
const roubles = { fromCurrencyIsoCode: 'RUR', toCurrencyIsoCode: 'RUR' }

/**
 * For a BIC that findBank doesn't know, the name and the account are undefined, but the key bic is
 * still there, and addDemoTemplates tests for that key.
 */
const toBank = (bic: string) => ({ bic, toBranchName: findBank(bic)?.name, toBranchCorAcc: findBank(bic)?.corrAccount })
/** The loan fields of a transfer that has nothing to do with a loan. */
const noLoan = { loanCurrencyIsoCode: 'RUR', fullCurrency: 'Российский рубль (RUR)' }

/** The recipients of the transfers, by the ids of the templates. */
const recipients: Readonly<Partial<Record<string, object>>> = {
  700001: {
    fio: mother.receiverName,
    account: mother.toNumber,
    ...toBank(mother.toBranchBic),
    ...noLoan,
    description: 'Маме',
  },
  700003: {
    orgName: 'СНТ «Ромашка»',
    account: '40703810000000002210',
    toInn: '5029123456',
    kpp: '502901001',
    ...toBank('044525225'),
    ...noLoan,
    description: 'Членский взнос, участок 14',
  },
  700006: { phoneNumber: '9005550142', bankRecipientId: '100000000104', description: 'Сбор класса' },
  700008: {
    fio: 'ИП Гаврилов Семён Юрьевич',
    account: '40802810000000004410',
    toInn: '502912345678',
    ...toBank('044525593'),
    description: 'Аренда гаража № 27',
  },
}

/**
 * The order counts twice: it is the order in the customer's list, and a later place means an
 * earlier creation date. An id that also stands in recipients gets a model.
 */
const firstTemplates: readonly SandboxTemplate[] = [
  { id: '700001', name: 'Маме', amount: '10000.00', ...mother, ...roubles, isFrequent: true },
  {
    id: '700002',
    name: 'В копилку',
    type: 'ACCOUNT',
    amount: '5000.00',
    ...from(salaryCard),
    ...to(deposit),
    ...roubles,
    isFrequent: true,
  },
  {
    id: '700003',
    name: 'Садовое товарищество',
    type: 'LEGAL',
    receiverName: 'СНТ «Ромашка»',
    amount: '1200.00',
    ...from(salaryCard),
    ...roubles,
  },
  {
    id: '700004',
    name: 'Телефон Миши',
    type: 'SERVICE',
    serviceId: '4102',
    receiverName: 'Мобильная связь',
    fieldValues: [{ id: 'phone', name: 'Номер телефона', value: '9005554217' }],
    amount: '500.00',
    ...from(salaryCard),
  },
  {
    id: '700005',
    name: 'Интернет на даче',
    type: 'SERVICE',
    serviceId: '4101',
    receiverName: 'Домашний интернет',
    fieldValues: [{ id: 'contract', name: 'Номер договора', value: '55-020977' }],
    amount: '650.00',
    ...from(salaryCard),
  },
  { id: '700006', name: 'Сбор класса', type: 'FPS', amount: '1500.00', ...from(salaryCard) },
  { id: '700007', name: 'Кружок робототехники', type: 'SERVICE', amount: '3200.00', ...from(salaryCard) },
  { id: '700008', name: 'Аренда гаража', type: 'INDIVIDUAL', amount: '4000.00', ...from(salaryCard), ...roubles },
  {
    id: '700009',
    name: 'Доллары на счет',
    type: 'ACCOUNT',
    amount: '10000.00',
    ...from(salaryCard),
    ...to(dollarAccount),
    fromCurrencyIsoCode: 'RUR',
    toCurrencyIsoCode: 'USD',
  },
]

/**
 * In milliseconds: 24 × 60 × 60 × 1000.
 */
const dayLength = 86_400_000

export function addDemoTemplates(bank: Bank, customer: Customer) {
  for (const [place, template] of firstTemplates.entries()) {
    // Places count from 0, so the first template is 9 days older than the bank's start, the second
    // 18 and the ninth 81.
    const createdDate = written(bank.startedAt.getTime() - (place + 1) * 9 * dayLength)
    const recipient = recipients[template.id]
    // Only a recipient with a bic gets the payer's INN and the mark of an external payment;
    // 700006, which goes by phone number, has neither.
    const model = recipient && {
      from: template.fromId,
      amount: template.amount,
      ...('bic' in recipient && { internalPayment: false, payerInn: innOf(customer) }),
      ...recipient,
    }
    // The roubles come before the template's own fields, so they count only where it names no
    // currency, as in 700004.
    templatesOf(bank, customer).set(template.id, {
      fromCurrencyIsoCode: 'RUR',
      ...template,
      createdDate,
      ...(model && { model }),
    })
  }
}
