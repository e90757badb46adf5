/*
 * Finds one of the customer's accounts, cards, deposits or credits by id and returns it with its
 * type, its number and the target fields that requests carry.
 */
import type { Bank } from '../bank'
import type { Customer } from '../customer'
import { listProducts } from '../products/products'
import { refuse } from '../refusal'

const kinds = { accounts: 'account', cards: 'card', deposits: 'deposit', credits: 'credit' } as const

/** The product for which something is ordered. The id of another customer's product is refused. */
export function needProduct(bank: Bank, customer: Customer, id: string) {
  // The type is attached while the kind is still at hand, so callers need not work it out from the
  // product.
  const all = (['accounts', 'cards', 'deposits', 'credits'] as const).flatMap(kind =>
    listProducts(bank, customer, kind).map(product => ({ product, type: kinds[kind] })),
  )
  const { product, type } = all.find(({ product }) => product.id === id) ?? refuse('Продукт не найден')
  // A product without a number may have a contract number instead, turned into text here. With
  // neither, the number is undefined.
  const number = product.number ?? ('contractNumber' in product ? String(product.contractNumber) : undefined)
  return { product, type, number, target: { targetId: id, targetType: type, targetNumber: number } }
}
