/*
 * Turns the statement asked for last into the path and the id by which the bank finds its stored
 * copy, and has that copy e-mailed. The selector takes the id from `transactions` if the request
 * has days, otherwise from `miniStatement`. Sending ends in one alert, whether the bank accepts or
 * refuses.
 */
import { path } from '@/core/api/path'
import { createSelector } from '@/core/store/createSelector'
import type { RootState } from '@/core/store/state'
import { emailActions } from '@/documents/emailActions'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'

/** A statement that the bank stores, so that it can be printed or sent. */
export interface FormedStatement {
  readonly path: string
  readonly params: { readonly storedDataId: string }
}

/**
 * Undefined while nothing is asked or the id is empty. The mini statement of card-4417 gets the
 * path cards/card-4417/miniStatement.
 */
export const selectFormedStatement = createSelector(
  [
    ({ transactions }: RootState) => transactions.asked,
    ({ transactions, miniStatement }: RootState) =>
      (transactions.asked?.days ? transactions : miniStatement).storedDataId,
  ],
  (asked, storedDataId): FormedStatement | undefined =>
    asked && storedDataId
      ? {
          path: path`${asked.kind}/${asked.id}/${asked.days ? 'statement' : 'miniStatement'}`,
          params: { storedDataId },
        }
      : undefined,
)

export async function sendStatementByEmail(statement: FormedStatement, email: string): Promise<void> {
  const reply = await emailActions.sendByEmail({ ...statement.params, email }, `v1/${statement.path}/mail`)
  // A missing reply counts as a failure too.
  const isSent = reply?.result === true
  void popupService.showAlert({
    title: localize(isSent ? 'popup/success' : 'popup/error'),
    text: reply?.outputMessages?.[0]?.message || localize(isSent ? 'statement/sentSuccess' : 'statement/sentError'),
  })
}
