import type { Customer } from '@/core/data/customer'

declare module '@/core/data/customer' {
  interface Customer {
    readonly id?: string
    readonly isClient?: boolean
  }
}

type Named = Pick<Customer, 'isClient' | 'firstName' | 'middleName' | 'lastName'>

/** How the operator sees the visitor: a client as one would address him, anybody else in full. */
export function getChatUserName({ isClient, firstName, middleName, lastName }: Named): string | null {
  if (!isClient) return [lastName && `${lastName} `, firstName && `${firstName} `, middleName].join('') || null
  if (firstName && middleName) return `${firstName} ${middleName}`
  return lastName && firstName ? `${lastName} ${firstName}` : lastName || null
}
