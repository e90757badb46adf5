/**
 * Holds the Russian texts for applying to repay a loan early, in full or in part. Values replace
 * `%s` by position, so rewording must keep their order: "additionalInfo" takes the date and then
 * the amount, and "custom/additionalInfo" takes the date, the regular payment, and the sum that
 * includes the early repayment. Two texts contain `<b>` tags and need a place that renders markup.
 * "custom/conditions" ends with a space so that more words can follow. The choices under ANNUITY
 * and DIFFERENTIAL share key endings, but "reducePayment" promises different things: a smaller
 * monthly payment in one, the nearest scheduled parts paid off in the other.
 */
export default {
  'earlyRepayment/ANNUITY/reducePayment':
    'пересчитать (уменьшить) размер ежемесячного платежа, без изменения срока возврата кредита',
  'earlyRepayment/ANNUITY/reduceTime': 'соразмерно уменьшить срок возврата кредита, без изменения размера платежа',
  'earlyRepayment/DIFFERENTIAL/reducePayment':
    'погасить платежи ближайших частей кредита по графику, без изменения срока возврата кредита',
  'earlyRepayment/DIFFERENTIAL/reduceTime': 'соразмерно уменьшить срок возврата кредита, без изменения размера платежа',
  'earlyRepayment/EarlyRepaymentDateInvalid':
    'Указана некорректная дата. Измените дату платежа или воспользуйтесь календарем для выбора допустимых дат.',
  'earlyRepayment/additionalInfo':
    'Частичное досрочное погашение будет произведено %s после погашения очередного платежа по кредиту. Вам необходимо внести %s для обеспечения частичного досрочного погашения с учетом суммы очередного платежа и остатка на счете для погашения.',
  'earlyRepayment/additionalInfo/enoughAmount':
    'Сумма досрочного погашения не должна включать в себя сумму очередного платежа по графику. Частичное досрочное погашение будет произведено <b>%s</b> после погашения очередного платежа по кредиту. Для осуществления досрочного погашения кредита необходимо на указанную дату обеспечить остаток средств на счете в сумме не менее заявленной суммы досрочного погашения, при условии погашения очередного платежа по кредиту.',
  'earlyRepayment/additionalInfo/link': 'Общих условиях потребительского кредитования',
  'earlyRepayment/additionalInfoForFullRepayment':
    'Для осуществления полного досрочного погашения в дату %s вам необходимо внести %s с учетом остатка на счете погашения',
  'earlyRepayment/additionalInfoForPartlyRepayment':
    'Сумма досрочного платежа без учета текущего ежемесячного платежа, который подлежит оплате в очередную дату ежемесячного платежа в соответствии с установленным графиком погашения.',
  'earlyRepayment/amount': 'Сумма досрочного погашения',
  'earlyRepayment/amountValidation': 'Необходимо ввести корректную сумму',
  'earlyRepayment/applyBeforePlanningDate':
    'Заявление подается не позднее, чем за три рабочих дня до плановой даты платежа по кредиту.',
  'earlyRepayment/applyBeforePlanningDateWorkingDays':
    'Заявление должно быть подано не позднее, чем за 3 рабочих дня до предполагаемой даты.',
  'earlyRepayment/availableOnWorkingDayOnly': 'Погашение возможно только в рабочий день.',
  'earlyRepayment/buttonLabel': 'Продолжить',
  'earlyRepayment/changeDateNextPayment': 'Выбрать другую дату погашения',
  'earlyRepayment/chooseDate': 'Выберите дату досрочного погашения.',
  'earlyRepayment/commission': 'Комиссия за досрочное погашение',
  'earlyRepayment/contractNumber': 'Номер кредитного договора',
  'earlyRepayment/custom/additionalInfo':
    'Сумма досрочного погашения не должна включать в себя сумму очередного платежа по графику. Частичное досрочное погашение будет произведено <b>%s</b> после погашения очередного платежа по кредиту. Для погашения очередного платежа необходимо внести <b>%s</b>, а с учетом заявленной суммы досрочного погашения <b>%s</b>.',
  'earlyRepayment/custom/conditions': 'Условия досрочного погашения отражены в ',
  'earlyRepayment/custom/warningInfo': 'Сумма досрочного погашения – это сумма сверх очередного платежа по кредиту.',
  'earlyRepayment/dateMustBeWorkingDay': 'Дата полного погашения должна быть рабочим днем.',
  'earlyRepayment/doNotEnought': 'Недостаточно средств для перевода',
  'earlyRepayment/email': 'Электронная почта',
  'earlyRepayment/followPayDate': 'Погашение будет выполнено в дату очередного платежа: %s.',
  'earlyRepayment/full/title': 'Заявление на полное досрочное погашение кредита',
  'earlyRepayment/fullAmount': 'Для полного погашения нужно %s.',
  'earlyRepayment/fullRepayment': 'Полное досрочное погашение',
  'earlyRepayment/fullRepaymentImpossible': 'Полное досрочное погашение кредита невозможно. Обратитесь в банк',
  'earlyRepayment/getInBank': 'предоставить мне в подразделении Банка',
  'earlyRepayment/getInMail':
    'направить по электронной почте %s. Новый график прошу считать мною полученным при направлении его Банком на указанный адрес электронной почты.',
  'earlyRepayment/getInMail2':
    'направить по электронной почте. Новый график прошу считать мною полученным при направлении его Банком на указанный адрес электронной почты.',
  'earlyRepayment/infoAboutEarlyRepaymentDate':
    'Досрочное погашение будет выполнено в выбранную дату. К этому дню на счете должна быть нужная сумма.',
  'earlyRepayment/issueDate': 'Дата кредитного договора',
  'earlyRepayment/mailLengthValidation': 'Превышена максимальная длина поля',
  'earlyRepayment/mainDebtAmount': 'Первоначальная сумма',
  'earlyRepayment/maxAmountValidation': 'Сумма должна быть меньше 1 000 000 000 000 000',
  'earlyRepayment/newSchedule': 'Новый график прошу:',
  'earlyRepayment/noCredits': 'У Вас нет кредитов, по которым возможно полное досрочное погашение',
  'earlyRepayment/noCredits/partly': 'У вас нет кредитов, по которым возможно частичное досрочное погашение',
  'earlyRepayment/noProducts': 'Нет доступных счетов или карт',
  'earlyRepayment/nonWorkingDay': 'Выбран нерабочий день. Пожалуйста, укажите рабочий день.',
  'earlyRepayment/partly/title': 'Заявление на частичное досрочное погашение кредита',
  'earlyRepayment/partlyRepayment': 'Частичное досрочное погашение',
  'earlyRepayment/partlyRepaymentImpossible': 'Частичное досрочное погашение кредита невозможно. Обратитесь в банк',
  'earlyRepayment/queryOutOfTime':
    'Приём заявлений на досрочное погашение осуществляется до %s. Вы сможете подать заявление только завтра',
  'earlyRepayment/receivePTSPlace': 'Место выдачи ПТС',
  'earlyRepayment/receivePTSPlaceNotices': 'Укажите, где вам удобно получить ПТС после погашения кредита',
  'earlyRepayment/reducePayment': 'соразмерно уменьшить ежемесячный платеж',
  'earlyRepayment/reduceTime': 'соразмерно уменьшить срок кредитования по кредитному договору',
  'earlyRepayment/reduceTypeLabel':
    'Прошу после осуществления мной частичного досрочного возврата кредита, исходя из нового остатка задолженности по кредиту (основному долгу):',
  'earlyRepayment/repaymentDate': 'Дата погашения',
  'earlyRepayment/repaymentType': 'Вид погашения',
  'earlyRepayment/selectCredit': 'Выберите кредит',
  'earlyRepayment/selectProduct': 'Выберите счет или карту',
  'earlyRepayment/selectRepaymentDate': 'Выбрать дату погашения',
  'earlyRepayment/temporarily/unavailable': 'Информация по досрочному погашению обновляется, попробуйте зайти позже',
  'earlyRepayment/title': 'Заявление на досрочное погашение кредита',
  'earlyRepayment/transferFrom': 'Перевод с',
  'earlyRepayment/typeAmount': 'Введите сумму погашения',
  'earlyRepayment/typeEmail': 'Введите электронную почту',
} as const
