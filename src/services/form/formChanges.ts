import { isEqual } from '@/core/utils/values'
import type { ServiceField, Values } from './serviceFields'

interface FormBefore {
  readonly fields?: readonly ServiceField[]
  readonly values?: Values
}

interface FormNow extends FormBefore {
  readonly isFSG?: boolean
  readonly valuesIsValid?: boolean
  readonly valid?: Readonly<Record<string, boolean>>
  readonly payAction: (options?: { readonly onchange: boolean }) => void
}

const typedKinds: ReadonlySet<string | undefined> = new Set(['money', 'regular', 'password', 'number', 'text'])

/** Whether the customer types the value. It is sent to the server when they leave the field. */
export const fsgAllowedChangeType = (kind: string | undefined): boolean => typedKinds.has(kind)

const isWholePeriod = (value: unknown): boolean =>
  typeof value === 'object' && value !== null && 'from' in value && 'to' in value && Boolean(value.from && value.to)

/** Sends the form back to the server as soon as the customer has picked something that changes it. */
export function checkFSGProceedPayment(before: FormBefore, now: FormNow) {
  if (!now.isFSG) return
  const { fields = [], values = {}, valid = {}, payAction } = now
  const isPicked = ({ id, reqType }: ServiceField) =>
    !fsgAllowedChangeType(reqType) &&
    !isEqual(values[id], before.values?.[id]) &&
    (reqType !== 'dateRange' || isWholePeriod(values[id]))

  const changing = fields.filter(({ onchange }) => onchange)
  if (changing.length > 0 && changing.every(isPicked)) {
    payAction({ onchange: true })
    return
  }
  const identifying = fields.filter(({ isId }) => isId)
  const isSameForm = identifying.length === (before.fields ?? []).filter(({ isId }) => isId).length
  if (!now.valuesIsValid || !isSameForm || identifying.length === 0) return
  if (identifying.every(field => valid[field.id] && isPicked(field))) payAction()
}
