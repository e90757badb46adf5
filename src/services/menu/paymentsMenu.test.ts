/*
 * Checks, with the real route table, which entries each group and sheet holds on a narrow screen
 * and in what order.
 */
import { expect, test } from 'vitest'
import { transfersSection } from '@/app/routes/transfers'
import { entriesIn, menuEntriesOf } from './paymentsMenu'

const pages = transfersSection.children.map(({ path }) => ({ path, link: `/${path}` }))
/**
 * The only group of providers here, so insurance and internet drop out, while fines and other
 * services stay because they are always shown.
 */
const groups = [{ id: '2', name: 'Коммунальные платежи' }]

// 'service' is empty because the table gives that group to wide pages only.
test.each([
  ['pay', 'mobilePhoneLink mobileP2PLink mobileRequisitesLink paymentMyself PaymentMe2MePullCredit'],
  ['translate', 'paymentSingleQr mobileServiceUtilitiesLink mobileServiceFinesLink mobileServiceOtherLink'],
  ['/mobilePhoneLink', 'paymentFPS paymentPhone'],
  ['/mobileP2PLink', 'paymentP2P paymentForeignMobile paymentVisaDirect'],
  ['service', ''],
])('on a phone, where the bank has one group of providers, "%s" holds: %s', (id, paths) => {
  const entries = menuEntriesOf(pages, groups, () => {})
  expect(
    entriesIn(entries, 'narrow', id)
      .map(({ path }) => path)
      .join(' '),
  ).toBe(paths)
})
