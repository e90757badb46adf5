import type { Customer } from './customer'

export const emailOf = ({ login, email = `${login}@mail.example` }: Customer) => email

/** The sandbox sends no e-mail. It prints the text instead. */
export const sendMail = (customer: Customer, text: string) => console.log(`To ${emailOf(customer)}: ${text}`)
