/*
 * Shows the providers of one group in a modal, a page at a time. The group comes from the data of
 * the modal in the store, while the place in the list is local state that the list and the page
 * picker share.
 */
import { useState } from 'react'
import { useSelector } from '@/core/store/hooks'
import { Text } from '@/i18n/localize'
import type { ServiceRecord } from '@/payments/providers/serviceRecords'
import { modalActions } from '@/platform/modal/modalSlice'
import { Button } from '@/ui/button/Button'
import { List, type ListEntry } from '@/ui/list/List'
import { ListRow } from '@/ui/list/ListRow'
import { SelectPage } from '@/ui/list/SelectPage'
import { ServiceMarks } from '@/ui/list/ServiceMarks'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { ModalButtons } from '@/ui/modal/DialogModal'

/**
 * The list and the page picker must use the same size, or the picker would count other pages than
 * the list shows.
 */
const pageSize = 10
const close = () => modalActions.closeModal()

/**
 * The numbers start from 1. The id is encoded so that a character such as "/" in it cannot split
 * the address, and a click closes the modal as well as following the link.
 */
const ServiceIndexedListItem = ({ item, realIndex }: ListEntry<ServiceRecord>) => (
  <ListRow
    title={
      <>
        {realIndex + 1}. {item.name}
        <ServiceMarks {...item} />
      </>
    }
    text={item.recipient}
    to={`/service/${encodeURIComponent(item.id)}`}
    onClick={close}
  />
)

/** The providers of one group, numbered. */
export function AllServicesModal() {
  // The modal's data may be absent, in which case the list is empty and the title blank.
  const { services = [], groupName } = useSelector(({ modal }) => modal.data?.allServices) ?? {}
  const [offset, setOffset] = useState(0)
  return (
    <>
      <ModalTitle>{groupName}</ModalTitle>
      <List items={services} item={ServiceIndexedListItem} keyProperty="id" limit={pageSize} offset={offset} />
      <SelectPage value={offset} count={services.length} pageSize={pageSize} onChange={setOffset} />
      <ModalButtons>
        <Button classModifiers="second" onClick={close}>
          <Text k="common/close" />
        </Button>
      </ModalButtons>
    </>
  )
}
