import { type Message, Tell } from '../../proto'
import type { TeamRecord } from '../../src/battle/BattleInput'
import { ATTRIBUTE_ID } from '../../src/battle/FightConst'
import type { FightRecord } from '../../src/battle/fightRecords'
import type { SlotStatistics } from '../../src/battle/report/BattleRecord'
import { hasWonHalf, LOST, WON } from '../../src/battle/rules'
import type { BattleOutcome } from '../../src/battle/runBattle'
import { isRivalSlot } from '../../src/battle/slots'
import { type FightOrder, type Fought, fightAgain, fightAll, testBattle } from '../battles'
import { isOfCast } from '../cast/people'
import { faceOf } from '../faces'
import { type Player, Tip } from '../Player'
import { part } from '../part'
import { type NetTeam, netTeam } from '../teams'
import type { World } from '../World'

declare module '../Player' {
  interface State {
    /** the last fights and the collected ones, oldest first */
    battles: { uuid: string; time: number }[]
    /** ids of the last fights in which other players have attacked this one, oldest first */
    borne?: string[]
  }
}

const { CURRENT_HP } = ATTRIBUTE_ID
const KEPT = 10

/** Sums up a value of the statistics for each slot, over all groups of units. */
function sums({ stats }: BattleOutcome, field: keyof SlotStatistics) {
  const sides = [...stats.hurtData, ...stats.hurtSqData, ...stats.hurtXianLvData]
  return sides.flatMap(({ hurtValue }) =>
    Object.entries(hurtValue).map(([slot, amounts]) => ({ key: Number(slot), value: String(amounts[field]) })),
  )
}

/** The damage of the player's own side, added up as the client does it. */
export const damageOf = (outcome: BattleOutcome): number =>
  sums(outcome, 'hurt')
    .filter(({ key }) => !isRivalSlot(key))
    .reduce((all, { value }) => all + Number(value), 0)

/** A fight with its result; `uuid` names its battle log. */
export interface Settled extends Fought {
  readonly uuid: string
}

/** The team with the HP that it had when the fight began: an earlier fight may have reduced them. */
function asBegun({ stance, ...team }: TeamRecord): TeamRecord {
  const units = Object.entries(stance).map(([slot, unit]) => {
    const { hp, base_attribute } = unit
    return [slot, hp === undefined ? unit : { ...unit, base_attribute: { ...base_attribute, [CURRENT_HP]: hp } }]
  })
  return { ...team, stance: Object.fromEntries(units) }
}

/** A team as replays show it: a player's guild and stage are those of the day of the fight. */
function sideOf({ players }: World, told: NetTeam): NetTeam {
  const { lead } = told
  const role = lead && players.get(lead.role_id)
  if (!role) {
    return told
  }
  const { guild_name, pass_level } = faceOf(role)
  return { ...told, lead: { ...lead, guild_name, pass_level } }
}

/** Saves a battle for replays; gives the id of its log. */
export function keepLog(player: Player, { report, result, sides }: Fought): string {
  const { id: fight_id, round_max, condition, seed, challenge_team, rival_team } = report.playerinfos as FightRecord
  const [own, rivals] = sides ?? [netTeam(asBegun(challenge_team)), netTeam(asBegun(rival_team))]
  const { role_id, battles } = player.state
  const last = Number(battles.at(-1)?.uuid.split('-')[1] ?? 0)
  const uuid = `${role_id}-${last + 1}`
  const teams = { challenge_team: sideOf(player.world, own), rival_team: sideOf(player.world, rivals) }
  const fight = { fight_id, round_max, condition, ...teams, result, begin_seed: seed }
  player.world.battleLogs.keep(uuid, fight)
  const all = [...battles, { uuid, time: player.world.now() }]
  const { opinions = {} } = player.state
  // a collected fight stays, however old it is
  player.state.battles = all.filter((one, at) => at >= all.length - KEPT || opinions[one.uuid]?.collected)
  const rival = player.world.players.get(Number(teams.rival_team.lead?.role_id))
  if (rival && rival !== player && !isOfCast(rival)) {
    rival.state.borne = [...(rival.state.borne ?? []), uuid].slice(-KEPT)
  }
  return uuid
}

