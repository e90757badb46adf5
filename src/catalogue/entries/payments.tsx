import { useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { BoundForm } from '@/forms/state/BoundForm'
import { declareForm } from '@/forms/state/declareForm'
import { CurrencyControl } from '@/payments/currencyControl/CurrencyControl'
import type { LoanValues } from '@/payments/currencyControl/loanFields'
import { PaymentBudgetPage } from '@/transfers/budget/PaymentBudgetPage'
import { PaymentIndividualPage, PaymentLegalPage, PaymentPrivatePage } from '@/transfers/details/RequisitesPage'
import { PaymentMyselfPage } from '@/transfers/own/PaymentMyselfPage'
import { Button } from '@/ui/button/Button'
import { RequireData } from '@/ui/data/RequireData'
import { type CatalogueEntry, Example, Examples } from '../Example'

const pages: Readonly<Partial<Record<string, typeof PaymentMyselfPage>>> = {
  ACCOUNT: PaymentMyselfPage,
  PRIVATE: PaymentPrivatePage,
  INDIVIDUAL: PaymentIndividualPage,
  LEGAL: PaymentLegalPage,
  BUDGET: PaymentBudgetPage,
}

function EmbeddedTemplates() {
  const templates = useSelector(selectData(dataIds.TEMPLATES)).filter(({ type = '' }) => pages[type])
  const sourceId = useSelector(selectData(dataIds.CARDS))[0]?.id
  const [templateId, setTemplateId] = useState<string>()
  const Page = pages[templates.find(({ id }) => id === templateId)?.type ?? '']
  return (
    <Example name="A template, paid from the first card">
      {templates.map(({ id, name }) => (
        <Button key={id} classModifiers="third" text={name} onClick={() => setTemplateId(id)} />
      ))}
      {Page && sourceId && <Page key={templateId} embedding={{ sourceId, templateId }} />}
    </Example>
  )
}

const Embedded = () => (
  <Examples>
    <RequireData optional={[dataIds.TEMPLATES, dataIds.CARDS]}>
      <EmbeddedTemplates />
    </RequireData>
  </Examples>
)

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
