/*
 * Draws the ladder of sage stages, a row of up to five at a time, with the roads between them and
 * the reward of the row. New data redraw the whole row against the level reached. An event then
 * lets the icon of a newly gained stage shine, until another event or new data end it. A second,
 * smaller item draws one stage alone.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { QualityType } from '../../../app/items/GameEnum'
import { GameUtils } from '../../../app/items/GameUtils'
import { GameEvent } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { type Node, register } from '../../../engine'
import { SkillIcon } from '../../../items/widgets/SkillIcon'
import { BaseItem, SkeletonComponet, XListItem } from '../../../ui'
import { CardModel } from '../../CardModel'
import type { PartnerSageRow } from '../../tables'
import { awakenSkillIdx, type LadderRow } from './ladder'

/**
 * Slots count from 1, as the node names do, so slot 1 shows cfgs[0].
 */
const SLOTS = [1, 2, 3, 4, 5] as const
const SHINE = 51001081
const ASLEEP = '#c9dbd6'
/** the road between stages is broader where it was walked */
const ROAD = { walked: 25, open: 12 } as const
/**
 * The picture for a road not yet walked has the same name with a 2 at its end.
 */
const road = (isWalked: boolean): string => `partner10#img_jdt${isWalked ? '' : '2'}`
const stages = () => zq.cfg.get('Partner').get('PartnerSage')

/** Five stages of the ladder. */
export class PartnerHSLstItem extends XListItem<LadderRow> {
  override initEvents(): void {
    this.addEvent(GameEvent.HuaShengUpEff, (_, stage) => this.onPlayEff(stage))
    this.addEvent(GameEvent.PartnerHSUpClose, this.stopEffects)
  }

  override dataChanged(): void {
    const { cfgs, level, idx } = this.data
    const [first] = cfgs
    // The item may have shown another row before, whose shine must not stay on the new icons.
    this.stopEffects()
    this.setShown('boxSpecial', false)
    this.setShown('imgLineLOne', idx > 0)
    // This road comes from the row below, so it counts as walked once the stage before the first
    // one is reached: with a first stage of 6, level 5 is enough. The lowest row has no such road.
    this.updateImg('imgLineLOne', road(level >= (first?.id ?? 0) - 1), false)
    for (const slot of SLOTS) {
      const stage = cfgs[slot - 1]
      // A row that is not full hides its remaining slots.
      this.setShown(`boxNode${slot}`, stage !== undefined)
      if (stage) {
        this.drawStage(`boxNode${slot}`, stage, level >= stage.id)
        this.drawSpecial(stage)
      }
    }
  }

  private drawStage(box: string, stage: PartnerSageRow, isReached: boolean): void {
    const { id, icon_id, state_name, scale, color_quality = 0 } = stage
    // The road belongs to the stage it starts from and is broad once that stage is reached. The
    // last stage has no successor in the table.
    const line = this.get(`${box}.imgLineL`, stages().get(id + 1) !== null)
    zq.display.setNodeSize(line, { width: isReached ? ROAD.walked : ROAD.open })
    this.updateImg(line, road(isReached), false)
    const icon = this.get(`${box}.imgIcon`)
    this.updateImg(icon, `picture@sage/${icon_id}`, false)
    zq.display.setNodeGray(icon, !isReached)
    // The table gives per cent: 80 becomes 0.8, and a missing value means full size.
    icon?.setScale((scale ?? 100) / 100)
    const label = this.updateLabel(`${box}.lbName`, state_name ?? '')
    if (label) {
      label.colour = isReached ? CfgUtils.getQualityColor(color_quality, QualityType.Drak) : ASLEEP
    }
  }

  /** The rewards of the row: a skill that awakens, and at the end a skin. The last stage of the row decides. */
  private drawSpecial(stage: PartnerSageRow): void {
    const { vo } = this.data
    const isLast = stages().get(stage.id + 1) === null
    const skin = vo.cfg?.sage_skin
    // On the last stage of the table the skin takes precedence, even if that stage has an extra.
    const skill = stage.extra && !isLast ? vo.cfg?.skill?.[awakenSkillIdx(stage)] : undefined
    const hasSkin = isLast && !!skin
    this.setShown('boxSpecial', !!skill || hasSkin)
    this.setShown('SkillIcon', !!skill)
    this.setShown('BaseItem', hasSkin)
    if (skill) {
      const cfg = CfgUtils.getSkillEffByCode(skill, 1)
      this.get('SkillIcon', SkillIcon)?.setData({ cfg, owner: vo, isGray: false, showJueX: true, isJX: true })
      this.updateLabel('lbSpecial', this.localized('cards.awakensSkill'))
    } else if (hasSkin) {
      const item = zq.cfg.get('Partner').get('PartnerSkin').get(skin)?.unlock
      // Shows the item that unlocks the skin, as a single piece; without one the slot gets null.
      this.get('BaseItem', BaseItem, { data: item ? GameUtils.createOneProp([item, 1]) : null })
      this.updateLabel('lbSpecial', this.localized('cards.unlocksSkin'))
    }
  }

  private onPlayEff(stage: number): void {
    const { vo, cfgs } = this.data
    // The event reaches all rows, whichever partner they show, so this partner must carry the sign
    // for the stage to shine.
    if (!CardModel.ins.checkRefineHasSign(vo.code)) {
      return
    }
    cfgs.forEach(({ id }, at) => {
      const icon = this.iconOf(at + 1)
      // Only the row that holds the stage finds a match. Place 2 in cfgs belongs to slot 3.
      if (id === stage && icon) {
        zq.display.addSkeleton(SHINE, icon, { isAutoPlay: true, y: icon.height / 2 })
      }
    })
  }

  private iconOf(slot: number): Node | null {
    return this.get(`boxNode${slot}.imgIcon`)
  }

  private stopEffects(): void {
    for (const slot of SLOTS) {
      // Icons that never shone have no such component and are passed over.
      this.iconOf(slot)?.getComponent(SkeletonComponet)?.dispose()
    }
  }
}

/** A stage by itself. */
export class PartnerHuaShengItem extends XListItem<PartnerSageRow> {
  override dataChanged(): void {
    const { id, state_name, extra, scale, icon_id } = this.data
    this.setShown('imgLineL', stages().get(id + 1) !== null)
    this.updateLabel('lbName', state_name ?? '')
    this.updateImg('imgIcon', `picture@sage/${icon_id}`, false)
    // The extra becomes a list of one line, and an empty list clears what an earlier stage left
    // there.
    this.updateXList('lstAttrL', extra ? [{ img: 'common1_attr#attr_jn', dec: extra }] : [])
    this.get('imgIcon')?.setScale((scale ?? 100) / 100)
  }
}

register('PartnerHSLstItem', PartnerHSLstItem)
register('PartnerHuaShengItem', PartnerHuaShengItem)
