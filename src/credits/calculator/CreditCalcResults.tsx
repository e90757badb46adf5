/*
 * Lists the calculated programs with their main figures, and offers a request, a printout, a mail
 * form and the payment table. The results come from the store; name and conditions are looked up
 * in the loaded programs, and the chosen term, amount and payment type in the calculator's form.
 * Mixing these sources works because the calculator clears the results as soon as the form
 * changes.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react'
import { addressOf } from '@/core/address'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { creditPaymentTypes } from '@/core/serverValues'
import { useSelector } from '@/core/store/hooks'
import { getState } from '@/core/store/store'
import type { TextKey } from '@/i18n/dictionary'
import { Text } from '@/i18n/localize'
import { getFormattedAmount } from '@/i18n/money/amounts'
import { convertMonthsToText } from '@/i18n/periods'
import { canOpenPage } from '@/navigation/routeSelectors'
import { navigation } from '@/platform/navigation'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { Button } from '@/ui/button/Button'
import { documentUrls } from '@/ui/documents/documentUrls'
import { scrollHelper } from '@/ui/scroll/scrollHelper'
import { conditionIn, lowestRate } from '../programs/creditPrograms'
import { CreditCalcMailForm } from './CreditCalcMailForm'
import { CreditCalcPaymentTable } from './CreditCalcPaymentTable'
import { amountText, percentText, rateText, termText } from './conditionTexts'
import type { CreditCalcResult } from './creditCalcSlice'
import { creditCalcForm } from './creditCalcSlice'
import './creditCalc.css'

function ProgramResult({ result }: { readonly result: CreditCalcResult }) {
  // One switch opens the mail form and the table together.
  const [isOpen, setOpen] = useState(false)
  const { productId, storedDataId } = result
  const values = useSelector(creditCalcForm.values)
  const canRequest = useSelector(canOpenPage('/openNewCreditRequest'))
  const program = useSelector(selectData(dataIds.CREDIT_PROGRAMS)).find(({ id }) => id === productId)
  // The condition is picked by the currency of the result. Without the program or such a condition
  // there are no limits or rate to show, and the entry is left out.
  const condition = conditionIn(program?.conditions, result.currency?.numCode)
  if (!program || !condition) return null

  const { currency, term, amount, paymentType } = values
  const currencyIso = condition.currency?.isoCode
  // Other payments than these become smaller from month to month.
  const isEven = paymentType === creditPaymentTypes.ANNUITE
  // A note stands below its value: the limits of the program for term and sum, the rate for the
  // payment. pays[0] is the first payment, so where payments shrink the note says that it is the
  // first one.
  const facts: readonly (readonly [name: TextKey, value: string, note?: ReactNode])[] = [
    ['credits/calc/list/term', term ? convertMonthsToText(term) : '', termText(condition)],
    ['credits/calc/list/sum', getFormattedAmount(amount, { currencyIso, softScale: true }), amountText(condition)],
    ['credits/calc/list/rate', rateText(condition)],
    [
      'credits/calc/list/dailyPay',
      getFormattedAmount(result.pays[0], currencyIso),
      <Text
        key="rate"
        k={isEven ? 'credits/calc/list/atRate' : 'credits/calc/list/firstAtRate'}
        args={[percentText(lowestRate(condition))]}
      />,
    ],
  ]
  const apply = () => {
    // The figures travel in the address, from which the request page fills its form. The rate is
    // the lowest of the condition, the same one that the note above shows.
    const query = { programId: productId, currency, term, amount, paymentType, rate: lowestRate(condition) }
    navigation.move(addressOf('/openNewCreditRequest', query))
  }

  return (
    <li className="ryx-credit-result">
      <h3>{program.name}</h3>
      <dl className="ryx-credit-result__facts">
        {facts.map(([name, value, note]) => (
          <div key={name}>
            <dt>
              <Text k={name} />
            </dt>
            <dd>{value}</dd>
            {note && <dd className="ryx-credit-result__note">{note}</dd>}
          </div>
        ))}
      </dl>
      <div className="ryx-credit-result__actions">
        {canRequest && (
          <Button onClick={apply}>
            <Text k="credits/calc/request" />
          </Button>
        )}
        <StyledLink to={documentUrls.printUrl('credits/request', { storedDataId, productId })}>
          <Text k="credits/calc/list/print" />
        </StyledLink>
        <StyledLink onClick={() => setOpen(!isOpen)}>
          {/* The keys are named after the state, not after the action. */}
          <Text k={isOpen ? 'credits/calc/list/showTable' : 'credits/calc/list/hideTable'} />
        </StyledLink>
      </div>
      {isOpen && <CreditCalcMailForm result={result} />}
      {isOpen && <CreditCalcPaymentTable result={result} />}
    </li>
  )
}

export function CreditCalcResults() {
  const results = useSelector(({ credits }) => credits.creditCalc.diagramList)
  const list = useRef<HTMLUListElement>(null)
  // On a phone the results would start below the edge of the screen.
  useEffect(() => {
    // An empty list draws no element to scroll to. The state is read once here instead of through
    // a selector, so a change of it causes no new scroll.
    if (results.length > 0)
      scrollHelper.scrollToElement(list.current?.closest('section'), getState().app.mobile, { mobileDelay: 1 })
  }, [results])

  // The comparison gives false, which React draws as nothing; the bare length would put a 0 on the
  // page. A new storedDataId changes the key, so the entry starts closed and its table on the
  // first page.
  return (
    results.length > 0 && (
      <HeaderBlock header={<Text k="deposits/calc/foundDeposits" />}>
        <ul ref={list}>
          {results.map(result => (
            <ProgramResult key={`${result.storedDataId} ${result.productId}`} result={result} />
          ))}
        </ul>
      </HeaderBlock>
    )
  )
}
