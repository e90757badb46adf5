/*
 * Shows a statement that is already described in the transactions state, without starting a
 * request when it opens. The address must match the asked statement, and the presence of its days
 * then decides between the period layout and the mini statement. In the period layout the
 * directions come from the shared statement form and narrow the rows, while totals and balances
 * come from the state unchanged. Saving and sending work from the formed statement, so they stay
 * out of sight until it exists.
 */
import { useState } from 'react'
import { useSelector } from '@/core/store/hooks'
import { SendEmailForm } from '@/documents/SendEmailForm'
import { serverDate } from '@/i18n/dates/format'
import { productKindDative } from '@/i18n/details'
import { Text, useTranslator } from '@/i18n/localize'
import { shortCardNumber } from '@/i18n/numbers/productNumbers'
import { useParams } from '@/navigation/RoutedPage'
import { Navigate } from '@/platform/routerAdapter'
import type { ProductRecord } from '@/products/productRecords'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { Button } from '@/ui/button/Button'
import { documentUrls } from '@/ui/documents/documentUrls'
import { canShareFiles, shareDocument } from '@/ui/documents/shareDocument'
import { ListComponent } from '@/ui/list/ListComponent'
import { ModalTitle } from '@/ui/modal/AnimatedModal'
import { ModalWithFixedHeader } from '@/ui/modal/ModalWithFixedHeader'
import { Page } from '@/ui/page/Page'
import { directionWords } from '../filter/filterWords'
import { FilterWords } from '../filter/ListFilter'
import type { Direction } from '../filter/operationsFilter'
import { BankTimeNote } from './BankTimeNote'
import { balanceLines, totalLines } from './footerLines'
import { selectFormedStatement, sendStatementByEmail } from './formedStatement'
import { MiniStatementBlock } from './MiniStatementBlock'
import { Lines, selectFigures } from './StatementFooter'
import { StatementViewItem } from './StatementViewItem'
import { statementForm } from './statementForm'
import { findProduct } from './statementKinds'
import { useStatementRows } from './statementRows'
import { transactionsActions } from './transactionsSlice'

const pageSize = 250
/**
 * One shared array keeps the default the same object between renders. A literal `[]` in the
 * destructuring would give `useStatementRows` a new array on each render.
 */
const noDirections: readonly Direction[] = []

function SaveOrSend() {
  const statement = useSelector(selectFormedStatement)
  const [isOpen, setOpen] = useState(false)
  // This return comes after the hooks, which must run in the same order on each render.
  if (!statement) return null

  // The dialog opens in either case, so e-mail and saving remain available whether or not a file
  // can be shared. Where sharing is possible, it starts as well and isn't awaited.
  const open = () => {
    setOpen(true)
    if (!canShareFiles()) return
    const url = documentUrls.printUrl(statement.path, statement.params)
    void shareDocument({
      url,
      name: 'statement.pdf',
      title: 'transactions/statement2',
      failure: 'common/downloadError',
    })
  }
  return (
    <>
      <Button classModifiers="second" aria-haspopup="dialog" onClick={open}>
        <Text k="transactions/saveOrSend" />
      </Button>
      <ModalWithFixedHeader isOpen={isOpen} toY={60} onRequestClose={() => setOpen(false)}>
        <ModalTitle>
          <Text k="transactions/view/sendTitle" />
        </ModalTitle>
        <div className="ryx-statement-form">
          <SendEmailForm onSend={email => sendStatementByEmail(statement, email)} />
          <StyledLink
            className="ryx-button ryx-button--second"
            to={documentUrls.downloadUrl(statement.path, statement.params)}
          >
            <Text k="confirmations/save" />
          </StyledLink>
        </div>
      </ModalWithFixedHeader>
    </>
  )
}

function PeriodStatement({ product }: { readonly product: ProductRecord }) {
  const figures = useSelector(selectFigures)
  // The directions live in `statementForm`, not in the address or the asked statement, so they
  // carry over from an earlier page only if its form kept the values on unmounting.
  const { operationType = noDirections } = useSelector(statementForm.values)
  const rows = useStatementRows(operationType)
  const offset = useSelector(({ transactions }) => transactions.offset)
  // Repeats the request with the days that were asked for, not with those now in the form, so the
  // rows still match the header. Without days it does nothing.
  const reload = () => figures.asked?.days && transactionsActions.fetchTransactions(figures.asked, figures.asked.days)
  // The totals stand above the list even when it is empty, while the balances below need loaded
  // rows. Neither is given the directions, so hiding rows doesn't change the sums.
  return (
    <>
      <Lines
        header={
          <Text
            k="transactions/statementHeader"
            args={[serverDate(figures.asked?.days?.beginDate), serverDate(figures.asked?.days?.endDate)]}
          />
        }
        lines={totalLines(figures, true)}
      />
      <SaveOrSend />
      <FilterWords
        words={directionWords(operationType)}
        onUndo={() => {
          // Clearing the directions changes which rows are listed, so the offset has to go back to
          // the start. An offset of 250 would otherwise open the second page of a different list.
          statementForm.change('operationType', [])
          transactionsActions.setOffset(0)
        }}
      />
      <ListComponent
        className="tarvik-transactions"
        items={rows}
        itemComponent={StatementViewItem}
        textResource={{
          header: <Text k="transactions/listHeader" />,
          empty: <Text k="transactions/empty" />,
        }}
        pages={{ pageSize, value: offset, onChange: transactionsActions.setOffset }}
        onReload={reload}
      />
      {figures.hasRows && <Lines lines={balanceLines(figures, product)} />}
    </>
  )
}

/** Shows the statement that was requested on the previous page, or returns to that page if there is none. */
export function StatementViewPage() {
  const translate = useTranslator()
  const { product: kind, productId = '' } = useParams()
  const asked = useSelector(({ transactions }) => transactions.asked)
  // `findProduct` runs only with an asked statement; without one the selector returns undefined
  // and the check below redirects.
  const product = useSelector(state => asked && findProduct(state, asked))
  // Both kind and id must match the address, or the page would show one product's figures under
  // the address of another.
  if (!asked || !product || asked.kind !== kind || asked.id !== productId) {
    return <Navigate to={`/transactions/${encodeURIComponent(productId)}`} />
  }
  // A mini statement is asked for without days, so their absence selects its block. Both lists use
  // the same page size.
  return (
    <Page title={translate('transactions/view/title', `${productKindDative(kind)} ${shortCardNumber(product)}`)}>
      <BankTimeNote />
      {asked.days ? (
        <PeriodStatement product={product} />
      ) : (
        <>
          <SaveOrSend />
          <MiniStatementBlock pageSize={pageSize} />
        </>
      )}
    </Page>
  )
}
