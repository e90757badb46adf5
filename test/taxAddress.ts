/** The query with which another page hands a whole tax over to the budget's form. */
export const taxAddress = `?${new URLSearchParams({
  ...{ from: 'account-6605', amount: '500', description: 'Транспортный налог', uip: '0' },
  ...{ toName: 'Казначейство России', toAccount: '03100643000000018500', toInn: '7727406020', toBic: '017003983' },
  ...{ field101: '13', field103: '770801001', field104: '18210604012021000110', field105: '45382000' },
  ...{ field106: 'ТП', field107: 'TAXPAYMENT', field108: '0', field109: '0' },
  ...{ field107Param1: 'ГД', field107Param2: '00', field107Param3: '2025' },
})}`
