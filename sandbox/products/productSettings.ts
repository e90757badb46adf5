/*
 * Lets customers hide a product, rename it and choose the one that comes first. Each route checks
 * the product before it writes to the object from `bank.productsOf`, which is the customer's
 * stored state. Renaming goes through `changeProduct`, while hiding writes the list directly.
 */
import * as v from 'valibot'
import type { Bank } from '../bank'
import { readBody } from '../body'
import { refusal } from '../refusal'
import type { Routes } from '../subject'
import { changeProduct } from './productChanges'
import { listProducts } from './products'

const kinds = ['accounts', 'cards', 'credits', 'deposits'] as const
/** In this setting deposits count as accounts. */
const mainKinds = { account: ['accounts', 'deposits'], card: ['cards'], credit: ['credits'] } as const

const mainProduct = v.object({ productId: v.string(), entityType: v.picklist(['account', 'card', 'credit']) })

/** Which products the customer sees in their lists, under what names, and which one comes first. */
export function productSettingRoutes(routes: Routes, bank: Bank) {
  for (const kind of kinds) {
    routes.put(`/v1/${kind}/:id/hidden`, async context => {
      const { value: isHidden } = await readBody(context, v.object({ value: v.boolean() }))
      const products = bank.productsOf(context.get('customer').id)
      const id = context.req.param('id')
      // The stored list is enough here, as only the id matters.
      if (!products[kind].some(product => product.id === id)) {
        return context.json(refusal('Продукт не найден'))
      }
      // Builds a new list and a new record for the changed item; the other items stay the same
      // objects.
      const change = <Item extends { readonly id: string }>(list: readonly Item[]) =>
        list.map(item => (item.id === id ? { ...item, isHidden } : item))
      // Unlike `changeProduct`, this doesn't announce the change to the customer's devices, so the
      // renewal time is set by hand below.
      Object.assign(products, { [kind]: change<{ readonly id: string }>(products[kind]) })
      products.renewedAt.set(kind, new Date())
      return context.json({ result: true })
    })
    routes.put(`/v1/${kind}/:id/name`, async context => {
      // The limit of 255 applies to the name as sent, before the spaces around it are trimmed.
      const { name } = await readBody(context, v.object({ name: v.pipe(v.string(), v.maxLength(255)) }))
      const customer = context.get('customer')
      const id = context.req.param('id')
      if (!listProducts(bank, customer, kind).some(product => product.id === id)) {
        return context.json(refusal('Продукт не найден'))
      }
      changeProduct(bank, customer, kind, id, { name: name.trim() })
      return context.json({ result: true })
    })
  }
  routes.put('/v1/mainproduct', async context => {
    const { productId, entityType } = await readBody(context, mainProduct)
    const customer = context.get('customer')
    const products = bank.productsOf(customer.id)
    // For `account` this searches accounts and then deposits, so a deposit's id is found under
    // that type too.
    const found = mainKinds[entityType]
      .flatMap(kind => listProducts(bank, customer, kind))
      .find(({ id }) => id === productId)
    // The flag is computed from the product's state on reading, hence `listProducts`. A product
    // that isn't usable gets the same refusal as an unknown id.
    if (!found?.actions?.canSetMainProduct) {
      return context.json(refusal('Этот продукт нельзя сделать избранным'))
    }
    products.main = { productId, entityType }
    return context.json({ result: true })
  })
  routes.delete('/v1/mainproduct', context => {
    // Succeeds also when no main product was chosen.
    bank.productsOf(context.get('customer').id).main = undefined
    return context.json({ result: true })
  })
}
