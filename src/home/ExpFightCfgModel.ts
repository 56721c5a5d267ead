import type { Message } from '../../proto'
import { BaseModel } from '../app/BaseModel'
import { CfgTable } from '../app/cfg/CfgTable'
import type { FightRow, ItemPair } from '../app/cfg/rows'
import { zq } from '../app/zq'
import { log } from '../framework'

type SentFight = Message<'Explore_Fight'>
type Pair<T> = { key: number; value: T }

/** passed stages whose fights are kept */
const KEPT_STAGES = 3

/** One wave of an idle stage. */
export interface WaveRecord {
  /** the stage */
  readonly id: number
  /** number within the stage, from 1 */
  readonly cid: number
  readonly fight: number
  /** `ExploreGkType` */
  readonly type: number
  readonly reward: readonly ItemPair[]
}
export type WaveMap = CfgTable<WaveRecord>

const pairs = (list: readonly Pair<number>[]): ItemPair[] => list.map(({ key, value }) => [key, value])

function bySlot<T>(list: readonly Pair<string | number>[], read: (value: string) => T): { [slot: string]: T } {
  return Object.fromEntries(list.map(({ key, value }) => [key, read(String(value))]))
}

/** undefined for a list without entries, so that a fight without bosses has no `special` */
const ifAny = <T extends object>(record: T): T | undefined => (Object.keys(record).length > 0 ? record : undefined)

function fightRow({ formation, attribute, special, enemy_skill, enemy_skin, prewar_guide, ...plain }: SentFight) {
  const row = {
    ...plain,
    formation: pairs(formation),
    attribute: bySlot(attribute, Number),
    enemy_skin: ifAny(bySlot(enemy_skin, Number)),
    special: ifAny(bySlot(special, JSON.parse)),
    enemy_skill: ifAny(bySlot(enemy_skill, JSON.parse)),
    prewar_guide: prewar_guide.length > 0 ? prewar_guide : undefined,
  }
  return Object.fromEntries(Object.entries(row).filter(([, value]) => value !== undefined)) as unknown as FightRow
}

/** Stages of the idle battle and their fights. They are in no table: the server sends them when they are needed. */
export class ExpFightCfgModel extends BaseModel {
  declare static readonly ins: ExpFightCfgModel

  private readonly stages = new Map<number, WaveMap>()
  private readonly fights = new Map<number, FightRow>()

  constructor() {
    super()
    zq.gms.on('ExploreStartFight', (_, { guanke }) => this.forgetPassed(guanke), this)
  }

  onResExpCfgs({ cfg }: Message<'Res_Explore_Cfg'>): void {
    const stage = cfg[0]?.id
    if (stage !== undefined) {
      const waves = cfg.map((wave) => [wave.cid, { ...wave, reward: pairs(wave.reward) }])
      this.stages.set(stage, new CfgTable<WaveRecord>(`关卡${stage}`, Object.fromEntries(waves), false, stage))
    }
  }

  /**
   * Removes the waves of stages far behind the player. The last stages are kept, because a returning player first ends the
   * wave that was interrupted.
   */
  private forgetPassed(current: number): void {
    for (const [stage, waves] of this.stages) {
      if (stage < current - KEPT_STAGES) {
        this.stages.delete(stage)
        for (const { fight } of waves.values) {
          this.fights.delete(fight)
        }
      }
    }
  }

  onResFightCfgs({ cfg }: Message<'Res_Explore_Fights'>): void {
    for (const fight of cfg) {
      try {
        this.fights.set(fight.id, fightRow(fight))
      } catch (error) {
        log.config.error(`挂机战斗配置数据有误！==>${fight.id}`, error)
      }
    }
  }

  /** Whether the server has sent the stage: on a slow connection it may be late. */
  knows(stage: number): boolean {
    return this.stages.has(stage)
  }

  /** All waves of a stage by number, or one of them. */
  getInfoCfg(stage: number, wave: number | undefined): WaveMap | WaveRecord | null
  getInfoCfg(stage: number): WaveMap | null
  getInfoCfg(stage: number, wave?: number): WaveMap | WaveRecord | null {
    const waves = this.stages.get(stage)
    if (!waves) {
      log.config.error(`挂机关卡配置数据不存在！==>${stage}`)
      return null
    }
    return wave === undefined ? waves : waves.get(wave)
  }

  getFightCfg(fightId: number): FightRow | null {
    const fight = this.fights.get(fightId)
    if (!fight) {
      log.config.error(`挂机战斗配置数据不存在！==>${fightId}`)
    }
    return fight ?? null
  }
}
