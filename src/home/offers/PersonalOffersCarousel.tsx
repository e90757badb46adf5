/*
 * Shows the bank's personal offers in turn, moved by a timer or by the arrows, and lets the
 * customer open or refuse the current one. The list is worked out on each render from the services
 * and the two product lists in the store, newest first. The place in it is kept in the store as
 * well, so carousels on the page at the same time would share it. All moves go through step, which
 * keeps the place within the list.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { type Modifier, mergeModifiers } from '@/core/utils/classNames'
import { useMountEffect } from '@/core/utils/useMountEffect'
import { localize, Text, useTranslator } from '@/i18n/localize'
import { ChevronLeftIcon } from '@/icons/controls/ChevronLeftIcon'
import { ChevronRightIcon } from '@/icons/controls/ChevronRightIcon'
import { popupService } from '@/platform/dialogs/popupService'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { usePageData } from '@/ui/data/useData'
import { SafeHtml } from '@/ui/SafeHtml'
import {
  getOffers,
  isDepositType,
  nameOfOffer,
  newestFirst,
  type OfferType,
  openPersonalOffer,
  type PersonalOfferRecord,
  refusePersonalOffer,
  selectHasOffers,
  setOfferIndex,
} from './personalOffers'
import './PersonalOffersCarousel.css'

/**
 * In milliseconds, so an offer stays for half a minute.
 */
const showTime = 30_000

interface PersonalOfferItemProps {
  readonly offer: PersonalOfferRecord
  readonly isActive: boolean
  readonly onRefuse: () => void
}

/**
 * All offers are rendered and the inactive ones hidden, so a move only switches the attribute and
 * the class.
 */
function PersonalOfferItem({ offer, isActive, onRefuse }: PersonalOfferItemProps) {
  const key = isDepositType(offer) ? 'personalOffer/linkOpenDeposit' : 'personalOffer/linkOpenCredit'
  return (
    <div className={mergeModifiers('ryx-promo__item', isActive && 'active')} hidden={!isActive}>
      <SafeHtml className="ryx-promo__content" html={offer.htmlText ?? ''} />
      <div className="ryx-promo__actions">
        <StyledLink className="ryx-promo__action" onClick={() => void openPersonalOffer(offer)}>
          <Text k={key} args={[nameOfOffer(offer)]} />
        </StyledLink>
        <StyledLink className="ryx-promo__action--cancel" onClick={onRefuse}>
          <Text k="personalOffer/linkCancel" />
        </StyledLink>
      </div>
    </div>
  )
}

interface PersonalOffersCarouselProps {
  /** Shows only offers of this kind. */
  readonly offerType?: OfferType
  readonly classModifiers?: Modifier<never>
}

/** The bank's offers for this customer, one at a time. */
export function PersonalOffersCarousel({ offerType, classModifiers }: PersonalOffersCarouselProps) {
  const translate = useTranslator()
  const userServices = useSelector(selectData(dataIds.USER_SERVICES))
  const depositTypes = useSelector(selectData(dataIds.DEPOSIT_TYPES))
  const creditPrograms = useSelector(selectData(dataIds.CREDIT_PROGRAMS))
  const index = useSelector(({ personalOffer }) => personalOffer.index)
  // Undefined means that it isn't yet known whether there are offers, which differs from knowing
  // that there are none. Nothing is shown until then.
  const isKnown = useSelector(state => selectHasOffers(state) !== undefined)
  // The number itself is never shown. Its change restarts the timer after a refusal.
  const [refusals, countRefusal] = useState(0)

  const offers = newestFirst(getOffers({ userServices, depositTypes, creditPrograms, offerType }))
  // The list can become shorter than the stored index: with index 2 and two offers left, the
  // active one is 1. An empty list gives -1, which is never rendered.
  const active = Math.min(index, offers.length - 1)
  // Goes round at both ends. The length is added because a remainder of a negative number is
  // negative: with three offers, back from 0 is (0 - 1 + 3) % 3 = 2, and on from 2 is 0.
  const step = (by: number) => {
    // The timer also runs while nothing is shown, and a remainder by zero would store NaN as the
    // index.
    if (offers.length > 0) setOfferIndex((active + by + offers.length) % offers.length)
  }

  usePageData([dataIds.DEPOSIT_TYPES, dataIds.CREDIT_PROGRAMS])
  // The index outlives the component in the store, so each opening has to go back to the newest
  // offer.
  useMountEffect(() => {
    setOfferIndex(0)
  })
  // Sees the offers and the active place of the latest render. A plain closure in the interval
  // would keep those of the render that started it, and as a dependency it would restart the time
  // with each render.
  const showNext = useEffectEvent(() => step(1))
  // Starts the time anew, so that an offer to which the customer has turned is shown for its full time.
  // biome-ignore lint/correctness/useExhaustiveDependencies: each change restarts the time
  useEffect(() => {
    const interval = setInterval(() => showNext(), showTime)
    return () => clearInterval(interval)
  }, [index, refusals])

  // Nothing is sent without a yes. The refusal is counted before the request, so the time restarts
  // at once and doesn't wait for the bank. The index alone wouldn't do that, as it stays the same
  // when another offer moves into the place of a refused one.
  const refuse = async (offer: PersonalOfferRecord) => {
    const question = {
      text: localize('personalOffer/cancelConfirm', nameOfOffer(offer)),
      confirm: localize('popup/answer/refuse'),
      cancel: localize('popup/answer/keep'),
    }
    if (!(await popupService.askYesOrNo(question))) return
    countRefusal(refusals + 1)
    await refusePersonalOffer(offer)
  }

  // Stands after all hooks, since React needs them in the same order in each render.
  if (offers.length === 0 || !isKnown) return null
  // The key joins the type and the id, so a deposit and a credit with equal ids stay apart.
  return (
    <section className={mergeModifiers('ryx-promo', classModifiers)}>
      {offers.map((offer, place) => (
        <PersonalOfferItem
          key={`${offer.entityType} ${offer.id}`}
          offer={offer}
          isActive={place === active}
          onRefuse={() => void refuse(offer)}
        />
      ))}
      {offers.length > 1 && (
        <div className="ryx-promo__arrows">
          <button
            type="button"
            className="ryx-promo__arr ryx-promo__arr--prev"
            aria-label={translate('personalOffer/linkPrevious')}
            onClick={() => step(-1)}
          >
            <ChevronLeftIcon />
          </button>
          <button
            type="button"
            className="ryx-promo__arr ryx-promo__arr--next"
            aria-label={translate('personalOffer/linkNext')}
            onClick={() => step(1)}
          >
            <ChevronRightIcon />
          </button>
        </div>
      )}
    </section>
  )
}
