import { useEffect, useState } from 'react'
import { useSelector } from 'react-redux'
import { useLocation } from 'react-router'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import type { RootState } from '@/core/store/state'
import { mergeModifiers } from '@/core/utils/classNames'
import { useTranslator } from '@/i18n/localize'
import { BannerView } from './BannerView'
import { slideTarget } from './bannerTargets'
import { ItemSlider } from './ItemSlider'
import { publishedBanners } from './publishedBanners'
import { useVisitor } from './useBanners'

interface BannersAreaProps {
  readonly groundId: string
  readonly withBottomMargin?: boolean
  readonly withTopBottomMarginSmall?: boolean
}

/** True until the first answer, or at once for those who aren't signed in: their page fetches the banners itself. */
function useFirstFetch(isMobile: boolean, isSignedIn: boolean): boolean {
  const [isWaiting, setWaiting] = useState(true)
  useEffect(() => {
    let isNewest = true
    const fetching = isSignedIn ? fetchData([{ id: dataIds.BANNERS, urlParams: { isMobile } }]) : Promise.resolve()
    fetching.then(() => isNewest && setWaiting(false))
    return () => {
      isNewest = false
    }
  }, [isMobile, isSignedIn])
  return isWaiting
}

/** All banners of a ground, in a row that may move by itself. */
export function BannersArea({
  groundId,
  withBottomMargin = false,
  withTopBottomMarginSmall = false,
}: BannersAreaProps) {
  const { mobile, native } = useSelector(({ app }: RootState) => app)
  const { routes, isSignedIn } = useVisitor()
  const all = useSelector(selectData(dataIds.BANNERS))
  const location = useLocation()
  const label = useTranslator()('banner/advertising')
  const isWaiting = useFirstFetch(mobile, isSignedIn)

  const banners = isWaiting ? [] : publishedBanners(all, { groundId, app: { mobile }, location })
  const [first] = banners
  if (!first) return null
  const { autoScroll, duration } = first.area ?? {}
  return (
    <div
      className={mergeModifiers(
        'ryx-banners-area',
        withBottomMargin && 'bottom-margin',
        withTopBottomMarginSmall && 'small-margins',
      )}
    >
      <ItemSlider
        label={label}
        items={banners}
        sliderType="banner"
        sliderBackground="personal-offer"
        arrowsLocation="bottom-right"
        noArrowsSlider={native || banners.length < 2}
        settings={{ autoPlay: autoScroll && duration ? duration * 1000 : undefined, hasDots: false }}
        componentRenderer={banner => (
          <BannerView banner={banner} groundId={groundId} target={slideTarget(banner, routes)} isFullWidth />
        )}
      />
    </div>
  )
}
