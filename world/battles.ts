// Runs every battle again on the server, by the client's own rules.
import type { Message, MessageId } from '../proto'
import { passed } from '../proto/frames'
import { getFightCfg } from '../src/app/cfg/fights'
import { GlobalVar } from '../src/app/GlobalVar'
import { GameUtils } from '../src/app/items/GameUtils'
import { FormConst } from '../src/app/items/teams/FormConst'
import type { LeftHpCommand } from '../src/app/items/teams/power'
import { models } from '../src/app/registry'
import type { FightRow } from '../src/battle/BattleCfg'
import { BattleCtr } from '../src/battle/BattleCtr'
import type { TeamRecord } from '../src/battle/BattleInput'
import { battleTypeOf } from '../src/battle/FightConst'
import type { FightRecord } from '../src/battle/fightRecords'
import { battlePvp, gJBattleType, QuMuiEqTeam } from '../src/battle/fightTypes'
import { roundsAgainst, roundsOfDuel, WON } from '../src/battle/rules'
import type { BattleOutcome } from '../src/battle/runBattle'
import { endingOf, runBattle } from '../src/battle/runBattle'
import { fightTables } from '../src/battle/service/fightTables'
import { setAllSkill, setReportPresssing } from '../src/battle/service/pressing'
import { cfg } from './config'
import { makeLineUp, ownTeam } from './lineUps'
import type { Player } from './Player'
import { asAnybody, asClient, asTold } from './standIn'
import { hpsOf, type NetTeam } from './teams'

/** The two sides of a battle, and the changes that its mode makes to them. */
export interface FightOrder {
  fightId: number
  /** the seed of the client's random numbers */
  seed: number

  // the own side
  /** line-up id; the main one when absent */
  lineUp?: number
  /** a complete team in place of a line-up */
  own?: NetTeam
  /** a line-up as it was calculated earlier */
  asItWas?: TeamRecord
  /** changes the client's models before they make the own team */
  prepare?: () => void
  /** the units' shares of HP at the beginning, as in the client's `LeftHps` command */
  shares?: LeftHpCommand
  /** skills that every own unit has in this fight */
  lent?: readonly number[]

  // the other side: by default the monsters that the tables have for this fight
  /** a player's team as the client was told it */
  rival?: NetTeam
  /** other monsters, with the fight's rounds and condition */
  enemies?: FightRow
  /** a fight of the idle battle that the client may not have been told yet */
  told?: Message<'Explore_Fight'>

  /** HP of the own side after the challenge's previous battle, by slot; fallen units are left out */
  carried?: { readonly [slot: string]: number }
  /** HP of the units at the beginning, by slot, rivals from 101 on; own units with 0 are left out */
  left?: { readonly [slot: string]: number }
}

/** A message of a game server, as the guide for operators describes it. */
export interface Told {
  readonly id: number
  readonly body: object
}

const isIdle = (fightId: number): boolean => gJBattleType.includes(battleTypeOf(fightId))

/** The result of a battle. If both teams were given, it contains them, too. */
export interface Fought extends BattleOutcome {
  readonly sides?: readonly [own: NetTeam, rival: NetTeam]
}

/**
 * Runs the battle as the client does: with the same sides, seed and result. Returns null for a fight that the tables don't
 * have. If both teams are given, no player's client is needed.
 */
export function fightAgain(player: Player | null, order: FightOrder): Fought | null {
  const own = carryOn(makeOwn(player, order), order.carried)
  const fight = () => {
    const record = recordOf(order, own)
    return record && runBattle(record, fightTables())
  }
  const outcome = player && isIdle(order.fightId) ? asClient(player, fight) : asAnybody(fight)
  const { own: told, rival, carried, left, lent } = order
  return outcome && told && rival && !carried && !left && !lent
    ? Object.assign(outcome, { sides: [told, rival] as const })
    : outcome
}

const heard = (told: readonly Told[]) => told.map(({ id, body }) => passed(id as MessageId, body as never))

/**
 * Returns a line-up, with its strength, for game servers that don't have this world's players. `told` is the messages of a
 * login.
 */
export const lineUpAsTold = (told: readonly Told[], lineUp: number = FormConst.PASS): TeamRecord =>
  asTold(heard(told), () => makeLineUp(lineUp))

/** Runs a battle for such servers. `told` may also be the messages of a login at the moment in which the fight began. */
export function fightAsTold(told: readonly Told[], order: FightOrder): Fought | null {
  const { fightId, lineUp = FormConst.PASS } = order
  return asTold(heard(told), () => {
    const asItWas = new BattleCtr().MakeUserTeam(lineUp, true, false, fightId)
    return fightAgain(null, { asItWas, ...order })
  })
}

