import { useIsClosed } from '@/navigation/closedPages'
import { BannerView } from './BannerView'
import { bannerTarget } from './bannerTargets'
import { closeBanner } from './closedGrounds'
import { groundSizes } from './groundSizes'
import { useBanner, useVisitor } from './useBanners'

/** Marks the place of a banner in a list of other entries. */
export const bannerListMarker = '_banner'

interface BannerProps {
  /** Of several grounds the first with a banner is shown. */
  readonly groundId: string | readonly string[]
}

/** The banner of a ground, which the customer can close if the bank allows it. */
export function Banner({ groundId }: BannerProps) {
  const banner = useBanner(groundId)
  const visitor = useVisitor()
  const target = banner && bannerTarget(banner, visitor)
  const isClosed = useIsClosed(target)
  const ground = banner?.area?.code
  if (!ground || isClosed || !groundSizes[ground] || !(banner.imgUrl || banner.htmlText)) return null
  return (
    <BannerView
      banner={banner}
      groundId={ground}
      target={target}
      onClose={banner.canClose ? () => closeBanner(ground) : undefined}
    />
  )
}
