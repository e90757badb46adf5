import { useEffect } from 'react'
import { appStore, getState } from '@/core/store/store'
import { selectForm, withoutSecrets } from '@/forms/state/formSlice'
import type { PaymentPage, PaymentStart } from '../page/paymentPage'
import { keptCode } from './keptCode'

/**
 * A payment by a code is no draft. What the customer has changed on its form is there again all the same, when the code is
 * read anew after a reload or the next sign-in.
 */
export function useEntryBesideCode({ form, actions }: PaymentPage, { address }: PaymentStart, isFilled: boolean) {
  const isOfCode = Boolean(address.fromQR || address.isCustomUrl)
  useEffect(() => {
    if (!isOfCode || !isFilled) return
    const entered = () => withoutSecrets(selectForm(getState(), form.name) ?? {}).values ?? {}
    const given = entered()
    let last = form.values()
    const kept = keptCode.entry()
    if (kept) actions.setFormValues(kept)
    return appStore.subscribe(() => {
      const values = form.values()
      if (values === last || !getState().app.userIsAuthorized) return
      last = values
      const own = Object.entries(entered()).filter(([name, value]) => value !== given[name])
      keptCode.keepEntry(Object.fromEntries(own))
    })
  }, [form, actions, isOfCode, isFilled])
}
