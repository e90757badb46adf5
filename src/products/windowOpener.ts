import { isRecord } from '@/core/utils/paths'
import type { ModalData, ModalState } from '@/platform/modal/modalSlice'

/** A product's window whose place an operation has taken. */
export type Opener = Pick<ModalState, 'params' | 'page'> & { readonly data: ModalData }

const isOpener = (value: unknown): value is Opener => isRecord(value) && isRecord(value.data)

export const openerOf = (data: ModalData | null): Opener | undefined =>
  isOpener(data?.opener) ? data.opener : undefined

/** What an operation that opens now has to bring back. One that is opened from another inherits it. */
export function currentOpener({ isOpen, data, params, page }: ModalState): Opener | undefined {
  if (!isOpen || !data) return undefined
  return 'isAddressed' in data ? { data, params, page } : openerOf(data)
}
