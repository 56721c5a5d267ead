// Plays the arena of a player's server.

import { Ask, Tell } from '../../../proto'
import { fightAgain } from '../../../world/battles'
import { lineUpOf } from '../../../world/lineUps'
import type { Player } from '../../../world/Player'
import { placeOf, rankingOf } from '../../../world/ranks'
import type { Visitor } from '../../../world/testing'
import { Duel as Fight } from '../../battle/duels'
import { WON } from '../../battle/rules'
import { AreanType } from '../../pvp/arena/AreanType'
import { RankEnum } from '../../ranks/RankEnum'
import type { Exchange } from './companions'
import { isThere } from './ladders'
import type { Places } from './places'

const { Arena: RANKING } = RankEnum.Type
/** free fights a day */
const FIGHTS = 5
/** power of the first rival, as a multiple of the player's own: a little more decides a fight */
const BRAVE = 1.02
/** Factor for the next rival's power: up after a win, down after a loss, because power alone doesn't decide. */
const DARING = 1.02
/** a player who can only beat rivals below this share of his power looks for another line-up, after so many days */
const [HUMBLED, PATIENCE] = [0.97, 7] as const
/** rivals with whom he spars then */
const PARTNERS = 12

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
  /** the partner for the arena in place of another one, and the days since he was chosen */
  readonly answer?: Exchange
  readonly since: number
}

interface Rival {
  readonly id: string
  readonly power: string | number
}

/** Finds the partner with whom the line-up does best against the rivals whose power is nearest. */
function findAnswer(player: Player, places: Places): Exchange | undefined {
  const power = Number(player.facts.power)
  const distance = (one: Player): number => Math.abs(Math.log(Number(one.facts.power ?? 1) / power))
  const rivals = rankingOf(player.world, player.facts.nid, RANKING)
    .flatMap(({ role }) => (role === player ? [] : role))
    .sort((a, b) => distance(a) - distance(b))
    .slice(0, PARTNERS)
    .map((role) => lineUpOf(role))
  return places.best(() => {
    const own = lineUpOf(player)
    return rivals.filter(
      (rival, at) => fightAgain(null, { fightId: Fight.arena, seed: at + 1, own, rival })?.result === WON,
    ).length
  })
}

/** Fights the best rival that the player can hope to beat, or else the weakest. */
export function duel(visitor: Visitor, places: Places, before?: Duels): Duels | undefined {
  const { player } = visitor
  if (!isThere(player, 'ArenaWin')) {
    return undefined
  }
  const fights: Duel[] = []
  let { brave, answer, since } = before ?? { brave: BRAVE, since: 0 }
  if (brave < HUMBLED && since >= PATIENCE) {
    ;[answer, since] = [findAnswer(player, places), 0]
  }
  places.set(answer)
  const power = Number(lineUpOf(player).power)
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
  places.comeBack()
  visitor.ask(Ask.claimArenaDay, { msg: 1 })
  for (let id = 1; id <= 20; id++) {
    visitor.ask(Ask.claimArenaTask, { id })
  }
  return {
    place: placeOf(player, RANKING),
    of: rankingOf(player.world, player.facts.nid, RANKING).length,
    fights,
    brave,
    answer,
    since: since + 1,
  }
}