/** Runs a battle of the developers' window; gives null when one side is empty. */
export function testBattle(player: Player, own: number, rival: number, seed: number): string | null {
  return asClient(player, () => {
    const service = new BattleCtr()
    const record = service.testRecord(own, rival, seed)
    const isEmpty = [record.challenge_team, record.rival_team].some(({ stance }) => Object.keys(stance).length === 0)
    const report = isEmpty ? null : service.computexecuteBattle(record, false, true)
    return report && endingOf({ result: record.result, round: report.preRound, endSeed: record.end_seed ?? 0 })
  })
}

/** Returns the team with the HP that an earlier battle has left; units without a value have fallen in that battle. */
function carryOn(team: TeamRecord, hps: FightOrder['carried']): TeamRecord {
  const standing = Object.entries(team.stance).filter(([slot]) => !hps || (hps[slot] ?? 0) > 0)
  return {
    ...team,
    stance: Object.fromEntries(standing.map(([slot, unit]) => [slot, { ...unit, hp: hps?.[slot] ?? unit.hp }])),
  }
}

/**
 * Runs the battles of one challenge, all from one seed. `carriesOn`: one line-up fights all battles, without its fallen units,
 * until it loses.
 */
export function fightAll(player: Player, orders: readonly FightOrder[], carriesOn = false): BattleOutcome[] | null {
  const outcomes: BattleOutcome[] = []
  let carried: FightOrder['carried']
  // all battles of a match follow the rules of the first one
  const terms = orders[0]?.rival && (cfg.get('Fight').get('FightConfig').get(orders[0].fightId) as FightRow | null)
  for (const order of orders) {
    const outcome = fightAgain(player, { ...order, carried, enemies: order.enemies ?? terms ?? undefined })
    if (!outcome) {
      return null
    }
    outcomes.push(outcome)
    if (carriesOn && outcome.result !== WON) {
      break
    }
    carried = carriesOn ? hpsOf(outcome.stats.preUnitVo, 0) : undefined
  }
  return outcomes
}

function makeOwn(player: Player | null, order: FightOrder): TeamRecord {
  const { fightId, own, asItWas, lineUp = FormConst.PASS, shares, prepare } = order
  if (asItWas) {
    return structuredClone(asItWas)
  }
  if (own || !player) {
    return asAnybody(() => new BattleCtr().makeNetTeam(own ?? {}, fightId))
  }
  if (!shares && !prepare) {
    return ownTeam(player, lineUp)
  }
  const make = () => {
    prepare?.()
    const left = shares && GameUtils.parseBattleCmdLeftHp(lineUp, shares)
    return new BattleCtr().MakeUserTeam(lineUp, true, false, fightId, left, !!left)
  }
  return asClient(player, make, { lineUp, spoils: !!prepare })
}

/**
 * Returns the limit of rounds and the condition. Duels have fixed ones; the battles of a challenge have those of its first
 * battle.
 */
function termsOf({ fightId, rival }: FightOrder, row: FightRow | null) {
  if (rival && !QuMuiEqTeam.includes(battleTypeOf(fightId))) {
    return { round_max: roundsOfDuel(row), condition: 0, pvp: true }
  }
  return {
    round_max: roundsAgainst(row, isIdle(fightId)),
    condition: row?.condition ?? 0,
    pvp: battlePvp.includes(battleTypeOf(fightId)),
  }
}

function recordOf(order: FightOrder, own: TeamRecord): FightRecord | null {
  const { fightId, seed, rival, told, left = {}, lent = [] } = order
  if (told) {
    models.ExpFightCfgModel.onResFightCfgs({ cfg: [told] })
  }
  const service = new BattleCtr()
  const row = order.enemies ?? (getFightCfg(fightId) as FightRow | null)
  if (!row && !rival) {
    return null
  }
  const stance = Object.entries(own.stance).filter(([slot]) => (left[slot] ?? 1) > 0)
  const record: FightRecord = {
    id: fightId,
    ...termsOf(order, row),
    challenge_team: { ...own, stance: Object.fromEntries(stance) },
    rival_team: rival ? service.makeNetTeam(rival, fightId) : service.makeMonsterTeam(row as never),
    batch: 0,
    result: 1,
    seed,
    start_time: 0,
    start_hp: left,
    formulaFlag: GlobalVar.formulaFlag,
  }
  lend(record.challenge_team, Object.fromEntries(lent.map((skill) => [skill, 1])))
  setAllSkill(record)
  setReportPresssing(record)
  return record
}

function lend(team: TeamRecord, skills: { readonly [skill: string]: number }): void {
  const { stance, couple_stance = [], beauty_stance = [], matrix_stance = [] } = team
  for (const unit of [...Object.values(stance), ...couple_stance, ...beauty_stance, ...matrix_stance]) {
    unit.skills = { ...unit.skills, ...skills }
  }
}
