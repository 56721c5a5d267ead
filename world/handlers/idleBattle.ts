import type { Message } from '../../proto'
import type { TeamRecord } from '../../src/battle/BattleInput'
import { WON } from '../../src/battle/rules'
import type { BattleOutcome } from '../../src/battle/runBattle'
import { ExploreGkType, ExploreVal } from '../../src/home/ExploreVal'
import { type FightOrder, fightAgain } from '../battles'
import { cfg } from '../config'
import { ownTeam } from '../lineUps'
import { Player } from '../Player'
import { stageOf, type Wave } from '../tables/explore/stages'
import { worthOfCharms } from './charms'
import { EXPLORE } from './idleIncome'

type Ending = Message<'Req_Explore_Result'>

export interface OpenWave {
  stage: number
  wave: number
  /** time of the server at the last start of the wave */
  since: number
}

declare module '../Player' {
  interface State {
    idle: {
      /** the wave that the client fights */
      open: OpenWave | null
      /** HP by slot after the last won wave of the stage */
      left: { [slot: string]: number }
      /** whether the client may have begun the wave with full HP */
      isFresh: boolean
    }
  }
}

const { Keys } = ExploreVal
const FIRST_ENEMY = 100
/** factor for the damage of taps, since a killed enemy also does less harm */
const WORTH_OF_TAP = 5
/** taps that were still on their way when the wave began or ended */
const SPARE_TAPS = 4
const FASTEST_TORCH = 10
const OTHER_COURSES = [1, 2, 3]

/** Players as they were at the beginning of their wave: growth during a wave counts from the next one on. */
const beginners = new WeakMap<Player, { readonly beginner: Player; readonly asItWas: TeamRecord }>()

export function rememberBeginner(player: Player): void {
  const beginner = new Player(player.world, player.copyState())
  beginners.set(player, { beginner, asItWas: ownTeam(player) })
}

/** The wave after the last won one. */
export function nextWave(player: Player): Wave {
  const stage = player.get(EXPLORE, Keys.guanka)
  const next = stageOf(stage).waves.find(({ cid }) => cid === player.get(EXPLORE, Keys.wave) + 1)
  return next ?? (stageOf(stage + 1).waves[0] as Wave)
}

/** Whether a player or the torch can tap so often in this time. */
function couldTap(player: Player, { click_cnt }: Ending): boolean {
  const seconds = player.world.now() - (player.state.idle.open?.since ?? 0) + 1
  const torch = player.get(EXPLORE, Keys.torch_id)
  const gap = cfg.get('Explore').get('Config').tap ?? 1
  return click_cnt <= seconds * (torch ? FASTEST_TORCH : 1 / gap) + SPARE_TAPS
}

/** Whether taps and charms can have killed the enemies that are alive in the simulation. */
function isStruckDown(player: Player, { click_cnt }: Ending, { stats }: BattleOutcome): boolean {
  const enemies = Object.entries(stats.preUnitVo ?? {}).filter(([slot]) => Number(slot) > FIRST_ENEMY)
  const hpLeft = enemies.reduce((sum, [, unit]) => sum + Math.max(0, Number(unit?.hp ?? 0)), 0)
  const taps = click_cnt * Number(player.state.hero.click_hurt ?? 0)
  return hpLeft <= (taps + worthOfCharms(player)) * WORTH_OF_TAP
}

/** The skills that a team has in the idle battle alone: that of its burning torch. */
function lentBy(player: Player): number[] {
  const { skill } = cfg.get('Explore').get('Torch').get(player.get(EXPLORE, Keys.torch_id)) ?? {}
  return skill ? [skill] : []
}

function fought(player: Player, ending: Ending, terms: FightOrder): boolean {
  const { beginner, asItWas } = beginners.get(player) ?? { beginner: player }
  const order = { ...terms, asItWas, lent: lentBy(beginner) }
  const outcome = fightAgain(beginner, order)
  if (!outcome || (ending.click_cnt === 0 && worthOfCharms(player) === 0)) {
    return outcome?.result === WON && outcome.endSeed === ending.verify_data.last_seed
  }
  // after a tap or a charm has killed an enemy, random numbers fall differently: other seeds stand for such battles
  const wonOtherwise = () =>
    OTHER_COURSES.some((step) => fightAgain(beginner, { ...order, seed: order.seed + step })?.result === WON)
  return (
    outcome.result === WON || (couldTap(player, ending) && (isStruckDown(player, ending, outcome) || wonOtherwise()))
  )
}

/** Whether the player can have won the open wave, as the client reports. */
export function isWon(player: Player, ending: Ending): boolean {
  const { open, left, isFresh } = player.state.idle
  const { result, begin_seed: seed } = ending.verify_data
  const wave = nextWave(player)
  if (result !== WON || open?.stage !== wave.id || open.wave !== wave.cid) {
    return false
  }
  const order = { fightId: wave.fight, seed, lineUp: 1 }
  const carriesOn = wave.cid > 1 && Object.keys(left).length > 0
  // before a boss the fallen partners recover
  const kept = wave.type === ExploreGkType.Boss ? withoutFallen(left) : left
  return (
    (carriesOn && fought(player, ending, { ...order, left: kept })) ||
    ((!carriesOn || isFresh) && fought(player, ending, order))
  )
}

const withoutFallen = (left: { readonly [slot: string]: number }) =>
  Object.fromEntries(Object.entries(left).filter(([, hp]) => hp > 0))
