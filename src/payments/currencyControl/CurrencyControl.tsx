/*
 * Asks whether a transfer falls under a loan agreement and, once the switch is on, shows the
 * loan's currency, repayment schedule and attachments. The currency and the payments live in the
 * form, the files in the attachments slice under the page's name, and only the open state is
 * local. The configuration decides whether the block appears at all, whether it carries a note,
 * and how large the files may be. Switching off empties the payments and the files before the
 * block closes.
 */
import { useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { AttachmentsField } from '@/forms/attachments/AttachmentsField'
import { attachmentActions, selectAttachments } from '@/forms/attachments/attachmentsSlice'
import { SwitchField } from '@/forms/fields/SwitchField'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import type { Form } from '@/forms/state/declareForm'
import { localize, Text, useTranslator } from '@/i18n/localize'
import type { CurrencyRecord } from '@/i18n/money/currencyList'
import { currencyCodes } from '@/i18n/money/currencyList'
import { BlockHeaderTitle } from '@/ui/blocks/HeaderBlock'
import { Tips } from '@/ui/blocks/Tips'
import { LoanPaymentScheduleEditor } from './LoanPaymentScheduleEditor'
import { findLoanCurrency, type LoanValues } from './loanFields'

/**
 * Each setting is optional: a missing flag counts as off, and a missing size falls back to the
 * limit given where the attachments field is drawn.
 */
interface CurrencyControlSettings {
  readonly rurEnabled?: boolean
  readonly fcyEnabled?: boolean
  readonly noteEnabled?: boolean
  readonly noteText?: string
  /** In kilobytes. */
  readonly totalAttachSize?: number
  readonly maxAttachSize?: number
}

/**
 * Merges the setting into the shared configuration type, which is what lets the component read it
 * from the CONFIGS data without a cast.
 */
declare module '@/core/data/configs' {
  interface CommonTransferConfig {
    readonly currencyControl?: CurrencyControlSettings
  }
}

interface CurrencyControlProps {
  readonly form: Form<LoanValues>
  /** The name under which the page's attachments are kept. */
  readonly pageName: string
  /**
   * Picks the flag that governs the block: fcyEnabled for FCY, rurEnabled for RUR.
   */
  readonly currencyKind: 'RUR' | 'FCY'
}

const fileExtensions = ['bmp', 'gif', 'jpeg', 'jpg', 'jpe', 'png', 'tiff', 'tif', 'docx', 'rtf', 'xlsx', 'pdf']
/**
 * A currency named Euro with the code EUR is titled "Euro (EUR)", the same form that loanFields
 * sends as fullCurrency.
 */
const itemsMap = { title: ({ name, isoCode }: CurrencyRecord) => `${name} (${isoCode})` }
/**
 * Converts the configured kilobytes: 5120 becomes 5. Undefined and zero both give the usual size,
 * so zero can't be used to forbid files.
 */
const megabytes = (kilobytes: number | undefined, usual: number) => (kilobytes ? kilobytes / 1024 : usual)

/** What the law requires for a transfer under a loan agreement: its currency, its schedule and its documents. */
export function CurrencyControl({ form, pageName, currencyKind }: CurrencyControlProps) {
  const settings = useSelector(selectData(dataIds.CONFIGS)).commonTransfer?.currencyControl ?? {}
  const currencies = useSelector(selectData(dataIds.CURRENCIES))
  // The form may hold either a code or an id, so the record is looked up here and the schedule
  // gets its ISO code, or undefined while nothing matches.
  const currency = useSelector(state => findLoanCurrency(form.values(state).loanCurrencyIsoCode, state))
  const payments = useSelector(state => form.values(state).loanPayments)
  const hasFiles = useSelector(state => selectAttachments(state, pageName).length > 0)
  // The initial value counts only on the first render: a form that already holds payments or files
  // starts open. Later the switch alone changes it.
  const [isOpen, setOpen] = useState(hasFiles || Boolean(payments?.length))
  const translate = useTranslator()
  // This exit has to stay below the hooks, because React needs the same hooks in the same order on
  // each render, even when the configuration changes.
  if (!(currencyKind === 'FCY' ? settings.fcyEnabled : settings.rurEnabled)) return null

  // A template names the currency by its code, so the code is the id here.
  const items = currencies
    .filter(({ numCode }) => numCode !== currencyCodes.currCodeBudget)
    .map(one => ({ ...one, id: one.isoCode }))
  const toggle = () => {
    // What isn't shown isn't sent.
    if (isOpen) {
      // Payments and files are kept in different places, so each needs its own clearing. This runs
      // only on closing; opening starts from what is already there.
      form.change('loanPayments', [])
      attachmentActions.clearAttachments(pageName)
    }
    setOpen(!isOpen)
  }
  // The switch is driven by local state and gets no form field name. It is built once because both
  // the closed and the open view show it.
  const question = <SwitchField switch id="hasLoan" value={isOpen} labelText="payments/hasLoan" onSwitch={toggle} />
  if (!isOpen) return question
  return (
    <>
      {question}
      <BlockHeaderTitle>
        <Text k="payments/currencyControlTitle" />
      </BlockHeaderTitle>
      {settings.noteEnabled && <Tips text={settings.noteText ?? localize('payments/currencyControlNote')} />}
      <ProductPicker
        name={form.fields.loanCurrencyIsoCode}
        labelText="payments/loanCurrencyIsoCode"
        pickText="payments/selectCurrency"
        emptyText="payments/noSources"
        items={items}
        itemsMap={itemsMap}
      />
      <BlockHeaderTitle>
        <Text k="payments/loanRepaymentSchedule" />
      </BlockHeaderTitle>
      <LoanPaymentScheduleEditor
        currencyIso={currency?.isoCode}
        payments={payments ?? []}
        onChange={list => form.change('loanPayments', list)}
      />
      <AttachmentsField
        pageName={pageName}
        settings={{
          fileExtensions,
          count: 3,
          maxAllFilesSize: megabytes(settings.totalAttachSize, 3),
          maxOneFileSize: megabytes(settings.maxAttachSize, 2),
          errors: { errorMaximumFileSizes: translate('attachments/fileSizeExceededPermissible') },
        }}
      />
    </>
  )
}
