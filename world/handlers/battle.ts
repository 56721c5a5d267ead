import type { Draft, Message } from '../../proto'
import type { TeamRecord, UnitRecord } from '../../src/battle/BattleInput'
import type { FightRecord } from '../../src/battle/fightRecords'
import type { SlotStatistics } from '../../src/battle/report/BattleRecord'
import type { BattleOutcome } from '../../src/battle/runBattle'
import type { StoredFight } from '../../src/battle/service/Replays'
import { type FightOrder, fightAgain } from '../battles'
import type { Player } from '../Player'
import { part } from '../part'

declare module '../Player' {
  interface State {
    /** the fights fought last, oldest first */
    battles: { uuid: string; fight: StoredFight; time?: number }[]
  }
}

const KEPT = 10

type NetTeam = Draft<Message<'Battle_Report_Team'>>

const pairs = (record: { readonly [key: string]: number | string }) =>
  Object.entries(record).map(([key, value]) => ({ key: Number(key), value: String(value) }))

const skillPairs = ({ slot_skills, skills }: UnitRecord) =>
  (slot_skills ?? Object.entries(skills)).map(([key, value]) => ({ key: Number(key), value: Number(value) }))

const unitOf = (unit: UnitRecord) => ({
  code: unit.code,
  pos: unit.pos,
  star: unit.star ?? 0,
  attribute: pairs(unit.base_attribute),
  skills: skillPairs(unit),
})

/** A side of a fight as logs keep it. */
function netTeam({ stance, couple_stance, beauty_stance, matrix_stance, playinfos = {} }: TeamRecord): NetTeam {
  const { name, level, refining_level, break_level, head, head_frame, sex, skin, rideId } = playinfos as {
    [info: string]: number | undefined
  }
  return {
    lead: {
      ...{ level, refining_level, break_level, sex, role_skin: skin, name: String(name ?? '') },
      head: Number(head ?? 0),
      head_frame: Number(head_frame ?? 0),
      // none is told apart from the mount that everybody begins with
      riders: [rideId ?? 0],
    },
    stance: Object.values(stance).map((unit) => ({
      ...unitOf(unit),
      level: unit.level ?? 1,
      dresses: unit.skin && Number(unit.skin) !== unit.code ? [{ key: Number(unit.skin), value: 1 }] : [],
    })),
    couple_stance: (couple_stance ?? []).map((unit) => ({ ...unitOf(unit), level_id: unit.level ?? 1 })),
    beauty_stance: (beauty_stance ?? []).map((unit) => ({ ...unitOf(unit), level: unit.level ?? 1 })),
    matrix_stance: (matrix_stance ?? []).map(unitOf),
    power: String(playinfos.power ?? 0),
  }
}

/** What every slot did, of all groups of units. */
function sums({ stats }: BattleOutcome, field: keyof SlotStatistics) {
  const sides = [...stats.hurtData, ...stats.hurtSqData, ...stats.hurtXianLvData]
  return sides.flatMap(({ hurtValue }) =>
    Object.entries(hurtValue).map(([slot, amounts]) => ({ key: Number(slot), value: String(amounts[field]) })),
  )
}

/**
 * Ends a fight of any feature: the server fights it again, keeps it for replays and tells the client how it ended.
 * Nothing comes back for a fight that the tables don't know.
 */
export function settleFight(player: Player, order: FightOrder): BattleOutcome | null {
  const outcome = fightAgain(player, order)
  if (!outcome) {
    return null
  }
  const { id: fight_id, round_max, condition, challenge_team, rival_team } = outcome.report.playerinfos as FightRecord
  const { result } = outcome
  const { role_id, battles } = player.state
  const last = Number(battles.at(-1)?.uuid.split('-')[1] ?? 0)
  const uuid = `${role_id}-${last + 1}`
  const sides = { challenge_team: netTeam(challenge_team), rival_team: netTeam(rival_team) }
  const fight = { fight_id, round_max, condition, ...sides, result, begin_seed: order.seed }
  player.state.battles = [...battles, { uuid, fight, time: player.world.now() }].slice(-KEPT)
  player.push(50012, {
    ...{ fight_id, uuid, result },
    surplus_hp: Object.entries(outcome.stats.preUnitVo).map(([slot, { hp }]) => ({
      key: Number(slot),
      value: `${hp}`,
    })),
    damage: sums(outcome, 'hurt'),
    heal: sums(outcome, 'cure'),
    injure: sums(outcome, 'doHurt'),
  })
  return outcome
}

export const battle = part({
  name: 'battle',
  begin(player) {
    player.state.battles = []
  },
  texts: {
    /** "fight 10200101 7": the main line-up's fight with this seed is over */
    fight(player, [fightId, seed]) {
      settleFight(player, { fightId: Number(fightId), seed: Number(seed) })
    },
  },
  services: {
    'log/'(world, { path }) {
      const uuid = path.slice('log/'.length)
      const owner = world.players.get(Number(uuid.split('-')[0]))
      return owner?.state.battles?.find((one) => one.uuid === uuid)?.fight ?? null
    },
  },
})
