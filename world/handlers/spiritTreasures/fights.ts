// Fights for treasures, and their records.

import type { Message } from '../../../proto'
import { Tell } from '../../../proto'
import { WON } from '../../../src/battle/rules'
import { TreasureVal } from '../../../src/social/spirit_treasures/TreasureVal'
import { fightAgain } from '../../battles'
import { isOfCast } from '../../cast/people'
import { faceOf } from '../../faces'
import { lineUpOf, toldLineUp } from '../../lineUps'
import type { Player } from '../../Player'
import type { World } from '../../World'
import { keepLog, settleFight } from '../battle'
import { dropCopy } from '../formations'
import { seedOf, timeText } from '../pvp/seats'
import { type HeldTreasure, hold, isGrown, kindOf, tellOwn, treasuresOf } from './grove'

type Record = Omit<Message<'Spirit_Treasure_Record'>, 'revenge_status'>

declare module '../../Player' {
  interface State {
    /** today's harvests by kind, records of fights, and today's attacks on the player's treasures */
    treasures: { used: { [kind: number]: number }; records: Record[]; struck: number }
  }
}

const MOST_RECORDS = 20

/** A role for records, with the power of the line-up in the fight. */
function fighterOf(role: Player, team: number) {
  const { role_id, name, head, head_frame, title } = faceOf(role)
  return { role_id, name, head, head_frame, title, power: lineUpOf(role, team).power }
}

type End = Pick<Record, 'uuid' | 'result' | 'fight_type'>

/** Adds the fight to the records of both sides. `team`: the attacker's line-up. */
function note(one: HeldTreasure, from: Player, team: number, to: Player, end: End): void {
  const record = { id: one.id, uiq_id: one.uid, dt: timeText(from.world), ...end }
  const fighters = { from_info: fighterOf(from, team), to_info: fighterOf(to, one.team) }
  for (const { state } of [from, to].filter((role) => !isOfCast(role))) {
    state.treasures.records = [...state.treasures.records, { ...record, ...fighters }].slice(-MOST_RECORDS)
  }
}

function takeOver(one: HeldTreasure, from: Player, to: Player, team: number): void {
  const lost = one.team
  hold(one, from, team, from.world.now())
  if (!isOfCast(to)) {
    dropCopy(to, lost)
    tellOwn(to)
  }
}

/** Fights against the holder of a treasure. */
export function challenge(player: Player, one: HeldTreasure, holder: Player, team: number, fight_type: number): void {
  const seed = seedOf(player.world)
  const formation = toldLineUp(player, holder, 'treasure', one.team)
  const order = { fightId: kindOf(one).fight_id, seed, lineUp: team, rival: formation }
  const fight = settleFight(player, order, ({ uuid, result }) => {
    note(one, player, team, holder, { uuid, result, fight_type })
    if (result === WON) {
      takeOver(one, player, holder, team)
      tellOwn(player)
    }
  })
  if (fight) {
    player.push(Tell.spiritTreasureFight, { formation, begin_seed: seed })
  }
}

/** Lets a role of the cast attack a player's treasure; the player may be away. */
export function strike(thief: Player, one: HeldTreasure, owner: Player, team: number): void {
  const sides = { own: lineUpOf(thief), rival: lineUpOf(owner, one.team) }
  const outcome = fightAgain(null, { fightId: kindOf(one).fight_id, seed: seedOf(thief.world), ...sides })
  if (outcome) {
    const { result } = outcome
    owner.state.treasures.struck++
    note(one, thief, team, owner, { uuid: keepLog(thief, outcome), result, fight_type: TreasureVal.Fight.robbery })
    if (result === WON) {
      takeOver(one, thief, owner, team)
    }
  }
}

/** The treasure that the player lost in this fight, if the thief still holds it. */
export function toAvenge(player: Player, { from_info, to_info, result, uiq_id, fight_type }: Record) {
  const { world, state } = player
  const wasRobbed = to_info.role_id === state.role_id && result === WON && fight_type === TreasureVal.Fight.robbery
  const one = treasuresOf(world, state.nid).list.find(({ uid }) => uid === uiq_id)
  return wasRobbed && one?.holder === from_info.role_id && !isGrown(world, one) ? one : undefined
}

export function tellRecords(player: Player): void {
  const list = player.state.treasures.records.map((record) => ({
    ...record,
    revenge_status: Number(!!toAvenge(player, record)),
  }))
  player.push(Tell.spiritTreasureRecords, { list: list.reverse() })
}

export const holderOf = (world: World, one: HeldTreasure): Player | undefined => world.players.get(one.holder)
