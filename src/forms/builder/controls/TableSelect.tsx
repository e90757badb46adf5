/*
 * Draws the items of a field as table rows with a radio button each, and hands the value of a
 * clicked row to `change`. The choice isn't stored here: each render compares the items' values
 * with `field.value`, so the mark moves only when the owner of the form passes the new value back.
 * Without items, a tip takes the place of the table.
 */
import { useId } from 'react'
import { mergeModifiers } from '@/core/utils/classNames'
import { Text } from '@/i18n/localize'
import { Tips } from '@/ui/blocks/Tips'
import { readAttribute, readText } from '../../choices/attributes'
import { FieldFrame } from '../../frame/FieldFrame'
import { labelIdOf } from '../../frame/fieldTies'
import { type ControlProps, useOnlyItem } from './control'

/** A table whose rows are the choices. */
export function TableSelect(props: ControlProps) {
  const { field, frame, change, leave } = props
  // The defaults depend on their order: without `keyProperty` the rows are keyed by
  // `attributeValue`, which itself falls back to 'value'. Row keys have to differ within the
  // table.
  const { items = [], columns = [], attributeValue = 'value', keyProperty = attributeValue, attributeValues } = field
  const { option: Option } = field
  const group = useId()
  useOnlyItem(props)

  function rowOf(item: object) {
    const value = readAttribute(item, attributeValue)
    // An item without a value would otherwise equal a field that has none yet, and its row would
    // look chosen. The comparison is strict, so 1 doesn't match '1'.
    const isChosen = value !== undefined && value === field.value
    // With `attributeValues` 'cells', the column 'rate' is read from the path 'cells.rate'. The
    // texts keep the order of `columns`, because the cells find theirs by index; joined, they name
    // the radio button.
    const texts = columns.map(({ id }) => readText(item, attributeValues ? `${attributeValues}.${id}` : id))
    const pick = () => !isChosen && change?.(value)
    return (
      <tr
        key={readText(item, keyProperty)}
        className={mergeModifiers('table-with-sel__tr', isChosen && 'active')}
        onClick={pick}
      >
        <td className="table-with-sel__td table-with-sel__td--checkbox">
          {/* The row handles its clicks, also those that the arrow keys cause. */}
          <input
            type="radio"
            className="ryx-radio__mark table-with-sel__checkbox"
            name={group}
            aria-label={texts.join(', ')}
            checked={isChosen}
            disabled={!change && !isChosen}
            readOnly
            onBlur={leave}
          />
        </td>
        {Option ? (
          <Option item={item} isChosen={isChosen} searchWords={[]} />
        ) : (
          columns.map(({ id }, index) => (
            <td key={id} className="table-with-sel__td">
              <span className="table-with-sel__text">{texts[index]}</span>
            </td>
          ))
        )}
      </tr>
    )
  }

  return (
    <FieldFrame {...frame} labelHtmlFor={field.id} classModifiers="plain">
      {items.length === 0 ? (
        <Tips text={<Text k="components/selectTable/empty" />} />
      ) : (
        <div className="table-with-sel">
          <table id={field.id} className="table-with-sel__table" aria-labelledby={labelIdOf(field.id)}>
            <thead>
              <tr>
                <td className="table-with-sel__th table-with-sel__th--checkbox" />
                {columns.map(({ id, header }) => (
                  <th key={id} className="table-with-sel__th">
                    {header}
                  </th>
                ))}
              </tr>
            </thead>
            <tbody>{items.map(rowOf)}</tbody>
          </table>
        </div>
      )}
    </FieldFrame>
  )
}
