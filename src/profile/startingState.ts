/*
 * Builds the starting values of two slices.
 */
import type { StartingState } from '@/core/store/state'

/**
 * Each part gives two flags, so Address yields foldAddressHeader and disableAddressHeader, both
 * true.
 */
export const profileState: StartingState<'personalization' | 'userInfoChange'> = {
  personalization: { personalization: {} },
  userInfoChange: Object.fromEntries(
    ['PersonalData', 'BirthDatePlace', 'PersonalDoc', 'ResidenceDoc', 'MigrationCard', 'Address', 'Contacts', 'AddInfo']
      .flatMap(part => [`fold${part}Header`, `disable${part}Header`])
      .map(name => [name, true]),
  ),
}
