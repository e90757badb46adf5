import { localStore } from '@/core/storage/localStore'
import { tabCustomer } from '@/core/storage/tabCustomer'
import { onReset } from '@/core/store/reset'
import { idSequence } from '@/core/utils/idSequence'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import type { ConfirmationRequest } from '../records'
import { outcomeUnknownText } from './failure'

/** Each load of the client has marks of its own: no other page removes them. */
const pageId = idSequence.next()
const prefixOf = (customer: unknown) => `signingMark:${customer}:`

/**
 * While this page waits for an answer it holds a lock with the name of its mark, so that no other page warns of it. These
 * functions let go of them.
 */
const locks = new Map<string, () => void>()

function hold(name: string) {
  if (locks.has(name)) return
  const released = new Promise<void>(resolve => locks.set(name, resolve))
  // There are none without https, and the browser refuses them where storage is forbidden.
  navigator.locks?.request(name, () => released).catch(() => undefined)
}

function release(name: string) {
  locks.get(name)?.()
  locks.delete(name)
}

function releaseAll() {
  for (const name of [...locks.keys()]) release(name)
}

// The browser may keep a page that the customer has left, with all that it holds.
addEventListener('pagehide', releaseAll)
// After a sign-out in another tab nobody looks here for the answer.
onReset(releaseAll)

async function heldNames(): Promise<ReadonlySet<string | undefined>> {
  const locksOfAll = await navigator.locks?.query().catch(() => undefined)
  return new Set(locksOfAll?.held?.map(({ name }) => name))
}

/**
 * Marks that the signed-in customer has sent a document and hasn't been shown its outcome. It outlives the page and the
 * session.
 */
export function signingMark() {
  const name = prefixOf(tabCustomer.get()) + pageId
  return {
    set({ operationType = 'service' }: Pick<ConfirmationRequest, 'operationType'>) {
      localStore.set(name, operationType)
      hold(name)
    },

    clear() {
      localStore.remove(name)
      release(name)
    },
  }
}

/** Called at the start of a session. The marks stay until the customer has read the warning. */
export async function warnOfUnansweredDocument(): Promise<void> {
  const prefix = prefixOf(tabCustomer.get())
  const names = localStore.keys().filter(name => name.startsWith(prefix))
  if (names.length === 0) return
  const awaited = await heldNames()
  // Another page may have got its answer meanwhile.
  const marks = names.filter(name => localStore.keyExists(name) && (name === prefix + pageId || !awaited.has(name)))
  const texts = new Set(marks.map(name => outcomeUnknownText({ operationType: localStore.get(name) })))
  if (texts.size === 0) return
  await popupService.showAlert({ title: localize('popup/warning'), text: [...texts] })
  for (const name of marks) {
    localStore.remove(name)
    release(name)
  }
}
