/*
 * Shows PullToRefresh inside a scrolling box 240 pixels high. The refresh is imitated: onRefresh
 * receives a done callback, and a timer calls it after 2000 ms in place of a real answer.
 */
import { HeaderBlock } from '@/ui/blocks/HeaderBlock'
import { PullToRefresh } from '@/ui/refresh/PullToRefresh'
import { type CatalogueEntry, Example, Examples } from '../Example'

const Refresh = () => (
  <Examples>
    <Example name="PullToRefresh: on a touch screen">
      <div className="ryx-content-wrapper" style={{ height: 240, overflow: 'auto', display: 'block' }}>
        <PullToRefresh onRefresh={done => setTimeout(done, 2000)}>
          <HeaderBlock header="Доступно">384 516,27 ₽</HeaderBlock>
        </PullToRefresh>
      </div>
    </Example>
  </Examples>
)

export const refreshEntry: CatalogueEntry = { title: 'PullToRefresh', Component: Refresh }
