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

/** The first rows of most requests for a bank service. */
export const requestHead: readonly RowBuilder<DocumentFields>[] = [
  operationType,
  docDate,
  docNumber,
  branchRow,
  client,
  clientDocument,
]

/** How and at which office the customer gets what they have ordered. */
export const deliveryWay: RowBuilder<Delivery> = ({ deliveryRule, deliveryRegion, deliveryDivision }) => [
  custom(deliveryRule, 'delivery/deliveryType'),
  custom(deliveryRegion, 'delivery/deliveryRegion'),
  custom(deliveryDivision, 'delivery/deliveryDivision'),
]
