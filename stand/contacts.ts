/*
 * Serves the bank's contacts, the same for every request.
 */
import { Hono } from 'hono'
import type { BankContacts } from '@/map/bankContacts'
import type { StandEnv } from './signIn/sessions'

/**
 * Phones are written as people read them, with 8 or +7; turning them into a dialled form is left
 * to the reader of this record.
 */
const contacts: BankContacts = {
  email: 'help@tarvikbank.example',
  tarvikBankTel: ['8 800 555-01-00', '+7 495 555-01-01'],
  logoiPhone: { href: 'https://apps.tarvikbank.example/iphone' },
  logoAndroid: { href: 'https://apps.tarvikbank.example/android' },
}

export function contactRoutes() {
  const routes = new Hono<StandEnv>()
  routes.get('/v1/branch/contacts', context => context.json(contacts))
  return routes
}
