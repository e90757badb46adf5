/*
 * Gathers the catalogue's entries when the module loads and draws a menu of them above the list. A
 * menu button unfolds its subject through the store and scrolls to it by the id that both share.
 */
import { appComponentsActions } from './appComponentsSlice'
import { CatalogueItem } from './CatalogueItem'
import type { CatalogueEntry } from './Example'
import './ComponentCatalogue.css'

/** Every file in `entries` is a subject of the catalogue. */
const modules = import.meta.glob<Readonly<Record<string, CatalogueEntry>>>('/src/catalogue/entries/*.tsx', {
  eager: true,
})

/**
 * Every export of an entry file becomes a subject. Ids are given after sorting by title, so
 * `component_0` is the first title, and a new entry can shift the ids after it.
 */
const entries = Object.entries(modules)
  .flatMap(([file, exports]) => Object.values(exports).map(entry => ({ file, entry })))
  .sort((one, other) => one.entry.title.localeCompare(other.entry.title))
  .map((subject, index) => ({ ...subject, id: `component_${index}` }))

function show(id: string) {
  appComponentsActions.openHeader(id)
  document.getElementById(id)?.scrollIntoView({ behavior: 'smooth', block: 'start' })
}

/** The components of the client, each in its states, for developers. */
export const ComponentCatalogue = () => (
  <div className="ryx-catalogue">
    <h1 className="ryx-catalogue__title">Компоненты клиента</h1>
    <nav className="ryx-catalogue__menu" aria-label="Компоненты">
      {entries.map(({ id, entry }) => (
        <button key={id} type="button" onClick={() => show(id)}>
          {entry.title}
        </button>
      ))}
    </nav>
    <ul className="ryx-catalogue__list">
      {entries.map(({ id, file, entry }) => (
        <CatalogueItem key={id} id={id} file={file} entry={entry} />
      ))}
    </ul>
  </div>
)
