import { type ReactNode, useState } from 'react'
import { Text } from '@/i18n/localize'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { anyField, type FieldName } from '../state/declareForm'
import { useFieldList } from '../state/useFieldList'
import { dependentsOf } from './descriptors'

interface EntriesProps {
  readonly name: FieldName
  readonly of: { readonly name?: string; readonly allowSetCount?: number; readonly readOnly?: boolean }
  readonly className: string
  readonly children: (entry: FieldName, index: number) => ReactNode
}

/** The entries of a field or a group that repeats, with the buttons that add and delete them. */
export function Entries({ name, of, className, children }: EntriesProps) {
  const { name: caption, allowSetCount = 1, readOnly = false } = of
  const entries = useFieldList(name)
  const dependents = useFieldList(anyField(dependentsOf(name)))
  // An entry keeps its key when an earlier one is deleted: with a new key it would lose its files.
  const [deleted, setDeleted] = useState<readonly number[]>([])
  const keys = [...Array(entries.names.length + deleted.length).keys()].filter(key => !deleted.includes(key))

  const remove = (index: number) => {
    setDeleted([...deleted, keys[index] ?? index])
    entries.remove(index)
    if (index < dependents.names.length) dependents.remove(index)
  }
  return (
    <div className={className}>
      {entries.names.map((entry, index) => (
        <div key={keys[index]} className="ryx-dynamic-field__entry">
          {index > 0 && !readOnly && (
            <StyledLink className="ryx-dynamic-field__button-red" onClick={() => remove(index)}>
              <Text k="dynamicField/deleteField" />
            </StyledLink>
          )}
          {children(entry, index)}
        </div>
      ))}
      {entries.names.length < allowSetCount && !readOnly && (
        <StyledLink className="ryx-dynamic-field__button" onClick={() => entries.add()}>
          <Text k="dynamicField/addField" args={[caption]} />
        </StyledLink>
      )}
    </div>
  )
}
