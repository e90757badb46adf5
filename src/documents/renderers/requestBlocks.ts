import type { DocumentFields } from '../documentRecords'
import { historyFields } from '../fields/historyFields'
import type { Delivery } from '../requestRecords'
import type { Aliases, RowBuilder } from './documentRenderer'

const { branch, client, clientDocument, custom, docDate, docNumber, operationType } = historyFields

export const branchAliases = {
  fromBranchName: ['fromBranchName', 'branchName'],
  fromBranchBic: ['fromBranchBic', 'branchBic'],
} as const satisfies Aliases<DocumentFields>

export const branchRow: RowBuilder<DocumentFields> = ({ fromBranchName: name, fromBranchBic: bic }) =>
  branch({ name, bic })

/** With these rows most requests for a bank service begin. */
export const requestHead: readonly RowBuilder<DocumentFields>[] = [
  operationType,
  docDate,
  docNumber,
  branchRow,
  client,
  clientDocument,
]

/** How and at which office the customer gets what he has ordered. */
export const deliveryWay: RowBuilder<Delivery> = ({ deliveryRule, deliveryRegion, deliveryDivision }) => [
  custom(deliveryRule, 'delivery/deliveryType'),
  custom(deliveryRegion, 'delivery/deliveryRegion'),
  custom(deliveryDivision, 'delivery/deliveryDivision'),
]
