import { NotClearAttachedFileOnMount } from '../attachments/AttachmentsFormField'
import { DynamicFieldGroup } from './DynamicFieldsList'
import type { RequisiteGroup } from './descriptors'
import { inOrder } from './descriptors'
import { warnOnFieldChange } from './warnOnFieldChange'

/** The groups of each step. The first step exists even without groups: it has the product's own fields. */
export function groupsBySteps(groups: readonly RequisiteGroup[] | undefined): readonly (readonly RequisiteGroup[])[] {
  const steps: RequisiteGroup[][] = [[]]
  for (const group of inOrder(groups ?? [])) {
    if (group.nextStep) steps.push([])
    steps.at(-1)?.push(group)
  }
  return steps
}

interface CreditProgramRequisiteGroupsProps {
  readonly creditProgram: { readonly requisiteGroups?: readonly RequisiteGroup[] } | undefined
  /** The letter code of the requested currency. */
  readonly currency: string | undefined
  /** From 0. One past the last shows all groups. */
  readonly step: number
}

/** One step of the questionnaire of a credit or a credit card, in the `BoundForm` around it. */
export function CreditProgramRequisiteGroups({ creditProgram, currency, step }: CreditProgramRequisiteGroupsProps) {
  const steps = groupsBySteps(creditProgram?.requisiteGroups)
  return (
    <NotClearAttachedFileOnMount value>
      {(steps[step] ?? steps.flat()).map(group => (
        <DynamicFieldGroup key={group.id} group={group} amountCurrency={currency} onBlurField={warnOnFieldChange} />
      ))}
    </NotClearAttachedFileOnMount>
  )
}
