/*
 * Saves two choices of the customer: which products are hidden and which one is the main. Each is
 * checked against the customer's own lists, then written to the object from bank.productsOf, which
 * other routes read too. Whatever fails a check is answered with a refusal and leaves the products
 * as they were.
 */
import { Hono } from 'hono'
import type { Bank } from '../bank'
import { refusal } from '../refusal'
import type { StandEnv } from '../signIn/sessions'
import type { MainProduct } from './products'

const kinds = ['accounts', 'cards', 'credits', 'deposits'] as const
/** Deposits are accounts in the words of the setting. */
const mainKinds = { account: ['accounts', 'deposits'], card: ['cards'], credit: ['credits'] } as const

/** Which products the customer sees in his lists, and which one before all others. */
export function productSettingRoutes(bank: Bank) {
  const routes = new Hono<StandEnv>()
  for (const kind of kinds) {
    routes.put(`/v1/${kind}/:id/hidden`, async context => {
      const { value: isHidden } = await context.req.json<{ readonly value?: boolean }>()
      const products = bank.productsOf(context.get('customer').id)
      const id = context.req.param('id')
      // Only a real boolean passes; a missing value or the text 'true' is refused just like an
      // unknown product.
      if (typeof isHidden !== 'boolean' || !products[kind].some(product => product.id === id)) {
        return context.json(refusal('Продукт не найден'))
      }
      // Builds a new list and leaves the old one intact, as the readonly lists require.
      const change = <Item extends { readonly id: string }>(list: readonly Item[]) =>
        list.map(item => (item.id === id ? { ...item, isHidden } : item))
      // The kind is known only at run time, so the assignment goes through a computed key.
      Object.assign(products, { [kind]: change<{ readonly id: string }>(products[kind]) })
      // Moves the time that the list's Last-Modified header reports.
      products.renewedAt.set(kind, new Date())
      return context.json({ result: true })
    })
  }
  routes.put('/v1/mainproduct', async context => {
    const { productId, entityType } = await context.req.json<MainProduct>()
    const products = bank.productsOf(context.get('customer').id)
    // An unknown entityType ends the whole chain with undefined, so it reaches the refusal below
    // instead of throwing.
    const found = mainKinds[entityType]?.flatMap(kind => products[kind].filter(({ id }) => id === productId))[0]
    // One refusal covers a product not found, one without actions and one without this right.
    if (!found?.actions?.canSetMainProduct) {
      return context.json(refusal('Этот продукт нельзя сделать избранным'))
    }
    products.main = { productId, entityType }
    return context.json({ result: true })
  })
  routes.delete('/v1/mainproduct', context => {
    bank.productsOf(context.get('customer').id).main = undefined
    return context.json({ result: true })
  })
  return routes
}
