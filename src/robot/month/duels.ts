// Plays the arena of a player's server.
import { Ask, Tell } from '../../../proto'
import { placeOf, rankingOf } from '../../../world/ranks'
import type { Visitor } from '../../../world/testing'
import { AreanType } from '../../pvp/arena/AreanType'
import { RankEnum } from '../../ranks/RankEnum'
import { isThere } from './ladders'

const { Arena: RANKING } = RankEnum.Type
const WON = 1
/** free fights a day */
const FIGHTS = 5
/** power of the first rival, as a multiple of the player's own: a little more decides a fight */
const BRAVE = 1.02
/** Factor for the next rival's power: up after a win, down after a loss, because power alone doesn't decide. */
const DARING = 1.02

export interface Duel {
  /** the rival's power divided by the player's */
  readonly odds: number
  readonly isWon: boolean
}
export interface Duels {
  readonly place: number
  readonly of: number
  readonly fights: readonly Duel[]
  /** the power of the rival whom the player would choose next, as a multiple of his own */
  readonly brave: number
}

interface Rival {
  readonly id: string
  readonly power: string | number
}

/** Fights the best rival that the player can hope to beat, or else the weakest. */
export function duel(visitor: Visitor, power: number, before?: Duels): Duels | undefined {
  const { player } = visitor
  if (!isThere(player, 'ArenaWin')) {
    return undefined
  }
  const fights: Duel[] = []
  let brave = before?.brave ?? BRAVE
  for (let left = FIGHTS; left > 0; left--) {
    const list = visitor.ask(Ask.enterArena, { msg: 1 }).find(({ id }) => id === Tell.arenaRivals)
    const rivals = (list?.body.match_list ?? []) as readonly Rival[]
    const oddsOf = (rival: Rival): number => Number(rival.power) / power
    const [weakest] = [...rivals].sort((a, b) => oddsOf(a) - oddsOf(b))
    const rival = rivals.find((one) => oddsOf(one) <= brave) ?? weakest
    if (!rival || !visitor.ask(Ask.fightInArena, { player_id: rival.id }).some(({ id }) => id === Tell.arenaFight)) {
      break
    }
    const [last] = player.facts.arenas?.[AreanType.arena]?.records.slice(-1) ?? []
    const isWon = last?.result === WON
    brave *= isWon ? DARING : 1 / DARING
    fights.push({ odds: oddsOf(rival), isWon })
  }
  visitor.ask(Ask.claimArenaDay, { msg: 1 })
  for (let id = 1; id <= 20; id++) {
    visitor.ask(Ask.claimArenaTask, { id })
  }
  return {
    place: placeOf(player, RANKING),
    of: rankingOf(player.world, player.facts.nid, RANKING).length,
    fights,
    brave,
  }
}
