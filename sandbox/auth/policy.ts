/** The rules for new logins and passwords, as the customer's profile gives them to the client. */
export const credentialPolicy = {
  minLoginLength: 4,
  maxLoginLength: 30,
  loginAllowedChars: 'a-zA-Z0-9._-',
  minPassLength: 8,
  maxPassLength: 20,
  passGroupCount: 2,
  specPassChars: '!@#$%&*_-.',
  oldPasswordRequired: true,
  pinCodeLength: 4,
} as const

const { minLoginLength: min, maxLoginLength: max, loginAllowedChars } = credentialPolicy
const loginPattern = new RegExp(`^[${loginAllowedChars}]{${min},${max}}$`)

/** Why this login can't be chosen, or undefined if it can. */
export function loginFault(login: string, customers: readonly { readonly login: string }[]): string | undefined {
  if (!loginPattern.test(login)) return `Логин: от ${min} до ${max} латинских букв и цифр`
  return customers.some(customer => customer.login === login) ? 'Этот логин занят' : undefined
}

/** Why this password is refused, or undefined. Only for paths that receive the password itself. */
export function passwordFault(password: string): string | undefined {
  const { minPassLength: least, maxPassLength: most, passGroupCount } = credentialPolicy
  if (password.length < least || password.length > most) return `Пароль: от ${least} до ${most} символов`
  const groups = [/\d/, /\p{Ll}/u, /\p{Lu}/u, /[^\d\p{L}]/u].filter(group => group.test(password))
  return groups.length < passGroupCount ? 'Пароль слишком простой: смешайте буквы, цифры и знаки' : undefined
}
