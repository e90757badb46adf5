/*
 * Draws a banner as a picture or, when it has no `imgUrl`, as HTML. The link is a sibling of that
 * content and takes the banner's words as its label. With a link the picture's `alt` is therefore
 * empty, so that the words aren't announced twice; without one the `alt` carries them.
 */
import { useMemo, useState } from 'react'
import { mergeModifiers } from '@/core/utils/classNames'
import { useReconnect } from '@/core/utils/useReconnect'
import { useTranslator } from '@/i18n/localize'
import { CloseIcon } from '@/icons/controls/CloseIcon'
import { documentUrls } from '@/ui/documents/documentUrls'
import { SafeHtml } from '@/ui/SafeHtml'
import { OutsideLink } from '@/ui/text/OutsideLink'
import { withTargetLinks, wordsOf } from './bannerMarkup'
import type { BannerContent } from './bannerRecords'
import { groundSizes } from './groundSizes'
import './banners.css'

interface BannerViewProps {
  readonly banner: BannerContent
  readonly groundId: string
  /** Where a tap leads. */
  readonly target: string | undefined
  readonly isLazy?: boolean
  readonly onClose?: (() => void) | undefined
}

/** A banner on its ground. All of it is one link, except the close button. */
export function BannerView({ banner, groundId, target, isLazy, onClose }: BannerViewProps) {
  const translate = useTranslator()
  const { imgUrl, htmlText = '' } = banner
  // A ground without an entry gets no width or height, so its picture reserves no room before it
  // loads.
  const { modifier, width, height } = groundSizes[groundId] ?? { modifier: 'other' }
  const html = useMemo(() => withTargetLinks(htmlText, target), [htmlText, target])
  // If the HTML yields no words, the translated fallback still gives the link or picture a name.
  const words = useMemo(() => wordsOf(htmlText), [htmlText]) || translate('banner/advertising')
  const picture = imgUrl && documentUrls.pictureUrl(imgUrl)
  // Holds the failed address, not a flag: a banner with a new picture differs from it and is tried
  // at once.
  const [lostPicture, setLostPicture] = useState<string>()
  // Forgetting the failure renders the picture again, which requests it anew.
  useReconnect(() => setLostPicture(undefined))
  // HTML doesn't stand in for a picture that failed or has no usable address. This return must
  // stay below the hooks, which have to run on each render.
  if (imgUrl && (!picture || lostPicture === picture)) return null
  return (
    <div className="ryx-banner">
      <div className={mergeModifiers('ryx-banner__ground', modifier)}>
        {picture ? (
          <img
            className="ryx-banner__picture"
            src={picture}
            fetchPriority="low"
            alt={target ? '' : words}
            width={width}
            height={height}
            loading={isLazy ? 'lazy' : undefined}
            onError={() => setLostPicture(picture)}
          />
        ) : (
          <SafeHtml className="ryx-banner__text" html={html} hasPictures />
        )}
        {target && <OutsideLink className="ryx-banner__link" href={target} aria-label={words} />}
      </div>
      {onClose && (
        <button type="button" className="ryx-banner__close" aria-label={translate('common/close')} onClick={onClose}>
          <CloseIcon />
        </button>
      )}
    </div>
  )
}
