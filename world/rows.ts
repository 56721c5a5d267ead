// People whom a player sees in lists that stay open: he hears of it when a row isn't true any more.
import { faceOf } from './faces'
import type { Player } from './Player'
import type { World } from './World'

type List = 'friends' | 'servants' | 'mates'
type Rows = ReadonlyMap<Player, string>

/** player -> how each of his lists shows its people */
const told = new WeakMap<Player, Map<List, Rows>>()

function rowOf(role: Player): string {
  const { name, head, head_frame, power, passage, online_time } = faceOf(role)
  return [name, head, head_frame, power, passage, online_time === 0].join()
}

/** The player has just been told all of them. */
export function noteRows(player: Player, list: List, people: readonly Player[]): void {
  const lists = told.get(player) ?? new Map<List, Rows>()
  told.set(player, lists.set(list, new Map(people.map((role) => [role, rowOf(role)]))))
}

/** Those who have been renamed, have come or gone, or look otherwise than everybody online was told. */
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
