import { BaseModel } from '../app/BaseModel'
import type { ItemPair } from '../app/cfg/rows'
import { models } from '../app/registry'
import { zq } from '../app/zq'
import { portionAt, RICHER } from './rules'
import type { AmassConfig } from './tables'

export const JulingVal = { Keys: { times: 2 }, _default: { 2: 0 }, Red: { free: 701101 } } as const

/** Gathering of spirit energy: today's count, the costs and the gain. */
export class JulingModel extends BaseModel {
  declare static readonly ins: JulingModel

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(JulingVal._default, notify)
  }

  protected override checkRed(): void {
    zq.rd.setRdTimes(JulingVal.Red.free, this.times < this.freeTimes ? 1 : 0)
  }

  getCfg<Name extends keyof AmassConfig>(name: Name): AmassConfig[Name] {
    return zq.cfg.get('Amass').get('Config')[name]
  }

  /** number of uses today */
  get times(): number {
    return this.get(JulingVal.Keys.times) ?? 0
  }

  get freeTimes(): number {
    return this.getCfg('free_time')
  }

  /** uses a day, which depend on the VIP level */
  get topTimes(): number {
    return this.getCfg('amass_limit') + (zq.cfg.get('Vip').get('Vip').get(models.RoleModel.vip)?.amass ?? 0)
  }

  getCost(times: number): ItemPair {
    const [code, count] = this.getCfg('amass_cost')
    return [code, count * times]
  }

  /** The amount of one portion at the player's stage. */
  getSingleGain(): number {
    const more = models.RoleModel.vo.getPrivilege(RICHER)
    return portionAt(zq.cfg.get('Amass'), models.ExploreModel.guanka, more)?.[1] ?? 0
  }
}
