/*
 * Loads the payment schedule of one credit and shows it in two parts, past before planned, with
 * links for printing and mailing. The data lives in the `credits.schedule` branch of the store:
 * the page starts the fetch, and the parts and links read the result from there. The bank sends
 * either one common list, which is divided here by date and status, or two ready parts. The common
 * list and narrow screens get the list view; ready parts on a wide screen get tables.
 */
import { useLayoutEffect, useMemo, useState } from 'react'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { SendEmailForm } from '@/documents/SendEmailForm'
import { bankToday } from '@/i18n/bankTime'
import { readDay } from '@/i18n/dates/days'
import { Text } from '@/i18n/localize'
import { EmailIcon } from '@/icons/contacts/EmailIcon'
import { PrintIcon } from '@/icons/documents/PrintIcon'
import type { ProductPageProps } from '@/productPages/productKinds'
import { RoutedProduct } from '@/productPages/RoutedProduct'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { LinksList } from '@/ui/blocks/LinksList'
import { documentUrls } from '@/ui/documents/documentUrls'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { ModalContainer } from '@/ui/modal/ModalContainer'
import { FetchStatusView } from '@/ui/status/FetchStatusView'
import { CreditScheduleList } from './CreditScheduleList'
import { CreditScheduleTable } from './CreditScheduleTable'
import { type SchedulePart, type SchedulePay, scheduleActions, schedulePath } from './scheduleSlice'

/** Divides the common list, which is not sorted. Payments that were missed belong to those that are still to be made. */
function divided(pays: readonly SchedulePay[]): Readonly<Record<'fact' | 'plan', SchedulePart>> {
  // `toSorted` returns a copy, which matters because the list belongs to the store and must not be
  // changed in place.
  const sorted = pays.toSorted((one, other) => one.paymentNumber - other.paymentNumber)
  const today = bankToday()
  // A payment is past only if its day is before today and it isn't marked as unpaid. If today is
  // 10 May, one of 3 May with FULL is past, one of 3 May with NOT_PAID is planned, and one of 10
  // May is planned whatever its status. A payment without a readable date counts as today's and so
  // is planned too.
  const isMade = ({ endDate, repaid }: SchedulePay) =>
    (readDay(endDate) ?? today) < today && repaid?.toUpperCase() !== 'NOT_PAID'
  return {
    fact: { paymentsDataList: sorted.filter(isMade) },
    plan: { paymentsDataList: sorted.filter(pay => !isMade(pay)) },
  }
}

/** The past and the planned payments. The past ones are folded, so that the next payment comes first. */
function ScheduleParts({ currencyIso }: { readonly currencyIso: string | undefined }) {
  // `pages` takes the remaining fields, among them `factCurrentPage` and `planCurrentPage`, which
  // are looked up below by a name built from the type.
  const { pays = {}, paysCount, ...pages } = useSelector(({ credits }) => credits.schedule.data)
  const isNarrow = useIsNarrow()
  const common = pays.common?.paymentsDataList
  const isList = isNarrow || Boolean(common?.length)
  // An empty common list counts as none, and the separate parts are used. The memo spares dividing
  // and sorting again when only the page number changes.
  const parts = useMemo(() => (common?.length ? divided(common) : pays), [common, pays])
  const hasPlan = Boolean(parts.plan?.paymentsDataList?.length)
  return (['fact', 'plan'] as const).map(type => {
    // Past payments start folded only if planned ones follow. For a credit with nothing left to
    // pay they are open, as otherwise the page would show just a folded block. A part that the
    // bank left out becomes an empty object, for which the table renders nothing.
    const shared = { type, part: parts[type] ?? {}, isFolded: type === 'fact' && hasPlan }
    return isList ? (
      <CreditScheduleList key={type} {...shared} currencyIso={currencyIso} />
    ) : (
      <CreditScheduleTable key={type} {...shared} page={pages[`${type}CurrentPage`]} pageSize={paysCount} />
    )
  })
}

/**
 * Printing and mailing both refer to the schedule by the `storedDataId` of the last answer, so
 * they concern the schedule now on the page. The dialog closes once sendScheduleByEmail has
 * resolved, after the outcome was reported; if the promise is rejected, it stays open.
 */
function ScheduleLinks({ creditId }: { readonly creditId: string }) {
  const storedDataId = useSelector(({ credits }) => credits.schedule.data.storedDataId)
  const [isMailing, setMailing] = useState(false)
  const close = () => setMailing(false)
  const ways = [
    {
      name: <Text k="creditPays/printVersion" />,
      icon: PrintIcon,
      href: documentUrls.printUrl(schedulePath(creditId), { storedDataId }),
    },
    { name: <Text k="creditPays/sendEmail" />, icon: EmailIcon, onClick: () => setMailing(true) },
  ]
  return (
    <>
      <LinksList links={ways} />
      <ModalContainer isOpen={isMailing} baseHeight={300} onRequestClose={close}>
        <ModalTitle>
          <Text k="creditPays/sendTitle" />
        </ModalTitle>
        <SendEmailForm onSend={email => scheduleActions.sendScheduleByEmail(creditId, email).then(close)} />
      </ModalContainer>
    </>
  )
}

/** Past and future payments, on a wide page as tables if the bank sends them apart. */
export function CreditSchedulePage({ product: { id, currencyIsoCode }, isOnRoute }: ProductPageProps) {
  // Each fetch, a reload included, first puts the starting data back into the slice, so the old
  // payments and page numbers are gone before the answer arrives.
  const { status, error } = useSelector(({ credits }) => credits.schedule)
  // Before the screen is painted, since the slice may hold the schedule of another credit.
  useLayoutEffect(() => void scheduleActions.fetchCreditsSchedule(id), [id])

  // A refusal by the bank brings a list of messages, shown one per line. A failed request leaves
  // no list, and the general text is used.
  const failure = Array.isArray(error) && error.length > 0 ? error.join('\n') : <Text k="creditPays/notAvailable" />
  return (
    <>
      {!isOnRoute && <HeaderBlock plain header={<Text k="credits/creditPays" />} />}
      <FetchStatusView
        state={{ status }}
        textResource={{ error: failure }}
        onReload={() => void scheduleActions.fetchCreditsSchedule(id)}
      >
        <ScheduleLinks creditId={id} />
        <ScheduleParts currencyIso={currencyIsoCode} />
      </FetchStatusView>
    </>
  )
}

export const CreditScheduleRoute = () => <RoutedProduct page={CreditSchedulePage} />
