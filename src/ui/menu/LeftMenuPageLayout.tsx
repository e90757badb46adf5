import { type ReactNode, useEffect } from 'react'
import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { Text } from '@/i18n/localize'
import { routeRegistry } from '@/navigation/routeRegistry'
import { routeSelectors } from '@/navigation/routeSelectors'
import { leftInternalMenuActions } from '@/platform/menus/leftInternalMenuSlice'
import { DialogModal } from '../modal/DialogModal'
import { MenuRows, type MenuRowsProps } from './MenuRows'
import { menuPagesOf } from './menuPages'

interface LeftMenuPageLayoutProps extends Pick<MenuRowsProps, 'additionalLinks' | 'counters'> {
  /** Replaces the pages of the current section. */
  readonly pages?: MenuRowsProps['entries'] | undefined
  /** What the column shows at all times, such as a banner. */
  readonly children?: ReactNode
}

const selectHeader = (state: RootState) =>
  routeRegistry.routeConfigs[routeSelectors.currentRoute(state)?.link ?? '']?.subMenuHeader ?? 'app/header'

const close = () => leftInternalMenuActions.close()

/**
 * The side column of a section on a narrow page. The section's list of pages opens in a window while
 * `leftInternalMenu` is open; wide pages draw the same `MenuRows` themselves.
 */
export function LeftMenuPageLayout({ pages, children, ...rows }: LeftMenuPageLayoutProps) {
  const isOpen = useSelector(({ leftInternalMenu }) => leftInternalMenu.isOpen)
  const routes = useSelector(routeSelectors.leftMenu)
  const header = useSelector(selectHeader)
  const pathname = useSelector(({ routing }) => routing.location.pathname)
  // biome-ignore lint/correctness/useExhaustiveDependencies: closes the menu when the page changes
  useEffect(() => close, [pathname])
  return (
    <>
      <DialogModal open={isOpen} onClose={close} title={<Text k={header} />}>
        <MenuRows {...rows} entries={pages ?? menuPagesOf(routes)} onChoose={close} />
      </DialogModal>
      {children}
    </>
  )
}
