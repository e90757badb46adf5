import { unfinished } from './unfinished'

type Kind = 'charge' | 'bill'

const nameOf = (kind: Kind, id: string) => `${kind} ${id}`

/**
 * The register's numbers of the charges and bills that this tab has found, by the ids in their addresses. After a reload
 * only these are looked up again: anybody can write a link, and a number in it could be that of a stranger's debt.
 */
export const foundNumbers = {
  keep: (kind: Kind, id: string, number: string | undefined) => unfinished.set(nameOf(kind, id), number),

  get(kind: Kind, id: string): string | undefined {
    const number = unfinished.get(nameOf(kind, id))
    return typeof number === 'string' ? number : undefined
  },
}
