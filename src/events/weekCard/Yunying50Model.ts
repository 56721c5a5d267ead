import type { ItemPair } from '../../app/cfg/rows'
import { YunUtils } from '../../app/events/YunUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { YunActModel } from '../YunActModel'

export const Yunying50Val = { Keys: { get_reward: 1 }, _default: {} } as const

export interface Envelope {
  readonly tes: string
  readonly award: readonly ItemPair[]
}

/** Holds a letter whose award the player gets by opening it. */
export class Yunying50Model extends YunActModel {
  override setModuleDefaultDatas(): void {}

  get envelope(): Envelope {
    return this.getCfg()?.get('Envelope')
  }

  get gotReward(): number | undefined {
    return this.get(Yunying50Val.Keys.get_reward)
  }

  /** Lights the badge of the event itself. The badge of its hub is requested first, since it is the parent. */
  protected override checkRed(): void {
    zq.rd.checkRedTimes(YunUtils.getRedId(YunUtils.getId(this.type)))
    const isNew = !this.gotReward && models.YunModel.checkOpen(this.type)
    zq.rd.setRdTimes(YunUtils.getRedId(this.type), isNew ? 1 : 0)
  }
}
