import type { ReactNode } from 'react'
import { localizeText } from '@/i18n/translate'
import { popupActions } from '@/platform/dialogs/popupSlice'
import { modalActions } from '@/platform/modal/modalSlice'
import { OutsideLink } from '@/ui/text/OutsideLink'
import '@/ui/blocks/StyledLink.css'

function closeWindows() {
  popupActions.closePopup()
  modalActions.closeModal()
}

/** Makes a link of the page's name in a line that tells where hidden products are found. */
export function withHiddenProductsLink(line: string): ReactNode {
  const name = `«${localizeText('productVisibility/hiddenProducts')}»`
  const [before, after] = line.split(name)
  if (after === undefined) return line
  return (
    <>
      {before}
      <OutsideLink href="/hiddenProducts" className="ryx-link ryx-link--in-text" onClick={closeWindows}>
        {name}
      </OutsideLink>
      {after}
    </>
  )
}
