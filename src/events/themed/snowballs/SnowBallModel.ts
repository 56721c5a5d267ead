import type { ItemPair } from '../../../app/cfg/rows'
import { models } from '../../../app/registry'
import type { EventConfig } from '../../tables'
import { YunActModel } from '../../YunActModel'

export const SnowBallVal = { Keys: {}, _default: {}, Red: { item: 1 } } as const

/** What is told of each camp: how many it has handed in. */
export const CAMPS = [2, 3] as const
export const Outcome = { victory: 1, defeat: 2, draw: 3 } as const

export interface SnowConfig extends EventConfig {
  /** partners after whom the camps are named */
  readonly factions: readonly [first: number, second: number]
  /** what is handed in, and how many at once */
  readonly property: number
  readonly submit_max: number
  /** by outcome */
  readonly activity_reward: { readonly [outcome: number]: readonly ItemPair[] }
}

/** Two camps that collect snowballs: servers with odd numbers, and the others. */
export class SnowBallModel extends YunActModel {
  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(SnowBallVal._default, notify)
  }

  override onSetMetaDatas(): void {
    const { property = 0, submit_max = 0 } = (this.getCfg()?.get('Config') ?? {}) as Partial<SnowConfig>
    this.showRed(SnowBallVal.Red.item, submit_max > 0 && models.BagModel.getItemCount(property) >= submit_max)
  }

  /** its badge goes with its values only */
  protected override checkRed(): void {}

  /** Of both camps, the first one first. */
  get totals(): readonly [first: number, second: number] {
    const [first = 0, second = 0] = CAMPS.map((key) => this.get(key) ?? 0)
    return [first, second]
  }
}
