/*
 * Paints one square of the town onto a canvas, from plan coordinates in blocks through metres on
 * the ground to pixels. blocksOn first picks the blocks near the sheet; drawTown derives the
 * street pieces from them and paints ground, parks, houses, river, roads and names in that order.
 * Nothing is remembered between sheets: neighbours fit together because the shapes depend on the
 * plan alone, and a sheet also draws what begins outside it.
 */
import {
  blockSize,
  chance,
  type Direction,
  type Ground,
  groundOf,
  isAvenue,
  isByRiver,
  isInTown,
  isPark,
  onStreet,
  type Plan,
  riverNorthAt,
  riverWidth,
  roughPlanOf,
  streetName,
  townRadius,
  widestBend,
} from '../town'

const colours = {
  fields: '#e9efe2',
  blocks: '#efede8',
  park: '#d3e7c8',
  house: '#dedad2',
  water: '#bcd9ee',
  kerb: '#d9d5cc',
  street: '#fff',
  avenue: '#fdf3d3',
  name: '#62667a',
}

/** One square of the map. */
export interface Sheet {
  readonly pen: CanvasRenderingContext2D
  readonly size: number
  readonly zoom: number
  /** Its upper left and its lower right corner. */
  readonly from: Ground
  readonly to: Ground
}

type Segment = readonly [direction: Direction, street: number, along: number]

/**
 * Includes the end if a step lands on it: 3 to 4 by 0.25 gives five values. An end before the
 * start gives none.
 */
const steps = (from: number, to: number, step = 1) =>
  Array.from({ length: Math.max(0, Math.floor((to - from) / step) + 1) }, (_, index) => from + index * step)

/** The blocks that may reach into the sheet, or whose street names may. */
function blocksOn({ from, to, size, zoom }: Sheet): readonly Plan[] {
  // All four corners count, because the plan is turned against the sheet and its extremes may lie
  // at any of them.
  const corners = [from, to, [from[0], to[1]] as const, [to[0], from[1]] as const].map(roughPlanOf)
  const margin = widestBend + (zoom < 16 ? 4 : 2)
  const range = (axis: 0 | 1) => {
    const values = corners.map(corner => corner[axis])
    return steps(
      Math.max(-townRadius, Math.floor(Math.min(...values) - margin)),
      Math.min(townRadius, Math.max(...values) + margin),
    )
  }
  // From a block's middle to its farthest corner, and half of a long name.
  const reach = 1.1 * blockSize + (90 * (to[0] - from[0])) / size
  const isNear = ([column, row]: Plan) => {
    const [east, north] = groundOf([column + 0.5, row + 0.5])
    return east > from[0] - reach && east < to[0] + reach && north < from[1] + reach && north > to[1] - reach
  }
  const rows = range(1)
  return range(0)
    .flatMap(column => rows.map((row): Plan => [column, row]))
    .filter(block => isNear(block) && isInTown(block))
}

