import { SwitchField } from '@/forms/fields/SwitchField'
import type { FieldName } from '@/forms/state/declareForm'
import type { FieldCheck } from '@/forms/state/liveForm'
import { Text } from '@/i18n/localize'
import { openLink } from '@/platform/openLink'
import { StyledLink } from '@/ui/blocks/StyledLink'
import { documentUrls } from '@/ui/documents/documentUrls'
import './ContractField.css'

const reports = { accounts: 'reportAcc', deposits: 'reportDep' } as const

interface ContractFieldProps {
  readonly name: FieldName
  readonly validate: FieldCheck
  readonly kind: keyof typeof reports
  /** The values that the bank puts into the contract. */
  readonly params: Readonly<Record<string, unknown>>
}

/** The consent to the contract of a new product. Its last words are a link to the contract. */
export const ContractField = ({ kind, params, ...field }: ContractFieldProps) => (
  <SwitchField
    {...field}
    required
    // Nobody has agreed on another device or in an earlier visit.
    secret
    labelText={
      <>
        <Text k={`${kind}/open/contractTerms`} />{' '}
        <StyledLink
          className="ryx-contract-link"
          onClick={() => openLink(documentUrls.printUrl(`tarvik/customReports/${reports[kind]}`, params))}
        >
          <Text k="accounts/open/contractRead" />
        </StyledLink>
      </>
    }
  />
)
