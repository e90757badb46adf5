import { SbpColourIcon } from '../brands/SbpColourIcon'
import { HomeIcon } from '../contacts/HomeIcon'
import { SmartphoneIcon } from '../contacts/SmartphoneIcon'
import { PeriodicIcon } from '../documents/PeriodicIcon'
import { PeriodicSettingsIcon } from '../documents/PeriodicSettingsIcon'
import type { Drawing } from '../drawing'
import { InternetIcon } from '../payments/InternetIcon'
import { OwnTransferIcon } from '../payments/OwnTransferIcon'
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
import { rowTile } from './tile'

/** The pictures of operations in lists. The bank's server names those of purchases and bills in `operationIcon`. */
export const operationTiles: Readonly<Record<string, Drawing>> & { readonly allvarious: Drawing } = {
  periodic: rowTile(PeriodicSettingsIcon),
  periodicChange: rowTile(PeriodicIcon),
  sbp: rowTile(SbpColourIcon),
  tarvikbank: rowTile(OwnTransferIcon),
  allvarious: rowTile(PurchaseIcon, 'warm'),
  cafe: rowTile(CafeIcon, 'warm'),
  cash: rowTile(CashIcon, 'green'),
  clothes: rowTile(ClothesIcon, 'rose'),
  fuel: rowTile(FuelIcon, 'warm'),
  groceries: rowTile(GroceriesIcon, 'warm'),
  health: rowTile(HealthIcon, 'rose'),
  income: rowTile(CashIcon, 'green'),
  internet: rowTile(InternetIcon),
  leisure: rowTile(LeisureIcon, 'rose'),
  mobile: rowTile(SmartphoneIcon),
  transport: rowTile(TransportIcon),
  travel: rowTile(TravelIcon),
  utilities: rowTile(HomeIcon, 'rose'),
}
