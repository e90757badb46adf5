/*
 * Fills the store with the numbers of the device's contacts and the customer's own one. Each
 * contact is split into entries by number, the entries are marked by the server's answer where the
 * configuration allows it, and the sorted result is stored. The outcome is dropped if the customer
 * has changed meanwhile. A refused permission leads to an offer to open the app's settings.
 */
import { apiClient } from '@/core/api/apiClient'
import { md5 } from '@/core/crypto/hash'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchStatusWrappers } from '@/core/store/fetchStatus'
import { sameCustomer } from '@/core/store/reset'
import { getState } from '@/core/store/store'
import { compareTexts } from '@/core/utils/lists'
import { isRecord } from '@/core/utils/paths'
import { isPhoneNumber, phone } from '@/i18n/numbers/phones'
import { localizeText } from '@/i18n/translate'
import { device } from '@/platform/device/device'
import { type Contact, nativePlugins } from '@/platform/device/nativeBridge'
import { popupService } from '@/platform/dialogs/popupService'
import { type ContactEntry, contactsActions } from './contactsSlice'

declare module '@/core/data/configs' {
  interface Configs {
    /** With `enabledSearchPhones` the bank tells which numbers of a phone book are those of its clients. */
    readonly publicPhones?: { readonly enabledSearchPhones?: boolean }
  }
}

const permissionDenied = 20

/**
 * An empty name counts as missing and the next one is tried. Given and family names are used only
 * when both are there; otherwise the name is an empty string.
 */
const nameOf = ({ displayName, name }: Contact): string =>
  displayName || name?.formatted || (name?.givenName && name.familyName ? `${name.givenName} ${name.familyName}` : '')

function entriesOf(contact: Contact, isMyNymber?: boolean): readonly ContactEntry[] {
  // Numbers that `isPhoneNumber` rejects are left out. The rest are brought to one form before the
  // `Set`, so a number that is written in two ways gives one entry.
  const written = (contact.phoneNumbers ?? []).map(({ value }) => value).filter(isPhoneNumber)
  return [...new Set(written.map(value => phone(value, true)))].map(value => ({
    id: `${contact.id}:${value}`,
    displayName: nameOf(contact),
    photo: contact.photos?.[0]?.value,
    phone: { value, hash: md5(value.slice(1)).toUpperCase() },
    isMyNymber,
  }))
}

function ownEntries(): readonly ContactEntry[] {
  const value = selectData(dataIds.USER)(getState()).addInfo?.smsPhone
  const displayName = localizeText('phoneBook/myself')
  // The customer's number goes through `entriesOf` like a contact, so it gets the same check, form
  // and hash. Without a number there is no entry.
  return value ? entriesOf({ id: 'own', displayName, phoneNumbers: [{ id: 'own', value }] }, true) : []
}

/** Marks the bank's clients. Only hashes leave the phone; without an answer nobody is marked. */
async function withClients(entries: readonly ContactEntry[]): Promise<readonly ContactEntry[]> {
  if (!selectData(dataIds.CONFIGS)(getState()).publicPhones?.enabledSearchPhones) return entries
  const data = { phoneList: entries.map(entry => entry.phone.hash) }
  const answer = await apiClient
    .post<{ readonly phoneList?: readonly string[] }>('v1/checkPhonesByHash', { data })
    .catch(() => undefined)
  // After a failed request this is an empty set, so the contacts are still shown, only without
  // marks.
  const clients = new Set(answer?.phoneList)
  return entries.map(entry => (clients.has(entry.phone.hash) ? { ...entry, isClient: true } : entry))
}

const rankOf = ({ isMyNymber, isClient }: ContactEntry) => (isMyNymber ? 0 : isClient ? 1 : 2)

/**
 * The own number comes first, then clients, then the others. Names decide only within one rank,
 * where the difference is 0.
 */
const inOrder = (one: ContactEntry, other: ContactEntry) =>
  rankOf(one) - rankOf(other) || compareTexts(one.displayName, other.displayName)

async function offerSettings() {
  const title = localizeText('phoneBook/contactsAccessNeeded')
  // With an empty text the dialog would show the usual one.
  if (await popupService.askYesOrNo({ native: true, title, text: ' ', confirm: localizeText('app/goToSettings') }))
    nativePlugins().settings?.openAppSettings()
}

/** Reads the phone book once for a session, and again after a failure. Returns whether there is one to show. */
export async function fetchContacts(): Promise<boolean> {
  if (!fetchStatusWrappers.needsFetch(getState().contacts.list)) return true
  // Taken before the first wait, so that it can be compared afterwards. Otherwise the contacts
  // could land in the store of the next customer.
  const isSameCustomer = sameCustomer()
  contactsActions.fetch.request()
  try {
    const contacts = await device.getContacts()
    const entries = await withClients([...contacts.flatMap(contact => entriesOf(contact)), ...ownEntries()])
    if (isSameCustomer()) contactsActions.fetch.success(entries.toSorted(inOrder))
    return true
  } catch (error) {
    if (isSameCustomer()) contactsActions.fetch.failure(error)
    // The dialog isn't waited for: the caller gets `false` at once and can close its sheet while
    // the question is open.
    if (isRecord(error) && error.code === permissionDenied) void offerSettings()
    else console.error(error)
    return false
  }
}
