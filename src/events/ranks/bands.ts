// What tables and values of rankings say, for the client and the world.
/** Ids joined by bars, as likes are kept. */
export const idsIn = (list: number | string | undefined): readonly string[] =>
  String(list || '')
    .split('|')
    .filter((id) => Number(id) > 0)

/** The band of places that holds this one; the last of several. */
export const bandOf = <Row extends { readonly ranking: readonly [first: number, last: number] }>(
  rows: readonly Row[],
  place: number,
): Row | undefined => rows.filter(({ ranking: [first, last] }) => first <= place && place <= last).at(-1)
