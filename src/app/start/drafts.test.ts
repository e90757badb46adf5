/*
 * Checks that the drafts a customer typed last are found again, for every pairing of a way to come
 * back with a way the store answers. A case opens a page on a fresh sandbox, types one entry,
 * waits until the bank holds it, types another and leaves at once. The second entry must then
 * stand at all the places that `openForms` collects, and still stand there a minute later. The
 * helpers share `sandbox`, which outlives a reload, and `closePage`, which cuts off the page
 * opened last.
 */
import { openSession } from '@sandbox/bank'
import { createSandbox, type Sandbox } from '@sandbox/createSandbox'
import type { Fault } from '@sandbox/faults'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { dataIds } from '@/core/data/dataIds'
import { getIn, joinPath } from '@/core/utils/paths'
import { isEqual } from '@/core/utils/values'

const customer = '1001'
const mainProduct = 'card-1'

let sandbox: Sandbox
let closePage = () => {}

const loadCode = async () => ({
  ...(await import('./drafts')),
  ...(await import('@/auth/session/onLogout')),
  ...(await import('@/core/api/apiClient')),
  ...(await import('@/core/data/fetchData')),
  ...(await import('@/core/omni/omniStateSync')),
  ...(await import('@/core/omni/omniSync')),
  ...(await import('@/core/omni/openDraft')),
  ...(await import('@/core/omni/sharedPaths')),
  ...(await import('@/core/session/appSlice')),
  ...(await import('@/core/session/sessionService')),
  ...(await import('@/core/storage/localStore')),
  ...(await import('@/core/store/slice')),
  ...(await import('@/core/store/store')),
  ...(await import('@/forms/state/formSlice')),
})

type Page = Awaited<ReturnType<typeof loadCode>>

/** Loads the client anew in the same tab. Of the page before only what the browser has stored is left. */
async function openPage(): Promise<Page> {
  // The old page has to be cut off first: its listeners hang on the same document and window and
  // would answer the new page's events too. At the first call this does nothing.
  closePage()
  vi.resetModules()
  // The spies are set before the client's code is imported, so that listeners added during the
  // import are recorded and can be removed later.
  const targets = [document, window].map(target => [target, vi.spyOn(target, 'addEventListener')] as const)
  const { signInAtSandbox } = await import('@test/signedIn')
  await signInAtSandbox(sandbox)
  const page = await loadCode()
  const ask = fetch
  let isOpen = true
  // A request that is under way when the page closes still reaches the sandbox, but its answer
  // never resolves, just as a reloaded browser page would never see it.
  vi.stubGlobal('fetch', async (...request: Parameters<typeof fetch>) => {
    const answer = await ask(...request)
    return isOpen ? answer : new Promise(() => {})
  })
  closePage = () => {
    isOpen = false
    page.omniSync.disable()
    for (const [target, { mock }] of targets) {
      for (const [type, listener] of mock.calls) target.removeEventListener(type, listener)
    }
  }
  page.shareDrafts()
  page.omniStateSync(page.appStore)
  await startSession(page)
  return page
}

async function startSession({ localStore, updateData, omniSync }: Page) {
  localStore.set('userId', customer)
  updateData(dataIds.CONFIGS, {
    omni: { dataSynchronizationType: ['StoreChange'], dataSynchronizationInterval: 5 },
  })
  updateData(dataIds.USER, { mainProduct: { productId: mainProduct, entityType: 'card' } })
  await soon(omniSync.init())
  await soon(omniSync.syncSession())
}

/** Lets the clock run until the work is done. */
async function soon(work: Promise<unknown>) {
  // The awaited work may itself wait for a faked timer, so the clock is moved on in steps of 50
  // ms. A rejection ends the loop as well, and the last `await` then throws it to the caller.
  let isDone = false
  const end = () => {
    isDone = true
  }
  work.then(end, end)
  while (!isDone) await vi.advanceTimersByTimeAsync(50)
  await work
}

/** What is typed into each form. A provider's form keeps it one level deeper. */
const entry = (to: string, amount: string, from: string) => ({ to, amount, from, values: { to, amount, __from: from } })
const first = entry('card-2', '15', 'card-3')
/**
 * Differs from `first` in each field, so a leftover of the older entry shows wherever it stays.
 * Its `from` is the main product that `startSession` sets.
 */
const last = entry('account-4', '15000', mainProduct)

