/*
 * Builds the HTML of the map's balloons as strings. `layouts` gives the frames, which the maps
 * service fills from the properties that `PointsMap` sets with the results of the other functions.
 * The frames insert content and lists with `raw`, so a point's texts have to be escaped here,
 * before they are joined with markup. `PointsMap.click` finds the buttons by the class names and
 * `data-id` written here, so the two must change together.
 */
import { isSafeAddress } from '@/core/safeUrl'
import { shedule } from '@/i18n/dates/schedules'
import type { Locale } from '@/i18n/locale'
import { localizeText } from '@/i18n/translate'
import { type BankPoint, enabledOperations, getPointImage } from '../points/bankPoints'
import { type MapConfig, serverZoneOf } from '../points/mapConfig'
import { isWorking } from '../points/openingHours'
import { addressOfPoint, distanceOf, phonesOf, titleOfPoint } from '../points/pointTexts'

/**
 * Replaces the five characters by their numeric references, with 38 for an ampersand. Quotes are
 * included because results also stand in attributes. Undefined gives an empty string.
 */
const escaped = (text: string | number = '') => String(text).replace(/[&<>"']/g, char => `&#${char.charCodeAt(0)};`)

const iconOf = ({ type }: BankPoint) => `<span class="ryx-point-icon ${getPointImage(type).className}"></span>`

export const balloonHeader = (point: BankPoint) =>
  `${iconOf(point)}<b>${escaped(point.name)}</b><span>${escaped(addressOfPoint(point))}</span>`

function hoursOf({ allDayAvailable, schedule }: BankPoint, locale: Locale, zone: string): readonly string[] {
  if (allDayAvailable) return [localizeText('common/24h')]
  // Rows whose time is the weekend text are left out, and a row without a time shows its days
  // alone.
  return shedule(schedule, locale, zone)
    .filter(({ time }) => time !== localizeText('common/weekend'))
    .map(({ days, time }) => (time ? `${days}: ${time}` : days))
}

function clientsOf({ individuals, legal }: BankPoint): string | undefined {
  // With both flags the text names all clients; with neither, the result is undefined and the
  // balloon has no such line.
  if (individuals) return localizeText(legal ? 'map/allClientService' : 'map/individualService')
  return legal ? localizeText('map/legalService') : undefined
}

/** Whether the point is open at this moment, so the balloon's content is made when it opens. */
function stateOf(point: BankPoint, config: MapConfig): string {
  const isOpen = isWorking(point, config, Date.now())
  // Undefined means that the state can't be told, so neither open nor closed is claimed.
  if (isOpen === undefined) return ''
  const text = localizeText(isOpen ? 'map/works' : 'map/doesNotWork')
  return `<span class="${isOpen ? 'ryx-points__open' : 'ryx-points__closed'}">${text}</span>`
}

export function balloonContent(point: BankPoint, locale: Locale, config: MapConfig): string {
  const { web = '' } = point
  // Each inner list becomes one paragraph: empty rows are dropped, the others are escaped and
  // joined by line breaks. Two phones thus give one paragraph of two lines.
  const lines = [
    [addressOfPoint(point)],
    hoursOf(point, locale, serverZoneOf(config)),
    phonesOf(point),
    [
      enabledOperations(point)
        .map(({ name }) => name)
        .join(', '),
    ],
    [clientsOf(point)],
    [point.addInfo],
    [distanceOf(point, 'map/distanceText')],
  ].map(rows => rows.flatMap(row => (row ? escaped(row) : [])).join('<br>'))
  // Added after the escaping because it is markup already. Index 1 puts it between the address and
  // the hours.
  lines.splice(1, 0, stateOf(point, config))
  // If the check fails this is false, and the next step drops it like an empty line.
  const link =
    isSafeAddress(web) &&
    `<a href="${escaped(web)}" target="_blank" rel="noopener noreferrer">${localizeText('map/pointLink')}</a>`
  const body = [...lines, link].map(line => (line ? `<p>${line}</p>` : '')).join('')
  return `<div class="ryx-ymaps-balloon__header">${iconOf(point)}${escaped(titleOfPoint(point))}</div>${body}`
}

export const clusterList = (points: readonly BankPoint[], active: BankPoint) =>
  points
    .map(point => {
      const isActive = point.id === active.id
      const classes = `ryx-cluster-list__item${isActive ? ' ryx-cluster-list__item--active' : ''}`
      return `<button type="button" class="${classes}" aria-pressed="${isActive}" data-id="${escaped(point.id)}">${balloonHeader(point)}</button>`
    })
    .join('')

/**
 * The cluster's frame passes `ryx-cluster-balloon` as `closeClass`. By it `PointsMap.click` knows
 * to move the map back by the 270 pixels it was shifted on opening.
 */
const balloon = (content: string, modifier = '', closeClass = '') =>
  `<div class="ryx-ymaps-balloon ${modifier}"><div class="ryx-ymaps-balloon__arrow"></div><div class="ryx-ymaps-balloon__inner"><button type="button" class="ryx-ymaps-balloon__close ${closeClass}" aria-label="${localizeText('common/close')}"></button>${content}</div></div>`

/** Templates that the maps service fills. */
export const layouts = {
  // These are functions so that the close button's label is localized when a map is built, not
  // when the module loads.
  point: () => balloon('{{ properties.balloonContent|raw }}'),
  clusterIcon: () => '<div class="ryx-ymaps-cluster-block">{{ properties.count }}</div>',
  cluster: () =>
    balloon(
      '<div class="ryx-cluster-list">{{ properties.list|raw }}</div><div class="ryx-ymaps-balloon__right">{{ properties.activeContent|raw }}</div>',
      'ryx-ymaps-balloon--cluster',
      'ryx-cluster-balloon',
    ),
}
