import { useIsNarrow } from '@/core/store/hooks'
import { mergeModifiers } from '@/core/utils/classNames'
import './ConfirmationStepIndicator.css'

const steps = [1, 2, 3] as const

/** Marks the current one of the steps form, signature and result. Narrow pages have no room for it. */
export function ConfirmationStepIndicator({ step }: { readonly step: 2 | 3 }) {
  const isNarrow = useIsNarrow()
  if (isNarrow) return null
  return (
    <div className="ryx-modal__pagination pagination">
      <ol className="pagination__list">
        {steps.map(number => (
          <li
            key={number}
            className={mergeModifiers('pagination__item', number === step && 'active')}
            aria-current={number === step ? 'step' : undefined}
          >
            {number}
          </li>
        ))}
      </ol>
    </div>
  )
}
