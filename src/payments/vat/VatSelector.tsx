import { useEffect } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import type { Form } from '@/forms/state/declareForm'
import { pickVat, type VatId, type VatValues, vatItems, vatSelectorVisible, vatSumLabel } from './vat'

interface VatSelectorProps {
  readonly form: Form<VatValues>
  readonly vatId: VatId | undefined
  /** The customer may write the line about VAT into the purpose themselves. */
  readonly withManual?: boolean | undefined
  readonly manualTip?: string | undefined
  /** The VAT can't be chosen before the sum is entered. */
  readonly needsAmount?: boolean
  readonly showsSum?: boolean
}

const itemsMap = { title: 'name' } as const

export function VatSelector({ form, vatId, withManual, manualTip, needsAmount, showsSum }: VatSelectorProps) {
  const rates = useSelector(selectData(dataIds.CONFIGS)).commonTransfer?.extRubTransferRateForCalcVat
  const visible = useSelector(state => vatSelectorVisible(vatId, form.values(state), state))
  const hasAmount = useSelector(state => Boolean(form.values(state).amount))
  const choice = useSelector(state => form.values(state).VatType)
  const sumLabel = useSelector(state => vatSumLabel(form.values(state)))
  const items = vatItems(rates, withManual)
  const tip = choice === 'manualVat' ? manualTip : showsSum && sumLabel

  // A restored form may hold a rate that the bank no longer offers.
  const isUnknown = Boolean(choice) && !items.some(({ id }) => id === choice)
  useEffect(() => {
    if (isUnknown) form.change('VatType', '')
  }, [form, isUnknown])
  // Or the form was left before the customer had answered whether to add the VAT.
  useEffect(() => {
    if (form.values().VatType?.startsWith('not_included')) form.change('VatType', '')
  }, [form])

  return (
    <ProductPicker
      name={form.fields.VatType}
      pickerId="Vat"
      labelText="payments/VatSelectorLabel"
      defaultText="payments/VatSelector/noVat"
      tipText={tip ? <span>{tip}</span> : undefined}
      readOnly={needsAmount && !hasAmount}
      onPick={() => void pickVat(form)}
      items={items}
      itemsMap={itemsMap}
      visible={visible}
      required
      mayStayEmpty
    />
  )
}
