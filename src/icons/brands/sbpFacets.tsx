/** The facets of the logo of the Faster Payments System, 97 by 120 units, with their opacity in a single colour. */
const facets = [
  ['#5b57a2', 0.7, 'M0 26.12l14.532 25.975v15.844L.017 93.863 0 26.12z'],
  ['#d90751', 0.6, 'M55.797 42.643l13.617-8.346 27.868-.026-41.485 25.414V42.643z'],
  ['#fab718', 0.4, 'M55.72 25.967l.077 34.39-14.566-8.95V0l14.49 25.967z'],
  ['#ed6f26', 0.8, 'M97.282 34.271l-27.869.026-13.693-8.33L41.231 0l56.05 34.271z'],
  ['#63b22f', 0.4, 'M55.797 94.007V77.322l-14.566-8.78.008 51.458 14.558-25.993z'],
  ['#1487c9', 1, 'M69.38 85.737L14.531 52.095 0 26.12l97.223 59.583-27.844.034z'],
  ['#017f36', 0.8, 'M41.24 120l14.556-25.993 13.583-8.27 27.843-.034L41.24 120z'],
  ['#984995', 0.5, 'M.017 93.863l41.333-25.32-13.896-8.526-12.922 7.922L.017 93.863z'],
] as const

/**
 * Draws the facets in their own colours at full opacity, or all in the text colour, where the
 * differing opacity keeps them apart. The scale turns 120 units into about 23 and 97 into about
 * 18.6, and the shift centres them in the box of 24 by 24 that both icons use. The colours serve
 * as keys, so they must stay distinct.
 */
export const sbpFacets = (ownColours: boolean) => (
  <g transform="translate(2.7 .5) scale(.1917)">
    {facets.map(([colour, strength, path]) => (
      <path key={colour} d={path} fill={ownColours ? colour : 'currentColor'} fillOpacity={ownColours ? 1 : strength} />
    ))}
  </g>
)
