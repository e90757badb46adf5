import type { Hono } from 'hono'
import type { SandboxEnv } from './auth/sessions'
import type { Bank } from './bank'
import type { Customer, DemoCustomer } from './customer'
import type { ProductFields, ProductLists } from './products/products'

export type Routes = Hono<SandboxEnv>

/** Called once for each new sandbox. What it keeps in its own variables lives as long as that sandbox. */
type AddRoutes = (routes: Routes, bank: Bank) => void

/** By the sections of the server's configuration record. */
export type SandboxConfigs = Record<string, Record<string, unknown>>

/** A "/*" at the end stands for the path itself and all below it. */
export type PublicPath = `${'GET' | 'POST' | 'PUT' | 'DELETE' | 'ALL'} /${string}`

/** All that one subject adds to the sandbox. What several subjects give under the same name is put together. */
export interface Subject {
  readonly routes?: readonly AddRoutes[]
  /** For what a browser opens by itself, with the session in the address: printed documents, pictures, attachments. */
  readonly files?: readonly AddRoutes[]
  /** The pages and scripts of the bank's partners, which know nothing of its sessions. */
  readonly partners?: readonly AddRoutes[]
  /** What may be asked before the sign-in. */
  readonly publicPaths?: readonly PublicPath[]
  /** Lists of one setting are joined; two different values of one setting stop the sandbox. */
  readonly configs?: Readonly<SandboxConfigs>
  /** The user services that it switches on. */
  readonly userServices?: readonly string[]
  /** Called whenever the customer's own record is asked for. Returns this subject's fields of it. */
  readonly user?: (customer: Customer, bank: Bank) => object
  /** Its flags and fields of products, whichever subject has made them. */
  readonly productFields?: ProductFields
  /** The demo customers that come with it. */
  readonly customers?: readonly DemoCustomer[]
  /** The products that it gives to demo customers, by their logins. */
  readonly products?: Readonly<Record<string, (now: Date) => Partial<ProductLists>>>
  /** By their logins too. Called once all customers have all their products, to add whatever else they start with. */
  readonly demo?: Readonly<Record<string, (bank: Bank, customer: Customer) => void>>
}
