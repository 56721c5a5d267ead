/*
 * Draws the skill places of a partner and turns touches on them into windows, and shows the skin
 * skill in use with a button that requests a change. In a place, the touch handlers share one
 * pressed flag and one timer, so a press ends once: as a tap, a long press or a cancel. The top
 * item takes the skill in use from CardModel whenever it draws or its button is pressed, not from
 * its own data.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { type Node, register, TouchEventName } from '../../engine'
import { openOther } from '../../items/otherViews'
import { type SkillData, SkillIcon } from '../../items/widgets/SkillIcon'
import { BtnColorType, rich, XButton, XListItem } from '../../ui'
import { CardModel } from '../CardModel'
import type { CardVO } from '../CardVO'

/** a press of that many seconds tells about the skill */
const LONG_PRESS = 1
const GLOW = 51001074

/** One of a partner's skills, or the place for the skill of one of its skins. */
export class PartnerSkillItem extends XListItem<SkillData> {
  private isPressed = false
  /**
   * Kept in a field because unschedule must be given the same function that scheduleOnce got.
   */
  private readonly onLongPress = () => this.endPress(true)

  override initEvents(): void {
    // dataChanged shows one of these two nodes at a time, so both need the handlers for an empty
    // place to react as well.
    for (const name of ['nodeNone', 'SkillIcon']) {
      const node = this.get(name)
      node?.on(TouchEventName.Start, this.onPress, this)
      node?.on(TouchEventName.End, () => this.endPress(false), this)
      node?.on(TouchEventName.Cancel, this.cancelPress, this)
    }
  }

  private onPress(): void {
    this.isPressed = true
    this.scheduleOnce(this.onLongPress, LONG_PRESS)
  }

  private cancelPress(): void {
    this.isPressed = false
    this.unschedule(this.onLongPress)
  }

  private endPress(isLong: boolean): void {
    // Once the timer has fired, the finger's release still arrives here, but the flag is already
    // down, so one press opens at most one window.
    if (!this.isPressed) {
      return
    }
    this.cancelPress()
    const { cfg, skinSkill, isPreview, owner } = this.data
    // A tap on a skin's place opens PartnerSkinSkillWin even without a cfg. A long press or a
    // preview falls through to the skill's tips, and does nothing if there is no cfg.
    if (!isLong && skinSkill && !isPreview) {
      openOther('PartnerSkinSkillWin', owner)
    } else if (cfg) {
      GameUtils.openSkillInfo(this.data)
    }
  }

  override dataChanged(): void {
    const { cfg, skinSkill, isPreview, showJueX, isJX } = this.data
    const owner = this.data.owner as CardVO | null
    this.setShown('nodeNone', !cfg)
    this.setShown('SkillIcon', !!cfg)
    if (cfg) {
      this.get('SkillIcon', SkillIcon, { canClick: false })?.setData(this.data)
    }
    this.setShown('imgChange', !!skinSkill && !!owner?.skinSkill && !isPreview)
    this.showRed(!!skinSkill && this.hasUnusedSkinSkill(owner), undefined, 'nodeNone')
    this.drawGlow(this.get('imgKunag'), showJueX === true && isJX === true)
  }

  private hasUnusedSkinSkill(owner: CardVO | null): boolean {
    // An item whose data has a skinId gets no red mark, however many skills the owner has.
    return !this.data.skinId && !!owner && CardModel.ins.getAcSkillLst(owner).length > 0
  }

  private drawGlow(node: Node | null, isAwake: boolean): void {
    if (node) {
      node.active = isAwake
    }
    if (isAwake) {
      zq.display.addSkeleton(GLOW, node, { isAutoPlay: true, loop: true })
    }
  }
}

/** The skin skill that a partner uses now, above those that it could choose. */
export class PartnerSkilTopItem extends XListItem<{ readonly id: number; readonly code: number }> {
  override initEvents(): void {
    this.setOnClickButton('btnWear', this.onWear)
  }

  /**
   * Gives 0 both when no card is found for the code and when the card has no skin skill, so
   * callers need only one test.
   */
  private get worn(): number {
    return CardModel.ins.getCard(this.data.code)?.skinSkill ?? 0
  }

  override dataChanged(): void {
    const { id } = this.data
    const row = CfgUtils.getSkillEffByCode(id, 1)
    const hasOne = this.worn > 0
    for (const name of ['btnWear', 'lbDec', 'labelItemName', 'SkillIcon']) {
      this.setShown(name, hasOne)
    }
    this.setShown('lbNone', !hasOne)
    this.setShown('nodeNone', !hasOne)
    if (!hasOne) {
      return
    }
    this.get('SkillIcon', SkillIcon)?.setData({ cfg: row, isGray: false })
    this.updateLabel('labelItemName', row?.name ?? '')
    // Colour codes 8aff92 within the words, in capitals or not, become the same colour as the
    // textColor below; other codes stay as they are.
    const words = rich(String(CfgUtils.transferCfgDesc(row?.dec)).replace(/8aff92/gi, ON_PAPER))
    this.updateRichText('lbDec', [{ text: words, textColor: ON_PAPER }])
    const isWorn = this.worn === id
    this.get('btnWear', XButton)
      ?.setBtnLabel(this.localized(isWorn ? 'role.xx' : 'equip.zp'))
      .setDefaultBgByType(isWorn ? BtnColorType.Small_Green : BtnColorType.Small_Yellow)
  }

  private onWear(): void {
    const { id, code } = this.data
    zq.proxy.partner.reqReplace_Partner_Skin_Skill({ code, skill_id: this.worn ? 0 : id })
  }
}

const ON_PAPER = '441B0A'

register('PartnerSkillItem', PartnerSkillItem)
register('PartnerSkilTopItem', PartnerSkilTopItem)
