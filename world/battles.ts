// The server fights every battle again, by the client's own rules.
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
import type { BattleOutcome } from '../src/battle/runBattle'
import { endingOf, runBattle } from '../src/battle/runBattle'
import { fightTables } from '../src/battle/service/fightTables'
import { setAllSkill, setReportPresssing } from '../src/battle/service/pressing'
import { cfg } from './config'
import { ownTeam } from './lineUps'
import type { Player } from './Player'
import { asAnybody, asClient, asTold } from './standIn'
import { hpsOf, type NetTeam } from './teams'

/** One battle: who fights whom, and what the mode adds to it. */
export interface FightOrder {
  fightId: number
  /** where the client's random stream began */
  seed: number

  // the own side
  /** line-up id; the main one when absent */
  lineUp?: number
  /** a team that is ready, in place of a line-up */
  own?: NetTeam
  /** a line-up as it was worked out earlier */
  asItWas?: TeamRecord
  /** what the client does to its models before it makes the own team */
  prepare?: () => void
  /** as the client has it in its `LeftHps` command: shares of their HP with which own units begin */
  shares?: LeftHpCommand
  /** skills that every own unit has in this fight */
  lent?: readonly number[]

  // the other side: the monsters that the tables have for this fight, unless something else is given
  /** a player's team as the client was told it */
  rival?: NetTeam
  /** other monsters, with the fight's rounds and condition */
  enemies?: FightRow
  /** a fight of the idle battle of which the client need not know yet */
  told?: Message<'Explore_Fight'>

  /** HP that the own side had at the end of the challenge's last battle, by slot: the fallen stay out */
  carried?: { readonly [slot: string]: number }
  /** HP with which units begin, by slot, rivals from 101 on; an own unit that has none left stays out */
  left?: { readonly [slot: string]: number }
}

/** A message as the guide's game server sends it. */
export interface Told {
  readonly id: number
  readonly body: object
}

const ROUNDS = 15
const DUEL_ROUNDS = 30
const WON = 1

const isIdle = (fightId: number): boolean => gJBattleType.includes(battleTypeOf(fightId))

/** A battle that is over, with both sides as they were told when it was between two teams that were ready, and whole. */
export interface Fought extends BattleOutcome {
  readonly sides?: readonly [own: NetTeam, rival: NetTeam]
}

/**
 * The battle as the client fights it: same sides, same seed, same end. Null for a fight that the tables don't know.
 * Between two teams that are ready, nobody's client is needed.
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

/**
 * The same for game servers that know nothing of this world's players: `told` is what they tell the player at a login, which
 * may also be of the moment in which his fight began.
 * @public
 */
export function fightAsTold(told: readonly Told[], order: FightOrder): Fought | null {
  const heard = told.map(({ id, body }) => passed(id as MessageId, body as never))
  const { fightId, lineUp = FormConst.PASS } = order
  return asTold(heard, () => {
    const asItWas = new BattleCtr().MakeUserTeam(lineUp, true, false, fightId)
    return fightAgain(null, { asItWas, ...order })
  })
}

/** How a battle of the developers' window ends; null when one side is nobody. */
export function testBattle(player: Player, own: number, rival: number, seed: number): string | null {
  return asClient(player, () => {
    const service = new BattleCtr()
    const record = service.testRecord(own, rival, seed)
    const isEmpty = [record.challenge_team, record.rival_team].some(({ stance }) => Object.keys(stance).length === 0)
    const report = isEmpty ? null : service.computexecuteBattle(record, false, true)
    return report && endingOf({ result: record.result, round: report.preRound, endSeed: record.end_seed ?? 0 })
  })
}

/** Whoever isn't named has fallen earlier. */
function carryOn(team: TeamRecord, hps: FightOrder['carried']): TeamRecord {
  const standing = Object.entries(team.stance).filter(([slot]) => !hps || (hps[slot] ?? 0) > 0)
  return {
    ...team,
    stance: Object.fromEntries(standing.map(([slot, unit]) => [slot, { ...unit, hp: hps?.[slot] ?? unit.hp }])),
  }
}

/**
 * The battles of one challenge, all from one seed. `carriesOn`: one line-up goes from fight to fight, without its
 * fallen, until it loses.
 */
export function fightAll(player: Player, orders: readonly FightOrder[], carriesOn = false): BattleOutcome[] | null {
  const outcomes: BattleOutcome[] = []
  let carried: FightOrder['carried']
  // a match has the terms of its first fight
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

/** Rounds and condition. A duel has none but its own; the battles of a challenge have those of its first. */
function termsOf({ fightId, rival }: FightOrder, row: FightRow | null) {
  if (rival && !QuMuiEqTeam.includes(battleTypeOf(fightId))) {
    return { round_max: row?.round ?? DUEL_ROUNDS, condition: 0, pvp: true }
  }
  const round_max = isIdle(fightId) ? row?.round || DUEL_ROUNDS : (row?.round ?? ROUNDS)
  return { round_max, condition: row?.condition ?? 0, pvp: battlePvp.includes(battleTypeOf(fightId)) }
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
