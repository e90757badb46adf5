import { check } from '@/forms/validation/check'

/** Nothing is sent that the bank has already. */
export const mustDiffer = (stored: boolean) =>
  check(value => (value === stored ? 'errors/mandatoryToBeChanged' : undefined))
