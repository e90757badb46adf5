/*
 * Picks a row's tile by the first rule that matches: the periodic flags, then isFpsOperation, then
 * the operation's own icon name.
 */
import type { OperationDocument } from '@/documents/operationRecords'
import type { Drawing } from '@/icons/drawing'
import { operationTiles } from '@/icons/tiles/operationTiles'
import { isFpsOperation } from './rowWords'

/** The picture at the head of an operation's row. */
export function rowPictureOf(operation: Partial<OperationDocument>): Drawing | undefined {
  const { isPeriodicChange, doPeriodically, operationIcon = '', external } = operation
  if (isPeriodicChange) return operationTiles.periodic
  if (doPeriodically) return operationTiles.periodicChange
  if (isFpsOperation(operation)) return operationTiles.sbp
  // An icon name that has no tile falls back to a general one, chosen by external.
  return operationTiles[operationIcon] ?? operationTiles[external ? 'allvarious' : 'tarvikbank']
}
