/*
 * Presents one thing on the full screen with its picture, its attribute lines and at most one
 * skill. `initView` chooses by the award type: Canbao goes to `drawPower`, other types to
 * `drawArtifact`. Each of them draws its own picture and returns a Face, from which the attribute
 * list and then `drawSkill` are filled, so these steps don't depend on the kind of thing. When the
 * window is disposed of, an event reports the thing's code.
 */
import { AttributesVO } from '../../app/attributes/AttributesVO'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { baseOf } from '../../app/cfg/kinds'
import type { AttributeMap } from '../../app/cfg/rows'
import { QualityType } from '../../app/items/GameEnum'
import type { ItemObject } from '../../app/items/itemKinds'
import { GameEvent } from '../../app/registry'
import { zq } from '../../app/zq'
import { register, TouchEventName } from '../../engine'
import type { TreasuredVO } from '../../treasures/TreasuredVO'
import { BaseWinComp, rich, XListItem } from '../../ui'
import { SkillIcon } from '../widgets/SkillIcon'
import { ResAwardType } from './award'

const WORDS = 'd4b289'
const OWNER = 'ECC17C'
/** the light of rare artifacts: quality -> action */
const SHINE = 51003008

interface Power {
  readonly attribute?: AttributeMap
  readonly attribute_rare?: AttributeMap
  readonly skill?: number
}
interface AttributeLine {
  readonly name: string
  readonly showValue: string
}
interface Shown {
  readonly vo: ItemObject
  readonly type: number
}
/**
 * What is left to draw once the picture stands. Without `skill` the skill node is hidden; without
 * `partner` the description gets no owner after it.
 */
interface Face {
  readonly lines: readonly AttributeLine[]
  /** [code, level] */
  readonly skill?: readonly [number, number] | null
  readonly partner?: number
}

/** Presents one artifact or divine power that a draw has given. */
export class CommonGainOnesWin extends BaseWinComp<Shown> {
  override _darkAlpha = 0.84

  override initEvents(): void {
    // it fills the screen: there is nothing beside it
    this.get('nodeMask')?.on(TouchEventName.End, this.onClickClose, this)
  }

  override initView(): void {
    const { vo, type } = this._vdata
    const quality = vo.cfg?.quality ?? 0
    const label = this.updateLabel('labName', vo.name)
    if (label) {
      label.colour = CfgUtils.getQualityColor(quality, QualityType.Drak)
    }
    // The backgrounds are numbered one below the quality: quality 5 takes findbaby1#img_teshu_4.
    this.updateImg('imgBg', `findbaby1#img_teshu_${quality - 1}`)
    this.setShown('imgWish', type === ResAwardType.Canbao && !!vo.options?.canbaoWish)
    // The award type decides here, not the thing's code. The cast checks nothing, so a caller with
    // another type than Canbao must pass a TreasuredVO, whose methods `drawArtifact` calls.
    const face = type === ResAwardType.Canbao ? this.drawPower(vo) : this.drawArtifact(vo as unknown as TreasuredVO)
    this.updateXList('listAttr', face.lines)
    this.drawSkill(face)
  }

  private drawArtifact(piece: TreasuredVO): Face {
    const { uncommon, partner_id } = piece.cfg ?? {}
    this.updateImg('imgIcon', `picture@treasure/${baseOf(piece.code)}`)
    // Quality 5 shines whatever `uncommon` says, quality 4 only where it is 1; other pieces get no
    // light.
    const shine = piece.quality === 5 ? 'effect_5' : piece.quality === 4 && uncommon === 1 ? 'effect_4' : null
    if (shine) {
      zq.display.addSkeleton(SHINE, this.get('nodeEffect'), { actName: shine, isAutoPlay: true, loop: true })
    }
    // Only the first skill is presented; a piece without skills leaves `first` undefined, and the
    // skill node is hidden then.
    const [first] = piece.getSkills()
    return {
      lines: piece.getAttributes().toDescriptions(),
      skill: first && [first[0], first[1]],
      partner: partner_id,
    }
  }

  private drawPower({ cfg }: ItemObject): Face {
    const image = cfg?.image ?? 0
    // Where no row belongs to the image, an empty one stands in, so both attribute sets fall back
    // to empty and the skill becomes null.
    const power = (zq.cfg.get('Beauty').get('Beauty').get(image) ?? {}) as Power
    zq.display.addSkeleton(image, this.get('nodeEffect'), { actName: 'stand', isAutoPlay: true, loop: true })
    const attributes = AttributesVO.create(power.attribute ?? {}).merge(power.attribute_rare ?? {})
    // The row names a skill without a level, so it is shown at level 1.
    return { lines: attributes.toDescriptions(), skill: power.skill ? [power.skill, 1] : null }
  }

  private drawSkill({ skill, partner }: Face): void {
    this.setShown('skillNode', !!skill)
    if (!skill) {
      return
    }
    const [code, level] = skill
    const cfg = CfgUtils.getSkillEffByCode(code, level)
    this.get('SkillIcon', SkillIcon)?.setData({ cfg, owner: this._vdata.vo, level, showName: true })
    // Only `drawArtifact` fills in `partner`; a divine power therefore has no owner line.
    const owner = partner ? CfgUtils.getCfgByCode(partner)?.name : undefined
    this.updateRichText('labSkill', [
      { text: rich(cfg?.dec ?? ''), textColor: WORDS, props: { br: !!owner } },
      { text: owner ? this.localized('equip.zhuanshu', owner) : '', textColor: OWNER },
    ])
  }

  override onDispose(): void {
    this.dispatchEvent(GameEvent.CloseGainPartnerWin, this._vdata.vo.code)
  }
}

/**
 * One line of the attribute list. The plus is put before `showValue` as it stands, so that text
 * has to come without a sign of its own.
 */
export class CommonGainOnesAttrItem extends XListItem<AttributeLine> {
  override dataChanged(): void {
    this.updateLabel('labName', `${this.data.name}:`)
    this.updateLabel('labValue', `+${this.data.showValue}`)
  }
}

register('CommonGainOnesAttrItem', CommonGainOnesAttrItem)
