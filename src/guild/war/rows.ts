import type { WarMember } from './GuildWarModel'

const GROUP = [1, 3, 3] as const

/** Groups the members into rows: one in front, then three in each row. The last row is filled up with empty places. */
export function rowsOf<Member = WarMember>(members: readonly Member[]): (Member | undefined)[][] {
  const rows: (Member | undefined)[][] = []
  for (let at = 0; at < members.length; ) {
    for (const size of at + 1 < members.length ? GROUP : GROUP.slice(0, 1)) {
      rows.push(Array.from({ length: size }, (_, place) => members[at + place]))
      at += size
    }
  }
  return rows
}
