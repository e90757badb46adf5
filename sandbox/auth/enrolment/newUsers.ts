/*
 * Turns a person into a customer with a login, and makes what a new customer needs: a password, an
 * empty account, a text message. registration.ts asks refusalOfPhone whether a stranger's number
 * is free, and addUser then writes to two places, the list bank.customers and the personal record.
 * It keeps the phone number in the record and not on the customer, so findByPhone has to look
 * through the records.
 */
import { randomInt } from 'node:crypto'
import { typeInRecord } from '../../accounts/accountTypes'
import type { Bank } from '../../bank'
import { bankToday } from '../../bankTime'
import type { Customer } from '../../customer'
import { merge } from '../../merge'
import { keepRecord, recordOf } from '../../profile/personalRecords'
import { credentialsOf } from '../credentials'

export interface Person extends Pick<Customer, 'firstName' | 'lastName' | 'middleName'> {
  readonly phone: string
  readonly birthDate?: string | undefined
}

/** A customer of the bank who has no login yet. */
export const maria = {
  id: '1037',
  firstName: 'Мария',
  middleName: 'Олеговна',
  lastName: 'Кузнецова',
  birthDate: '1990-04-15',
  phone: '9005550155',
  card: '2200120000005553',
  account: '40817810000000005550',
}

export const findByPhone = (bank: Bank, phone: string) =>
  bank.customers.find(customer => recordOf(bank, customer).contacts?.mobilePhone === phone)

/** Why the owner of this phone number can't register as a new client, and what they should do instead. */
export function refusalOfPhone(bank: Bank, phone: string) {
  const refused = (registrationResult: string, message: string) => ({
    result: false,
    registrationResult,
    messages: [message],
  })
  // Registered users are searched first. Мария's number gives CLIENT_REGISTRATION until addUser
  // has stored it in her record; from then on it is found here and gives PASSWORD_RECOVERY.
  if (findByPhone(bank, phone)) return refused('PASSWORD_RECOVERY', 'С этим номером уже есть пользователь')
  if (phone !== maria.phone) return undefined
  return refused('CLIENT_REGISTRATION', 'Вы уже клиент банка. Получите логин по номеру карты или счета')
}

type User = Pick<Customer, 'id' | 'login' | 'isNewcomer'>

export function addUser(bank: Bank, { phone, birthDate, ...person }: Person, user: User, password: string): Customer {
  // The names are picked one by one because the caller may pass more: enrol hands over the whole
  // of `maria`, whose card and account must not end up on the customer.
  const { firstName, lastName, middleName } = person
  const customer = { firstName, lastName, middleName, ...user, signInSteps: [], credentials: credentialsOf(password) }
  bank.customers.push(customer)
  const known = {
    contacts: { mobilePhone: phone, SMSPhone: phone },
    ...(birthDate && { birthPlaceDate: { birthDate } }),
  }
  keepRecord(bank, customer, merge(recordOf(bank, customer), known))
  return customer
}

/**
 * The upper bound of randomInt is exclusive, so six digits follow the word. That makes 12
 * characters with capitals, small letters and digits: three groups where passwordFault asks for
 * two, and a length within 8 to 20.
 */
export const newPassword = () => `Tarvik${randomInt(100_000, 1_000_000)}`

/** The sandbox sends no SMS. It prints the text instead. */
export const sendSms = (phone: string, text: string) => console.log(`SMS to ${phone}: ${text}`)

export const emptyAccount = (number: string) => ({
  id: `account-${number.slice(-4)}`,
  number,
  systemName: 'Текущий счет',
  accountType: typeInRecord('current', 'Текущий счет'),
  currencyIsoCode: 'RUR',
  status: 'OPEN' as const,
  rest: '0.00',
  createDate: bankToday(),
})
