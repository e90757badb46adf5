/*
 * Describes the category pictures as data for `glass`: a name, a size, a ground colour and a list
 * of shapes. Simple shapes come from `pane` and `disc`, the others are written as paths, and all
 * of a picture's shapes share one coordinate system. Parts are fitted together by their numbers,
 * so moving one usually means moving its neighbours.
 */
import { disc, glass, pane } from './glass'

/**
 * A suitcase. The body ends at y 15 + 20 = 35, and the wheels of radius 2 are centred at 37, so
 * they touch it. This picture alone has a `solid` shape with its own colour.
 */
export const TravelPicture = glass({
  name: 'puteshestviya',
  width: 46,
  height: 46,
  ground: '#1d36ff',
  solid: [[disc(35, 12, 4), '#ffd23e']],
  layers: [
    'M15 15v-3a4 4 0 0 1 4-4h7a4 4 0 0 1 4 4v3h-3v-2.5a1.5 1.5 0 0 0-1.5-1.5h-6a1.5 1.5 0 0 0-1.5 1.5V15z',
    pane(9, 15, 27, 20, 4),
    pane(14, 15, 3, 20, 0.5),
    pane(28, 15, 3, 20, 0.5),
    disc(15, 37, 2),
    disc(30, 37, 2),
  ],
})

/**
 * A bank card with a percent sign on a disc. The two dots lie 3 units either side of the disc's
 * centre, 31 by 29, and the slash is centred on the same point.
 */
export const ConsumerCreditPicture = glass({
  name: 'potrebitelskiy_kredit',
  width: 46,
  height: 45,
  ground: '#7446f0',
  layers: [
    pane(7, 11, 30, 20, 4),
    pane(7, 15, 30, 4, 0),
    pane(11, 24, 7, 3, 1.5),
    disc(31, 29, 9),
    disc(28, 26, 2),
    disc(34, 32, 2),
    'M34.3 24.3l1.4 1.4-8 8-1.4-1.4z',
    pane(11, 7, 9, 2, 1),
    pane(22, 7, 5, 2, 1),
  ],
})

/**
 * A house, symmetrical about x 20.5, half its width. Its small window panes are 2 wide and 2.5
 * apart, which leaves bars of 0.5 between them.
 */
export const HomePicture = glass({
  name: 'dlya_doma_ofisa',
  width: 41,
  height: 45,
  ground: '#e8326b',
  layers: [
    pane(27, 8, 4, 9, 1),
    'M18.6 8.5a3 3 0 0 1 3.8 0L34 18.5a1.8 1.8 0 0 1-1.2 3.2H8.2A1.8 1.8 0 0 1 7 18.5z',
    pane(10, 22, 21, 15, 2),
    pane(12, 24, 2, 2, 0.4),
    pane(14.5, 24, 2, 2, 0.4),
    pane(12, 26.5, 2, 2, 0.4),
    pane(14.5, 26.5, 2, 2, 0.4),
    pane(24.5, 24, 2, 2, 0.4),
    pane(27, 24, 2, 2, 0.4),
    pane(24.5, 26.5, 2, 2, 0.4),
    pane(27, 26.5, 2, 2, 0.4),
    pane(18, 27, 5, 10, 1),
    disc(20.5, 15.5, 2.2),
    pane(8, 37, 25, 2, 1),
  ],
})

/**
 * A washing machine. The two large discs share a centre to form the door, and the feet start at y
 * 37, where the body ends.
 */
export const EquipmentPicture = glass({
  name: 'oborudovanie',
  width: 45,
  height: 46,
  ground: '#00879e',
  layers: [
    pane(10, 8, 25, 29, 4),
    pane(10, 14, 25, 1.2, 0),
    disc(22.5, 25.5, 8),
    disc(22.5, 25.5, 4.5),
    disc(14, 11, 1.4),
    disc(18.5, 11, 1.4),
    pane(13, 37, 4, 2, 0.8),
    pane(28, 37, 4, 2, 0.8),
  ],
})

/**
 * A pile of bricks in rows of one, two and three. A step of 12 leaves 1 unit between bricks 11
 * wide, and each row starts 6 further left than the one above.
 */
export const BuildingMaterialsPicture = glass({
  name: 'stroitelnye_materialy',
  width: 45,
  height: 45,
  ground: '#d9600f',
  layers: [
    pane(17, 10, 11, 7, 1.5),
    pane(11, 19, 11, 7, 1.5),
    pane(23, 19, 11, 7, 1.5),
    pane(5, 28, 11, 7, 1.5),
    pane(17, 28, 11, 7, 1.5),
    pane(29, 28, 11, 7, 1.5),
  ],
})

/**
 * Two banknotes with an arrow down and an arrow up. The second note is the first moved by 7 to the
 * left and 16 down, its discs included.
 */
export const MoneyTransferPicture = glass({
  name: 'denezhnye_perevody',
  width: 45,
  height: 45,
  ground: '#1d36ff',
  layers: [
    pane(14, 8, 24, 13, 3),
    disc(26, 14.5, 3.5),
    disc(18, 14.5, 1.2),
    disc(34, 14.5, 1.2),
    pane(7, 24, 24, 13, 3),
    disc(19, 30.5, 3.5),
    disc(11, 30.5, 1.2),
    disc(27, 30.5, 1.2),
    'M34 24h2.5v7H39l-4 5-4-5h3z',
    'M9 21h2.5v-7H14l-4-5-4 5h3z',
  ],
})

/**
 * A wallet with an arrow going in: the tip reaches y 19.5, below the wallet's upper edge at 17.
 */
export const IncomePicture = glass({
  name: 'zachisleniya',
  width: 46,
  height: 45,
  ground: '#0a9440',
  layers: [
    'M21 6h4v7h4l-6 6.5-6-6.5h4z',
    pane(8, 17, 29, 20, 4),
    pane(8, 21, 29, 1.5, 0),
    pane(27, 25, 12, 7, 3.5),
    disc(31, 28.5, 1.6),
    disc(12, 11, 2.5),
    disc(34, 11, 2.5),
  ],
})

/**
 * A tiered cake on a plate. The icing's lower edge has six arcs of 4.66, about 28 together, the
 * width of the lower tier.
 */
export const ConfectioneryPicture = glass({
  name: 'konditerskie',
  width: 48,
  height: 45,
  ground: '#e8326b',
  layers: [
    disc(24, 8.5, 2.5),
    pane(23, 11, 2, 5, 0.5),
    pane(15, 15, 18, 9, 2.5),
    pane(10, 23, 28, 12, 2.5),
    'M10 26h28v2a2.33 2.33 0 0 1-4.66 0 2.33 2.33 0 0 1-4.66 0 2.33 2.33 0 0 1-4.66 0 2.33 2.33 0 0 1-4.66 0 2.33 2.33 0 0 1-4.66 0 2.33 2.33 0 0 1-4.66 0z',
    pane(7, 36, 34, 2.5, 1.2),
  ],
})
