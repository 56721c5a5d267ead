import { BaseModel } from '../../app/BaseModel'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { storage } from '../../framework'
import { IncubateVal } from './IncubateVal'

const { Keys, Red } = IncubateVal
/** event during which blood eggs can hatch */
const EVENT = 1

const config = () => zq.cfg.get('HatchEgg').get('Config')

/** Holds the score of blood eggs, which have five kinds. */
export class IncubateModel extends BaseModel {
  declare static readonly ins: IncubateModel

  override setModuleDefaultDatas(notify = false): void {
    const defaults = { [Keys.sorce]: 0, [Keys.round]: 0 }
    this.getData().setDefaultDatas(defaults)
    this.setDatas(defaults, notify)
  }

  protected override checkRed(): void {
    this.checkCanHatch()
    this.checkCanGet()
  }

  get sorce(): number {
    return this.get(Keys.sorce) ?? 0
  }

  get round(): number {
    return this.get(Keys.round) ?? 0
  }

  /** Returns the next award and its points; null after the last award. */
  get nextAward() {
    return zq.cfg
      .get('HatchEgg')
      .get('Points')
      .get(this.round + 1)
  }

  checkCanGet(): void {
    const { nextAward } = this
    zq.rd.setRdTimes(Red.canGet, nextAward && this.sorce >= nextAward.points ? 1 : 0)
  }

  private hasEggs(type: number): boolean {
    const price = config().expend[type]
    return !!price && GameUtils.isEnoughItem([price])
  }

  checkCanHatch(type?: number): boolean {
    if (type) {
      return this.hasEggs(type)
    }
    const isLit = models.ActLoopModel.getIsOpenById(EVENT) && this.kinds.some((kind) => this.hasEggs(kind))
    zq.rd.setRdTimes(Red.canHatch, isLit ? 1 : 0)
    return isLit
  }

  get kinds(): number[] {
    return Object.keys(config().expend).map(Number)
  }

  get isMult50(): boolean {
    return storage.getNumber(StorageKey.IncubateMultHatch) === 1 && models.RoleModel.vip >= config().skip_hatch[0]
  }

  eggOf(type: number): number {
    return config().expend[type]?.[0] ?? 0
  }

  /** Gives the number of eggs for one request: all that the player has, up to a limit. */
  countFor(type: number): number {
    const count = models.BagModel.getItemCount(this.eggOf(type))
    const [least, most] = config().unpack
    return count >= least ? Math.min(count, this.isMult50 ? config().skip_hatch[1] : most) : count
  }
}
