import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { createSelector } from '@/core/store/createSelector'

/** The customer's favourite providers, with the status of the list. */
export const favouriteServicesSelector = createSelector(
  [selectData(dataIds.SERVICES, true), selectData(dataIds.USER_SERVICES)],
  ({ data, status }, userServices) => ({
    status,
    data: userServices.paymentFavoritesService ? data.filter(({ isFavorite }) => isFavorite) : [],
  }),
)
