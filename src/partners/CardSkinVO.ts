/*
 * Works out what one skin is worth and what its next star costs. The star in its record picks a
 * row of the star table, and its quality picks the column of that row. The growth read there
 * scales both the weight and the attributes, while the chips read there price the next star.
 */
import { AttributesVO } from '../app/attributes/AttributesVO'
import type { ItemPair, PartnerSkinRow } from '../app/cfg/rows'
import { GameUtils } from '../app/items/GameUtils'
import { big } from '../app/utils/big'
import { zq } from '../app/zq'
import { type PropMeta, PropVO } from '../items/PropVO'
import { BASE_STEP, traceStep, traceThing } from '../items/trace'
import type { Wearer } from '../items/Wearer'
import type { PartnerSkinStarUpRow } from './tables'

interface CardSkinTypes {
  meta: PropMeta & { star: number }
  cfg: PartnerSkinRow
  owner: Wearer
}

/** A partner's skin. */
export class CardSkinVO extends PropVO<CardSkinTypes> {
  override getMetaTemplet(): CardSkinTypes['meta'] {
    return { ...super.getMetaTemplet(), star: 0 }
  }

  override get quality(): number {
    return this.cfg?.quality ?? 0
  }

  get star(): number {
    return this.getMeta('star')
  }

  /** How much all attributes have grown with the stars. */
  private get growth(): number {
    // A fraction on top of the base: 0.4 turns a weight of 500 into 700. Without a row nothing
    // grows.
    return this.getStarCfg()?.[`up_value${this.quality}`] ?? 0
  }

  get weight(): number {
    return big(this.cfg?.weight ?? 0)
      .times(big(this.growth).plus(1))
      .toNumber()
  }

  /**
   * The row `offset` stars away from the present one; null beyond the last star.
   */
  getStarCfg(offset = 0): PartnerSkinStarUpRow | null {
    return zq.cfg.get('Partner').get('PartnerSkinStarUp').get(this.star, offset)
  }

  /**
   * A star that doesn't exist becomes -1 in the copy; the skin itself keeps its star.
   */
  getTempByStar(offset = 0): this {
    return this.getTemp().update({ star: this.getStarCfg(offset)?.id ?? -1 }, true)
  }

  /**
   * Without a row the price is infinite, so `canUpStar` fails at the last star without a check of
   * its own.
   */
  getUpgradeCost(offset = 0): [ItemPair] {
    const chips = this.getStarCfg(offset)?.[`fragment_cost${this.quality}`] ?? Number.POSITIVE_INFINITY
    return [[this.cfg?.unlock ?? 0, chips]]
  }

  /** With `tells` a shortage is toasted and shows where the chips come from. */
  canUpStar(tells = false): boolean {
    return GameUtils.isEnoughItem(this.getUpgradeCost(1), tells, tells, tells)
  }

  /** The attributes that it gives to its own partner, or to every partner of the player. */
  getAttributes(forAll = false, debug = false): AttributesVO {
    const { cfg } = this
    const attributes = AttributesVO.create().openDebug(debug, 'Card.Skin')
    traceThing(debug, '异兽皮肤', cfg)
    if (cfg) {
      traceStep(debug, BASE_STEP)
      attributes.merge(forAll ? cfg.attribute_2 : cfg.attribute, this.growth)
    }
    return attributes
  }
}
