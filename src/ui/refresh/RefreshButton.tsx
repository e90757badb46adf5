import { useSelector } from '@/core/store/hooks'
import type { RootState } from '@/core/store/state'
import { mergeClasses, mergeModifiers } from '@/core/utils/classNames'
import { useTranslator } from '@/i18n/localize'
import { ReloadIcon } from '@/icons/controls/ReloadIcon'
import './RefreshButton.css'

interface RefreshButtonProps {
  readonly onClick: () => void
  readonly isBusy?: boolean
  readonly disabled?: boolean
}

/** Fetches the page's data again; the icon turns while it is busy. */
export function RefreshButton({ onClick, isBusy = false, disabled }: RefreshButtonProps) {
  const name = useTranslator()('common/reload')
  return (
    <button
      type="button"
      className={mergeClasses('ryx-round-button', mergeModifiers('ryx-refresh', isBusy && 'busy'))}
      aria-label={name}
      aria-busy={isBusy}
      title={name}
      disabled={disabled}
      onClick={onClick}
    >
      <ReloadIcon />
    </button>
  )
}

export const isLoading = ({ appLoader }: RootState): boolean => appLoader.isVisible || appLoader.isReady

/** A refresh button that is busy while anything on the page is loading. */
export const ConnectedLoader = (props: Omit<RefreshButtonProps, 'isBusy'>) => (
  <RefreshButton {...props} isBusy={useSelector(isLoading)} />
)
