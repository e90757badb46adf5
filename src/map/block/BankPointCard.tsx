import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import { AtmIcon } from '@/icons/contacts/AtmIcon'
import { type BankPoint, enabledOperations } from '../points/bankPoints'
import { selectMapConfig, serverZoneOf } from '../points/mapConfig'
import { shortHours } from '../points/openingHours'
import { kindNameOf } from '../points/pointTexts'
import { PointState } from './BankPointsList'

/** The details of the chosen point, on a phone. */
export function BankPointCard({ point }: { readonly point: BankPoint }) {
  const hours = useSelector(state => shortHours(point, state.locale, serverZoneOf(selectMapConfig(state))))
  const operations = enabledOperations(point)
  return (
    // biome-ignore lint/a11y/noNoninteractiveTabindex: the keys must be able to scroll it
    <section className="ryx-points__card" tabIndex={0} aria-live="polite">
      <h2>{kindNameOf(point)}</h2>
      <p>{point.locality}</p>
      <p>
        <PointState point={point} /> {hours && `· ${hours}`}
      </p>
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
