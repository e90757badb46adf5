import { useSelector } from 'react-redux'
import type { RootState } from '@/core/store/state'
import { BankInfoBlock } from './BankInfoBlock'
import { BottomNavigation } from './BottomNavigation'
import { QuickLinks } from './QuickLinks'

/** The phone's buttons, out of the way of its keyboard; on wide pages how to reach the bank. */
export function AppFooter() {
  const mobile = useSelector(({ app }: RootState) => app.mobile)
  const isKeyboardOpened = useSelector(({ app }: RootState) => app.isKeyboardOpened)
  if (isKeyboardOpened) return null
  return (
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
  )
}
