/*
 * Embeds real payment and credit repayment pages in the catalogue, and shows currency control on
 * its own form. Buttons choose a template or a kind of repayment, and the matching page receives
 * an embedding object naming the source card. Templates, cards and credits come from the store, so
 * RequireData surrounds the components that select them.
 */
import { useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { CreditEarlyRepaymentPage } from '@/credits/earlyRepayment/CreditEarlyRepaymentPage'
import {
  CreditEarlyRepaymentFullPage,
  CreditEarlyRepaymentPartlyPage,
} from '@/credits/earlyRepayment/KindOfRepaymentPages'
import { CreditRepaymentPage } from '@/credits/repayment/CreditRepaymentPage'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { CurrencyControl } from '@/payments/currencyControl/CurrencyControl'
import type { LoanValues } from '@/payments/currencyControl/loanFields'
import { ServicePaymentPage } from '@/services/pay/ServicePaymentPage'
import { PaymentBudgetPage } from '@/transfers/budget/PaymentBudgetPage'
import { PaymentIndividualPage, PaymentLegalPage, PaymentPrivatePage } from '@/transfers/details/RequisitesPage'
import { PaymentMyselfPage } from '@/transfers/own/PaymentMyselfPage'
import { Button } from '@/ui/button/Button'
import { RequireData } from '@/ui/data/RequireData'
import { type CatalogueEntry, Example, Examples } from '../Example'

/**
 * Partial makes a lookup of an unlisted type undefined, which callers must check. The shared
 * component type means that each page has to accept the same props as PaymentMyselfPage.
 */
const pages: Readonly<Partial<Record<string, typeof PaymentMyselfPage>>> = {
  ACCOUNT: PaymentMyselfPage,
  PRIVATE: PaymentPrivatePage,
  INDIVIDUAL: PaymentIndividualPage,
  LEGAL: PaymentLegalPage,
  BUDGET: PaymentBudgetPage,
}

function EmbeddedTemplates() {
  // Keeps templates that can be shown: those with a page for their type, or those with a
  // serviceId. A missing type becomes '', which has no page.
  const templates = useSelector(selectData(dataIds.TEMPLATES)).filter(
    ({ type = '', serviceId }) => pages[type] || serviceId,
  )
  // With no cards this is undefined: the buttons still appear, but no page opens.
  const sourceId = useSelector(selectData(dataIds.CARDS))[0]?.id
  const [templateId, setTemplateId] = useState<string>()
  // Before a choice, find returns undefined and the empty object takes over, so type is '' and
  // serviceId is undefined, and neither page is drawn.
  const { type = '', serviceId } = templates.find(({ id }) => id === templateId) ?? {}
  const Page = pages[type]
  // The key on Page changes with the template. Two templates of one type would otherwise reuse the
  // same page instance, along with its local state.
  return (
    <Example name="A template, paid from the first card">
      {templates.map(({ id, name }) => (
        <Button key={id} classModifiers="third" text={name} onClick={() => setTemplateId(id)} />
      ))}
      {Page && sourceId && <Page key={templateId} embedding={{ sourceId, templateId }} />}
      {serviceId && sourceId && <ServicePaymentPage embedding={{ sourceId, serviceId, templateId }} />}
    </Example>
  )
}

/**
 * The keys are the button captions and also the values kept in state, so renaming one changes both
 * together.
 */
const creditPages = {
  Payment: CreditRepaymentPage,
  'Early repayment': CreditEarlyRepaymentPage,
  'In part': CreditEarlyRepaymentPartlyPage,
  'In full': CreditEarlyRepaymentFullPage,
}

function EmbeddedRepayments() {
  // Takes the first credit; an empty list leaves product undefined, and the condition below then
  // draws no page.
  const [product] = useSelector(selectData(dataIds.CREDITS))
  const sourceId = useSelector(selectData(dataIds.CARDS))[0]?.id
  const [shown, show] = useState<string>()
  // Searching the entries accepts the initial undefined and any string without a type assertion;
  // no match gives undefined.
  const Page = Object.entries(creditPages).find(([name]) => name === shown)?.[1]
  return (
    <Example name="A credit, repaid from the first card">
      {Object.keys(creditPages).map(name => (
        <Button key={name} classModifiers="third" text={name} onClick={() => show(name)} />
      ))}
      {Page && product && sourceId && <Page product={product} embedding={{ sourceId }} />}
    </Example>
  )
}

const Embedded = () => (
  <Examples>
    <RequireData optional={[dataIds.TEMPLATES, dataIds.CARDS, dataIds.CREDITS]}>
      <EmbeddedTemplates />
      <EmbeddedRepayments />
    </RequireData>
  </Examples>
)

/**
 * Declared outside the component, so one form object serves all its renders. BoundForm and
 * CurrencyControl must receive this same form for the fields to belong to it.
 */
const loanForm = declareForm<LoanValues>('CatalogueLoan')

const Loan = () => (
  <Examples>
    <Example name="Of a transfer in foreign currency">
      <RequireData optional={[dataIds.CURRENCIES]}>
        <BoundForm form={loanForm} className="ryx-page__content">
          <CurrencyControl form={loanForm} pageName="catalogueLoan" currencyKind="FCY" />
        </BoundForm>
      </RequireData>
    </Example>
  </Examples>
)

export const embeddedPaymentsEntry: CatalogueEntry = { title: 'Embedded payment pages', Component: Embedded }
export const currencyControlEntry: CatalogueEntry = { title: 'CurrencyControl', Component: Loan }
