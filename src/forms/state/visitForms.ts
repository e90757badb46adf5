import { safeJson } from '@/core/omni/secrets'
import { localStore } from '@/core/storage/localStore'
import { sessionStore } from '@/core/storage/sessionStore'
import { appStore, getState } from '@/core/store/store'
import { isRecord } from '@/core/utils/paths'
import { visitFormNames } from './declareForm'
import { formActions, selectForm, withoutSecrets } from './formSlice'

const key = 'visitForms'
const customerId = () => localStore.get('userId')

function store() {
  const state = getState()
  if (!state.app.userIsAuthorized) return
  const forms = [...visitFormNames].flatMap(name => {
    const form = selectForm(state, name)
    if (!form?.values) return []
    const { registeredFields, secretFields, active, syncErrors, submitting, ...kept } = withoutSecrets(form)
    return [[name, kept] as const]
  })
  sessionStore.set(key, JSON.parse(safeJson({ customer: customerId(), forms: Object.fromEntries(forms) }) ?? 'null'))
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
    if (!getState().app.userIsAuthorized || customerId() === undefined) return
    stop()
    if (customerId() === customer) formActions.restore(forms)
  })
}
