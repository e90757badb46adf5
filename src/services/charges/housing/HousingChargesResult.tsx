/*
 * Shows the housing bills found by a search as a searchable list with pages, and one chosen bill
 * in a sheet from which it can be printed or paid. The store connects the two: a click on a row
 * saves the charge and opens the sheet, and the sheet reads the charge back from there. The list's
 * place, its status and its bills all come from `searchRequisitesResult`.
 */
import { path } from '@/core/api/path'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useNewDocuments } from '@/core/omni/newDocuments'
import { useSelector } from '@/core/store/hooks'
import { inRoubles } from '@/documents/charges/chargeRecords'
import { localize, Text } from '@/i18n/localize'
import { accountNumber } from '@/i18n/numbers/productNumbers'
import { localizeText } from '@/i18n/translate'
import { PrintIcon } from '@/icons/documents/PrintIcon'
import { useIsClosed } from '@/navigation/closedPages'
import { ChargeSheet } from '@/payments/charges/ChargeSheet'
import {
  addressParts,
  executorFields,
  executorOf,
  type HousingCharge,
  isBeingPaid,
} from '@/payments/housing/housingCharge'
import { getPaymentUrl } from '@/payments/housing/housingChargePaymentRoute'
import { modalActions, modalShellIds } from '@/platform/modal/modalSlice'
import { navigation } from '@/platform/navigation'
import { Tips } from '@/ui/blocks/Tips'
import { Button } from '@/ui/button/Button'
import { PrintLink } from '@/ui/documents/PrintLink'
import { ModalFrame } from '@/ui/modal/ModalFrame'
import { BillList, type ListPlace } from '../../bills/BillList'
import { BillRow } from '../../bills/BillRow'
import { billStatus, FoundCharges, usualPageSize } from '../ChargesFrame'
import { chargeSearchActions } from '../requisites/chargeSearchActions'
import { requisitesActions } from '../requisites/requisitesSlice'
import { housingActions } from './housingSlice'

const sheet = modalShellIds.CHARGE_HOUSING

/**
 * The order here is the order of the rows in the sheet. Each name is both a key of the values in
 * `rowsOf` and the end of a text key under `charges/housing/item`, so a new field needs a text as
 * well.
 */
const sections = {
  general: [
    'billFor',
    'docRest',
    'serviceName',
    'period',
    'amount',
    'debtOrAdvance',
    'totalWithDebt',
    'payDocNumber',
    'unifiedAccountNumber',
    'payDocId',
    'manOrgAccountNumber',
    'serviceId',
  ],
  consumer: [
    'consumerIEInn',
    'consumerLEName',
    'consumerLEInn',
    'consumerLEKpp',
    ...addressParts,
    'address',
    'kbk',
    'numberBudgetaryAccount',
    'isCapitalRepair',
  ],
  executor: [
    ...executorFields,
    'payeeInn',
    'payeeKpp',
    'bankName',
    'payeeName',
    'bankBic',
    'account',
    'bankCorAcc',
    'postAddress',
  ],
} as const

function rowsOf(charge: HousingCharge) {
  // May be more than a flag: `true` is shown as the word for yes, `false` and an empty value give
  // no value, and anything else is shown as it came.
  const { isCapitalRepair } = charge
  // The raw charge is spread first, so the formatted accounts and sums below replace its own
  // values.
  const values = {
    ...charge,
    account: accountNumber(charge.account),
    bankCorAcc: accountNumber(charge.bankCorAcc),
    docRest: inRoubles(charge.docRest),
    amount: inRoubles(charge.amount),
    debtOrAdvance: inRoubles(charge.debtOrAdvance),
    totalWithDebt: inRoubles(charge.totalWithDebt),
    isCapitalRepair: isCapitalRepair === true ? localizeText('common/yes') : isCapitalRepair || undefined,
  }
  // Each section begins with a row that has its title as the name and `%HEADER%` as the value,
  // followed by its fields.
  return (['general', 'consumer', 'executor'] as const).flatMap(section => [
    { name: localize(`charges/housing/section/${section}`), value: '%HEADER%' },
    ...sections[section].map(field => ({ name: localize(`charges/housing/item/${field}`), value: values[field] })),
  ])
}

