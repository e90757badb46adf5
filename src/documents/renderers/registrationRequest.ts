/*
 * Builds the rows of a registration request: its type, date and number, then the contract as a
 * viewable attachment if the request has one.
 */
import { historyFields } from '../fields/historyFields'
import type { RegistrationRequest } from '../requestRecords'
import { documentRenderer } from './documentRenderer'

const { attachments, docDate, docNumber, operationType } = historyFields

export const dboApplicationRenderer = documentRenderer<RegistrationRequest>({
  rows: [
    operationType,
    docDate,
    docNumber,
    ({ contractAttach }) =>
      contractAttach && attachments([contractAttach], { name: 'history/contract', withView: true }),
  ],
})
