import type { Customer } from './customer'

export const emailOf = ({ login }: Customer) => `${login}@mail.example`

/** The sandbox has no post: what would go by e-mail is printed. */
export const sendMail = (customer: Customer, text: string) => console.log(`To ${emailOf(customer)}: ${text}`)