/** results of the last fights, as they were sent to the player */
const endings = new WeakMap<Player, { readonly time: number; readonly list: readonly Message<'Res_Battle_Result'>[] }>()
/** seconds for which results are sent again after a reconnection */
const RECENT = 600

/** `result`: of the whole challenge to which the fight belongs */
function tellEnd(player: Player, outcome: Settled, result: number = outcome.result): void {
  const { id: fight_id } = outcome.report.playerinfos as FightRecord
  const ending = {
    fight_id,
    uuid: outcome.uuid,
    result,
    surplus_hp: Object.entries(outcome.stats.preUnitVo).map(([slot, { hp }]) => ({
      key: Number(slot),
      value: `${hp}`,
    })),
    damage: sums(outcome, 'hurt'),
    heal: sums(outcome, 'cure'),
    injure: sums(outcome, 'doHurt'),
  }
  player.push(Tell.battleResult, ending)
  const time = player.world.now()
  const before = endings.get(player)
  endings.set(player, { time, list: before?.time === time ? [...before.list, ending] : [ending] })
  // an attempt that fails later takes the result back, too
  player.world.attempts.onUndo(() => (before ? endings.set(player, before) : endings.delete(player)))
}

/** Sends the last results again: the connection may have broken after a fight and before its result arrived. */
function tellAgain(player: Player): void {
  const { time = 0, list = [] } = player.hasJustStarted ? {} : (endings.get(player) ?? {})
  for (const ending of player.world.now() - time < RECENT ? list : []) {
    player.push(Tell.battleResult, ending)
  }
}

/**
 * Ends a fight of any feature: the server repeats the fight, saves it for replays and sends the result to the client. Returns
 * null for a fight that isn't in the tables. `first` runs before the result is sent.
 */
export function settleFight(player: Player, order: FightOrder, first?: (fight: Settled) => void): Settled | null {
  const outcome = fightAgain(player, order)
  const settled = outcome && Object.assign(outcome, { uuid: keepLog(player, outcome) })
  if (settled) {
    first?.(settled)
    tellEnd(player, settled)
  }
  return settled
}

/** Rules that decide whether a challenge of several battles is won. */
export const Challenge = {
  all: (won: number, of: number) => won === of,
  half: hasWonHalf,
}

/**
 * Ends a challenge of several battles. Each battle is sent with the result of the whole challenge, or with its own result if
 * `tellsEach` is set.
 */
export function settleFights(
  player: Player,
  orders: readonly FightOrder[],
  { carriesOn = false, isWon = Challenge.all, tellsEach = false } = {},
): { readonly result: number; readonly fights: readonly Settled[] } | null {
  const fights = fightAll(player, orders, carriesOn)?.map((one) => ({ ...one, uuid: keepLog(player, one) }))
  if (!fights) {
    return null
  }
  const won = fights.filter(({ result }) => result === WON).length
  const result = isWon(won, orders.length) ? WON : LOST
  for (const fight of fights) {
    tellEnd(player, fight, tellsEach ? fight.result : result)
  }
  return { result, fights }
}

export const battle = part({
  name: 'battle',
  login: tellAgain,
  begin(player) {
    player.state.battles = []
  },
  clock: {
    day: (world) => world.battleLogs.forgetOld(),
  },
  later: (world) => world.battleLogs.searchOn(),
  texts: {
    /** "fight 10200101 7": the main line-up's fight with this seed is over */
    fight(player, [fightId, seed]) {
      settleFight(player, { fightId: Number(fightId), seed: Number(seed) })
    },
    /** "battle 1 49900002 7": the terminal sets the result that the client's test battle must have */
    battle(player, sides) {
      const [own = 0, rival = 0, seed = 0] = sides.map(Number)
      const ending = testBattle(player, own, rival, seed) ?? player.refuse(Tip.unknownRequest)
      console.log(`${own} against ${rival}, seed ${seed}: ${ending}`)
    },
  },
  services: {
    'log/': (world, { path }) => world.battleLogs.get(path.slice('log/'.length)) ?? null,
  },
})
