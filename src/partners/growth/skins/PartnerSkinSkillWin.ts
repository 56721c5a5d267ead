/*
 * Shows which skill a partner takes from its skins and lets the player pick another. The window
 * reads the worn skill from CardModel, puts it at the top and turns the partner's other
 * PartnerSkin rows into records for the list. An item draws one record and, on a click, either
 * sends a request or names the skin that is still lacking. The click itself neither closes nor
 * redraws the window: that waits for PartnerEquipUpdate.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { GameEvent } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { SkillIcon } from '../../../items/widgets/SkillIcon'
import { RoleModel } from '../../../role/RoleModel'
import { BaseWinComp, BtnColorType, rich, XButton, XListItem } from '../../../ui'
import { CardModel } from '../../CardModel'
import type { CardVO } from '../../CardVO'
import { PartnerSkilTopItem } from '../../skills/PartnerSkillItem'

const ON_PAPER = '441B0A'

interface SkinSkill {
  /** the skill, its partner, and the skin that teaches it */
  readonly id: number
  readonly code: number
  readonly cfgId: number
}

/** Which of its skins' skills a partner uses. */
export class PartnerSkinSkillWin extends BaseWinComp<CardVO> {
  override initEvents(): void {
    this.addEvent(GameEvent.PartnerEquipUpdate, this.close)
  }

  override initView(): void {
    this.keepDrawn(this.drawSkills)
  }

  private drawSkills(): void {
    const { code } = this._vdata
    // With no card, or no skin skill chosen, this is 0, which excludes nothing below because rows
    // without a skill are dropped anyway.
    const worn = CardModel.ins.getCard(code)?.skinSkill ?? 0
    this.get('PartnerSkilTopItem', PartnerSkilTopItem, { data: { id: worn, code } })
    // Skins not yet owned stay in the list and get a lock. The names shift in the last step: the
    // row's id becomes cfgId, and its skill becomes id.
    const others = zq.cfg
      .get('Partner')
      .get('PartnerSkin')
      .values.filter((row) => row.code === code && row.skill && row.skill !== worn)
      .filter(({ id }) => RoleModel.ins.isImgResCanShowOnGame(id))
      .map(({ id, skill = 0 }): SkinSkill => ({ id: skill, code, cfgId: id }))
    this.updateXList('listSkill', others)
    this.setShown('imgNothing', others.length === 0)
  }
}

/** A skill that one of the skins teaches. */
export class PartnerSkinSkillItem extends XListItem<SkinSkill> {
  override initEvents(): void {
    this.setOnClickButton('btnWear', this.onWear)
  }

  private get isOwned(): boolean {
    return CardModel.ins.checkSkinActById(this.data.cfgId)
  }

  override dataChanged(): void {
    const { id, code } = this.data
    const cfg = CfgUtils.getSkillEffByCode(id, 1)
    const isWorn = CardModel.ins.getCard(code)?.skinSkill === id
    this.get('SkillIcon', SkillIcon)?.setData({ cfg, isGray: false })
    this.updateLabel('lbName', cfg?.name ?? '')
    // The colour mark 8aff92, in upper or lower case, gives way to the colour of the surrounding
    // text.
    const words = rich(String(CfgUtils.transferCfgDesc(cfg?.dec)).replace(/8aff92/gi, ON_PAPER))
    this.updateRichText('lbDec', [{ text: words, textColor: ON_PAPER }])
    this.setShown('imgLock', !this.isOwned)
    this.get('btnWear', XButton)
      ?.setBtnLabel(this.localized(isWorn ? 'role.xx' : 'equip.zp'))
      .setDefaultBgByType(isWorn ? BtnColorType.Small_Green : BtnColorType.Small_Yellow)
      .setGrayScale(!this.isOwned)
  }

  private onWear(): void {
    const { id, code, cfgId } = this.data
    // Ownership is asked for again at the click, so the request does not depend on the grey look
    // of the button.
    if (this.isOwned) {
      zq.proxy.partner.reqReplace_Partner_Skin_Skill({ code, skill_id: id })
    } else {
      zq.module.toast('cards.noAcSkill', true, [CfgUtils.getCfgByCode(cfgId)?.name ?? ''])
    }
  }
}

register('PartnerSkinSkillItem', PartnerSkinSkillItem)
