/*
 * Serves charges and housing bills as printable documents. Each route finds an entry of the bank's
 * register by the id in its path, brings it up to date with what has been paid, lays it out as
 * titled rows and hands it to print. An unknown id reaches print as undefined, with no layout
 * made.
 */
import type { ChargeRecord } from '@/documents/charges/chargeRecords'
import type { HousingCharge } from '@/payments/housing/housingCharge'
import type { Bank } from '../bank'
import { type Printed, print, printedSum } from '../documents/pdf'
import type { Routes } from '../subject'
import { billNow, chargeNow, registerOf } from './register'

/**
 * The date is turned round: '2024-03-05' becomes '05.03.2024', and a missing date stays undefined.
 * The sum due is amountToPay if the charge has one, otherwise what remains of it.
 */
const printedCharge = (charge: ChargeRecord): Printed => ({
  title: `Начисление ${charge.supplierBillId}`,
  blocks: [
    {
      rows: [
        ['Наименование', charge.billFor],
        ['Дата', charge.billDate?.split('-').reverse().join('.')],
        ['Получатель', charge.recipient],
        ['ИНН / КПП', `${charge.inn} / ${charge.kpp}`],
        ['Счет', charge.account],
        ['БИК', charge.bankBic],
        ['КБК', charge.cbc],
        ['ОКТМО', charge.oktmo],
        ['Полная сумма', printedSum(charge.totalAmount)],
        ['К оплате', printedSum(charge.amountToPay ?? charge.remainingAmount)],
      ],
    },
  ],
})

const printedBill = (bill: HousingCharge): Printed => ({
  title: `Платежный документ № ${bill.payDocNumber}`,
  blocks: [
    {
      rows: [
        ['Назначение', bill.billFor],
        ['Период', bill.period],
        ['Адрес', bill.address],
        ['Единый лицевой счет', bill.unifiedAccountNumber],
        ['Получатель', bill.payeeName],
        ['ИНН', bill.payeeInn],
        ['Счет', bill.account],
        ['БИК', bill.bankBic],
        ['К оплате', printedSum(bill.docRest)],
      ],
    },
  ],
})

export function printedCharges(files: Routes, bank: Bank) {
  files.get('/v1/eggCharges/:id', context => {
    const charge = registerOf(bank).charges.find(({ record }) => record.id === context.req.param('id'))
    // The charge is updated before the layout, or a partly paid one would print its first sum.
    return print(context, charge && printedCharge(chargeNow(bank, charge)))
  })
  files.get('/v1/uCharges/:id', context => {
    const bill = registerOf(bank).bills.find(({ id }) => id === context.req.param('id'))
    return print(context, bill && printedBill(billNow(bank, bill)))
  })
}
