/*
 * Turns the given currencies into items for a `ProductPicker`, with the code as the id and the
 * currency's full name as the label.
 */
import { useMemo } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { currencyFull } from '@/i18n/money/currencies'
import { useData } from '@/ui/data/useData'
import { ProductPicker, type ProductPickerProps } from '../pickers/ProductPicker'
import { anyField } from '../state/declareForm'

interface CurrencyItem {
  readonly id: string | number
  readonly label: string
}

interface CurrencySelectFieldProps extends Partial<ProductPickerProps<CurrencyItem>> {
  readonly currencies: readonly { readonly code: string | number; readonly isoCode: string }[] | undefined
}

/**
 * Kept outside the component so that the picker gets the same object on every render.
 */
const itemsMap = { title: 'label' } as const

/** The form's field "currency": one of the given currencies. */
export function CurrencySelectField({ currencies, ...props }: CurrencySelectFieldProps) {
  const known = useData(dataIds.CURRENCIES)
  // Built again when the known currencies change, so labels that fell back to the ISO code can
  // then become names.
  const items = useMemo(
    () => currencies?.map(({ code, isoCode }) => ({ id: code, label: currencyFull(isoCode, known) ?? isoCode })),
    [currencies, known],
  )
  // The caller's props come last and may replace the field name, the items or their map.
  return <ProductPicker name={anyField('currency')} items={items} itemsMap={itemsMap} {...props} />
}
