import { getIn, isRecord, setIn } from '../utils/paths'

type Item = Readonly<Record<string, unknown>>

/** What of a form's record belongs to the page that shows it on this device. */
const ownEntries: readonly string[] = [
  'registeredFields',
  'secretFields',
  'submitting',
  'syncErrors',
  'active',
  'initial',
]

const secretPaths = ({ secretFields }: Item): readonly string[] =>
  Array.isArray(secretFields) ? secretFields.map(field => `values.${field}`) : []

/** What other devices may know of a form. */
export function sharedPart(form: unknown): unknown {
  if (!isRecord(form)) return form
  const { registeredFields, secretFields, submitting, syncErrors, active, fields, initial, ...shared } = form
  return secretPaths(form).reduce((safe: Item, path) => setIn(safe, path, undefined), shared)
}

/**
 * A form that came from elsewhere, for the page that shows it here: its own part and its secrets stay.
 * Nobody has touched the new values here, so they show no errors yet.
 */
export function withOwnPart(received: unknown, present: unknown): unknown {
  if (!isRecord(received) || !isRecord(present)) return received
  const own = Object.fromEntries(Object.entries(present).filter(([name]) => ownEntries.includes(name)))
  return secretPaths(present).reduce((form: Item, path) => setIn(form, path, getIn(present, path)), {
    ...received,
    ...own,
    fields: {},
  })
}
