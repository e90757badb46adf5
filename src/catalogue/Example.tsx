import type { ComponentType, ReactNode } from 'react'
import './Example.css'

/** One subject of the component catalogue, which only development builds have. */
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
