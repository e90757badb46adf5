/*
 * Binds the fields of the service history filter to the one form `serviceFilterForm`, which both
 * components reach as a module constant and not through props. The period and the product stand in
 * the open, and the number, status and kind sit in a block that folds. A kind picked inside that
 * block travels through the form values and decides whether the product picker outside it is
 * visible. Picks are also reported to `historyActions`, while clearing is left to the caller
 * through `onClear`.
 */
import { dataIds } from '@/core/data/dataIds'
import { selectData } from '@/core/data/dataSlice'
import { useSelector } from '@/core/store/hooks'
import { historyProductKinds, historyStatusOptions } from '@/documents/historyFilters'
import { InputField } from '@/forms/fields/InputField'
import { ProductPicker } from '@/forms/pickers/ProductPicker'
import { useFormValues } from '@/forms/state/formValues'
import { SubmitButton } from '@/forms/state/SubmitButton'
import { useForm } from '@/forms/state/useForm'
import { Text } from '@/i18n/localize'
import { productItemsMap } from '@/products/pickers/itemsMaps'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { Button } from '@/ui/button/Button'
import { PICKER_NAME } from '@/ui/picker/pickerNames'
import { PeriodFields } from '../filter/PeriodFields'
import { historyActions } from '../historyActions'
import { historySelectors } from '../historySelectors'
import { serviceFilterForm as form, takesProducts } from './serviceFilter'

/**
 * Serves both as the argument of the history actions and as the key of `history.pageFilter`, so it
 * has to match the name used in that state.
 */
const page = 'serviceHistory'
/**
 * Points the picker at the field that holds the text key of a kind.
 */
const byKey = { titleLocResKey: 'name' } as const

/**
 * Subscribes to the configs, the locale and the fold state by itself, so folding the block doesn't
 * render the outer fields again.
 */
function ExtendedFields() {
  const configs = useSelector(selectData(dataIds.CONFIGS))
  const locale = useSelector(state => state.locale)
  // The fold state lives in the store, so unmounting the block doesn't by itself reset it. The
  // header only asks for a toggle, and the new state comes back through this selector.
  const isFolded = useSelector(({ history }) => history.pageFilter[page].foldFilter)
  return (
    <HeaderBlock
      plain
      header={<Text k="history/extendedFilter" />}
      folding={{ state: isFolded, hasArrow: true, onToggle: () => historyActions.toggleFilter(page) }}
    >
      <div className="ryx-list-filter">
        <InputField
          name={form.fields.docNumber}
          labelText="history/docNumber"
          placeholderText="history/docNumber"
          digitsOnly
        />
        <ProductPicker
          name={form.fields.status}
          pickerId={PICKER_NAME.SERVICE_HISTORY_STATUS}
          labelText="history/status"
          emptyText="history/noStatuses"
          items={historySelectors.statusesItems({ configs, locale, statusesLocResKeys: historyStatusOptions })}
          itemsMap={historySelectors.statusesMap({ configs, locale })}
          onPick={() => historyActions.pickStatus(page)}
        />
        <ProductPicker
          name={form.fields.targetType}
          pickerId={PICKER_NAME.SERVICE_HISTORY_TYPE}
          labelText="history/targetType"
          emptyText="history/noTypes"
          items={historyProductKinds}
          itemsMap={byKey}
          onPick={() => historyActions.pickTargetType(page)}
        />
      </div>
    </HeaderBlock>
  )
}

/** The filter fields of the service history on a wide page. */
export function ServiceFilterFields({ onClear }: { readonly onClear: () => void }) {
  const accounts = useSelector(selectData(dataIds.ACCOUNTS))
  const cards = useSelector(selectData(dataIds.CARDS))
  const deposits = useSelector(selectData(dataIds.DEPOSITS))
  // Only the fields named here are followed. The two dates feed PeriodFields and the kinds feed
  // `takesProducts`, so a field that the layout comes to depend on must be added to this list.
  const values = useFormValues(form, ['dateStart', 'dateEnd', 'targetType'])
  // A period touches more than one field, so PeriodFields hands its pick to `changeAll` instead of
  // being bound to a single field name.
  const { changeAll } = useForm(form)
  return (
    <>
      <PeriodFields period={values} onPick={changeAll} />
      <ProductPicker
        name={form.fields.product}
        pickerId={PICKER_NAME.SERVICE_HISTORY_PRODUCT}
        visible={takesProducts(values)}
        labelText="history/selectCardOrAccount"
        emptyText="history/noProducts"
        items={historySelectors.productsSelector({ accounts, cards, deposits })}
        itemsMap={productItemsMap}
        onPick={() => historyActions.pickProduct(page)}
      />
      <ExtendedFields />
      <div className="ryx-list-filter__buttons">
        <SubmitButton>
          <Text k="common/apply" />
        </SubmitButton>
        <Button classModifiers="second" onClick={onClear}>
          <Text k="common/clear" />
        </Button>
      </div>
    </>
  )
}
