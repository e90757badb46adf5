/*
 * Adds an optional `allServices` field to the modal's data type and fills it together with the
 * product key, so the window takes its group name and providers from the modal state.
 */
import type { ServiceRecord } from '@/payments/providers/serviceRecords'
import { modalActions } from '@/platform/modal/modalSlice'

interface ServiceGroupList {
  readonly services: readonly ServiceRecord[]
  readonly groupName: string
}

declare module '@/platform/modal/modalSlice' {
  interface ModalData {
    readonly allServices?: ServiceGroupList
  }
}

/** Opens the window with all providers of a group. */
export const showAllServices = (allServices: ServiceGroupList) =>
  modalActions.setData({ product: 'ALL_SERVICES', allServices })
