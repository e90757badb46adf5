import { useIsNarrow } from '@/core/store/hooks'
import { HideWhenKeyboardOpen } from '@/forms/fields/HideWhenKeyboardOpen'
import { BankInfoBlock } from './BankInfoBlock'
import { BottomNavigation } from './BottomNavigation'
import { QuickLinks } from './QuickLinks'

/** The phone's buttons, out of the way of its keyboard; on wide pages how to reach the bank. */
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
