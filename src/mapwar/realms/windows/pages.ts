// Divides the players of a building into pages of cells.
import type { RealmsVO } from '../RealmsVO'

export interface Room {
  readonly width: number
  readonly height: number
}

/** The number of columns and rows that fit; every second column hangs half a cell lower. */
export function gridOf(room: Room, cell: Room): readonly [columns: number, rows: number] {
  const rows = Math.floor((room.height - cell.height / 2) / cell.height)
  return [Math.max(1, Math.floor(room.width / cell.width)), Math.max(1, rows)]
}

export const cellAt = (at: number, columns: number, { width, height }: Room): readonly [x: number, y: number] => {
  const column = at % columns
  return [column * width, -(Math.floor(at / columns) * height) - (column % 2 === 1 ? height / 2 : 0)]
}

type Roles = ReturnType<RealmsVO['getRoles']>

/** The player comes first, then players of other guilds, then guild mates; each group by power. */
export function inOrder(roles: Roles, me: number | string, isMyGuild: (id: string) => boolean): Roles {
  const isMe = (role: Roles[number]) => Number(String(role.options.role_id) === String(me))
  const isOurs = (role: Roles[number]) => Number(isMyGuild(role.options.guild_id))
  return [...roles].sort(
    (a, b) =>
      isMe(b) - isMe(a) ||
      isOurs(a) - isOurs(b) ||
      Number(b.options.power) - Number(a.options.power) ||
      Number(a.options.role_id) - Number(b.options.role_id),
  )
}
