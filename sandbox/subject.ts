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

/** A "/*" at the end means the path itself and all paths below it. */
export type PublicPath = `${'GET' | 'POST' | 'PUT' | 'DELETE' | 'ALL'} /${string}`

/** All that one subject adds to the sandbox. What several subjects add under the same name is merged. */
export interface Subject {
  readonly routes?: readonly AddRoutes[]
  /** For what a browser opens by itself, with the session in the address: printed documents, pictures, attachments. */
  readonly files?: readonly AddRoutes[]
  /** Served without a session: pages and scripts of the bank's partners, and pictures that everybody may see. */
  readonly partners?: readonly AddRoutes[]
  /** The paths that need no sign-in. */
  readonly publicPaths?: readonly PublicPath[]
  /** Lists of one setting are joined; two different values of one setting stop the sandbox. */
  readonly configs?: Readonly<SandboxConfigs>
  /** The user services that are switched on for every customer. */
  readonly userServices?: readonly string[]
  /** Called whenever the customer's own record is asked for. Returns this subject's fields of it. */
  readonly user?: (customer: Customer, bank: Bank) => object
  /** Flags and fields that the subject adds to products, also to those of other subjects. */
  readonly productFields?: ProductFields
  /** The demo customers that the subject adds. */
  readonly customers?: readonly DemoCustomer[]
  /** The products of demo customers, by their logins. */
  readonly products?: Readonly<Record<string, (now: Date) => Partial<ProductLists>>>
  /** By the logins of demo customers. Called when all customers have their products, to add other demo data. */
  readonly demo?: Readonly<Record<string, (bank: Bank, customer: Customer) => void>>
}
