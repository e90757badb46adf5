import type { Bank } from './bank'
import type { Customer } from './customer'

/** Keeps records of a subject, such as a map of templates, for each customer of each sandbox. Made at the first use. */
export function perCustomer<Records>(start: () => Records): (bank: Bank, customer: Customer) => Records {
  const banks = new WeakMap<Bank, Map<string, Records>>()
  return (bank, { id }) => {
    const customers = banks.get(bank) ?? new Map<string, Records>()
    const records = customers.get(id) ?? start()
    banks.set(bank, customers.set(id, records))
    return records
  }
}
