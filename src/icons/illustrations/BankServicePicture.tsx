/*
 * A briefcase in brand colours.
 */
import { drawing } from '../drawing'

/**
 * Later shapes cover earlier ones: the body hides the handle's ends, the flap lies on the body and
 * the clasp on the flap.
 */
export const BankServicePicture = drawing(
  120,
  112,
  <>
    <path d="M42 34V24a10 10 0 0 1 10-10h16a10 10 0 0 1 10 10v10" stroke="var(--brand-deep)" strokeWidth="9" />
    <rect x="12" y="30" width="96" height="70" rx="15" fill="var(--brand-light)" />
    <path
      d="M12 45a15 15 0 0 1 15-15h66a15 15 0 0 1 15 15v10c-14 9-31 14-48 14S26 64 12 55z"
      fill="var(--brand-deep)"
    />
    <rect x="50" y="58" width="20" height="20" rx="7" fill="var(--brand-soft)" />
  </>,
)
