/**
 * Holds the Russian texts of an overdraft application, from entering the amount to its acceptance.
 * The two limit checks take the limit as their argument. The text with the link contains markup
 * and puts its argument into an attribute, so it has to go through `translateMarkup`, which
 * escapes quotes.
 */
export default {
  'overdraft/amount': 'Сумма овердрафта',
  'overdraft/chooseAmountCheck': 'Пожалуйста, введите сумму',
  'overdraft/limit': 'Лимит овердрафта',
  'overdraft/maxAmountCheck': 'Сумма овердрафта не должна превышать %s',
  'overdraft/minAmountCheck': 'Сумма овердрафта не должна быть меньше %s',
  'overdraft/overdraftStatement': 'Заявка на предоставление овердрафта',
  'overdraft/personalData': 'Согласен на обработку моих персональных данных',
  'overdraft/rate': 'Процентная ставка',
  'overdraft/rate2': 'Ставка по овердрафту',
  'overdraft/statementAccepted': 'Заявка на предоставление овердрафта принята',
  'overdraft/submitBtn': 'Отправить заявку',
  'overdraft/terms': 'Условия предоставления овердрафта',
  'overdraft/termsLink':
    'С <a href="%s" target="_blank">условиями открытия и обслуживания карты</a> ознакомлен, согласен',
  'overdraft/typeAmount': 'Введите сумму овердрафта',
  'overdraft/validAmountCheck': 'Требуется ввести корректную сумму',
} as const
