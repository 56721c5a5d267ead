import type { ItemPair } from '../../../app/cfg/rows'
import { models } from '../../../app/registry'
import { DateUtils } from '../../../app/utils/DateUtils'
import type { EventConfig } from '../../tables'
import { YunActModel } from '../../YunActModel'
import { COUNTING } from './rules'

export const SnowBallVal = { Keys: {}, _default: {}, Red: { item: 1 } } as const

/** Keys of both camps for the number of their snowballs. */
export const CAMPS = [2, 3] as const
export const Outcome = { victory: 1, defeat: 2, draw: 3 } as const

export interface SnowConfig extends EventConfig {
  /** partners that give the camps their names */
  readonly factions: readonly [first: number, second: number]
  /** item that players hand in, and highest number at once */
  readonly property: number
  readonly submit_max: number
  /** awards by outcome */
  readonly activity_reward: { readonly [outcome: number]: readonly ItemPair[] }
}

/** Holds two camps that collect snowballs. Servers with odd numbers are in the first one. */
export class SnowBallModel extends YunActModel {
  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(SnowBallVal._default, notify)
  }

  /** Lit while the player has enough snowballs, and can still hand them in. */
  protected override checkRed(): void {
    const { property = 0, submit_max = 0 } = (this.getCfg()?.get('Config') ?? {}) as Partial<SnowConfig>
    const isEnough = submit_max > 0 && models.BagModel.getItemCount(property) >= submit_max
    this.showRed(SnowBallVal.Red.item, isEnough && DateUtils.getDayLastTime() >= COUNTING)
  }

  /** Numbers of snowballs of the first and the second camp. */
  get totals(): readonly [first: number, second: number] {
    const [first = 0, second = 0] = CAMPS.map((key) => this.get(key) ?? 0)
    return [first, second]
  }
}