function HousingChargeDetails() {
  // Prefers the bill with the same id from the current results, so an open sheet follows a renewal
  // of the list. If the bill is no longer among them, the copy saved at the click is used.
  const charge = useSelector(({ charges }) => {
    const { modalCharge, searchRequisitesResult } = charges.IP.housing
    return searchRequisitesResult.items.find(({ id }) => id === modalCharge?.id) ?? modalCharge
  })
  const indicators = useSelector(selectData(dataIds.BUDGET_INDICATORS))
  // Can be missing, in which case the payment button is disabled. `charge ?? undefined` turns a
  // null charge into undefined.
  const address = getPaymentUrl(charge ?? undefined, indicators)
  const isClosed = useIsClosed(address)
  // Must stay below the hooks, which have to run in the same order on every render, with or
  // without a charge.
  if (!charge) return null
  const pay = () => {
    modalActions.closeShell(sheet)
    if (address) navigation.move(address)
  }
  const printLink = (
    <PrintLink
      linkOperation={path`uCharges/${charge.id ?? ''}`}
      icon={PrintIcon}
      text={<Text k="charges/housing/item/printButton" />}
    />
  )
  // A bill that is being paid gets a tip instead of the button. Otherwise the button is left out
  // when the payment page is closed, and disabled when there is no address to go to.
  return (
    <ChargeSheet title="charges/modal/header" rows={rowsOf(charge)} printLink={printLink}>
      {isBeingPaid(charge) ? (
        <Tips text={<Text k="charges/modal/paid" />} />
      ) : (
        !isClosed && (
          <Button disabled={!address} onClick={pay}>
            <Text k="charges/housing/item/paymentButton" />
          </Button>
        )
      )}
    </ChargeSheet>
  )
}

function row(charge: HousingCharge, searchWords: readonly string[]) {
  // Pairs a text with its translated label, in the order `[text, label]`, the same as in the line
  // with the document number.
  const line = (name: 'executor' | 'serviceName' | 'address' | 'period', text: string | undefined) =>
    [text, `${localizeText(`charges/housing/search/result/${name}`)}: `] as const
  // The charge is saved before the sheet opens, because the sheet's content is empty without one.
  const open = () => {
    housingActions.setModalCharge(charge)
    modalActions.openShell(sheet)
  }
  return (
    <BillRow
      key={charge.id}
      title={charge.billFor}
      sum={inRoubles(charge.docRest)}
      {...billStatus(isBeingPaid(charge))}
      lines={[
        [charge.payDocNumber, '№ '],
        line('executor', executorOf(charge)),
        line('serviceName', charge.serviceName),
        line('address', charge.address),
        line('period', charge.period),
      ]}
      searchWords={searchWords}
      onClick={open}
    />
  )
}

/**
 * Gives `BillList` the values in which it looks for the typed words. The sum is passed as the
 * record has it, not in the form `inRoubles` gives the row.
 */
function searchedIn(charge: HousingCharge) {
  const { payDocNumber, billFor, docRest, serviceName, address } = charge
  return [payDocNumber, billFor, docRest, serviceName, address, executorOf(charge)]
}

/**
 * Takes a part of the place, so turning a page keeps the search text. A new search text also sets
 * the offset to 0, since the old offset could lie beyond the end of a shorter list.
 */
const setPlace = (place: Partial<ListPlace>) => requisitesActions.setPlace({ kind: 'housing', place })

export function HousingChargesResult() {
  const result = useSelector(({ charges }) => charges.IP.housing.searchRequisitesResult)
  // The size can be missing from the configuration. The `||` where it is used also replaces a 0,
  // which would make no page at all.
  const pageSize = useSelector(selectData(dataIds.CONFIGS)).utilityBill?.utilityBillChargesRowsOnPage
  // Reads the bills again when new documents are reported, so that a bill's state doesn't remain
  // as it was at the search.
  useNewDocuments(() => void chargeSearchActions.readAnew('housing'))
  return (
    <FoundCharges
      title="charges/list/header"
      emptyText="charges/housing/search/result/empty"
      errorText="charges/housing/search/result/error"
      status={result}
      count={result.items.length}
    >
      <BillList
        bills={result.items}
        row={row}
        searchedIn={searchedIn}
        pageSize={pageSize || usualPageSize}
        place={result}
        onSearch={searchText => setPlace({ searchText, pageOffset: 0 })}
        onPage={pageOffset => setPlace({ pageOffset })}
      />
      <ModalFrame id={sheet} classModifiers="full-layout">
        <HousingChargeDetails />
      </ModalFrame>
    </FoundCharges>
  )
}
