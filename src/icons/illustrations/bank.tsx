/**
 * Lets one drawing of the bank's house serve different backgrounds: callers choose the three
 * fills.
 */
interface Colours {
  readonly roof: string
  /**
   * Also fills the round window in the roof, which must therefore stand out from the roof's
   * colour.
   */
  readonly columns: string
  readonly base: string
}

/** The bank's house with its columns, 92 by 92 units. */
export const bank = ({ roof, columns, base }: Colours) => (
  <>
    <path d="M16 38h12v36H16zM40 38h12v36H40zM64 38h12v36H64z" fill={columns} />
    <path d="M41 3a10 10 0 0 1 10 0l35 20a8 8 0 0 1-4 15H10a8 8 0 0 1-4-15z" fill={roof} />
    <rect x="2" y="74" width="88" height="16" rx="6" fill={base} />
    <circle cx="46" cy="23" r="6" fill={columns} />
  </>
)
