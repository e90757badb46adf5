import { isRecord } from '@/core/utils/paths'
import type { ModalData, ModalState } from '@/platform/modal/modalSlice'

/** The product's window that an operation has replaced. */
export type Opener = Pick<ModalState, 'params' | 'page'> & { readonly data: ModalData }

const isOpener = (value: unknown): value is Opener => isRecord(value) && isRecord(value.data)

export const openerOf = (data: ModalData | null): Opener | undefined =>
  isOpener(data?.opener) ? data.opener : undefined

/**
 * The window to restore after an operation that opens now. An operation opened from another one restores the same
 * window.
 */
export function currentOpener({ isOpen, data, params, page }: ModalState): Opener | undefined {
  if (!isOpen || !data) return undefined
  return 'isAddressed' in data ? { data, params, page } : openerOf(data)
}
