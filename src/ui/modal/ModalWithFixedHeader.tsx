import { useSelector } from '@/core/store/hooks'
import { Logo } from '@/platform/loader/Logo'
import { ModalContainer, type ModalContainerProps } from './ModalContainer'

interface ModalWithFixedHeaderProps extends ModalContainerProps {
  /** The bank's logo above the content; the shared window may also ask for it in its data. */
  readonly showLogo?: boolean
  /** A small logo, on narrow pages only. */
  readonly showSmallLogo?: boolean
}

const defaultToY = 33

/** A window for whole pages: its sheet always reaches up to `toY`, and its `modalHeader` doesn't scroll. */
export function ModalWithFixedHeader({
  toY,
  showLogo = false,
  showSmallLogo = false,
  children,
  ...window
}: ModalWithFixedHeaderProps) {
  const toYOfData = useSelector(({ modal }) => modal.data?.toY)
  const wantsLogo = useSelector(({ modal }) => window.isOpen === undefined && modal.showLogo === true)
  const place = toY || (typeof toYOfData === 'number' && toYOfData) || defaultToY
  return (
    <ModalContainer {...window} toY={place}>
      {(showLogo || wantsLogo) && <Logo classModifiers={['mobile', 'auth']} />}
      {showSmallLogo && (
        <div className="mobile-only">
          <Logo classModifiers={['mobile', 'auth', 'small']} />
        </div>
      )}
      {children}
    </ModalContainer>
  )
}
