/*
 * Turns the free text of a spending category's name into a picture. The label is normalised and
 * matched against an ordered table of word stems; the row found gives either a ready picture or a
 * pictogram to put on a coloured tile. Tiles are built on first use and kept in one map that both
 * exported functions share.
 */
import { ManageIcon } from '../actions/ManageIcon'
import { ReplenishIcon } from '../actions/ReplenishIcon'
import { SbpColourIcon } from '../brands/SbpColourIcon'
import { TarvikbankIcon } from '../brands/TarvikbankIcon'
import { HomeIcon } from '../contacts/HomeIcon'
import { SmartphoneIcon } from '../contacts/SmartphoneIcon'
import type { Drawing } from '../drawing'
import { OwnTransferIcon } from '../payments/OwnTransferIcon'
import { TelevisionIcon } from '../payments/TelevisionIcon'
import { UtilitiesIcon } from '../payments/UtilitiesIcon'
import { PercentIcon } from '../products/PercentIcon'
import { CafeIcon } from '../purchases/CafeIcon'
import { CashIcon } from '../purchases/CashIcon'
import { ClothesIcon } from '../purchases/ClothesIcon'
import { FuelIcon } from '../purchases/FuelIcon'
import { GroceriesIcon } from '../purchases/GroceriesIcon'
import { HealthIcon } from '../purchases/HealthIcon'
import { LeisureIcon } from '../purchases/LeisureIcon'
import { PurchaseIcon } from '../purchases/PurchaseIcon'
import { TransportIcon } from '../purchases/TransportIcon'
import { TravelIcon } from '../purchases/TravelIcon'
import { tile } from '../tiles/tile'
import {
  BuildingMaterialsPicture,
  ConfectioneryPicture,
  ConsumerCreditPicture,
  EquipmentPicture,
  HomePicture,
  IncomePicture,
  MoneyTransferPicture,
  TravelPicture,
} from './categoryPictures'

/**
 * A string look is the ground colour of a tile made from the pictogram; a Drawing look is shown as
 * it is.
 */
type Category = readonly [stems: RegExp, pictogram: Drawing, look: string | Drawing]

/** The bank's server can add categories at any time, so they are found by word stems. The first match is taken. */
const categories: readonly Category[] = [
  [/^сбп$/, SbpColourIcon, 'var(--brand-soft)'],
  [/тарвикбанк/, TarvikbankIcon, TarvikbankIcon],
  [/путешеств|авиа|отел|туризм/, TravelIcon, TravelPicture],
  [/кондитер|пекарн|выпечк/, CafeIcon, ConfectioneryPicture],
  [/строитель|ремонт/, ManageIcon, BuildingMaterialsPicture],
  [/для дома|мебел|офис/, HomeIcon, HomePicture],
  [/оборудован|техник|электроник/, TelevisionIcon, EquipmentPicture],
  [/кредит/, PercentIcon, ConsumerCreditPicture],
  [/перевод/, OwnTransferIcon, MoneyTransferPicture],
  [/зачислен|поступлен|зарплат|пополнен|кешб[эе]к|кэшб[эе]к/, ReplenishIcon, IncomePicture],
  [/продукт|супермаркет/, GroceriesIcon, '#d9600f'],
  [/кафе|ресторан|фастфуд|фаст-фуд/, CafeIcon, '#a8532a'],
  [/азс|топлив|заправ|авто/, FuelIcon, '#00879e'],
  [/транспорт|такси/, TransportIcon, '#1d36ff'],
  [/аптек|медицин|здоров|красот/, HealthIcon, '#0a9440'],
  [/одежд|обув/, ClothesIcon, '#e8326b'],
  [/связь|связи|интернет/, SmartphoneIcon, '#7446f0'],
  [/жкх|коммунал|жиль/, UtilitiesIcon, '#b07400'],
  [/развлеч|кино|театр|спорт/, LeisureIcon, '#7446f0'],
  [/наличн/, CashIcon, '#0a9440'],
]
/**
 * Used when the search finds nothing. Its pattern is not tested, but it is part of the tile's key.
 */
const other: Category = [/$/, PurchaseIcon, '#5d6180']

/**
 * Stems are lower-case and may match inside a word, so row order matters: "Автокредит" gets the
 * credit row, not the later one with "авто".
 */
function categoryOf(label: string): Category {
  const name = label.trim().toLowerCase()
  return categories.find(([stems]) => stems.test(name)) ?? other
}

/**
 * Grows by one entry for each pair of category and ground.
 */
const tiles = new Map<string, Drawing>()

/** A drawing is a component, so that the same one has to be returned each time. */
function tileOf([stems, pictogram]: Category, ground: string): Drawing {
  // Rows can share a colour, as health and cash do with #0a9440, so the pattern's text keeps their
  // keys apart.
  const key = `${stems} ${ground}`
  const known = tiles.get(key) ?? tile(pictogram, { width: 45, height: 45, ground, ink: '#fff' })
  tiles.set(key, known)
  return known
}

/** The picture of a spending category, by its name. */
export function getSourceByLabel(label: string): Drawing {
  const category = categoryOf(label)
  const look = category[2]
  return typeof look === 'string' ? tileOf(category, look) : look
}

/** The same in the colour that the category has in a chart. Logotypes keep their own. */
export function colouredSourceByLabel(label: string, colour: string): Drawing {
  const category = categoryOf(label)
  // Compared by the imported component itself, so a logotype's row must keep that component as its
  // pictogram.
  const isLogotype = category[1] === SbpColourIcon || category[1] === TarvikbankIcon
  // Any other category becomes a tile here, even one with a ready picture: travel shows TravelIcon
  // on the chart colour.
  return isLogotype ? getSourceByLabel(label) : tileOf(category, colour)
}
