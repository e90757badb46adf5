/** The identifiers in the purpose of a payment for housing and utilities, in the order in which they are written. */
const marks = [
  ['ipd', 'ИПД'],
  ['jku', 'ЖКУ'],
  ['els', 'ЕЛС'],
  ['guid', ''],
  ['guid-ngp', 'НП'],
  ['guid-nkgp', 'НК'],
  ['payPeriod', 'ПРД'],
] as const

/** The identifiers of the payment, and under `guid-fio` the name of the payer. */
export type ZkuIdentifiers = { readonly [Name in (typeof marks)[number][0] | 'guid-fio']?: string }

interface ZkuDescriptionParts {
  /** What the customer has typed. */
  readonly prefix?: string
  readonly address?: string
  /** What the bill is for. */
  readonly postfix?: string
  readonly zku?: ZkuIdentifiers
}

function markText(zku: ZkuIdentifiers = {}): string {
  const given = marks.flatMap(([name, label]) => (zku[name] ? [label + zku[name]] : []))
  return given.length > 0 ? `<${given.join(';')}>` : ''
}

/** The purpose of a payment for housing and utilities. */
export class ZkuDescription {
  parts: ZkuDescriptionParts = {}
  maxLength = 210
  /** True once the purpose comes from a charge. */
  readOnly = false

  static getFullDescription({ prefix = '', address, postfix, zku }: ZkuDescriptionParts): string {
    return prefix + markText(zku) + [address, zku?.['guid-fio'], postfix].filter(Boolean).join(', ')
  }

  /** Shortens `postfix` if the purpose is too long, since the rest identifies the payment. */
  getDescription(): string {
    const { getFullDescription } = ZkuDescription
    const excess = getFullDescription(this.parts).length - this.maxLength
    if (excess <= 0) return getFullDescription(this.parts)
    const { postfix = '' } = this.parts
    return getFullDescription({ ...this.parts, postfix: postfix.slice(0, Math.max(0, postfix.length - excess)) })
  }
}
