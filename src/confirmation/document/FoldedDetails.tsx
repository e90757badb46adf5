import { type ReactNode, useEffect, useRef, useState } from 'react'
import { Text } from '@/i18n/localize'
import { Button } from '@/ui/button/Button'

/** The details of a document whose window has already said what matters. */
export function FoldedDetails({ children }: { readonly children: ReactNode }) {
  const [isOpen, setOpen] = useState(false)
  const details = useRef<HTMLDivElement>(null)
  // They begin at the lower edge of a phone's screen, where nobody would see that they have come.
  useEffect(() => {
    if (isOpen) details.current?.scrollIntoView?.({ block: 'nearest' })
  }, [isOpen])
  return (
    <>
      <Button classModifiers="third" aria-expanded={isOpen} onClick={() => setOpen(!isOpen)}>
        <Text k="history/operationDetails" />
      </Button>
      {isOpen && <div ref={details}>{children}</div>}
    </>
  )
}
