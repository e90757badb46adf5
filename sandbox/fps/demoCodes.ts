// The phone's stand-ins use this file too, so it must import nothing.

const ofShop = (id: string, host = 'qr') => `https://${host}.sbp.example/${id}?bank=100000000102`

/**
 * Joins the header and the `name=value` pairs with `|`, in the order in which the fields are
 * written. For example, `{ Name: 'Расчетный центр', Sum: '98000' }` becomes
 * `ST00012|Name=Расчетный центр|Sum=98000`. Nothing is escaped, so a value that contains `|` would
 * split into two fields for whoever reads the code.
 */
const receipt = (fields: Readonly<Record<string, string>>) =>
  ['ST00012', ...Object.entries(fields).map(([name, value]) => `${name}=${value}`)].join('|')

/** Codes of the Faster Payments System. Each of them is also a link that opens the client. */
export const fpsCodes = {
  'Кофейня, 450 ₽: платится один раз': ofShop('AD1COFFEE'),
  'Цветы, без суммы': ofShop('AS1FLOWERS', 'transfer'),
  'Кинотеатр, с подпиской': ofShop('AD1CINEMA'),
  'Аптека: читается со второго раза': ofShop('AD1PHARMACY'),
  'Просроченный код': ofShop('AD1EXPIRED'),
  'Новая подписка: бассейн': ofShop('AB1POOL', 'sub'),
  'Подписка, которая уже есть': ofShop('AB1MUSIC', 'sub'),
  'Просроченная ссылка на подписку': ofShop('AB1EXPIRED', 'sub'),
  'Подключение к СБП': ofShop('CONSENT', 'me2me'),
  'Согласие на запросы из Озёрного банка': ofShop('PULL', 'me2me'),
} as const

/**
 * The time in milliseconds makes links of later calls differ, while the kind keeps apart the two
 * links that `sbpayLinks` makes at the same moment.
 */
const ofSbpay = (kind: string) => `https://pay.sbp.example/tokenIntent/${kind}-${Date.now()}`

/** New links at each call, since each link can be answered only once. */
export const sbpayLinks = () => ({
  'СБПэй: подключить счет': ofSbpay('LINK'),
  'СБПэй: банк откажет': ofSbpay('REFUSED'),
})

/**
 * The keys are the labels of the samples. The samples differ in what they carry: three have full
 * bank details and a sum, others name only a payer's account (`PersAcc`, `ELS`) or a `UIN`, and
 * the last is a bare string of digits that does not go through `receipt`.
 */
export const receiptCodes = {
  'Квитанция организации': receipt({
    Name: 'СНТ «Ромашка»',
    PersonalAcc: '40703810000000002210',
    BIC: '044525225',
    PayeeINN: '5029123456',
    KPP: '502901001',
    Sum: '120000',
    Purpose: 'Членский взнос, участок 14',
  }),
  'Квитанция предпринимателя': receipt({
    Name: 'ИП Гаврилов Семён Юрьевич',
    PersonalAcc: '40802810000000004410',
    BIC: '044525593',
    PayeeINN: '502912345678',
    Sum: '400000',
    Purpose: 'Аренда гаража № 27',
  }),
  'Квитанция в бюджет': receipt({
    Name: 'Казначейство России',
    PersonalAcc: '03100643000000018500',
    BIC: '017003983',
    PayeeINN: '7727406020',
    KPP: '770801001',
    Sum: '50000',
    Purpose: 'Транспортный налог',
    DrawerStatus: '13',
    CBC: '18210604012021000110',
    OKTMO: '45382000',
    PaytReason: 'ТП',
  }),
  'Квитанция с двумя услугами': receipt({ Name: 'Расчетный центр', PersAcc: '7001448215', Sum: '98000' }),
  'Квитанция с двумя начислениями': receipt({ Name: 'ООО «Уютный дом»', ELS: '10АВ123456' }),
  'Штраф с кодом СБП': receipt({ Name: 'Управление ГИБДД', UIN: '18810177260010000013' }),
  'Штрихкод CODE_128': '70014482150000412000',
} as const
