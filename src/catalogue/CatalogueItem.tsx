/*
 * Shows one foldable catalogue subject: its live examples, then the properties and the code read
 * from its source file. Whether it is unfolded lives in the store under the subject's id, so the
 * catalogue's menu can open it from outside. A local flag remembers that it has been open once,
 * and only then are the examples drawn and the source read.
 */
import { useEffect, useState } from 'react'
import { useSelector } from '@/core/store/hooks'
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { appComponentsActions } from './appComponentsSlice'
import type { CatalogueEntry } from './Example'
import type { Property } from './propertiesOf'
import { type EntrySource, readEntrySource } from './sources'

interface PropertiesProps {
  readonly header: string
  readonly items: readonly Property[]
}

/**
 * An empty list gives false, which React draws as nothing, so a component without events gets no
 * empty table.
 */
const Properties = ({ header, items }: PropertiesProps) =>
  items.length > 0 && (
    <table className="ryx-catalogue__table">
      <caption>{header}</caption>
      <tbody>
        {items.map(({ name, format, isRequired, description }) => (
          <tr key={name}>
            <th scope="row">{name}</th>
            <td>
              <code>{format}</code> — {isRequired ? 'required' : 'optional'}
              {description && <p>{description}</p>}
            </td>
          </tr>
        ))}
      </tbody>
    </table>
  )

/**
 * Needs a capital after `on`: `onChange` is an event, `once` is a property.
 */
const isEvent = ({ name }: Property) => /^on[A-Z]/.test(name)

function Source({ file }: { readonly file: string }) {
  const [source, setSource] = useState<EntrySource>()
  // Reads again when the file changes. Nothing is drawn until the first result arrives.
  useEffect(() => {
    void readEntrySource(file).then(setSource)
  }, [file])
  if (!source) return null
  return (
    <>
      {source.components.map(({ component, properties }) => (
        <div key={component}>
          <Properties header={`${component} Props`} items={properties.filter(item => !isEvent(item))} />
          <Properties header={`${component} Events`} items={properties.filter(isEvent)} />
        </div>
      ))}
      <pre className="ryx-catalogue__code">{source.code}</pre>
    </>
  )
}

interface CatalogueItemProps {
  readonly id: string
  readonly file: string
  readonly entry: CatalogueEntry
}

/** One subject of the catalogue. Its examples are drawn when it is unfolded for the first time. */
export function CatalogueItem({ id, file, entry: { title, Component } }: CatalogueItemProps) {
  // An id that was never toggled is undefined in the store and counts as folded.
  const isOpen = useSelector(({ appComponents }) => appComponents[id] === true)
  const [hasRun, setRun] = useState(isOpen)
  // Setting state during rendering makes React render again at once, and the `hasRun` check keeps
  // that from repeating. The flag is never set back, so folding does not drop the examples from
  // the item's children.
  if (isOpen && !hasRun) setRun(true)
  const onToggle = () => appComponentsActions.toggleHeader(id)
  return (
    <li id={id} className="ryx-catalogue__item">
      <HeaderBlock header={title} folding={{ state: !isOpen, onToggle }}>
        {hasRun && (
          <>
            <div className="ryx-catalogue__stage">
              <Component />
            </div>
            <Source file={file} />
          </>
        )}
      </HeaderBlock>
    </li>
  )
}
