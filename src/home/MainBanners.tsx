import { useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { useMountEffect } from '@/core/utils/useMountEffect'
import { BannersArea } from '@/products/banners/BannersArea'
import { bannerAreaCodes } from '@/products/banners/bannerGrounds'
import { HeldPlace } from '@/products/banners/HeldPlace'
import { MultiBanner } from '@/products/banners/MultiBanner'
import { fetchSanitizer } from '@/ui/SafeHtml'
import { PersonalOffersCarousel } from './offers/PersonalOffersCarousel'
import { selectHasOffers } from './offers/personalOffers'

const { IC_ALL_MIDDLE, IC_MAIN_LEFT, MOB_MAIN } = bannerAreaCodes

/** An answer from before the sign-in has no `fetchTime`, so it doesn't count. */
const isAwaited = (state: RootState) =>
  [dataIds.BANNERS, dataIds.MULTI_BANNERS].some(id => {
    const { status, fetchTime } = selectData(id, true)(state)
    return status === dataIds.FETCHING || !fetchTime
  })

/** The bank's banners at the top of the main page. */
export function MainBanners() {
  const isWaiting = useSelector(isAwaited)
  const mobile = useIsNarrow()
  const groundId = mobile ? MOB_MAIN : IC_ALL_MIDDLE
  return (
    <HeldPlace
      key={groundId}
      name={groundId}
      isWaiting={isWaiting}
      usualHeight={mobile ? 'calc((100vw - 2 * var(--gap-4)) * 112 / 358)' : 114}
    >
      <MultiBanner groundId={groundId} />
      <BannersArea groundId={groundId} />
    </HeldPlace>
  )
}

/** The offers for this customer, or a banner if there are none. */
export function OffersOrBanner() {
  const hasOffers = useSelector(selectHasOffers)
  const mobile = useIsNarrow()
  const [canShowText, setCanShowText] = useState(false)
  useMountEffect(() => {
    const show = () => setCanShowText(true)
    fetchSanitizer().then(show, show)
  })
  return (
    <HeldPlace name="offers" isWaiting={hasOffers === undefined || !canShowText} usualHeight={mobile ? 193 : 128}>
      {/* It asks for the lists, so whether it is here must not hang on a list that is on its way. */}
      {hasOffers !== false && <PersonalOffersCarousel />}
      {hasOffers === false && <BannersArea groundId={IC_MAIN_LEFT} />}
    </HeldPlace>
  )
}
