/*
 * Makes the offices, cash machines and terminals of an invented town and serves them with their
 * types and operations. A place starts as a position along a street, which the town module turns
 * into ground and then into latitude and longitude. Instead of random numbers the code uses chance
 * with fixed arguments, so a point depends only on its number and its draw. The routes make the
 * list at the first request and keep it.
 */
import type { OpeningHours } from '@/i18n/dates/schedules'
import { type BankPoint, type PointOperationType, type PointType, pointTypeNames } from '@/map/points/bankPoints'
import { bankZone, momentOn, written } from '../bankTime'
import type { Routes } from '../subject'
import { chance, groundOf, isByRiver, isInTown, onStreet, placeOf, streetName } from './town'

const { ATM, PARTNER_ATM, OFFICE, PARTNER_OFFICE, TERMINAL, PARTNER_TERMINAL } = pointTypeNames

const typeOf = (id: string, typeName: string, name?: string): PointType => ({ id, typeName, name, enabled: true })
const atm = typeOf('1', ATM, 'Банкомат')
const office = typeOf('3', OFFICE)
const terminal = typeOf('5', TERMINAL)
const partnerOffice = typeOf('4', PARTNER_OFFICE)
const types = [
  atm,
  typeOf('2', PARTNER_ATM, 'Банкомат партнера'),
  office,
  partnerOffice,
  terminal,
  typeOf('6', PARTNER_TERMINAL),
  typeOf('7', 'Пункт выдачи карт'),
]

/**
 * Ids are positions counted from 1. The chances in pointOf follow the same order, so moving a name
 * here changes what the points can do.
 */
const operationTypes: readonly PointOperationType[] = [
  'Снятие наличных',
  'Внесение наличных',
  'Платежи',
  'Обмен валюты',
].map((name, index) => ({ id: String(index + 1), name, enabled: true }))

type Span = readonly [open: number, close: number] | undefined

/** Opening hours, given in Moscow time and sent in UTC. Only the time of the dates counts. */
function hours(weekdays: Span, saturday?: Span, sunday?: Span): readonly OpeningHours[] {
  const time = (hour: number) => written(momentOn('2020-01-02').getTime() + hour * 3_600_000)
  const days = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday', 'sunday'] as const
  return days.map((dayOfWeek, index) => {
    // Indexes 5 and 6 are the weekend. A day without a span gets null for both times, unlike [0,
    // 0], which gives two equal times.
    const span = index < 5 ? weekdays : [saturday, sunday][index - 5]
    return { dayOfWeek, openTime: span ? time(span[0]) : null, closeTime: span ? time(span[1]) : null }
  })
}

const officeHours = [{ schedule: hours([9, 18]) }, { schedule: hours([9, 20], [10, 16]) }]
/**
 * A span may close at a smaller hour than it opens: [10, 2] runs past midnight.
 */
const machineHours = [
  { allDayAvailable: true, schedule: hours([0, 0], [0, 0], [0, 0]) },
  { schedule: hours([8, 22], [8, 22], [8, 22]) },
  { schedule: hours([10, 2], [12, 4], [12, 23]) },
  { schedule: hours([9, 19]) },
]
/**
 * Repeats are weights: of 14 entries 6 are atm, 2 office, 2 terminal, and the other four types
 * have one each.
 */
const commonTypes = [...types, atm, atm, atm, atm, atm, office, terminal]

/**
 * The given place is spread last and overrides the defaults, such as name, timeZone or enabled.
 * The branch keeps the generated name even then.
 */
