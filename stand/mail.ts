import type { Customer } from './customer'

export const emailOf = ({ login }: Customer) => `${login}@mail.example`

/** The stand has no post: what would go by e-mail is printed. */
export const sendMail = (customer: Customer, text: string) => console.log(`To ${emailOf(customer)}: ${text}`)
