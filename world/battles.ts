// The server fights every battle again. It works out line-ups with the client's own rules: it fills the client's
// models with what it would tell at a login, so that both sides come to the same attributes.
import type { Message } from '../proto'
import { type Received, readFrames } from '../proto/frames'
import { getFightCfg } from '../src/app/cfg/fights'
import { GlobalVar } from '../src/app/GlobalVar'
import { ProxyManager } from '../src/app/ProxyManager'
import { models } from '../src/app/registry'
import { idleService, type TestNet, testFacade } from '../src/app/testing'
import { zq } from '../src/app/zq'
import { BattleCtr } from '../src/battle/BattleCtr'
import { battleTypeOf } from '../src/battle/FightConst'
import type { FightRecord } from '../src/battle/fightRecords'
import type { BattleOutcome } from '../src/battle/runBattle'
import { runBattle } from '../src/battle/runBattle'
import { fightTables } from '../src/battle/service/fightTables'
import { setAllSkill, setReportPresssing } from '../src/battle/service/pressing'
import { battlePvp, gJBattleType } from '../src/battle_view/fightTypes'
import { testGame } from '../src/engine/testing'
import { log } from '../src/framework/log'
import '../src/features'
import { cfg } from './config'
import { Player } from './Player'

export interface FightOrder {
  fightId: number
  /** a fight of the idle battle of which the client need not know yet */
  told?: Message<'Explore_Fight'>
  /** where the client's random stream began */
  seed: number
  /** line-up id; the main one when absent */
  lineUp?: number
  /** HP by slot with which the own units begin; who has none left stays out */
  left?: { readonly [slot: string]: number }
  /** skill that the torch in use lends to the own side */
  torchSkill?: number
}

/** Everything that this player's client would be told now; nothing is sent, and nothing changes. */
function loginBurst(player: Player): Received[] {
  // he has not been away: else the burst would tell how far his partners came without him
  const twin = new Player(player.world, { ...structuredClone(player.state), seen: player.world.now() })
  twin.isOnline = true
  for (const part of player.world.parts) {
    part.login?.(twin)
  }
  return twin.takeFrames().flatMap((frame) => [...readFrames(frame, (id) => player.world.isZipped(id))])
}

/** connection of the client that `asClient` has set up last */
let standIn: TestNet | null = null

/** a test may hold the player's client in this very process */
const holdsClient = (): boolean => Boolean(zq.net) && zq.net !== standIn

/** Whether the client's rules can be run for this player: not while the client of another one is here. */
export const canStandIn = ({ state }: Player): boolean =>
  !holdsClient() || Number(models.RoleModel.role_id) === state.role_id

/** Runs the client's rules as this player's client would. */
export function asClient<T>(player: Player, use: () => T): T {
  const isHere = holdsClient() && canStandIn(player)
  if (!isHere) {
    const { enabled } = log
    log.enabled = false
    try {
      testGame()
      standIn = testFacade({ cfg, rd: idleService({ checkRedTimes: () => 0 }) })
      zq.proxy = new ProxyManager()
      for (const { id, body } of loginBurst(player)) {
        standIn.receive(id, body)
      }
      GlobalVar.isEnterGame = true
    } finally {
      log.enabled = enabled
    }
  }
  // the client measures how long it works on line-ups
  const { time, timeEnd } = console
  console.time = console.timeEnd = () => {}
  try {
    return use()
  } finally {
    Object.assign(console, { time, timeEnd })
    // the client's own battles must still notice what has changed for them
    models.CombatModel.markPowerChanged()
  }
}

/** The battle as the player's client has fought it: same sides, same seed, same end. */
export function fightAgain(player: Player, order: FightOrder): BattleOutcome | null {
  return asClient(player, () => {
    if (order.told) {
      models.ExpFightCfgModel.onResFightCfgs({ cfg: [order.told] })
    }
    const record = recordOf(order)
    return record && runBattle(record, fightTables())
  })
}

const ROUNDS = 15
const IDLE_ROUNDS = 30

function recordOf({ fightId, seed, lineUp = 1, left = {}, torchSkill }: FightOrder): FightRecord | null {
  const type = battleTypeOf(fightId)
  const service = new BattleCtr()
  const fight = getFightCfg(fightId)
  if (!fight) {
    return null
  }
  const challenge_team = service.MakeUserTeam(lineUp)
  const stance = Object.entries(challenge_team.stance).filter(([slot]) => (left[slot] ?? 1) > 0)
  const record: FightRecord = {
    id: fightId,
    round_max: fight.round || (gJBattleType.includes(type) ? IDLE_ROUNDS : ROUNDS),
    condition: fight.condition ?? 0,
    challenge_team: { ...challenge_team, stance: Object.fromEntries(stance) },
    rival_team: service.makeMonsterTeam(fight),
    batch: 0,
    result: 1,
    seed,
    start_time: 0,
    start_hp: left,
    pvp: battlePvp.includes(type),
    formulaFlag: GlobalVar.formulaFlag,
  }
  if (torchSkill) {
    lend(record, torchSkill)
  }
  setAllSkill(record)
  setReportPresssing(record)
  return record
}

function lend(
  { challenge_team: { stance, couple_stance = [], beauty_stance = [], matrix_stance = [] } }: FightRecord,
  skill: number,
): void {
  for (const unit of [...Object.values(stance), ...couple_stance, ...beauty_stance, ...matrix_stance]) {
    unit.skills = { ...unit.skills, [skill]: 1 }
  }
}
