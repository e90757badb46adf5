/*
 * Serves one fixed set of contacts at /v1/branch/contacts. The route is added to the Routes passed
 * in, so contactRoutes returns nothing.
 */
import type { BankContacts } from '@/map/bankContacts'
import type { Routes } from '../subject'

const contacts: BankContacts = {
  email: 'help@tarvikbank.example',
  tarvikBankTel: ['8 800 555-01-00', '+7 495 555-01-01'],
  logoiPhone: { href: 'https://apps.tarvikbank.example/iphone' },
  logoAndroid: { href: 'https://apps.tarvikbank.example/android' },
}

export function contactRoutes(routes: Routes) {
  routes.get('/v1/branch/contacts', context => context.json(contacts))
}
