import { isValidElement } from 'react'
import type { ConfirmationRequest } from '@/confirmation/records'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { documentSteps } from '@/core/serverValues'
import { getState } from '@/core/store/store'
import { getOperationFpsStatusName } from '@/documents/operationStatus'
import type { ConfirmationItem } from '@/documents/rows'
import { localize } from '@/i18n/localize'

type Rows = readonly ConfirmationItem[]

const isDocNumber = ({ header }: ConfirmationItem) => isValidElement(header) && header.key === 'history/docNumber'

/** Adds the status of a payment in the Faster Payments System after the number of the document. */
export function withFpsStatus(rows: Rows, { fpsStatus }: ConfirmationRequest): Rows {
  const place = rows.findIndex(isDocNumber)
  if (!fpsStatus || place < 0) return rows
  const info = getOperationFpsStatusName(fpsStatus.toLowerCase(), selectData(dataIds.CONFIGS)(getState()))
  return rows.toSpliced(place + 1, 0, { header: localize('history/type/fpsStatus'), info })
}

/** Whether the Faster Payments System has accepted the payment and not yet reported its outcome. */
export const isTakenByFps = (rows: Rows, { awId, fpsStatus, status }: ConfirmationRequest): boolean =>
  status === documentSteps.INPROGRESS && Boolean(awId || fpsStatus) && rows.some(isDocNumber)
