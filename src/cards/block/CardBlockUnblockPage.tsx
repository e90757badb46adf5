/*
 * Draws the form that blocks an active card or unblocks one in any other status. The status alone
 * sets the direction, and the headers, reasons and button text follow from it. BlockForm takes its
 * values from the draft of the operation that cardBlock builds, and CardOperationForm sends them
 * unless the block would end today, when the customer is asked first. The window has one page for
 * each direction, while the route serves both with a single page.
 */
import { useEffect } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useIsNarrow, useSelector } from '@/core/store/hooks'
import { LabeledField } from '@/forms/dates/LabeledField'
import { SwitchField } from '@/forms/fields/SwitchField'
import { useForm } from '@/forms/state/useForm'
import { check } from '@/forms/validation/check'
import { dateMoreThan, required } from '@/forms/validation/validators'
import { endOfBankDay } from '@/i18n/bankTime'
import { readDay, todayDay } from '@/i18n/dates/days'
import { localize } from '@/i18n/localize'
import { popupService } from '@/platform/dialogs/popupService'
import { modalActions } from '@/platform/modal/modalSlice'
import { Tips } from '@/ui/blocks/Tips'
import { RequireData } from '@/ui/data/RequireData'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import { pickerActions } from '@/ui/picker/pickerSlice'
import type { CardProps } from '../cardProps'
import { CardOperationForm, useOperationValues } from '../operation/CardOperationForm'
import { formOf, sendCardOperation } from '../operation/cardOperation'
import { ManageBlock } from '../operation/ManageBlock'
import { ReasonFields } from '../operation/ReasonFields'
import { RoutedCard } from '../operation/RoutedCard'
import { bankPeriod, cardBlock, isTemporary, isToBeBlocked } from './cardBlock'

declare module '@/core/data/configs' {
  // Merges one more key into the shared config type. Both kinds and their text are optional, so a
  // reader has to allow for a missing hint at each level.
  interface CardInfoConfig {
    readonly blockHint?: Readonly<Partial<Record<'temporary' | 'permanent', { readonly ru?: string }>>>
  }
}

/**
 * A missing status counts as not active and gives 'unblock', as in cardBlock. Both rely on
 * isToBeBlocked, so the texts and the request can't disagree about the direction.
 */
const directionOf = ({ product }: CardProps) => (isToBeBlocked(product) ? 'block' : 'unblock')
const headerOf = (props: CardProps) => `cards/block/${directionOf(props)}Card` as const
/**
 * The day itself is accepted: a block may start and end on 5 January, but may not end on the 4th
 * if it starts on the 5th.
 */
const notBefore = (date: unknown) => ({ handler: dateMoreThan, date, message: 'cards/block/selectValidDate' }) as const

function BlockForm(props: CardProps) {
  const { product: card, isOnRoute } = props
  const operation = cardBlock(card)
  const form = formOf(operation)
  const values = useOperationValues(operation)
  const { changeAll } = useForm(form)
  const hints = useSelector(selectData(dataIds.CONFIGS)).cardInfo?.blockHint
  const isNarrow = useIsNarrow()
  const direction = directionOf(props)
  const isBlocking = direction === 'block'
  // This is undefined when unblocking or when the card allows no temporary block. The hint for a
  // permanent block is then looked up, but it is drawn only where there is a choice.
  const temporary = isTemporary(card, values)
  const hint = hints?.[temporary ? 'temporary' : 'permanent']?.ru
  const today = todayDay()
  const hasChoice = isBlocking && card.actions?.canBlock && card.actions.canTempBlock

  // On a phone the list of reasons is the first step. A draft already has one.
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the page opens
  useEffect(() => {
    if (isNarrow && !values.reason) pickerActions.open(PICKER_NAME.CARD_BLOCK_UNBLOCK)
  }, [])

  // CardOperationForm gets this function in place of its own sending, so a confirmed question has
  // to end in sendCardOperation here.
  async function sendIfSure() {
    // The question names the end that will really be sent. For a customer in Los Angeles on 27
    // December, when the bank already has the 28th, bankPeriod moves the end to the 28th.
    const end = endOfBankDay(bankPeriod(values).endBlockDate ?? today)
    const isSure = await popupService.askYesOrNo({
      title: localize('cards/block/endsSoon', end.calendar().toLowerCase()),
      text: localize('cards/block/endsSoonText'),
      confirm: localize('cards/block/block'),
    })
    if (isSure) await sendCardOperation(operation, values)
  }

  return (
    <CardOperationForm
      operation={operation}
      page={isOnRoute && { title: headerOf(props), card }}
      submitText={`cards/block/${direction}`}
      shows={isNarrow ? 'nothing' : undefined}
      insteadOfSending={temporary && readDay(values.endBlockDate) === today ? sendIfSure : undefined}
    >
      <ReasonFields
        name={form.fields.reason}
        ownName={form.fields.reissueReasonText}
        chosen={values.reason}
        docType={isBlocking ? 'BLOCKING' : 'UNBLOCKING'}
        pickerId={PICKER_NAME.CARD_BLOCK_UNBLOCK}
        labelText={`cards/block/${direction}ReasonSelect`}
        pickText={`cards/block/${direction}Reason`}
        emptyText="cards/block/noReasons"
        missingText={isBlocking ? 'cards/block/selectBlockReason' : 'cards/block/selectUnblockReason'}
      />
      {hasChoice && (
        <SwitchField
          name={form.fields.temporary}
          labelText="cards/block/blockTemporary"
          onSwitch={() => changeAll({ startBlockDate: null, endBlockDate: null })}
          switch
        />
      )}
      {(hasChoice || temporary) && hint && <Tips text={hint} />}
      {temporary && (
        <>
          <LabeledField
            name={form.fields.startBlockDate}
            labelText="cards/block/blockTemporaryStart"
            validate={check({ handler: required, message: 'cards/block/blockStartSelect' }, notBefore(today))}
            required
          />
          <LabeledField
            name={form.fields.endBlockDate}
            labelText="cards/block/blockTemporaryEnd"
            validate={check(
              { handler: required, message: 'cards/block/blockEndSelect' },
              notBefore(today),
              notBefore(values.startBlockDate || today),
            )}
            required
          />
        </>
      )}
    </CardOperationForm>
  )
}

export const CardBlockUnblockPage = (props: CardProps) => (
  <ManageBlock header={headerOf(props)} isOnRoute={props.isOnRoute}>
    <RequireData types={[dataIds.CARD_SERVICE_TYPES]}>
      <BlockForm {...props} />
    </RequireData>
  </ManageBlock>
)

/**
 * In the window each direction has a page of its own, which gives way to the menu when it no longer suits the card:
 * after a reload, or when the card was blocked on another device.
 */
function WindowPage({ direction, ...props }: CardProps & { readonly direction: 'block' | 'unblock' }) {
  const isMeant = directionOf(props) === direction
  useEffect(() => {
    // The page is changed in an effect because an update of the store doesn't belong in rendering.
    // Until it takes effect, the component draws nothing, so the form for the opposite direction
    // doesn't flash up.
    if (!isMeant) modalActions.setPage('manage')
  }, [isMeant])
  return isMeant && <CardBlockUnblockPage {...props} />
}

export const CardBlockPage = (props: CardProps) => <WindowPage {...props} direction="block" />
export const CardUnblockPage = (props: CardProps) => <WindowPage {...props} direction="unblock" />

/**
 * The route has no direction to compare with, so it takes the page without the check of
 * WindowPage. When the card's status changes, the same address shows the other direction.
 */
export const CardBlockRoute = () => <RoutedCard page={CardBlockUnblockPage} />
