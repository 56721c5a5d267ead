import { AttributesVO } from '../app/attributes/AttributesVO'
import type { ImageRow, ItemPair } from '../app/cfg/rows'
import { GameUtils } from '../app/items/GameUtils'
import { zq } from '../app/zq'
import { type PropMeta, type PropSource, PropVO } from '../items/PropVO'
import type { ImageUpStarRow } from './tables'

interface LookTypes {
  meta: PropMeta & { star: number }
  cfg: ImageRow
  owner: unknown
}

/** A look of the hero that gains stars: a skin, a rider or a back decoration. */
export abstract class LookVO extends PropVO<LookTypes> {
  /** name in traces of attributes */
  abstract get traceName(): string

  override getMetaTemplet(): LookTypes['meta'] {
    return { ...super.getMetaTemplet(), star: 0 }
  }

  override get quality(): number {
    return this.cfg?.quality ?? 0
  }

  get star(): number {
    return this.getMeta('star')
  }

  getStarCfg(offset = 0): ImageUpStarRow | null {
    return zq.cfg.get('Image').get('ImageUpStar').get(this.star, offset)
  }

  getTempByStar(offset = 0): this {
    return this.getTemp().update({ star: this.getStarCfg(offset)?.id ?? -1 } as PropSource<LookTypes>, true)
  }

  getUpgradeCost(offset = 0): [ItemPair] {
    const chips = this.getStarCfg(offset)?.[`fragment_cost${this.quality}`] ?? Number.POSITIVE_INFINITY
    return [[this.cfg?.condition ?? 0, chips]]
  }

  /** With `tells` a shortage is toasted and shows where the chips come from. */
  canUpStar(tells = false): boolean {
    return !this.cfg?.system && GameUtils.isEnoughItem(this.getUpgradeCost(1), tells, tells, tells)
  }

  getAttributes(debug = false): AttributesVO {
    const growth = this.getStarCfg()?.[`up_value${this.quality}`]
    return AttributesVO.create().openDebug(debug, this.traceName).merge(this.cfg?.attribute, growth)
  }
}
