import { type KeyboardEvent, type ReactElement, type Ref, useImperativeHandle, useRef, useState } from 'react'
import { type Modifier, mergeModifiers } from '@/core/utils/classNames'
import { useTranslator } from '@/i18n/localize'
import { ChevronLeftIcon } from '@/icons/controls/ChevronLeftIcon'
import { ChevronRightIcon } from '@/icons/controls/ChevronRightIcon'
import { Dots } from './Dots'
import { useAutoStep } from './useAutoStep'
import { useMouseSwipe } from './useMouseSwipe'
import './Carousel.css'

export interface CarouselHandle {
  moveTo(index: number, isAnimated?: boolean): void
}

interface CarouselProps {
  /** Names the carousel for screen readers. */
  readonly label: string
  /** The slides, each with a key. */
  readonly children: readonly ReactElement[]
  /** Names a slide's dot for screen readers; by default it is the slide's number. */
  readonly nameOf?: (index: number) => string
  /** The last slide is followed by the first. */
  readonly wraps?: boolean
  /** Milliseconds that a move by an arrow, a dot or `autoPlay` takes; by default the browser decides. */
  readonly speed?: number | undefined
  /** Milliseconds until the next slide; without it only the customer moves the slides. */
  readonly autoPlay?: number | undefined
  readonly pausesOnHover?: boolean
  readonly hasArrows?: boolean
  readonly hasDots?: boolean
  readonly classModifiers?: Modifier<never>
  /** Called as soon as another slide is in view. */
  readonly onChange?: (index: number) => void
  /** Called when the slides have stopped moving. */
  readonly onAfterChange?: (index: number) => void
  readonly ref?: Ref<CarouselHandle>
}

/** After this many milliseconds without a scroll event the slides have stopped. */
const restTime = 120

const isCalm = () => matchMedia('(prefers-reduced-motion: reduce)').matches

/** How far the row is scrolled when the slide is in its middle. */
function placeOf(row: HTMLElement, slide: Element | undefined): number {
  return slide instanceof HTMLElement ? slide.offsetLeft - (row.clientWidth - slide.offsetWidth) / 2 : 0
}

/**
 * Moves the slides from where they were before the row was scrolled. The browser's own smooth scrolling takes no
 * duration, and the slides themselves must stay: the row snaps to them.
 */
function glide(row: HTMLElement, distance: number, duration: number) {
  const places = { transform: [`translateX(${distance}px)`, 'translateX(0)'] }
  for (const content of row.querySelectorAll(':scope > * > *')) {
    // The bank may write it as a text.
    content.animate(places, { duration: Number(duration), easing: 'ease', composite: 'add' })
  }
}

function nearestSlide(row: HTMLElement): number {
  const distances = [...row.children].map(slide => Math.abs(placeOf(row, slide) - row.scrollLeft))
  return distances.indexOf(Math.min(...distances))
}

/** Slides in a row that the browser itself scrolls: swiped by a finger or a mouse, moved by arrows, keys and dots. */
export function Carousel({
  label,
  children,
  nameOf,
  wraps = false,
  speed,
  autoPlay,
  pausesOnHover = false,
  hasArrows = false,
  hasDots = false,
  classModifiers,
  onChange,
  onAfterChange,
  ref,
}: CarouselProps) {
  const translate = useTranslator()
  const box = useRef<HTMLElement>(null)
  const row = useRef<HTMLUListElement>(null)
  const [seen, setSeen] = useState(0)
  const [isPaused, pause] = useState(false)
  const restTimer = useRef<ReturnType<typeof setTimeout>>(undefined)
  /** True while code scrolls to a slide: the slides that pass by aren't reported. */
  const isMovedByCode = useRef(false)

  const count = children.length
  const current = Math.min(seen, count - 1)
  const restart = useAutoStep(count > 1 && !isPaused ? autoPlay : undefined, () => {
    if (!box.current?.querySelector(':focus-visible')) step(1, true)
  })

  function show(index: number) {
    if (index === current) return
    setSeen(index)
    onChange?.(index)
  }

  function moveTo(index: number, isAnimated = true) {
    const element = row.current
    if (!element) return
    isMovedByCode.current = true
    // The slide with the focus becomes inert, so the row takes the focus.
    if (element.contains(document.activeElement)) element.focus({ preventScroll: true })
    show(index)
    const left = placeOf(element, element.children[index])
    const before = element.scrollLeft
    const isSmooth = isAnimated && !isCalm()
    element.scrollTo({ left, behavior: isSmooth && speed === undefined ? 'smooth' : 'instant' })
    if (isSmooth && speed) glide(element, element.scrollLeft - before, speed)
    awaitRest()
  }

  function step(way: 1 | -1, goesRound = wraps) {
    const next = current + way
    if (goesRound) moveTo((next + count) % count)
    else if (next >= 0 && next < count) moveTo(next)
  }

  function stepByHand(way: 1 | -1) {
    step(way)
    restart()
  }

  function awaitRest() {
    clearTimeout(restTimer.current)
    restTimer.current = setTimeout(() => {
      if (!isMovedByCode.current) restart()
      isMovedByCode.current = false
      if (row.current) onAfterChange?.(row.current.clientWidth ? nearestSlide(row.current) : current)
    }, restTime)
  }

  function follow() {
    if (!isMovedByCode.current && row.current?.clientWidth) show(nearestSlide(row.current))
    awaitRest()
  }

  function onKeyDown(event: KeyboardEvent) {
    if (event.key !== 'ArrowRight' && event.key !== 'ArrowLeft') return
    // Otherwise the browser would also scroll, one slide further, without a report.
    event.preventDefault()
    stepByHand(event.key === 'ArrowRight' ? 1 : -1)
  }

  useImperativeHandle(ref, () => ({ moveTo }))
  const swipe = useMouseSwipe(stepByHand)

  const arrow = (way: 1 | -1) => {
    const Icon = way < 0 ? ChevronLeftIcon : ChevronRightIcon
    return (
      <button
        type="button"
        className="ryx-round-button ryx-carousel__arrow"
        aria-label={translate(way < 0 ? 'components/carousel/previous' : 'components/carousel/next')}
        disabled={!wraps && !children[current + way]}
        onClick={() => stepByHand(way)}
      >
        <Icon />
      </button>
    )
  }

  return (
    <section
      ref={box}
      className={mergeModifiers('ryx-carousel', classModifiers)}
      aria-roledescription="carousel"
      aria-label={label}
      onPointerEnter={pausesOnHover ? () => pause(true) : undefined}
      onPointerLeave={pausesOnHover ? () => pause(false) : undefined}
    >
      <ul
        {...swipe}
        ref={row}
        className="ryx-carousel__row"
        // A row that scrolls must be reachable by the keyboard.
        tabIndex={count > 1 ? 0 : undefined}
        onKeyDown={onKeyDown}
        onPointerDownCapture={() => {
          isMovedByCode.current = false
        }}
        onScroll={follow}
      >
        {children.map((slide, index) => (
          <li key={slide.key} className="ryx-carousel__slide" inert={index !== current}>
            {slide}
          </li>
        ))}
      </ul>
      {(hasArrows || hasDots) && count > 1 && (
        <div className="ryx-carousel__controls">
          {hasArrows && arrow(-1)}
          {hasDots && (
            <Dots
              count={count}
              current={current}
              nameOf={nameOf ?? (index => translate('components/carousel/slide', index + 1, count))}
              onShow={index => {
                moveTo(index)
                restart()
              }}
            />
          )}
          {hasArrows && arrow(1)}
        </div>
      )}
    </section>
  )
}
