import './SessionKeysList.css'

/** The keys of a new card, each with the number by which the bank will ask for it. */
export const SessionKeysList = ({ keys }: { readonly keys: readonly string[] }) => (
  <ol className="ryx-session-keys">
    {keys.map((key, place) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: two keys may be alike
      <li key={place}>{key}</li>
    ))}
  </ol>
)
