import { check } from '@/forms/validation/check'

/** Refuses the value that the bank already has. */
export const mustDiffer = (stored: boolean) =>
  check(value => (value === stored ? 'errors/mandatoryToBeChanged' : undefined))
