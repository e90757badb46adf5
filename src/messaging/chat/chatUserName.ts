import type { Customer } from '@/core/data/customer'

declare module '@/core/data/customer' {
  interface Customer {
    readonly id?: string
    readonly isClient?: boolean
  }
}

type Named = Pick<Customer, 'isClient' | 'firstName' | 'middleName' | 'lastName'>

/** The name that the operator sees: first and middle name of a client, the full name of anybody else. */
export function getChatUserName({ isClient, firstName, middleName, lastName }: Named): string | null {
  if (!isClient) return [lastName && `${lastName} `, firstName && `${firstName} `, middleName].join('') || null
  if (firstName && middleName) return `${firstName} ${middleName}`
  return lastName && firstName ? `${lastName} ${firstName}` : lastName || null
}
