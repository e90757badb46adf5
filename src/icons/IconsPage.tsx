/*
 * Builds a gallery of the pictures found in the folders next to it. The modules are loaded
 * together with the page and sorted into groups once, at import, so rendering just walks through
 * the finished map. A new picture appears without being registered anywhere.
 */
import type { Drawing } from './drawing'
import { Icon } from './Icon'
import './IconsPage.css'

/**
 * The pattern goes exactly one folder down, which keeps this page and the shared modules beside it
 * out of the gallery.
 */
const modules = import.meta.glob<Record<string, unknown>>(['./*/*.{ts,tsx}', '!./*/*.test.ts'], { eager: true })

/**
 * The test accepts any function, so helpers pass it too and have to be sorted out by name below.
 */
const isDrawing = (entry: [string, unknown]): entry is [string, Drawing] => typeof entry[1] === 'function'

/** Pictures by folder. Those that are exported in a record form a group of their own. */
const groups = new Map<string, [string, Drawing][]>()
for (const [path, exports] of Object.entries(modules)) {
  for (const [name, value] of Object.entries(exports)) {
    const isRecord = typeof value === 'object' && value !== null
    // The path "./brands/roundMarks.tsx" gives the folder "brands", and its exported record gives
    // the group "brands/roundMarks".
    const folder = path.split('/')[1] ?? ''
    const group = isRecord ? `${folder}/${name}` : folder
    const found = (isRecord ? Object.entries(value) : [[name, value] satisfies [string, unknown]]).filter(isDrawing)
    // The capital letter separates components from helpers such as `sbpFacets`. Entries of a
    // record skip this check, because their keys may be lower case, like "sberbank".
    const drawings = isRecord ? found : found.filter(([title]) => /^[A-Z]/.test(title))
    // Files of one folder add to the same group. A group without drawings is not created, so no
    // empty heading is shown.
    if (drawings.length > 0) groups.set(group, [...(groups.get(group) ?? []), ...drawings])
  }
}

/** Shows every picture of the client, to find one. */
export function IconsPage() {
  return (
    <div className="ryx-icons-page">
      {[...groups].map(([group, drawings]) => (
        <section key={group}>
          <h2 className="ryx-icons-page__title">{group}</h2>
          <ul className="ryx-icons-page__list">
            {drawings.map(([name, source]) => (
              <li key={name} className="ryx-icons-page__item">
                <span
                  className={`ryx-icons-page__stage ${name.startsWith('White') ? 'ryx-icons-page__stage--blue' : ''}`}
                >
                  <Icon source={source} className="ryx-icons-page__picture" />
                </span>
                {name}
              </li>
            ))}
          </ul>
        </section>
      ))}
    </div>
  )
}
