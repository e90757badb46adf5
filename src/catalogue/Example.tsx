import type { ComponentType, ReactNode } from 'react'
import './Example.css'

/** What the component catalogue of development builds shows of a subject. */
export interface CatalogueEntry {
  readonly title: string
  readonly Component: ComponentType
}

interface ExampleProps {
  readonly name: string
  readonly children: ReactNode
}

/** One state of a component with its name. */
export const Example = ({ name, children }: ExampleProps) => (
  <section className="ryx-example">
    <h3 className="ryx-example__name">{name}</h3>
    {children}
  </section>
)

export const Examples = ({ children }: { readonly children: ReactNode }) => (
  <div className="ryx-examples">{children}</div>
)
