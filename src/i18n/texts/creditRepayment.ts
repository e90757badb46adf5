/**
 * Holds the Russian texts for topping up the account from which a loan is repaid. Several have a
 * `%s` for a value: most take one, but "nextPaymentBefore" takes the amount and then the date. In
 * "takenFrom" the quotation marks around the account are part of the text, so the value is passed
 * without them.
 */
export default {
  'creditRepayment/amountAlreadyExists': 'На счете для погашения уже присутствует необходимая сумма',
  'creditRepayment/maxAmountValidation': 'Сумма погашения не должна превышать %s',
  'creditRepayment/nextPaymentBefore': 'Очередной платеж %s до %s',
  'creditRepayment/notification/show': 'Посмотреть',
  'creditRepayment/overdueSum': 'Просроченная задолженность %s',
  'creditRepayment/paymentRest': 'Остаток на счете для погашения %s',
  'creditRepayment/recommendedSum':
    'Для оплаты очередного платежа, с учетом остатка на счете для погашения, необходимо внести %s',
  'creditRepayment/repaymentAccount': 'Счет погашения',
  'creditRepayment/sourceIsTarget': 'Это счет погашения. Выберите другой счет или карту',
  'creditRepayment/takenFrom':
    'Банк сам спишет платеж со счета «%s». Других счетов и карт, с которых можно его пополнить, у вас нет.',
  'creditRepayment/title': 'Пополнение счета для погашения кредита',
  'creditRepayment/typeRepaymentAccount': 'Введите счет погашения',
} as const
