import { BannerView } from './BannerView'
import { bannerGrounds } from './bannerGrounds'
import { bannerTarget } from './bannerTargets'
import { closeBanner } from './closedGrounds'
import { useBanner, useVisitor } from './useBanners'

/** Where lists of other things have a banner among them. */
export const bannerListMarker = '_banner'

interface BannerProps {
  /** Of several the first that has a banner. */
  readonly groundId: string | readonly string[]
}

/** The banner of a ground, which the customer can close where the bank allows it. */
export function Banner({ groundId }: BannerProps) {
  const banner = useBanner(groundId)
  const visitor = useVisitor()
  const ground = banner?.area?.code
  if (!ground || !bannerGrounds[ground] || !(banner.imgUrl || banner.htmlText)) return null
  return (
    <BannerView
      banner={banner}
      groundId={ground}
      target={bannerTarget(banner, visitor)}
      onClose={banner.canClose ? () => closeBanner(ground) : undefined}
    />
  )
}
