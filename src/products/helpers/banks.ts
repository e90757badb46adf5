interface Named {
  readonly name: string
}

/** Banks in alphabetical order; the first of each letter carries it as `catLetter`. @public */
export function prepareBanks<Bank extends Named>(
  banks: readonly Bank[] = [],
): readonly (Bank & { readonly catLetter?: string })[] {
  const letterOf = (bank: Named | undefined) => bank?.name.charAt(0).toUpperCase()
  return banks
    .toSorted((one, other) => one.name.localeCompare(other.name))
    .map((bank, index, sorted) => {
      const catLetter = letterOf(bank)
      return catLetter === letterOf(sorted[index - 1]) ? bank : { ...bank, catLetter }
    })
}
