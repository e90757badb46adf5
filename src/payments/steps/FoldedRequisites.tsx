import { type ReactNode, useState } from 'react'
import { useSelector } from '@/core/store/hooks'
import { selectForm, wrongFields } from '@/forms/state/formSlice'
import { Text } from '@/i18n/localize'
import { unmaskAccountNumber } from '@/i18n/masks/products'
import { accountNumber } from '@/i18n/numbers/productNumbers'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import './FoldedRequisites.css'

interface FoldedRequisitesProps {
  readonly form: string
  /** The fields and the sections of the form that aren't in here. */
  readonly outside: ReadonlySet<string>
  /** Whom the money goes to. It stays in sight, since a stranger's code may have brought it. */
  readonly payee: Partial<Readonly<Record<'name' | 'account' | 'bank', string>>>
  readonly children: ReactNode
}

/** Requisites that came filled in. Folded, unless something in them is missing or wrong. */
export function FoldedRequisites({ form, outside, payee, children }: FoldedRequisitesProps) {
  const [isFolded, setFolded] = useState(true)
  const isWrong = useSelector(state =>
    wrongFields(selectForm(state, form)).some(field => !outside.has(field.replace(/\..*/, ''))),
  )
  const lines = [payee.name, accountNumber(unmaskAccountNumber(payee.account)), payee.bank]
  // It stays open while the customer mends it.
  if (isWrong && isFolded) setFolded(false)
  return (
    <>
      <HeaderBlock
        header={<Text k="history/chargeDetails" />}
        folding={{ state: isFolded, onToggle: () => setFolded(!isFolded), hasArrow: true }}
      >
        <div className="ryx-folded-requisites">{children}</div>
      </HeaderBlock>
      {isFolded && (
        <p className="ryx-folded-requisites__payee">
          {lines.filter(Boolean).map(line => (
            <span key={line}>{line}</span>
          ))}
        </p>
      )}
    </>
  )
}
