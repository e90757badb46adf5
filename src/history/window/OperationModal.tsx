/*
 * Chooses what an operation's window shows. The page name in the modal state picks a component
 * from a fixed table, and that component gets the operation, the kind of record and the closing
 * callback. A name that is not an operation page renders nothing.
 */
import type { ComponentType } from 'react'
import { type EntityType, entityTypes } from '@/core/data/entityTypes'
import { useSelector } from '@/core/store/hooks'
import { hasOperationPage, type OperationPageName } from '@/documents/operationPageNames'
import { PeriodicPaymentChangeForm } from '../schedule/change/PeriodicPaymentChangeForm'
import { AutoPaymentChangeHistory, AutoPaymentPaymentsList, PeriodicChangeHistory } from '../schedule/changeLists'
import { PeriodicPaymentsList } from '../schedule/PeriodicPaymentsList'
import { CreditEarlyRepaymentPage, CreditRepaymentPage, RecallFpsPage } from './lazyPages'
import { OperationDetails } from './OperationDetails'
import { OperationTemplateForm } from './OperationTemplateForm'
import type { OperationPageProps } from './operationPageProps'
import { SendOperationEmail } from './SendOperationEmail'

/**
 * The `Record` type demands an entry for each `OperationPageName`, so a new name without a
 * component does not compile.
 */
const pages: Readonly<Record<OperationPageName, ComponentType<OperationPageProps>>> = {
  details: OperationDetails,
  template: OperationTemplateForm,
  allPeriodicPayments: PeriodicPaymentsList,
  changePayments: PeriodicPaymentChangeForm,
  changeHistory: PeriodicChangeHistory,
  allAutoPayments: AutoPaymentPaymentsList,
  changeAutoHistory: AutoPaymentChangeHistory,
  sendEmail: SendOperationEmail,
  recallFPS: RecallFpsPage,
  creditRepayment: CreditRepaymentPage,
  creditEarlyRepayment: CreditEarlyRepaymentPage,
}

/**
 * Undefined is ruled out first, because `in` would otherwise look for a key called "undefined".
 */
const isEntityType = (name: string | undefined): name is EntityType => name !== undefined && name in entityTypes

/** The page of an operation's window that `modalActions.setPage` has chosen. */
export function OperationModal({ data, modalMenuClose }: Omit<OperationPageProps, 'entityType'>) {
  // Both selectors stand before the early return, since hooks have to run in the same order on
  // each render.
  const page = useSelector(({ modal }) => modal.page)
  const product = useSelector(({ modal }) => modal.data?.product)
  if (!hasOperationPage(page)) return null
  const Page = pages[page]
  // A product name that is not a known kind falls back to a plain operation.
  const ofWindow = isEntityType(product) ? product : entityTypes.OPERATION
  // The result of a signing has no window data with the kind of the operation.
  const entityType = data.type === 'BROKERTRANSFER' ? entityTypes.BROKERAGEACCOUNTS_OPERATIONS : ofWindow
  return <Page data={data} entityType={entityType} modalMenuClose={modalMenuClose} />
}
