// Keeps lists of other players up to date while they are open: a player is told when a row has changed.
import { faceOf } from './faces'
import type { Player } from './Player'
import type { World } from './World'

type List = 'friends' | 'servants' | 'mates'
type Rows = ReadonlyMap<Player, string>

/** player -> list -> the rows as the player was told them */
const told = new WeakMap<Player, Map<List, Rows>>()

function rowOf(role: Player): string {
  const { name, head, head_frame, power, passage, online_time } = faceOf(role)
  return [name, head, head_frame, power, passage, online_time === 0].join()
}

/** Notes that the player was just told all rows of a list. */
export function noteRows(player: Player, list: List, people: readonly Player[]): void {
  const lists = told.get(player) ?? new Map<List, Rows>()
  told.set(player, lists.set(list, new Map(people.map((role) => [role, rowOf(role)]))))
}

/** Sends rows that have changed to all players online: renamed roles, logins and logouts, new looks. */
export function tellNews(
  world: World,
  list: List,
  peopleOf: (player: Player) => readonly Player[],
  tell: (player: Player, changed: readonly Player[]) => void,
): void {
  for (const player of [...world.players.values()].filter(({ isOnline }) => isOnline)) {
    const before = told.get(player)?.get(list)
    const people = peopleOf(player)
    noteRows(player, list, people)
    const now = told.get(player)?.get(list)
    const changed = people.filter((role) => before?.get(role) !== now?.get(role))
    if (changed.length > 0) {
      tell(player, changed)
    }
  }
}
