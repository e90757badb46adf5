import { useEffect, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import { mergeModifiers } from '@/core/utils/classNames'
import { useTranslator } from '@/i18n/localize'
import { useClosedPages } from '@/navigation/closedPages'
import { useLocation } from '@/platform/routerAdapter'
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

const selectBanners = selectData(dataIds.BANNERS, true)

/** Fetches the banners and is true until the first answer. Pages before the sign-in fetch the banners themselves. */
function useFirstFetch(isMobile: boolean, isSignedIn: boolean): boolean {
  const { status } = useSelector(selectBanners)
  const isMissing = status === dataIds.NOT_FETCHED
  const [isWaiting, setWaiting] = useState(true)
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs again when the data has been emptied
  useEffect(() => {
    if (isSignedIn) void fetchData([{ id: dataIds.BANNERS, urlParams: { isMobile } }])
  }, [isMobile, isSignedIn, isMissing])
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs when `status` changes
  useEffect(() => {
    // The fetch above may have begun since this was drawn, so the newest status is read.
    if (selectBanners(getState()).status !== dataIds.FETCHING) setWaiting(false)
  }, [status])
  return isWaiting
}

/** All banners of a ground, in a row that may scroll automatically. */
export function BannersArea({
  groundId,
  withBottomMargin = false,
  withTopBottomMarginSmall = false,
}: BannersAreaProps) {
  const { mobile, native } = useSelector(({ app }) => app)
  const { routes, isSignedIn } = useVisitor()
  const { data } = useSelector(selectBanners)
  const location = useLocation()
  const label = useTranslator()('banner/advertising')
  const isWaiting = useFirstFetch(mobile, isSignedIn)

  const isClosed = useClosedPages()
  const published = isWaiting ? [] : publishedBanners(data, { groundId, app: { mobile }, location })
  const banners = published.filter(banner => !isClosed(slideTarget(banner, routes)))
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
          <BannerView banner={banner} groundId={groundId} target={slideTarget(banner, routes)} />
        )}
      />
    </div>
  )
}
