/*
 * An open envelope with a letter and a round badge.
 */
import { drawing } from '../drawing'

/**
 * The letter is painted between the envelope's back and front, so its lower part looks tucked in.
 */
export const MailsPicture = drawing(
  120,
  112,
  <>
    <rect x="14" y="36" width="92" height="66" rx="14" fill="var(--brand-deep)" />
    <rect x="28" y="10" width="64" height="66" rx="9" fill="var(--brand-soft)" />
    <path d="M42 28h36M42 42h24" stroke="var(--brand-light)" strokeWidth="6" strokeLinecap="round" />
    <path
      d="M14 48l40 26a11 11 0 0 0 12 0l40-26v40a14 14 0 0 1-14 14H28a14 14 0 0 1-14-14z"
      fill="var(--brand-light)"
    />
    <circle cx="98" cy="24" r="14" fill="var(--accent)" />
  </>,
)
