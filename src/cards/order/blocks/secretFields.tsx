/*
 * Collects the words by which the customer is recognised later: the code word of the card, and a
 * question with its answer for a block by phone. The rules for the code word come from the card
 * info in the store, while the question is picked from a loaded list or written by the customer.
 * Picking or clearing a question empties what was typed for the previous one, and a pick also
 * moves the focus to the next input.
 */
import { useState } from 'react'
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { InputField } from '@/forms/fields/InputField'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { useForm } from '@/forms/state/useForm'
import { check } from '@/forms/validation/check'
import { regex, required, serverPattern } from '@/forms/validation/validators'
import { codeWord } from '@/i18n/masks/letters'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import { cardRequestForm } from '../cardRequestSlice'
import { cardInfoOf } from '../orderSelectors'
import type { OrderProps } from './orderProps'

const { fields } = cardRequestForm
/**
 * Shared by the customer's own question and the answer, which are both required whenever they are
 * shown.
 */
const words = { required: true, validate: check({ handler: required }), maxLength: 35, autoComplete: 'off' }

/**
 * Without rules from the bank this is a plain optional text input. The mask turns it into a
 * password input.
 */
export function CodeWordField() {
  const { codeword: rules = {} } = useSelector(cardInfoOf)
  // The pattern serves twice: the normalizer gets it while the customer types, and the required
  // field is validated against it. If there is no pattern, the second handler is false and only
  // the required check remains. An optional field gets no validation, so there the pattern reaches
  // the normalizer alone.
  const pattern = serverPattern(rules.regex)
  return (
    <InputField
      name={fields.codeWord}
      type={rules.mask ? 'password' : 'text'}
      labelText="cards/codeWord"
      placeholderText="cards/codeWordPrompt"
      tipText="cards/warningRememberCodeWord"
      maxLength={rules.maxLength}
      normalizer={codeWord(rules.forceCase, pattern)}
      validate={
        rules.required
          ? check({ handler: required }, { handler: Boolean(pattern) && regex, regex: [pattern] })
          : undefined
      }
      required={rules.required}
      autoComplete="off"
      secret
    />
  )
}

/** The question that the bank asks when the customer blocks the card by phone. */
export function BlockPassReminderBlock({ kind }: Pick<OrderProps, 'kind'>) {
  const questions = useSelector(selectData(dataIds.CARD_BLOCK_REMINDERS))
  const form = cardRequestForm.of(kind.formCode)
  // The id decides which inputs exist: none without a choice, the answer alone for a listed
  // question, and both for custom.
  const chosen = useSelector(state => form.values(state).blockPassQuestionId)
  const { changeAll } = useForm(form)
  // An answer belongs to its question, so both texts go in one change, and an old answer can't be
  // sent with a new question.
  const forgetAnswer = () => changeAll({ blockPassQuestionOther: undefined, blockPass: undefined })
  // After a choice the customer goes on typing at once; a draft takes no focus.
  const [isJustChosen, setJustChosen] = useState(false)
  const isOwnQuestion = chosen === 'custom'
  return (
    <>
      <ProductPicker
        name={fields.blockPassQuestionId}
        pickerId={PICKER_NAME.CARD_REQUEST_BLOCK_PASS_QUESTION}
        labelText="cards/blockPassQuestion"
        pickText="cards/blockPassQuestionPrompt"
        emptyText="cards/open/noQuestions"
        items={questions}
        itemsMap={{ title: 'description', titleLocResKey: 'descriptionLocResKey' }}
        onPick={() => {
          forgetAnswer()
          // The focus works through autoFocus, which acts only when an input mounts. The answer
          // therefore has the chosen id as its key: going from one listed question to another
          // mounts it anew and focuses it again. For custom the question input takes the focus
          // instead.
          setJustChosen(true)
        }}
        onClear={forgetAnswer}
        required
      />
      {isOwnQuestion && (
        <InputField
          {...words}
          autoFocus={isJustChosen}
          name={fields.blockPassQuestionOther}
          labelText="cards/blockPassQuestionOther"
          placeholderText="cards/blockPassQuestionOtherPrompt"
        />
      )}
      {chosen && (
        <InputField
          {...words}
          key={chosen}
          autoFocus={isJustChosen && !isOwnQuestion}
          name={fields.blockPass}
          labelText="cards/blockPass"
          placeholderText="cards/blockPassPrompt"
          tipText="cards/warningBlockPass2"
        />
      )}
    </>
  )
}
