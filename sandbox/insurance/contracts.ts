/*
 * Provides one demo customer's insurance contracts and prints a contract as a policy. The dates
 * are offsets from a given moment, so the list holds running, soon ending and ended contracts
 * whenever it is built. The print route finds a contract among the products of the request's
 * customer, turns it into titled rows and leaves the document itself to print.
 */
import { serverDate } from '@/i18n/dates/format'
import type { Bank } from '../bank'
import { dayFrom } from '../bankTime'
import { type Customer, fullNameOf } from '../customer'
import { type Printed, print, printedSum } from '../documents/pdf'
import { listProducts, type Product, type ProductLists } from '../products/products'
import type { Routes } from '../subject'

/**
 * The first contract ends in 25 days, inside the 30 of daysToProlongation in the insurance
 * settings; the third ended 45 days ago. The last one has neither an end date nor a cover, and a
 * systemName in place of a name.
 */
export const annasContracts = (now: Date): Partial<ProductLists> => ({
  insuranceContracts: [
    {
      id: 'insurance-7701',
      name: 'КАСКО',
      companyName: 'СК «Надёжный путь»',
      number: 'АС-7701-0425',
      contractRegistrationDate: dayFrom(now, -340),
      contractEndDate: dayFrom(now, 25),
      coverLimit: '1850000.00',
      coverCurrencyIsoCode: 'RUR',
    },
    {
      id: 'insurance-7702',
      name: 'Страхование квартиры по ипотеке',
      companyName: 'СК «Очаг»',
      number: 'ИМ-7702-2044',
      contractRegistrationDate: dayFrom(now, -155),
      contractEndDate: dayFrom(now, 210),
      creditId: 'credit-2044',
      creditNumber: 'ИП-2044/22',
      coverLimit: '6400000.00',
      coverCurrencyIsoCode: 'RUR',
    },
    {
      id: 'insurance-7703',
      name: 'Путешествия',
      companyName: 'СК «Надёжный путь»',
      number: 'ВЗ-7703-0118',
      contractRegistrationDate: dayFrom(now, -75),
      contractEndDate: dayFrom(now, -45),
      coverLimit: '50000.00',
      coverCurrencyIsoCode: 'EUR',
    },
    {
      id: 'insurance-7704',
      systemName: 'Страхование жизни',
      companyName: 'СК «Очаг»',
      number: 'СЖ-7704-0930',
      contractRegistrationDate: dayFrom(now, -1100),
    },
  ],
})

/**
 * A contract without a name, such as insurance-7704, is printed under its systemName. Rows whose
 * value is absent, such as a missing loan number, are passed on too and not filtered here.
 */
const policyOf = (customer: Customer, contract: Product<'insuranceContracts'>): Printed => ({
  title: `Страховой полис № ${contract.number}`,
  blocks: [
    {
      rows: [
        ['Страхователь', fullNameOf(customer)],
        ['Страховой продукт', contract.name ?? contract.systemName],
        ['Страховая компания', contract.companyName],
        ['Дата оформления', serverDate(contract.contractRegistrationDate)],
        ['Дата окончания', serverDate(contract.contractEndDate)],
        ['Кредитный договор', contract.creditNumber],
        ['Страховое покрытие', printedSum(contract.coverLimit, contract.coverCurrencyIsoCode)],
      ],
    },
  ],
})

export function printedPolicies(files: Routes, bank: Bank) {
  files.get('/v1/insurance/contracts/:id', context => {
    const customer = context.get('customer')
    // Only this customer's list is searched, so another customer's contract is as unknown as a
    // wrong id.
    const contract = listProducts(bank, customer, 'insuranceContracts').find(({ id }) => id === context.req.param('id'))
    // When nothing is found, print receives undefined and decides the answer.
    return print(context, contract && policyOf(customer, contract))
  })
}
