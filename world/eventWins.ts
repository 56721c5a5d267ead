// Prizes that players of a server have won in events, as all players there see them.

import type { Message } from '../proto'
import { Tell } from '../proto'
import { faceOf } from './faces'
import type { Player, Reward } from './Player'
import type { World } from './World'

export type Win = Message<'Res_Event_Record'>

declare module './Commons' {
  interface Commons {
    /** activity -> its last wins, the newest last */
    eventWins: { [id: number]: Win[] }
  }
}

const KEPT = 40
/** the greatest number of wins that one request announces */
const TOLD = 3

export function winOf(role: Player, id: number, params: readonly (string | number)[], created_at: number): Win {
  return { id, server_id: faceOf(role).server_id, params: params.map(String), created_at, flag: 0 }
}

function keep(world: World, nid: number, win: Win): void {
  const wins = world.common('eventWins', nid)
  wins[win.id] = [...(wins[win.id] ?? []), win].slice(-KEPT)
}

/** Sends a win to all players online on the server, and keeps it for those who log in later. */
export function tellWin(role: Player, id: number, params: readonly (string | number)[]): void {
  const { world, state } = role
  const win = winOf(role, id, params, world.now())
  keep(world, state.nid, win)
  for (const one of world.players.values()) {
    if (one.isOnline && one.state.nid === state.nid) {
      one.push(Tell.eventRecord, win)
    }
  }
}

export function tellWins(role: Player, id: number, things: readonly Reward[]): void {
  for (const [code, count] of things.slice(0, TOLD)) {
    tellWin(role, id, [role.state.name, code, count])
  }
}
