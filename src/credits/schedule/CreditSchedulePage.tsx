import { useLayoutEffect, useState } from 'react'
import { useSelector } from '@/core/store/hooks'
import { SendEmailForm } from '@/documents/SendEmailForm'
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
import { scheduleActions, schedulePath } from './scheduleSlice'

function ScheduleTables() {
  const { pays, paysCount, ...pages } = useSelector(({ credits }) => credits.schedule.data)
  return (['fact', 'plan'] as const).map(type => (
    <CreditScheduleTable
      key={type}
      type={type}
      part={pays?.[type] ?? {}}
      page={pages[`${type}CurrentPage`]}
      pageSize={paysCount}
    />
  ))
}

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
          <Text k="bankingDetails/sendByEmail" />
        </ModalTitle>
        <SendEmailForm onSend={email => scheduleActions.sendScheduleByEmail(creditId, email).then(close)} />
      </ModalContainer>
    </>
  )
}

/** Past and future payments: one list or two tables, depending on what the bank sends. */
export function CreditSchedulePage({ product: { id, currencyIsoCode }, isOnRoute }: ProductPageProps) {
  const { status, error, data } = useSelector(({ credits }) => credits.schedule)
  // Before the screen is painted, since the slice may hold the schedule of another credit.
  useLayoutEffect(() => void scheduleActions.fetchCreditsSchedule(id), [id])

  const common = data.pays?.common?.paymentsDataList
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
        {common?.length ? <CreditScheduleList paysList={common} currencyIso={currencyIsoCode} /> : <ScheduleTables />}
      </FetchStatusView>
    </>
  )
}

export const CreditScheduleRoute = () => <RoutedProduct page={CreditSchedulePage} />
