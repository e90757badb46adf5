import { withQuery } from './api/path'

/** The route table adds its paths here. */
// biome-ignore lint/suspicious/noEmptyInterface: extended beside the table
export interface KnownPages {}

type PagePath = KnownPages extends { readonly path: infer Path extends string } ? Path : never

/** Parts of a path that begin with ":" match any text. */
type Filled<Path> = Path extends `${infer Head}:${string}/${infer Rest}`
  ? `${Head}${string}/${Filled<Rest>}`
  : Path extends `${infer Head}:${string}`
    ? `${Head}${string}`
    : Path

/** A page of the route table, without a query: "/main", `/service/${id}`. */
export type PageAddress = `/${Filled<PagePath>}`

type GivenAddress = string & { readonly isGiven: true }

/** Where a move or a link leads. */
export type Address = PageAddress | `${PageAddress}?${string}` | GivenAddress

/** Lets through what the compiler can't know: an address from the server, the address bar or another site. */
export function givenAddress(text: string): GivenAddress
export function givenAddress(text: string | null | undefined): GivenAddress | undefined
export function givenAddress(text: string | null | undefined) {
  return text ?? undefined
}

/** A page with a query; its values are encoded, and absent ones are left out. */
export const addressOf = (page: PageAddress, query: Readonly<Record<string, unknown>>): Address =>
  givenAddress(withQuery(page, query))
