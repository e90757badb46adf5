import type { DraftPlace } from '@/core/omni/omniActions'
import { safeJson } from '@/core/omni/secrets'
import { sessionStore } from '@/core/storage/sessionStore'
import { tabCustomer } from '@/core/storage/tabCustomer'
import { appStore, getState } from '@/core/store/store'
import { isRecord, setIn } from '@/core/utils/paths'
import { visitFormNames } from './declareForm'
import { formActions, selectForm, withoutSecrets } from './formSlice'

/** The places of forms whose documents the bank may be signing right now. A reload must not offer them again. */
export const formsBeingSigned = new Set<DraftPlace>()

const key = 'visitForms'

function store() {
  const state = getState()
  if (!state.app.userIsAuthorized) return
  const forms = [...visitFormNames].flatMap(name => {
    const form = selectForm(state, name)
    if (!form?.values) return []
    const { registeredFields, secretFields, fields, active, syncErrors, submitting, ...kept } = withoutSecrets(form)
    const sent = [...formsBeingSigned].find(({ path }) => path === `form.${name}`)
    if (!sent) return [[name, kept] as const]
    return sent.section ? [[name, { ...kept, values: setIn(kept.values ?? {}, sent.section, undefined) }] as const] : []
  })
  sessionStore.set(
    key,
    JSON.parse(safeJson({ customer: tabCustomer.get(), forms: Object.fromEntries(forms) }) ?? 'null'),
  )
}

/** What the customer has typed for this visit is there again after the page was loaded anew. */
export function keepVisitFormsOverReload() {
  const stored = sessionStore.get(key)
  document.addEventListener('visibilitychange', () => {
    if (document.visibilityState === 'hidden') store()
  })
  if (!isRecord(stored) || !isRecord(stored.forms)) return
  const { forms, customer } = stored
  const stop = appStore.subscribe(() => {
    if (!getState().app.userIsAuthorized || tabCustomer.get() === undefined) return
    stop()
    if (tabCustomer.get() !== customer) return
    // Their code may not be loaded before the next reload.
    for (const name of Object.keys(forms)) visitFormNames.add(name)
    formActions.restore(forms)
  })
}
