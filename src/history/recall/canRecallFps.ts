import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import type { RootState } from '@/core/store/state'
import { DocType } from '@/documents/documentTypes'
import type { OperationDocument } from '@/documents/operationRecords'

declare module '@/core/data/configs' {
  interface FpsConfig {
    readonly allowRevokeIncoming?: boolean
  }
}

/** An incoming transfer of the Faster Payments System can be sent back once. */
export const canRecallFps = ({ type, linkedDocId }: Partial<OperationDocument>, state: RootState): boolean =>
  type === DocType.FPSIncoming && !linkedDocId && Boolean(selectData(dataIds.CONFIGS)(state).fps?.allowRevokeIncoming)
