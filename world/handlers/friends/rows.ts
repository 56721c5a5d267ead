// People whom a player sees in lists that stay open: he hears of it when a row isn't true any more.
import { faceOf } from '../../faces'
import type { Player } from '../../Player'

type List = 'friends' | 'servants'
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

/** Those whose rows have changed since; from now on they count as told. */
export function changedRows(player: Player, list: List, people: readonly Player[]): Player[] {
  const before = told.get(player)?.get(list)
  noteRows(player, list, people)
  const now = told.get(player)?.get(list)
  return people.filter((role) => before?.get(role) !== now?.get(role))
}
