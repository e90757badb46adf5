import type { ComponentType } from 'react'
import { type EntityType, entityTypes } from '@/core/data/entityTypes'
import { useSelector } from '@/core/store/hooks'
import { hasOperationPage, type OperationPageName } from '@/documents/operationPageNames'
import { OperationDetails } from './OperationDetails'
import { OperationTemplateForm } from './OperationTemplateForm'
import type { OperationPageProps } from './operationPageProps'
import { SendOperationEmail } from './SendOperationEmail'

const pages: Readonly<Record<OperationPageName, ComponentType<OperationPageProps>>> = {
  details: OperationDetails,
  template: OperationTemplateForm,
  sendEmail: SendOperationEmail,
}

const isEntityType = (name: string | undefined): name is EntityType => name !== undefined && name in entityTypes

/** The part of an operation's window that `modalActions.setPage` changes. */
export function OperationModal({ data, modalMenuClose }: Omit<OperationPageProps, 'entityType'>) {
  const page = useSelector(({ modal }) => modal.page)
  const product = useSelector(({ modal }) => modal.data?.product)
  if (!hasOperationPage(page)) return null
  const Page = pages[page]
  const entityType = isEntityType(product) ? product : entityTypes.OPERATION
  return <Page data={data} entityType={entityType} modalMenuClose={modalMenuClose} />
}
