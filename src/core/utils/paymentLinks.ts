/*
 * Turns a payment record into router links: to open its page, repeat it, change its automatic
 * payment or start from a template. `pageOf` picks the page from the record's type, and each link
 * function adds its own query. A type without a page gives undefined instead of a link.
 */
import type { PageAddress } from '../address'

interface PaymentRecord {
  readonly type?: string
  readonly id?: string | number
  readonly serviceId?: string | number
}

/** The payment page of each type of document. */
const pages = new Map<string | undefined, PageAddress>([
  ['PRIVATE', '/paymentPrivate'],
  ['ACCOUNT', '/paymentMyself'],
  ['LEGAL', '/paymentLegal'],
  ['BUDGET', '/paymentBudget'],
  ['INDIVIDUAL', '/paymentIndividual'],
  ['FRIEND', '/paymentP2P'],
  ['FOREIGN', '/paymentForeign'],
  ['PHONE', '/paymentPhone'],
  ['FPS', '/paymentFPS'],
  ['CURRENCY', '/paymentCurrency'],
  ['P2P', '/paymentP2P'],
  ['ME2ME_PULL_CREDIT', '/PaymentMe2MePullCredit'],
  ['ME2ME_PULL_DEBIT', '/paymentMe2MePullDebit'],
  ['VISA', '/paymentVisaDirect'],
  ['FPS_ME2MEPULL_CREDIT', '/PaymentMe2MePullCredit'],
])
/**
 * These types have a page in `pages`, yet `getTemplateLink` gives no link for them.
 */
const withoutTemplates = new Set<string | undefined>(['P2P', 'ME2ME_PULL_CREDIT', 'ME2ME_PULL_DEBIT'])

function pageOf({ type, serviceId }: PaymentRecord): PageAddress | undefined {
  // A service needs its id in the address, so a missing, empty or zero id gives no page. Encoding
  // keeps the id within one segment: "a/b" becomes "a%2Fb".
  if (type === 'SERVICE') return serviceId ? `/service/${encodeURIComponent(serviceId)}` : undefined
  return pages.get(type)
}

/** The page on which a document of this type is made. */
export function getDocumentLink(document: PaymentRecord): { readonly to: PageAddress } | undefined {
  const to = pageOf(document)
  return to ? { to } : undefined
}

export function getRepeatDocumentLink(document: PaymentRecord) {
  const link = getDocumentLink(document)
  return link && { ...link, query: { paymentId: document.id } }
}

/** Where an automatic payment is changed. */
export function getChangeDocumentLink(document: PaymentRecord) {
  const link = getDocumentLink(document)
  return link && { ...link, query: { changeId: document.id, isAutoPayment: true } }
}

export function getTemplateLink(template: PaymentRecord) {
  const pathname = withoutTemplates.has(template.type) ? undefined : pageOf(template)
  // The query is written as text here, so the id has to be encoded by hand.
  return pathname
    ? { to: { pathname, search: `?templateId=${encodeURIComponent(template.id ?? '')}` as const } }
    : undefined
}
