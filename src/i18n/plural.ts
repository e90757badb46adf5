/** The forms of a counted noun for 1, 2 and 5: день, дня, дней. */
export type PluralForms<Form = string> = readonly [one: Form, few: Form, many: Form]

export function strEnd<Form>(count: number | string, [one, few, many]: PluralForms<Form>): Form {
  const number = Number(count)
  const lastTwo = number % 100
  const last = number % 10
  if ((lastTwo >= 5 && lastTwo <= 19) || last === 0 || last >= 5) return many
  return last === 1 ? one : few
}
