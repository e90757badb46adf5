import * as v from 'valibot'
import { md5 } from '@/core/crypto/hash'
import type { Bank } from '../bank'
import { readBody } from '../body'
import { type Customer, shortNameOf } from '../customer'
import type { Routes } from '../subject'
import { fpsBankIds } from './banks'

/** The owner of a mobile number. */
export interface Subscriber {
  /** The name as the sender may see it. */
  readonly name: string
  /** The bank that receives their transfers through the Faster Payments System. */
  readonly bankId: string
  /** The login, if it is a demo customer. Their card gets the money. */
  readonly login?: string
  /** The state of their card, if they are a client of this bank. */
  readonly card?: 'active' | 'inactive'
  /** Their bank declines every transfer. */
  readonly declines?: boolean
}

const { own, lake, dvina, altai } = fpsBankIds

const subscribers = new Map<string, Subscriber>([
  ['9005550101', { name: 'Анна Сергеевна С.', bankId: own, card: 'active', login: 'anna' }],
  ['9005550102', { name: 'Ольга', bankId: own, card: 'active', login: 'olga' }],
  ['9005550103', { name: 'Пётр Ильич О.', bankId: own, card: 'inactive' }],
  ['9005550104', { name: 'Мария Львовна З.', bankId: lake }],
  ['9005550105', { name: 'Денис Олегович Г.', bankId: dvina, card: 'active', declines: true }],
  // The recipients of Анна's past transfers and of her template.
  ['9001234217', { name: 'Пётр Ильич О.', bankId: own, card: 'active' }],
  ['9005550142', { name: 'Мария Андреевна К.', bankId: altai, card: 'active' }],
])

export function findSubscriber(bank: Bank, phoneNumber: string): Subscriber | undefined {
  const subscriber = subscribers.get(phoneNumber)
  const customer = bank.customers.find(({ login }) => login === subscriber?.login)
  return subscriber && customer ? { ...subscriber, name: shortNameOf(customer) } : subscriber
}

export const phoneOf = ({ login }: Customer): string | undefined =>
  [...subscribers].find(([, subscriber]) => subscriber.login === login)?.[0]

const withPhones = v.object({
  addInfo: v.object({ mobilePhone: v.optional(v.string()), smsPhone: v.optional(v.string()) }),
})

/** The phone numbers in the customer's record, whichever subject has added them. */
export const ownPhones = (bank: Bank, customer: Customer): readonly string[] =>
  bank.subjects.flatMap(({ user }) => {
    const record = user?.(customer, bank)
    if (!v.is(withPhones, record)) return []
    return [record.addInfo.mobilePhone, record.addInfo.smsPhone].flatMap(phone => phone?.slice(-10) || [])
  })

export const nationalNumber = v.pipe(v.string(), v.regex(/^\d{10}$/, 'Номер телефона указан неверно'))
export const numberQuestion = v.object({ phoneNumber: nationalNumber })

const clientHashes = new Set(
  [...subscribers].filter(([, { card }]) => card).map(([number]) => md5(`7${number}`).toUpperCase()),
)

export function phoneBookRoutes(routes: Routes) {
  routes.post('/v1/checkPhonesByHash', async context => {
    const hashes = v.array(v.pipe(v.string(), v.regex(/^[\dA-F]{32}$/)))
    const { phoneList } = await readBody(context, v.object({ phoneList: hashes }))
    return context.json({ result: true, phoneList: phoneList.filter(hash => clientHashes.has(hash)) })
  })
}
