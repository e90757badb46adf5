/*
 * Draws the picker of a region above the catalogue. It keeps no choice of its own: the value comes
 * from the parent, and a change goes to `servicesActions`.
 */
import { useId, useMemo } from 'react'
import { Select } from '@/forms/choices/Select'
import { FieldFrame } from '@/forms/frame/FieldFrame'
import { useTranslator } from '@/i18n/localize'
import type { NamedRecord } from '@/payments/providers/serviceRecords'
import { servicesActions } from './serviceChoices'

interface SelectServiceRegionProps {
  readonly items: readonly NamedRecord[]
  /** The id of the chosen region; empty for all of them. */
  readonly value: string
}

/** Narrows the catalogue to the providers of one region. */
export function SelectServiceRegion({ items, value }: SelectServiceRegionProps) {
  // Ties the label of the frame to the select.
  const id = useId()
  const allRegions = useTranslator()('components/selectServiceRegion/all')
  // The entry for all regions has the empty id, so it is the one selected when `value` is empty.
  // This is also the way back to all of them, since the clear button is hidden.
  const regions = useMemo(() => [{ id: '', name: allRegions }, ...items], [allRegions, items])
  return (
    <FieldFrame labelText="components/selectServiceRegion/label" labelHtmlFor={id} classModifiers="picker" isDirt>
      <Select
        id={id}
        value={value}
        items={regions}
        attributeValue="id"
        label="components/selectServiceRegion/label"
        hideClearButton
        onChange={regionId => servicesActions.regionChange(String(regionId ?? ''))}
      />
    </FieldFrame>
  )
}
