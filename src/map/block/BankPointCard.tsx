/*
 * Shows one point in full: its name, state, hours, address, distance, phones and services. The
 * texts come from the helpers in the points folder, and parts that are unknown are left out of
 * their line. The kind of the point is the heading when it has no name, and moves to a line below
 * when it has one.
 */
import { useSelector } from '@/core/store/hooks'
import { firstCharToLowerCase } from '@/core/utils/texts'
import { Text } from '@/i18n/localize'
import { AtmIcon } from '@/icons/contacts/AtmIcon'
import { dialledNumber } from '@/ui/text/addresses'
import { type BankPoint, enabledOperations } from '../points/bankPoints'
import { selectMapConfig, serverZoneOf } from '../points/mapConfig'
import { hoursOfToday, shortHours } from '../points/openingHours'
import { addressOfPoint, distanceOf, kindNameOf, phonesOf } from '../points/pointTexts'
import { PointState } from './BankPointsList'

/**
 * Drops undefined and empty parts before joining, so no separator is left hanging: ['Main St',
 * undefined] gives "Main St".
 */
const textOf = (parts: readonly (string | undefined)[]) => parts.filter(Boolean).join(' · ')

/** The details of the chosen point, on a phone. */
export function BankPointCard({ point }: { readonly point: BankPoint }) {
  const config = useSelector(selectMapConfig)
  const locale = useSelector(state => state.locale)
  // The clock is read during the render, so the text stays as it is until something renders the
  // card again.
  const today = hoursOfToday(point, config, Date.now(), locale)
  // A point that is open around the clock gets no hours here, and textOf then skips the gap.
  const hours = point.allDayAvailable ? undefined : shortHours(point, locale, serverZoneOf(config))
  const operations = enabledOperations(point)
  return (
    // biome-ignore lint/a11y/noNoninteractiveTabindex: the keys must be able to scroll it
    <section className="ryx-points__card" tabIndex={0} aria-live="polite">
      <h2>{point.name || kindNameOf(point)}</h2>
      <p>
        <PointState point={point} />
        {today && (
          <>
            {' · '}
            <Text k="map/today" args={[firstCharToLowerCase(today)]} />
          </>
        )}
      </p>
      <p>{textOf([addressOfPoint(point), distanceOf(point)])}</p>
      <p>{textOf([point.name && kindNameOf(point), hours])}</p>
      {phonesOf(point).map(number => (
        <p key={number}>
          <a className="ryx-link" href={`tel:${dialledNumber(number)}`}>
            {number}
          </a>
        </p>
      ))}
      {operations.length > 0 && (
        <>
          <h3>
            <Text k="map/serviceTypes" />
          </h3>
          <ul>
            {operations.map(({ id, name }) => (
              <li key={id}>
                <AtmIcon width={20} /> {name}
              </li>
            ))}
          </ul>
        </>
      )}
    </section>
  )
}
