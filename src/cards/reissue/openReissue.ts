/*
 * Asks the server whether a reissue may begin, and only then opens the choice of ways or the
 * reissue form itself.
 */
import { path } from '@/core/api/path'
import { modalActions } from '@/platform/modal/modalSlice'
import type { CardRecord } from '@/products/productRecords'
import { mayBegin } from '../order/startRequest'

export async function openCardReissuePage({ id, isVirtual, reissueWithDigital = {} }: CardRecord): Promise<void> {
  if (!(await mayBegin(path`v1/cards/${id}/reissue/init`, 'cards/reissuing'))) return
  const conditions = Object.values(reissueWithDigital)
  // `every` is true for an empty list, so the length check keeps a card without conditions from
  // being offered a choice.
  const hasBothWays = !isVirtual && conditions.length > 0 && conditions.every(Boolean)
  modalActions.setPage(hasBothWays ? 'manage/selectReissuingType' : 'manage/reissuing', { forceRedirect: true })
}
