/*
 * Holds the blocks that stand above the menu in a section's column. They share one banner area;
 * one of them also refreshes the history, and another prefers the customer's offers to the banner.
 */
import { useEffect } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { historyActions } from '@/history/historyActions'
import { PersonalOffersCarousel } from '@/home/offers/PersonalOffersCarousel'
import { getOffers, personalOfferConstants } from '@/home/offers/personalOffers'
import type { ShownRoute } from '@/navigation/types'
import { BannersArea } from '@/products/banners/BannersArea'
import { bannerAreaCodes } from '@/products/banners/bannerGrounds'

export const Banner = () => <BannersArea groundId={bannerAreaCodes.IC_MENU_LEFT} />

/** A banner that also reads the last operations again after a new one was made. */
export function InsuranceBanner() {
  const shouldUpdate = useSelector(({ history }) => history.operations.shouldUpdate)
  // Runs on entering and when the flag changes, so a flag that stays true doesn't cause a request
  // on each render.
  useEffect(() => {
    if (shouldUpdate) historyActions.fetchForLeftMenu(false)
  }, [shouldUpdate])
  return <Banner />
}

/** On the top page of the deposits or the credits, the customer's own offers replace the banner. */
export function OffersOrBanner({ route }: { readonly route: ShownRoute }) {
  const offerType = Object.values(personalOfferConstants).find(type => type === route.path)
  const deposits = useSelector(selectData(dataIds.DEPOSIT_TYPES, true))
  const credits = useSelector(selectData(dataIds.CREDIT_PROGRAMS, true))
  const userServices = useSelector(selectData(dataIds.USER_SERVICES))
  // Pages below the top one match no offer type and show nothing here, not even the banner.
  if (!offerType) return null
  const offers = getOffers({ offerType, userServices, depositTypes: deposits.data, creditPrograms: credits.data })
  if (offers.length > 0) return <PersonalOffersCarousel offerType={offerType} />
  // The banner waits until the products of this section are no longer being fetched, so that it
  // isn't replaced by offers a moment later. On the deposits page a running request for credits
  // doesn't matter.
  return (offerType === personalOfferConstants.DEPOSITS ? deposits : credits).status !== dataIds.FETCHING && <Banner />
}
