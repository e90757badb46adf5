/*
 * Gathers what the sandbox needs to offer brokerage: routes, printed files, Anna's demo accounts
 * and past operations, product fields and settings. The parts come from the neighbouring modules,
 * and one small route here answers with the fixed list of account types.
 */
import { whileUsable } from '../products/products'
import type { Routes, Subject } from '../subject'
import { accountTypes, annasBrokerageAccounts } from './demoAccounts'
import { pastOperations } from './demoOperations'
import { brokersBooks, operationRoutes, printedOperations } from './operations'
import { printedAccounts } from './printedAccount'
import { replenishRoutes } from './replenish'

function typeRoutes(routes: Routes) {
  routes.get('/v1/broker/accounts/types', context => context.json({ result: true, list: accountTypes }))
}

/**
 * The void in demo drops the new length that push returns, so filling the books yields nothing.
 */
export const brokerage: Subject = {
  routes: [typeRoutes, operationRoutes, replenishRoutes],
  files: [printedAccounts, printedOperations],
  products: { anna: annasBrokerageAccounts },
  demo: { anna: (bank, anna) => void brokersBooks(bank, anna).push(...pastOperations(bank.startedAt)) },
  productFields: { brokerageAccounts: whileUsable({ canBrokerageAccountTransferTo: true }) },
  configs: { brokerageAccountInfo: { forceUpdateProduct: true, states: ['OPEN', 'BLOCKED', 'CLOSED'] } },
  userServices: ['brokerageAccounts', 'brokerServiceHistory'],
}
