/*
 * Answers requests for the bank's contacts, its work calendar and its printable papers. The
 * contacts link to each paper by its key, and the paper route looks that key up in the same map,
 * so a title is written once and serves both as link text and as heading.
 */
import type { BankContacts } from '@/map/bankContacts'
import { workCalendar } from '../credits/workCalendar'
import { print } from '../documents/pdf'
import type { Routes } from '../subject'

const papers: ReadonlyMap<string, readonly [title: string, text: string]> = new Map([
  [
    'license',
    [
      'Лицензионное соглашение',
      'Банк разрешает клиенту пользоваться приложением, пока действует договор обслуживания.',
    ],
  ],
  [
    'privacy',
    [
      'Политика конфиденциальности',
      'Банк обрабатывает данные клиента только для того, чтобы обслуживать его счета и карты.',
    ],
  ],
  ['manual', ['Руководство пользователя', 'Войдите по логину и паролю. Никому не называйте коды подтверждения.']],
])

/**
 * The name is any string, so the type check won't catch a wrong key: it would give a link with an
 * undefined description.
 */
const paper = (name: string) => ({ url: `api/papers/${name}`, description: papers.get(name)?.[0] })

const contacts: BankContacts = {
  tarvikBankWWW: 'https://tarvikbank.example',
  tarvikBankWWWText: 'tarvikbank.example',
  licenseAgreement: paper('license'),
  privacyPolicy: paper('privacy'),
  userManual: paper('manual'),
  email: 'help@tarvikbank.example',
  tarvikBankTel: ['8 800 555-01-00', '+7 495 555-01-01'],
  logoiPhone: { href: 'https://apps.tarvikbank.example/iphone' },
  logoAndroid: { href: 'https://apps.tarvikbank.example/android' },
}

export function contactRoutes(routes: Routes) {
  routes.get('/v1/branch/contacts', context => context.json(contacts))
  // The calendar is worked out anew for each request, while the contacts are one fixed object.
  routes.get('/v1/branch/calendar', context => context.json({ result: true, ...workCalendar() }))
}

export function paperRoutes(routes: Routes) {
  routes.get('/papers/:name', context => {
    const found = papers.get(context.req.param('name'))
    // For an unknown name print receives undefined and settles the answer itself.
    return print(context, found && { title: found[0], blocks: [{ text: found[1] }] })
  })
}
