import type { OperationDocument, ServiceOperation } from '@/documents/operationRecords'
import { getOperationStatusName } from '@/documents/operationStatus'
import { isTransfer } from '@/documents/operationTypes'

type Item = Partial<OperationDocument>

export const filterGroups = ['type', 'status', 'period'] as const

interface Tests {
  /** Tests operations and planned payments. `request` tests requests. Without its test an entry shows none of them. */
  readonly item?: (item: Item) => unknown
  readonly request?: (request: ServiceOperation) => unknown
}

const entry = <Name extends string>(id: string, group: (typeof filterGroups)[number], name: Name, tests: Tests = {}) =>
  ({ id, group, name: `payments/calendar/${name}`, ...tests }) as const

/** Some states of the bank read the same: a payment on hold is "Исполнено", too. */
const readsLike = (id: string, state: string | undefined) =>
  getOperationStatusName(state) === getOperationStatusName(id)

const inState = <Name extends string>(id: string, name: Name) =>
  entry(id, 'status', name, {
    item: ({ status }) => readsLike(id, status),
    request: ({ clientState }) => readsLike(id, clientState),
  })

const isPeriodic = ({ doPeriodically, payments }: Item) => doPeriodically || payments

export const filterItems = [
  entry('service', 'type', 'services', { item: ({ type }) => type === 'SERVICE' }),
  entry('payments', 'type', 'payments', { item: item => isTransfer(item.type) && !item.isPeriodicChange }),
  inState('processed', 'processed'),
  inState('declined', 'rejected'),
  inState('inprogress', 'inProcess'),
  inState('planned', 'planned'),
  entry('periodic', 'period', 'periodic', { item: isPeriodic }),
  entry('notPeriodic', 'period', 'oneTime', { item: item => !isPeriodic(item), request: () => true }),
  entry('periodicChange', 'type', 'periodModified', { item: ({ isPeriodicChange }) => isPeriodicChange }),
  entry('marks', 'type', 'marks'),
  entry('serviceHistory', 'type', 'serviceHistory', { request: () => true }),
]

/** A record has to pass at least one chosen entry of each group that has any. */
export function filterOf(ids: readonly string[]) {
  const groups = filterGroups
    .map(group => filterItems.filter(one => one.group === group && ids.includes(one.id)))
    .filter(chosen => chosen.length > 0)
  return {
    checkItem: (item: Item) => groups.every(chosen => chosen.some(one => one.item?.(item))),
    checkServiceItem: (request: ServiceOperation) => groups.every(chosen => chosen.some(one => one.request?.(request))),
    showsMarks: ids.length === 0 || ids.includes('marks'),
  }
}
