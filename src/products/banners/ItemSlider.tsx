import { type CSSProperties, Fragment, type ReactElement, useEffect, useEffectEvent, useRef } from 'react'
import { mergeModifiers } from '@/core/utils/classNames'
import { useMountEffect } from '@/core/utils/useMountEffect'
import { Carousel, type CarouselHandle } from '@/ui/carousel/Carousel'
import type { sliderBgColors } from '../helpers/colours'
import './itemSlider.css'

interface SliderItem {
  readonly id: string
  /** False leaves the item out. */
  readonly valid?: boolean
}

interface SliderInput {
  readonly value?: string | null | undefined
  readonly onChange?: (id: string) => void
}

interface ItemSliderProps<Item> {
  /** Names the slider for screen readers. */
  readonly label: string
  readonly items: readonly Item[]
  readonly componentRenderer: (item: Item) => ReactElement
  readonly settings?: { readonly autoPlay?: number | undefined; readonly hasDots?: boolean; readonly wraps?: boolean }
  /** How wide a slide is: "product" also shows a part of the neighbours, "custom" takes `widthSliderItem`. */
  readonly sliderType?: 'product' | 'template' | 'full' | 'banner' | 'custom'
  readonly widthSliderItem?: number
  readonly sliderBackground?: (typeof sliderBgColors)[number]
  readonly arrowsLocation?: 'default' | 'bottom-right'
  readonly noArrowsSlider?: boolean
  /** The item to leave out, since another slider shows it. */
  readonly hideValue?: string | undefined
  /** The field of a form. Its value is the id of the item in view. */
  readonly input?: SliderInput
  /** The id of the item in view, for a slider without a form. */
  readonly value?: string | null | undefined
  readonly id?: string
  readonly onChange?: (itemId: string, sliderId: string | undefined) => void
  readonly onAfterChange?: (itemId: string) => void
  /** True while a form swaps the values of two sliders. */
  readonly isSwapProcessing?: boolean
  readonly onFinishSwapProcess?: () => void
}

/** After this many milliseconds the form has swapped both values. */
const swapTime = 1000

/** Shows one of the items at a time. The item in view is the chosen one. */
export function ItemSlider<Item extends SliderItem>({
  label,
  items,
  componentRenderer,
  settings,
  sliderType = 'full',
  widthSliderItem,
  sliderBackground = 'default',
  arrowsLocation = 'default',
  noArrowsSlider = false,
  hideValue,
  input,
  value = input?.value,
  id,
  onChange,
  onAfterChange,
  isSwapProcessing = false,
  onFinishSwapProcess,
}: ItemSliderProps<Item>) {
  const carousel = useRef<CarouselHandle>(null)
  const shown = items.filter(item => item.id !== hideValue && item.valid !== false)
  const inView = useRef(shown[0]?.id)
  const show = (itemId: string | null | undefined) => {
    const index = shown.findIndex(item => item.id === itemId)
    if (index >= 0) carousel.current?.moveTo(index, false)
  }

  useMountEffect(() => {
    const isKnown = shown.some(item => item.id === value)
    const first = shown[0]?.id
    // Any other item is reported when the slides have moved to it.
    if (value && first && (!isKnown || value === first)) onChange?.(first, id)
  })

  const follow = useEffectEvent(() => {
    if (!value) return
    if (value !== inView.current) show(value)
    if (isSwapProcessing) onFinishSwapProcess?.()
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs when the value changes
  useEffect(() => follow(), [value])

  function report(index: number) {
    const itemId = shown[index]?.id
    if (!itemId) return
    inView.current = itemId
    if (isSwapProcessing) {
      setTimeout(() => show(input?.value), swapTime)
      return
    }
    if (itemId !== input?.value) input?.onChange?.(itemId)
    onChange?.(itemId, id)
  }

  if (shown.length === 0) return null
  const hasArrows = !noArrowsSlider && (sliderType === 'product' || sliderType === 'banner')
  const width: CSSProperties = widthSliderItem ? { inlineSize: widthSliderItem } : {}
  return (
    <div
      className={mergeModifiers('ryx-slider', sliderType, `on-${sliderBackground}`, `arrows-${arrowsLocation}`)}
      style={sliderType === 'custom' ? width : undefined}
    >
      <Carousel
        ref={carousel}
        label={label}
        wraps
        hasDots
        {...settings}
        hasArrows={hasArrows}
        onChange={report}
        onAfterChange={index => {
          const item = shown[index]
          if (item) onAfterChange?.(item.id)
        }}
      >
        {shown.map(item => (
          <Fragment key={item.id}>{componentRenderer(item)}</Fragment>
        ))}
      </Carousel>
    </div>
  )
}
