/*
 * Draws a row of shortcuts to the customer's templates and services, mixed with the payment
 * actions the parent supplies. While the lists are awaited it shows placeholders, then replaces
 * them all at once. Own shortcuts come first, the actions next and the remaining shortcuts last,
 * with a reload button in front if a list failed to load. With no more than one entry the row
 * gives way to a simpler block, which can carry a tip on adding templates.
 */
import type { ReactElement } from 'react'
import { type DataId, dataIds } from '@/core/data/dataIds'
import { type DataSlot, selectData } from '@/core/data/dataSlice'
import { fetchData } from '@/core/data/fetchData'
import { useSelector } from '@/core/store/hooks'
import { mergeModifiers } from '@/core/utils/classNames'
import { useReconnect } from '@/core/utils/useReconnect'
import { localize, Text } from '@/i18n/localize'
import { ReloadIcon } from '@/icons/controls/ReloadIcon'
import { rowTile } from '@/icons/tiles/tile'
import { allRoutesSelector } from '@/navigation/routeSelectors'
import { typesThatAre } from '@/ui/data/dataReadiness'
import { OutsideLink } from '@/ui/text/OutsideLink'
import type { ServiceRecord } from '../providers/serviceRecords'
import type { TemplateRecord } from '../templateRecords'
import { FrequentOperationsTip } from './FrequentOperationsTip'
import { frequentShortcuts, placeholderShortcuts, type Shortcut } from './frequentShortcuts'
import { ShortcutRow } from './ShortcutRow'
import './frequent.css'

interface FrequentOperationsSliderProps {
  /**
   * Undefined means that the parent doesn't use this list at all, which differs from a slot whose
   * data is empty: the list is then neither waited for nor offered for reloading.
   */
  readonly templates?: DataSlot<readonly TemplateRecord[]> | undefined
  readonly services?: DataSlot<readonly ServiceRecord[]> | undefined
  /** False while the shortcuts may still change. */
  readonly visible: boolean
  /** The slider has a blue background. */
  readonly isOnBlue?: boolean
  /** Ways to pay that are shown after the customer's own payments. */
  readonly actions?: readonly ReactElement[]
  /** The menu of all transfers stands below. */
  readonly isAboveMenu?: boolean
}

/**
 * With a kind the link has two lines, the name and the kind; without one the name stands alone and
 * loses its class.
 */
function ShortcutLink({ shortcut, isLoading }: { readonly shortcut: Shortcut; readonly isLoading: boolean }) {
  const { href, picture: Picture, name, kind } = shortcut
  return (
    <OutsideLink href={href} className={mergeModifiers('ryx-frequent__link', isLoading && 'loading')}>
      <Picture className="ryx-frequent__picture" />
      <span className={kind ? 'ryx-frequent__name' : undefined}>{name}</span>
      {kind && <span className="ryx-frequent__kind">{kind}</span>}
    </OutsideLink>
  )
}

/**
 * Created once outside the components: a new component type on each render would make React mount
 * the picture again.
 */
const ReloadPicture = rowTile(ReloadIcon)

/** Fetches the customer's own payments again after a failure, as the returning line does. */
function ReloadButton({ lists }: { readonly lists: readonly DataId[] }) {
  // Only the lists that failed are fetched, and the force flag asks for them again despite the
  // earlier attempt.
  const reload = () => void fetchData(lists.map(id => ({ id, forced: true })))
  useReconnect(reload)
  return (
    <button type="button" className="ryx-frequent__link" onClick={reload}>
      <ReloadPicture className="ryx-frequent__picture" />
      <span className="ryx-frequent__name">
        <Text k="frequent/reload" />
      </span>
      <span className="ryx-frequent__kind">
        <Text k="frequent/notLoaded" />
      </span>
    </button>
  )
}

