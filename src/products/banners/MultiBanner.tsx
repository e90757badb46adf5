/*
 * Draws the pictures that a ground's banner holds, one alone as it is and several in a carousel.
 * The record comes from useMultiBanner, and bannerTarget works out for the visitor where each
 * picture leads; pictures whose target is a closed page are dropped before they are counted.
 * Closing goes through closeMultiBanner to the store, after which useMultiBanner no longer returns
 * that ground.
 */
import { useIsNarrow } from '@/core/store/hooks'
import { useTranslator } from '@/i18n/localize'
import { useClosedPages } from '@/navigation/closedPages'
import { Carousel } from '@/ui/carousel/Carousel'
import { BannerView } from './BannerView'
import { bannerTarget } from './bannerTargets'
import { closeMultiBanner } from './closedGrounds'
import { useMultiBanner, useVisitor } from './useBanners'

interface MultiBannerProps {
  /** Of several grounds the first with a banner is shown. */
  readonly groundId: string | readonly string[]
}

/** The pictures that the bank has set for a ground, each with its own target. */
export function MultiBanner({ groundId }: MultiBannerProps) {
  const banner = useMultiBanner(groundId)
  const visitor = useVisitor()
  const mobile = useIsNarrow()
  const label = useTranslator()('banner/advertising')
  const isClosed = useClosedPages()
  // The matched record's own code, as the prop may be a list and closing must name the ground that
  // is shown.
  const ground = banner?.area?.code
  const imgUrls = (banner?.imgUrls ?? []).filter(picture => !isClosed(bannerTarget(picture, visitor)))
  // Stands below the hooks, since React needs them called in the same order on each render.
  if (!banner || !ground || imgUrls.length === 0) return null

  const { canClose, dots, infinite, speed, autoplay, autoplaySpeed, lazyLoad } = banner
  // A missing priority counts as 0, and equal ones keep the server's order: 3, 1, none becomes
  // none, 1, 3.
  const slides = imgUrls
    .toSorted((one, other) => (one.priority ?? 0) - (other.priority ?? 0))
    .map((picture, index) => (
      <BannerView
        // biome-ignore lint/suspicious/noArrayIndexKey: two slides may show the same picture
        key={`${picture.imgUrl} ${index}`}
        banner={picture}
        groundId={ground}
        target={bannerTarget(picture, visitor)}
        isLazy={lazyLoad !== undefined && lazyLoad !== 'none'}
        onClose={canClose ? () => closeMultiBanner(ground) : undefined}
      />
    ))
  return (
    <div className="tarvik-multi-banner">
      {slides.length === 1 ? (
        slides
      ) : (
        <Carousel
          label={label}
          hasDots={dots}
          hasArrows={!mobile}
          wraps={infinite}
          speed={speed}
          autoPlay={autoplay ? autoplaySpeed : undefined}
          pausesOnHover={!mobile}
        >
          {slides}
        </Carousel>
      )}
    </div>
  )
}
