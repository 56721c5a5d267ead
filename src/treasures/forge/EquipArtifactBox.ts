import { CfgUtils } from '../../app/cfg/CfgUtils'
import { register, stopTweens, tween } from '../../engine'
import type { PropVO } from '../../items/PropVO'
import { BaseItem, BaseViewComp } from '../../ui'
import { TreasuredVO } from '../TreasuredVO'

const BREATH = 3

/** The text on a box. */
export interface UpStarData {
  /** how many pieces are chosen, such as "0/3" */
  readonly selectNum?: string
}

// biome-ignore lint/suspicious/noExplicitAny: the box holds things of several kinds
type Thing = PropVO<any>

/** A place of the forge for a treasure or its material. */
export class EquipArtifactBox extends BaseViewComp {
  static override readonly saved: readonly string[] = ['isNamed']
  isNamed = true
  private thing: Thing | null = null
  private words: UpStarData = {}
  private invites = false

  override initShow(): void {
    this.drawBox()
    const sign = this.get('imgAdd')
    if (sign) {
      stopTweens(sign)
      tween(sign).to(BREATH, { opacity: 0 }).to(BREATH, { opacity: 255 }).repeatForever().start()
    }
  }

  setData(thing: Thing | null, words: UpStarData = {}): this {
    this.thing = thing
    this.words = words
    return this.redraw()
  }

  /** A sign blinks over it while something is missing. */
  setAddEff(invites = this.invites): this {
    this.invites = invites
    return this.redraw()
  }

  private redraw(): this {
    if (this.isShow) {
      this.drawBox()
    }
    return this
  }

  private drawBox(): void {
    const { thing } = this
    this.get('BaseItem', BaseItem, { data: thing?.clone().carry(BaseItem.Options.HideCount) ?? null })
    this.setShown('imgAdd', this.invites)
    if (this.isNamed) {
      const colour = CfgUtils.getQualityColorByCode(thing?.code ?? 0)
      this.updateLabel('labelName', { text: this.nameOf(thing), colour })
      this.updateLabel('labelSelectNum', this.words.selectNum ?? '')
    }
  }

  /** Plain material is told with the star that it must have. */
  private nameOf(thing: Thing | null): string {
    return thing instanceof TreasuredVO && thing.isCost
      ? this.localized('equip.shenqicailiao', [thing.star, thing.name])
      : (thing?.name ?? '')
  }
}

register('EquipArtifactBox', EquipArtifactBox)
