/*
 * Joins the product modules into one subject: their routes, their files and the fields that
 * products get on reading. `listProducts` calls `productFields` for the kind it lists.
 */
import type { Subject } from '../subject'
import { bankDetailsFields, bankDetailsFiles, bankDetailsRoutes } from './bankDetails'
import { bankRoutes } from './banks'
import { bannerPictureFiles } from './bannerPictures'
import { bannerRoutes } from './banners'
import { productRoutes } from './productRoutes'
import { productSettingRoutes } from './productSettings'
import { whileUsable } from './products'

const mayBeMain = whileUsable({ canSetMainProduct: true })
/**
 * The two parts set different keys, so their order doesn't matter. A blocked product loses the
 * flag but keeps its bank details; a closed one gets neither.
 */
const walletFields: typeof bankDetailsFields = (product, customer) => ({
  ...mayBeMain(product),
  ...bankDetailsFields(product, customer),
})

export const products: Subject = {
  routes: [productRoutes, productSettingRoutes, bankDetailsRoutes, bankRoutes, bannerRoutes],
  files: [bankDetailsFiles, bannerPictureFiles],
  publicPaths: ['GET /v1/banners/*', 'GET /v1/multiBanners'],
  productFields: {
    accounts: walletFields,
    cards: walletFields,
    deposits: walletFields,
    credits: bankDetailsFields,
    brokerageAccounts: bankDetailsFields,
  },
  // Read at each call, so a newly chosen main product shows up here.
  user: ({ id }, bank) => ({ mainProduct: bank.productsOf(id).main }),
  configs: {
    userConfig: { productHideType: 'hard' },
    productUpdateInfo: { updateProductByRequest: true },
  },
  userServices: ['SwitchProductVisibleDesc'],
}
