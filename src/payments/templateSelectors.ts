/*
 * Splits the saved templates by their type into bills and all the rest, handing on the load status
 * beside each list. A template without a type falls among the rest.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'

/**
 * With true the selector gives the data together with its status, not the bare list.
 */
export const templatesSlotSelector = selectData(dataIds.TEMPLATES, true)

export const serviceTemplatesSelector = createSelector([templatesSlotSelector], ({ data, status }) => ({
  status,
  data: data.filter(({ type }) => type === 'SERVICE'),
}))

/** The templates of transfers: everything but bills. */
export const nonServiceTemplatesSelector = createSelector([templatesSlotSelector], ({ data, status }) => ({
  status,
  data: data.filter(({ type }) => type !== 'SERVICE'),
}))
