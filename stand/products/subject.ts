/*
 * Gathers the product routes, files, settings and demo data into one Subject. The main product is
 * saved by productSettingRoutes and comes back to the client's side through user.
 */
import type { Subject } from '../subject'
import { bankRoutes } from './banks'
import { bannerPictureFiles } from './bannerPictures'
import { bannerRoutes } from './banners'
import { annasInvestments } from './demoInvestments'
import { productRoutes } from './productRoutes'
import { productSettingRoutes } from './productSettings'
import { whileUsable } from './products'

/**
 * One rule serves accounts, cards and deposits; credits are left out of it.
 */
const mayBeMain = whileUsable({ canSetMainProduct: true })

/**
 * The demo investments are passed as a function, so their dates depend on the day it is called
 * with.
 */
export const products: Subject = {
  routes: [productRoutes, productSettingRoutes, bankRoutes, bannerRoutes],
  files: [bannerPictureFiles],
  publicPaths: ['GET /v1/banners/*', 'GET /v1/multiBanners'],
  products: { anna: annasInvestments },
  productFields: { accounts: mayBeMain, cards: mayBeMain, deposits: mayBeMain },
  // Reads the current choice at each call; it is undefined until one is made or after it is
  // deleted.
  user: ({ id }, bank) => ({ mainProduct: bank.productsOf(id).main }),
  configs: {
    userConfig: { productHideType: 'hard' },
    productUpdateInfo: { updateProductByRequest: true },
    brokerageAccountInfo: { forceUpdateProduct: true },
    tarvikbankConfig: { osagoVisible: true, osagoUrl: 'https://tarvikbank.example/osago', kaskoVisible: true },
    insuranceProducts: { daysToProlongation: 30, mail: 'kasko@tarvikbank.example', mailHeader: 'Полис КАСКО' },
  },
  userServices: ['SwitchProductVisibleDesc', 'brokerageAccounts', 'brokerServiceHistory', 'InsuranceDesc'],
}