function pointOf(number: number, type: PointType, place: Partial<BankPoint>): BankPoint {
  // Relies on chance staying below 1: with four items, 0.6 gives index 2, while 1 would run past
  // the end.
  const pick = <Item>(items: readonly Item[]) => items[Math.floor(chance(7, number) * items.length)]
  const isOffice = type === office || type === partnerOffice
  const name = isOffice ? `Отделение № ${number}` : `${type.name ?? type.typeName} № ${number}`
  // Chances for each of operationTypes, in order. A type with a name is treated as a cash machine;
  // the last list, which never gives out cash, serves the terminals and the card pick-up point.
  const does = isOffice ? [1, 1, 1, 0.6] : type.name ? [1, 0.5, 0.7, 0] : [0, 0.6, 1, 0]
  return {
    id: String(number),
    type,
    name,
    branch: name,
    place: 'Тарвик',
    timeZone: bankZone,
    operations: operationTypes.map((operation, index) => ({
      ...operation,
      enabled: chance(8, number, index) < (does[index] ?? 0),
    })),
    enabled: true,
    individuals: true,
    ...pick<Partial<BankPoint>>(isOffice ? officeHours : machineHours),
    ...(isOffice && {
      legal: type === office,
      phone: '+74955550101;+78005550100',
      web: 'https://tarvikbank.example/offices',
    }),
    ...place,
  }
}

/**
 * Gives undefined outside the town or by the river. The 0.05 moves the point off the street's own
 * line. House numbers stay positive because makePoints keeps along above -28: that end gives (-28
 * + 30) * 4 = 8.
 */
function onSide(direction: 0 | 1, street: number, along: number): Partial<BankPoint> | undefined {
  const plan = onStreet(direction, street + 0.05, along)
  const ground = groundOf(plan)
  if (!isInTown(plan) || isByRiver(ground)) return undefined
  const [latitude, longitude] = placeOf(ground)
  return { latitude, longitude, locality: `${streetName(direction, street)}, ${Math.round((along + 30) * 4)}` }
}

/** Makes points that are densest in the centre, the same ones at every start. */
export function makePoints(count: number): readonly BankPoint[] {
  // Three points share this one place and so have equal coordinates. Point 6 has none at all.
  const mall = { ...onSide(1, 1, 0.5), addInfo: 'Торговый центр «Галерея», первый этаж' }
  const points = [
    pointOf(1, office, mall),
    pointOf(2, atm, mall),
    pointOf(3, terminal, mall),
    pointOf(4, atm, { ...onSide(0, -1, 1.5), name: 'Банкомат у кафе «Чай & Кофе»' }),
    pointOf(5, atm, { ...onSide(0, 2, -1.5), name: 'Снятый банкомат', enabled: false }),
    pointOf(6, office, { name: 'Передвижной офис', locality: 'Выезд по заявке' }),
    pointOf(7, office, { ...onSide(1, 4, 22.5), name: 'Отделение «Восточное»', timeZone: 'GMT+07:00' }),
  ]
  // Counts points and not draws: a refused place adds nothing and the next draw tries again. A
  // count below 7 still returns the seven fixed points.
  for (let draw = 0; points.length < count; draw++) {
    // The power draws points inwards: a chance of 0.5 gives a reach of about 13.3 instead of 15.
    const reach = 2 + 26 * chance(9, draw) ** 1.2
    const angle = chance(10, draw) * 2 * Math.PI
    // The cosine part is rounded to a whole street, while the sine part stays free along it. Odd
    // and even draws take different directions.
    const place = onSide(draw % 2 ? 0 : 1, Math.round(reach * Math.cos(angle)), reach * Math.sin(angle))
    if (place) points.push(pointOf(points.length + 1, commonTypes[draw % commonTypes.length] ?? atm, place))
  }
  return points
}

export function pointRoutes(routes: Routes) {
  let points: readonly BankPoint[] | undefined
  routes.get('/v1/points/types', context => context.json({ result: true, list: types }))
  routes.get('/v1/points/operationTypes', context => context.json({ result: true, list: operationTypes }))
  routes.get('/v1/points', context => {
    points ??= makePoints(300)
    return context.json({ result: true, list: points })
  })
}

/** The location that the maps service reports for every customer. */
export function locationRoutes(routes: Routes) {
  routes.get('/maps/location', context => context.json(placeOf(groundOf([0, 0.4]))))
}
