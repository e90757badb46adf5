import { type Amount, parseAmount } from '@/core/money'
import { isRecord } from '@/core/utils/paths'
import type { OperationDocument } from '@/documents/operationRecords'
import { inFieldForm } from './prepareFields'
import { firstPartOf, type Values } from './serviceFields'
import { servicePaymentFieldNames } from './servicePaymentFieldNames'
import type { ServiceStep } from './servicePaymentSlice'

export interface ServiceTemplate {
  readonly name: string
  readonly model?: Values & { readonly fieldValues?: Values }
}

type Form = Pick<ServiceStep, 'fields' | 'defaults'>

const { additionalFields: own } = servicePaymentFieldNames

/** Converts the values to the way their fields hold them. */
const forFields = (values: Values, { fields }: Form): Values =>
  Object.fromEntries(
    Object.entries(values).map(([id, value]) => {
      const field = fields.find(one => one.id === id)
      return [id, inFieldForm(value, field)]
    }),
  )

/** Compares only the first part of the ids, since the others may differ from one payment to the next. */
const byFirstPart = (kept: Values, id: string) =>
  Object.entries(kept).find(([other]) => firstPartOf(other) === firstPartOf(id))?.[1]

/** Adds what `find` returns for each field of the form that has no value yet. */
function completed(kept: Values, form: Form, find: (id: string) => unknown): Values {
  const found = Object.keys(form.defaults)
    .filter(id => !kept[id])
    .map(id => [id, find(id)])
    .filter(([, value]) => value)
  return forFields({ ...kept, ...Object.fromEntries(found) }, form)
}

function asAmount(amount: unknown, { fields }: Form): Values {
  const field = fields.find(({ isAmount }) => isAmount)
  return field && amount ? { [field.id]: parseAmount(amount) } : {}
}

export function fromTemplate({ name, model = {} }: ServiceTemplate, form: Form): Values {
  const { fieldValues = {}, amount, from } = model
  const find = (id: string) =>
    form.defaults[id] ? byFirstPart(fieldValues, id) : fieldValues[firstPartOf(id)] || model[firstPartOf(id)]
  return {
    ...completed(fieldValues, form, find),
    ...(amount ? { amount: parseAmount(amount) } : {}),
    [own.from]: from,
    [own.templateName]: name,
  }
}

const paidValues = ({ fieldValues = [] }: OperationDocument): Values =>
  Object.fromEntries(fieldValues.flatMap(({ id, value }) => (id ? [[id, value]] : [])))

const numberKinds: readonly (string | undefined)[] = ['number', 'regular', 'regexpr']

/**
 * The account or phone number that the last payment was for, which is the first text of the form. Sums and readings are
 * other ones each time.
 */
export function fromLastPayment(operation: OperationDocument, form: Form): Values {
  const account = form.fields.find(({ reqType }) => numberKinds.includes(reqType))
  const value = account && !form.defaults[account.id] && byFirstPart(paidValues(operation), account.id)
  return value ? forFields({ [account.id]: value }, form) : {}
}

/** When an automatic payment is changed, its own sum and source are used. */
export function fromOperation(operation: OperationDocument, form: Form, isChanged = false): Values {
  const paid = paidValues(operation)
  const { fromId, amount }: { readonly fromId?: string; readonly amount?: Amount | null } =
    (isChanged && operation.autoPayment) || operation
  return { ...completed(paid, form, id => byFirstPart(paid, id)), ...asAmount(amount, form), [own.from]: fromId }
}

export function fromQrCode(payload: Values, form: Form): Values {
  const entries = Object.entries(payload).flatMap(([name, value]): readonly (readonly [string, unknown])[] =>
    name === 'params' && isRecord(value) ? Object.entries(value) : [[name, value]],
  )
  const byName = new Map(entries.map(([name, value]) => [name.toLowerCase(), value]))
  const named = form.fields.map(({ id, aliaceQR }) => [id, aliaceQR && byName.get(aliaceQR.toLowerCase())])
  return { ...forFields(Object.fromEntries(named.filter(([, value]) => value)), form), ...asAmount(payload.sum, form) }
}
