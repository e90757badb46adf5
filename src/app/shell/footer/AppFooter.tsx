import { useIsNarrow } from '@/core/store/hooks'
import { HideWhenKeyboardOpen } from '@/forms/fields/HideWhenKeyboardOpen'
import { BankInfoBlock } from './BankInfoBlock'
import { BottomNavigation } from './BottomNavigation'
import { QuickLinks } from './QuickLinks'

/** On a phone the bottom buttons, which are hidden while the keyboard is open. On a wide page the bank's contacts. */
export function AppFooter() {
  const mobile = useIsNarrow()
  return (
    <HideWhenKeyboardOpen>
      <footer className="ryx-footer">
        {mobile ? (
          <BottomNavigation />
        ) : (
          <>
            <QuickLinks />
            <BankInfoBlock />
          </>
        )}
      </footer>
    </HideWhenKeyboardOpen>
  )
}
