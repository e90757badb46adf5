// The town in which the sandbox's points lie. Its plan is a grid of numbered streets; `groundOf` bends and turns it.

export type Ground = readonly [east: number, north: number]
export type Plan = readonly [column: number, row: number]
export type Direction = 0 | 1

export const centre = [55.755814, 37.617635] as const
/** In metres. */
export const blockSize = 220
/** In blocks. */
export const townRadius = 30

const turn = 0.3
const metresPerDegree = 111_195
const metresPerDegreeEast = metresPerDegree * Math.cos((centre[0] * Math.PI) / 180)

const turned = (x: number, y: number, by: number): Ground => [
  x * Math.cos(by) - y * Math.sin(by),
  x * Math.sin(by) + y * Math.cos(by),
]

/** How far `groundOf` moves a place from the straight grid at most, in blocks. */
export const widestBend = 1.1

export const groundOf = ([column, row]: Plan): Ground =>
  turned(
    (column + 0.8 * Math.sin(row / 5) + 0.25 * Math.sin(column * 1.3)) * blockSize,
    (row + 0.8 * Math.sin(column / 6) + 0.25 * Math.sin(row * 1.7)) * blockSize,
    turn,
  )

/** The reverse of `groundOf`, without the bends. */
export const roughPlanOf = ([east, north]: Ground): Plan => turned(east / blockSize, north / blockSize, -turn)

export const placeOf = ([east, north]: Ground) =>
  [centre[0] + north / metresPerDegree, centre[1] + east / metresPerDegreeEast] as const

export const groundAt = (latitude: number, longitude: number): Ground => [
  (longitude - centre[1]) * metresPerDegreeEast,
  (latitude - centre[0]) * metresPerDegree,
]

/** A number from 0 to 1 that depends only on the seeds. */
export function chance(...seeds: readonly number[]): number {
  let hash = 0x9e3779b9
  for (const seed of seeds) {
    hash = Math.imul(hash ^ seed, 0x85ebca6b)
    hash = Math.imul(hash ^ (hash >>> 13), 0xc2b2ae35)
    hash ^= hash >>> 16
  }
  return (hash >>> 0) / 2 ** 32
}

export const isInTown = ([column, row]: Plan) =>
  Math.hypot(column, row) < townRadius * (0.85 + 0.12 * Math.sin(Math.atan2(row, column) * 5))

export const riverWidth = 150
export const riverNorthAt = (east: number) => -650 + 520 * Math.sin(east / 900 + 2.6) + 900 * Math.sin(east / 3100)
export const isByRiver = ([east, north]: Ground) => Math.abs(north - riverNorthAt(east)) < riverWidth * 0.95

export const isPark = ([column, row]: Plan) =>
  chance(1, Math.floor(column / 2), Math.floor(row / 2)) < 0.09 || chance(2, column, row) < 0.025

/** Avenues are broader than other streets, and only they have bridges. */
export const isAvenue = (street: number) => street % 4 === 0

/** A place on the street of this number, which runs north (0) or east (1). */
export const onStreet = (direction: Direction, street: number, along: number): Plan =>
  direction === 0 ? [street, along] : [along, street]

const stems = `Берёзов Садов Лесн Речн Полев Лугов Соснов Кленов Липов Вишнёв Сиренев Рябинов Озёрн Горн Солнечн Звёздн
  Школьн Почтов Торгов Гончарн Кузнечн Ткацк Книжн Театральн Музейн Вокзальн Портов Северн Южн Восточн Западн`.split(
  /\s+/,
)

export function streetName(direction: Direction, street: number): string {
  const stem = stems[(Math.abs(street) * 3 + (street < 0 ? 16 : 0) + direction * 7) % stems.length]
  const name = `${stem}ая ${['улица', 'линия'][direction]}`
  return street < 0 ? `Малая ${name}` : name
}
