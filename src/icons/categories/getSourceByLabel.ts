import { SbpColourIcon } from '../brands/SbpColourIcon'
import { TarvikbankIcon } from '../brands/TarvikbankIcon'
import { SmartphoneIcon } from '../contacts/SmartphoneIcon'
import type { Drawing } from '../drawing'
import { UtilitiesIcon } from '../payments/UtilitiesIcon'
import { CafeIcon } from '../purchases/CafeIcon'
import { CashIcon } from '../purchases/CashIcon'
import { ClothesIcon } from '../purchases/ClothesIcon'
import { FuelIcon } from '../purchases/FuelIcon'
import { GroceriesIcon } from '../purchases/GroceriesIcon'
import { HealthIcon } from '../purchases/HealthIcon'
import { LeisureIcon } from '../purchases/LeisureIcon'
import { PurchaseIcon } from '../purchases/PurchaseIcon'
import { TransportIcon } from '../purchases/TransportIcon'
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

const category = (Pictogram: Drawing, ground: string, ink = '#fff') =>
  tile(Pictogram, { width: 45, height: 45, ground, ink })

const other = category(PurchaseIcon, '#5d6180')

/** The bank's server can add categories at any time, so they are found by word stems. The first match is taken. */
const categories: readonly (readonly [stems: RegExp, picture: Drawing])[] = [
  [/^сбп$/, category(SbpColourIcon, 'var(--brand-soft)')],
  [/тарвикбанк/, TarvikbankIcon],
  [/путешеств|авиа|отел|туризм/, TravelPicture],
  [/кондитер|пекарн|выпечк/, ConfectioneryPicture],
  [/строитель|ремонт/, BuildingMaterialsPicture],
  [/для дома|мебел|офис/, HomePicture],
  [/оборудован|техник|электроник/, EquipmentPicture],
  [/кредит/, ConsumerCreditPicture],
  [/перевод/, MoneyTransferPicture],
  [/зачислен|поступлен|зарплат|пополнен|кешб[эе]к|кэшб[эе]к/, IncomePicture],
  [/продукт|супермаркет/, category(GroceriesIcon, '#d9600f')],
  [/кафе|ресторан|фастфуд|фаст-фуд/, category(CafeIcon, '#a8532a')],
  [/азс|топлив|заправ|авто/, category(FuelIcon, '#00879e')],
  [/транспорт|такси/, category(TransportIcon, '#1d36ff')],
  [/аптек|медицин|здоров|красот/, category(HealthIcon, '#0a9440')],
  [/одежд|обув/, category(ClothesIcon, '#e8326b')],
  [/связь|связи|интернет/, category(SmartphoneIcon, '#7446f0')],
  [/жкх|коммунал|жиль/, category(UtilitiesIcon, '#b07400')],
  [/развлеч|кино|театр|спорт/, category(LeisureIcon, '#7446f0')],
  [/наличн/, category(CashIcon, '#0a9440')],
]

/** The picture of a spending category, by its name. */
export function getSourceByLabel(label: string): Drawing {
  const name = label.trim().toLowerCase()
  return categories.find(([stems]) => stems.test(name))?.[1] ?? other
}
