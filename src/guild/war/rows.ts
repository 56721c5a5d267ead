import type { WarMember } from './GuildWarModel'

const GROUP = [1, 3, 3] as const

/** Where members stand: one in front, then three and three, and so on. The last group is filled up with free places. */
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