const howToAdd = {
  title: localize('frequent/tips/labelText'),
  text: (
    <>
      {localize.lines('frequent/tips/tip1')}
      {localize.lines('frequent/tips/tip2')}
    </>
  ),
  tipText: localize('frequent/tips/tipText'),
}

/** The payments that the customer makes again and again, each one tap away. */
export function FrequentOperationsSlider({
  templates,
  services,
  visible,
  isOnBlue = false,
  actions = [],
  isAboveMenu = false,
}: FrequentOperationsSliderProps) {
  // Actions take precedence over the menu when both are present, and the result is passed on to
  // both the real and the placeholder shortcuts.
  const neighbour = actions.length > 0 ? 'actions' : isAboveMenu ? 'menu' : undefined
  // Goes into the hidden attribute, so the section stays mounted while the header is stuck.
  const isHidden = useSelector(({ header }) => header.sticked)
  const routes = useSelector(allRoutesSelector)
  const { operationHistoryService, templateCreateService } = useSelector(selectData(dataIds.USER_SERVICES))
  // The customer's own payments come first: if they came later, the others would move away under the finger.
  const isKnown = useSelector(state => {
    // Only the lists the parent passed are checked. If just the services are given, templates that
    // are still awaited don't hold the row back.
    const lists = [...(templates ? [dataIds.TEMPLATES] : []), ...(services ? [dataIds.SERVICES] : [])]
    return typesThatAre('awaited', lists, state).length === 0
  })
  // A failed fetch counts as missing only if there is nothing to show: a slot with the error
  // status but two templates in its data still gives its shortcuts and no reload button.
  const isMissing = (slot: DataSlot<readonly object[]> | undefined) =>
    slot?.status === dataIds.FETCH_ERROR && slot.data.length === 0
  const missing = [
    ...(isMissing(templates) ? [dataIds.TEMPLATES] : []),
    ...(isMissing(services) ? [dataIds.SERVICES] : []),
  ]
  // Stands below the hooks so that their order stays the same whether or not the lists are given.
  if (!templates && !services) return null

  const known = frequentShortcuts({ templates: templates?.data, services: services?.data }, routes, neighbour)
  const placeholders = placeholderShortcuts(neighbour)
  // Placeholders all count as own, which puts them before the actions and, if there are any, keeps
  // the tip away until the real number is known.
  const { shortcuts, ownCount } = isKnown ? known : { shortcuts: placeholders, ownCount: placeholders.length }
  // Until the lists are known each link is drawn as loading. After that, while visible is false,
  // all but the one with the id "all" still are.
  const links = shortcuts.map(shortcut => (
    <ShortcutLink key={shortcut.id} shortcut={shortcut} isLoading={!isKnown || (!visible && shortcut.id !== 'all')} />
  ))
  // The tip needs three things: no own shortcuts, and both the operation history and template
  // creation among the customer's services.
  const canAdd = ownCount === 0 && operationHistoryService && templateCreateService
  // Nothing is drawn without an action, a link or a tip, so no empty section is left on the page.
  if (actions.length + links.length === 0 && !canAdd) return null
  return (
    <section className={mergeModifiers('ryx-frequent', isOnBlue && 'blue')} hidden={isHidden}>
      {actions.length + links.length > 1 ? (
        <>
          <h2 className={isOnBlue ? 'ryx-unseen' : 'ryx-frequent__title'}>
            <Text k="main/my_operations" />
          </h2>
          {/* A new row begins at its start; the old one would stay with the shortcut that was in sight. */}
          <ShortcutRow key={String(isKnown)} isAwaited={!isKnown}>
            {[
              ...(missing.length > 0 ? [<ReloadButton key="reload" lists={missing} />] : []),
              ...links.slice(0, ownCount),
              ...actions,
              ...links.slice(ownCount),
            ]}
          </ShortcutRow>
        </>
      ) : (
        <div className="ryx-frequent__alone">
          {links}
          {canAdd && <FrequentOperationsTip message={howToAdd} />}
        </div>
      )}
    </section>
  )
}
