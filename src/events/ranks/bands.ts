// Reads the tables and values of rankings, for the client and the world.
/** Converts a text with ids, which "|" separates, into a list. */
export const idsIn = (list: number | string | undefined): readonly string[] =>
  String(list || '')
    .split('|')
    .filter((id) => Number(id) > 0)

/** Gives the row whose range contains the place; the last one if there are several. */
export const bandOf = <Row extends { readonly ranking: readonly [first: number, last: number] }>(
  rows: readonly Row[],
  place: number,
): Row | undefined => rows.filter(({ ranking: [first, last] }) => first <= place && place <= last).at(-1)
