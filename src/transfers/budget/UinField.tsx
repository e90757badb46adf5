/*
 * Shows the number of a charge and, when the number is long enough, offers to read the charge
 * again. What is read opens in a window and is not written into the form, whose values stay as
 * they were.
 */
import { useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import type { ChargeRecord } from '@/documents/charges/chargeRecords'
import { renewCharge } from '@/documents/charges/payCharge'
import { InputField } from '@/forms/fields/InputField'
import { maskTemplates } from '@/i18n/masks/templates'
import { ChargeWindow } from '@/payments/charges/ChargeDetailsModal'
import { isNative } from '@/platform/device/platform'
import { budgetForm, selectBudget } from './budgetSlice'

const shortestUin = 20

/** The number of a charge. Its requisites can be read from the register again. */
export function UinField() {
  const { isRegistryPayment, chargeId } = useSelector(selectBudget)
  // A missing number counts as length 0; 19 characters are too few and 20 are enough.
  const isWhole = useSelector(state => (budgetForm.values(state).uip ?? '').length >= shortestUin)
  const { commonTransfer } = useSelector(selectData(dataIds.CONFIGS))
  const [shown, show] = useState<ChargeRecord>()

  async function refresh() {
    const found = await renewCharge(budgetForm.values().uip)
    // Ids are compared as text. Without a match the first charge found is shown, and an empty
    // result leaves nothing to show.
    show(found.find(({ id }) => String(id) === chargeId) ?? found[0])
  }
  // The button also needs commonTransfer in the settings and is not offered in the native app.
  const mayRefresh = isWhole && commonTransfer && !isNative()
  return (
    <>
      <InputField
        name={budgetForm.fields.uip}
        labelText="payments/budget/uin"
        placeholderText="payments/budget/typeUin"
        labelButton={mayRefresh ? { text: 'history/updateChargeDetails', onClick: () => void refresh() } : undefined}
        mask={maskTemplates.uin}
        readOnly={isRegistryPayment}
        required
      />
      <ChargeWindow charge={shown} onClose={() => show(undefined)} />
    </>
  )
}