export function drawTown(sheet: Sheet) {
  const { pen, size, zoom, from, to } = sheet
  const scale = size / (to[0] - from[0])
  // Both differences are negative below the upper edge, so y grows downwards: north 750 between
  // 1000 and 500 gives 128 of 256.
  const pixelOf = ([east, north]: Ground) =>
    [(east - from[0]) * scale, ((north - from[1]) * size) / (to[1] - from[1])] as const
  const trace = (lines: readonly (readonly Ground[])[]) => {
    pen.beginPath()
    for (const line of lines) {
      for (const [index, place] of line.entries()) pen[index ? 'lineTo' : 'moveTo'](...pixelOf(place))
    }
  }
  const fill = (colour: string, shapes: readonly (readonly Ground[])[]) => {
    trace(shapes)
    pen.fillStyle = colour
    pen.fill()
  }
  const stroke = (colour: string, width: number, lines: readonly (readonly Ground[])[]) => {
    trace(lines)
    Object.assign(pen, { strokeStyle: colour, lineWidth: width, lineCap: 'round', lineJoin: 'round' })
    pen.stroke()
  }
  const box = ([column, row]: Plan, width = 1, height = 1) =>
    (
      [
        [column, row],
        [column + width, row],
        [column + width, row + height],
        [column, row + height],
      ] as const
    ).map(groundOf)
  const lineOf = ([direction, street, along]: Segment) =>
    steps(along, along + 1, zoom < 14 ? 1 : 0.25).map(place => groundOf(onStreet(direction, street, place)))
  // All kerbs are stroked before all surfaces, or a kerb would cut across the crossings.
  const road = (colour: string, metres: number, least: number, segments: readonly Segment[]) => {
    const lines = segments.map(lineOf)
    const width = Math.max(least, metres * scale)
    if (zoom >= 13) stroke(colours.kerb, width + 1.5, lines)
    stroke(colour, width, lines)
  }
  // Sixteen lots lie four by four, and the inner ones, 5, 6, 9 and 10, are mostly left empty. Lot
  // 6 starts 0.51 along and 0.31 up the block. Sides stay below 0.18, under the pitch of 0.2, so
  // houses do not overlap.
  const housesOf = ([column, row]: Plan) =>
    steps(0, 15)
      .filter(lot => chance(3, column, row, lot) < ([5, 6, 9, 10].includes(lot) ? 0.3 : 0.9))
      .map(lot => {
        const side = (seed: number) => 0.1 + 0.08 * chance(seed, column, row, lot)
        return box([column + 0.11 + (lot % 4) * 0.2, row + 0.11 + Math.floor(lot / 4) * 0.2], side(4), side(5))
      })
      .filter(corners => !corners.some(isByRiver))

  function name([direction, street, along]: Segment) {
    const placeAt = (part: number) => groundOf(onStreet(direction, street, along + part))
    const middle = placeAt(0.5)
    if (isByRiver(middle)) return
    const [x1, y1] = pixelOf(placeAt(0.2))
    const [x2, y2] = pixelOf(placeAt(0.8))
    pen.save()
    pen.translate(...pixelOf(middle))
    // The arctangent of the slope stays within a quarter turn either way, so a name is never
    // upside down.
    pen.rotate(Math.atan((y2 - y1) / (x2 - x1)))
    Object.assign(pen, {
      font: `${zoom < 17 ? 11 : 13}px system-ui, sans-serif`,
      textAlign: 'center',
      textBaseline: 'middle',
    })
    Object.assign(pen, { strokeStyle: colours.street, lineWidth: 3, fillStyle: colours.name })
    // The white outline goes first; after the letters it would cover them.
    pen.strokeText(streetName(direction, street), 0, 0)
    pen.fillText(streetName(direction, street), 0, 0)
    pen.restore()
  }

  const blocks = blocksOn(sheet)
  // Each block brings only the two pieces along its lower column and row edges, so no piece is
  // drawn twice.
  const segments = blocks.flatMap(([column, row]): Segment[] => [
    [0, column, row],
    [1, row, column],
  ])
  const avenues = segments.filter(([, street]) => isAvenue(street))
  const streets = segments.filter(segment => !isAvenue(segment[1]) && !lineOf(segment).some(isByRiver))

  pen.fillStyle = colours.fields
  pen.fillRect(0, 0, size, size)
  fill(
    colours.blocks,
    blocks.map(block => box(block)),
  )
  fill(
    colours.park,
    blocks.filter(isPark).map(block => box(block)),
  )
  if (zoom >= 15) fill(colours.house, blocks.filter(block => !isPark(block)).flatMap(housesOf))
  const reach = Math.max(20, 4 / scale)
  // Rounding down to a multiple of reach makes neighbouring sheets bend the river at the same
  // points: a left edge at 1000, less 150, with a reach of 20 starts at 840.
  const river = steps(Math.floor((from[0] - riverWidth) / reach) * reach, to[0] + riverWidth + reach, reach)
  stroke(colours.water, riverWidth * scale, [river.map((east): Ground => [east, riverNorthAt(east)])])
  if (zoom >= 12) road(colours.street, 14, zoom < 13 ? 0.8 : 1.5, streets)
  road(zoom < 13 ? colours.street : colours.avenue, 26, zoom < 11 ? 1 : 2, avenues)

  // Names are placed where no crossing street has its name.
  if (zoom >= 16) for (const segment of streets) if ((segment[2] + segment[0]) % 2 === 0) name(segment)
  // Zoom 14 names every eighth piece of an avenue (1, 9, 17), zoom 16 and above every second.
  const spacing = 2 ** Math.max(1, 17 - zoom)
  if (zoom >= 14) for (const segment of avenues) if ((segment[2] - 1) % spacing === 0) name(segment)
}
