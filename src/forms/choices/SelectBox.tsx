import { Select, type SelectProps } from './Select'

interface BoxItem {
  readonly value: string | number | boolean
  /** The value itself when absent. */
  readonly text?: string | undefined
}

const textOf = ({ text, value }: BoxItem) => text || value

/** A `Select` for a few short choices, without a search and without a button that clears it. */
export const SelectBox = (
  props: Pick<SelectProps<BoxItem>, 'items' | 'value' | 'onChange' | 'id' | 'label' | 'readOnly' | 'disabled'>,
) => props.items && <Select {...props} attributeLabel={textOf} hideClearButton hideSearchBar doNotCheckOneItem />
