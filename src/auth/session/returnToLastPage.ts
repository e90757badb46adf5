/*
 * Leads back to a recorded page and, if a window was open over it, fills that window again after
 * the navigation. The record is treated as data of unknown shape: a bad path ends the function,
 * and other bad parts become empty values.
 */
import { givenAddress } from '@/core/address'
import type { LastPage } from '@/core/ports'
import { getState } from '@/core/store/store'
import { isRecord } from '@/core/utils/paths'
import { getStringValue } from '@/core/utils/values'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { modalActions } from '@/platform/modal/modalSlice'
import { givenPage } from '@/platform/modal/windows'
import { navigation } from '@/platform/navigation'

/**
 * Makes destructuring possible on anything: for `null` the result is `{}`, and its fields are
 * undefined.
 */
const recordOf = (value: unknown) => (isRecord(value) ? value : {})

/**
 * A popup that rejects counts as a no.
 */
const askToGoOn = () =>
  popupService
    .showConfirm({
      title: localize('common/attention'),
      text: localize('confirm/abortedSession/resume'),
      confirm: localize('confirm/abortedSession/yes'),
      cancel: localize('confirm/abortedSession/no'),
    })
    .catch(() => false)

/** Opens the page on which the last session ended, unless it was the main page. */
export async function returnToLastPage({ route, modal }: LastPage, isAsked: boolean): Promise<void> {
  const { pathname, search } = recordOf(route)
  if (typeof pathname !== 'string' || !pathname.startsWith('/')) return
  // With the payment dialog visible even `/main` is worth returning to, so the check below lets it
  // pass.
  const isPaying = getState().fastPayment.dialog.visible
  if (pathname === '/main' && !isPaying) return
  if (isAsked && !(await askToGoOn())) {
    // A no also gives up the payment, or its dialog would stay open.
    if (isPaying) (await import('@/payments/embedded/fastPaymentSlice')).fastPaymentActions.closeDialog()
    return
  }
  navigation.move(givenAddress(pathname + getStringValue(search)))
  const { isOpen, data, params, page, pageParams } = recordOf(modal)
  if (!isOpen) return
  modalActions.setData(recordOf(data), recordOf(params))
  modalActions.setPage(typeof page === 'string' ? givenPage(page) : null, recordOf(pageParams))
}