/** All that the customer's devices share, on one page. */
function openForms({ sharedPaths, getState, command, handle, formActions, touchDraft, leaveDraft }: Page) {
  // A path such as `form.A.*` becomes `form.A` with the section `card-5`, so that the entry is
  // typed for one product. Other drafts get no section.
  const drafts = sharedPaths().flatMap(({ path, isDraft }) => {
    // The only form whose key ends in a star though it isn't about one product.
    const isByProduct = path.endsWith('.*') && !path.includes('PaymentPhonePage')
    return isDraft ? [{ path: path.replace('.*', ''), section: isByProduct ? 'card-5' : undefined }] : []
  })
  // The files and the schedule of a draft, and the searches that are being typed. The bank answers the rest.
  const others = sharedPaths().flatMap(({ path, isDraft, parts = {} }) => {
    if (isDraft) return Object.keys(parts)
    return getIn(getState(), path) === undefined ? [] : [path]
  })
  // This command exists only in the test. Its handler replaces the whole value at each of the
  // other paths with a copy of its own, so no two places share an object.
  const write = command<object>('TEST.WRITE')
  for (const path of others) handle(path as 'form', write, (_, work) => ({ ...work }))
  const places = [...drafts.map(({ path, section }) => joinPath(`${path}.values`, section ?? '')), ...others]
  return {
    type(work: object) {
      for (const draft of drafts) {
        touchDraft(draft)
        const form = draft.path.replace('form.', '')
        for (const [name, value] of Object.entries(work)) {
          formActions.change({ form, field: joinPath(draft.section, name), value })
        }
      }
      write(work)
    },
    close() {
      for (const draft of drafts) {
        leaveDraft(draft)
        formActions.close({ form: draft.path.replace('form.', ''), destroy: false })
      }
    },
    /** Where something else stands than `work`. */
    wrong: (work: object) => places.filter(place => !isEqual(getIn(getState(), place), work, { deep: true })),
  }
}

beforeEach(() => {
  sandbox = createSandbox()
  // Only these three are faked. `shouldAdvanceTime` lets the faked clock also run along with the
  // real one, so code that nobody drives by hand still gets on.
  vi.useFakeTimers({ shouldAdvanceTime: true, toFake: ['setTimeout', 'clearTimeout', 'Date'] })
})

afterEach(() => {
  closePage()
  vi.useRealTimers()
})

/** How the customer comes back to what they have left. */
const returns: Readonly<Record<string, (page: Page) => Promise<Page>>> = {
  'opens the page again': async page => page,
  'signs in again': async page => {
    // The same page stays loaded here, with its modules and memory. Only the session ends, and a
    // new token for the same customer begins the next one.
    await soon(page.sessionService.userSignOut(false, true))
    await soon(page.onLogout())
    page.apiClient.setToken(openSession(sandbox.bank, customer).token)
    page.userActions.authorizeSuccess()
    await startSession(page)
    return page
  },
  'reloads the page': async () => {
    // A browser hides a page before unloading it, and the client gets the same signal here. The
    // mock is gone before `openPage` runs, so the new page doesn't take itself for hidden.
    // `openPage` closes the old page without waiting, so no later answer can help it.
    const visibility = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden')
    document.dispatchEvent(new Event('visibilitychange'))
    visibility.mockRestore()
    return openPage()
  },
}

/** How the store answers meanwhile. */
const answers: Readonly<Record<string, readonly Fault[]>> = {
  'at once': [],
  late: [{ path: 'v1/omni/', afterwards: true, delay: 4000 }],
  twice: [{ path: 'v1/omni/onchangeList', twice: true }],
  'in another order': [{ path: 'v1/omni/setList', afterwards: true, delay: 4000 }],
  never: [{ path: 'v1/omni/setList', afterwards: true, lost: true }],
}

const cases = Object.entries(returns).flatMap(([way, comeBack]) =>
  Object.entries(answers).map(([answer, faults]) => ({ way, comeBack, answer, faults })),
)

// All forms at once: what is typed first has reached the bank, and what is typed last has not.
test.each(cases)('who $way finds what they typed last, if the store answers $answer', async ({ comeBack, faults }) => {
  const page = await openPage()
  // Added only after the page has opened, so the first sign-in and synchronization run without
  // faults.
  for (const fault of faults) sandbox.faults.add(fault)
  const forms = openForms(page)
  const { values } = sandbox.bank.storeOf(customer)
  // The quotes belong to the search: the amount `15000` of the second entry contains 15 but not
  // `"15"`. The bank's store is searched, not the page, so this holds even if the page never gets
  // the answer.
  const isFirstSaved = () => [...values.values()].some(text => text.includes('"15"'))
  forms.type(first)
  while (!isFirstSaved()) await vi.advanceTimersByTimeAsync(50)
  forms.type(last)
  // Proves that the page itself holds the last entry before it is left. Nothing is awaited between
  // typing and closing.
  expect(forms.wrong(last)).toEqual([])
  forms.close()

  const next = await comeBack(page)
  const found = openForms(next)
  await soon(next.omniSync.getPath(next.sharedPaths().map(({ path }) => path)))
  expect(found.wrong(last)).toEqual([])
  // Leaves time for answers that are 4000 ms late, which must not bring the first entry back.
  await vi.advanceTimersByTimeAsync(60_000)
  expect(found.wrong(last)).toEqual([])
  expect(isFirstSaved()).toBe(false)
})
