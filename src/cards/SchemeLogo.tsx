/*
 * Picks the logo of a card's payment system by its name or by the start of its number.
 */
import { MasterCardIcon } from '@/icons/brands/MasterCardIcon'
import { MirIcon } from '@/icons/brands/MirIcon'
import { VisaIcon } from '@/icons/brands/VisaIcon'
import { cardNetworks } from '@/products/cardModel'

const schemes = [
  { name: 'МИР', digit: cardNetworks.MIR, Logo: MirIcon },
  { name: 'Visa', digit: cardNetworks.VISA, Logo: VisaIcon },
  { name: 'MasterCard', digit: cardNetworks.MASTERCARD, Logo: MasterCardIcon },
]

interface SchemeLogoProps {
  /** The name of the payment system. Without it the first digit of the number decides. */
  readonly name?: string | undefined
  readonly number?: string | undefined
}

export function SchemeLogo({ name, number }: SchemeLogoProps) {
  // Names are compared exactly, so "visa" wouldn't match "Visa". An empty number starts with none
  // of the digits; if nothing fits, the result is undefined and no logo is drawn.
  const scheme = schemes.find(one => one.name === name || number?.startsWith(String(one.digit)))
  return scheme && <scheme.Logo height={20} title={scheme.name} />
}
