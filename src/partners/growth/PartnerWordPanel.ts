/*
 * Draws a partner's tier, basic attributes and skills from the `vo` in the view data.
 * `drawPartner` is handed to `keepDrawn` both when the panel is first shown and when it becomes
 * active, and passes the attributes and skills as lists to the two item classes. The font of the
 * tier is loaded apart from this and arrives later than the text.
 */
import { AttrEnum } from '../../app/attributes/AttrEnum'
import type { AttrLine } from '../../app/attributes/attrLine'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { BitmapFont, register } from '../../engine'
import { log } from '../../framework/log'
import { resources } from '../../framework/resources'
import { SkillIcon } from '../../items/widgets/SkillIcon'
import { BasePanelComp, XListItem } from '../../ui'
import type { PartnerViewData } from '../info/HideShowTypeEnum'
import { offerReset } from './resets/offerReset'

const FONTS = 4
const FONT_BUNDLE = 'font'

interface WordSkill {
  readonly id: number
  readonly activate: boolean
}

/** A partner in a few numbers: its tier, its attributes, and its working skills. */
export class PartnerWordPanel extends BasePanelComp<PartnerViewData> {
  /**
   * Number of the font asked for last; 0 means none yet, as real numbers run from 1 to FONTS.
   */
  private font = 0

  override onActive(): void {
    this.keepDrawn(this.drawPartner)
  }

  override initEvents(): void {
    this.setOnClickButton('btnUp', () => zq.proxy.partner.reqUpgrade(this._vdata.vo.code))
    this.setOnClickButton('btnDetails', () => zq.module.open(UIID.PartnerAllAttrWin, this._vdata.vo))
    const reset = () => offerReset(this._vdata.vo)
    this.setOnClickButton('btnPreview', reset)
    this.setOnClickButton('btnReset', reset)
  }

  override initShow(): void {
    this.keepDrawn(this.drawPartner)
  }

  private drawPartner(): void {
    const { vo, hideBtn } = this._vdata ?? {}
    // A draw may come before there is a partner; then the panel stays as it is.
    if (!vo) {
      return
    }
    const { tier_num = 1 } = vo.getLevelCfg() ?? {}
    const { id = 0, skill_level = [] } = vo.getBreakLevelCfg() ?? {}
    this.setShown('btnUp', !hideBtn)
    this.updateXList('attrList', vo.getAttributes().toDescriptions(AttrEnum.DescType.BasicValue))
    // The fonts repeat every four break levels: id 0 gives font 1, id 3 gives font 4, id 4 gives
    // font 1 again.
    this.setFont((id % FONTS) + 1)
    this.updateLabel('lbLevel', `${tier_num}c`)
    // A partner in tier 1, which is also assumed without a level row, has no reset button.
    this.setShown('btnReset', tier_num !== 1)
    const skills = (vo.cfg?.skill ?? []).map(
      (skill, at): WordSkill => ({
        id: skill,
        activate: (skill_level[at] ?? 0) > 0,
      }),
    )
    this.updateXList('listSkill', skills)
  }

  /** The colour of the tier comes with its digits. */
  private setFont(number: number): void {
    if (number === this.font) {
      return
    }
    // Noted before loading, so that further draws with the same tier don't ask for the font again.
    this.font = number
    resources.load(`fnt/common1_lv${number}`, BitmapFont, FONT_BUNDLE).then(
      (font) => {
        // Loading takes time: the panel may be gone by now, or another number asked for, and a
        // late font must not replace the newer one.
        if (this.isValid && this.font === number) {
          this.addAutoReleaseAsset(font)
          this.updateLabel('lbLevel', { font })
        }
      },
      (error) => log.view.warn('PartnerWordPanel', error),
    )
  }
}

/** An attribute by its icon. */
export class PartnerWordItem extends XListItem<AttrLine> {
  override dataChanged(): void {
    this.updateImg('imgAttr', AttrEnum.getAttrIcon(this.data.key))
    this.updateLabel('labValue', this.data.showValue)
  }
}

/** A skill, grey until the partner has broken through far enough. */
export class PartnerWordSkillItem extends XListItem<WordSkill> {
  override dataChanged(): void {
    const { id, activate } = this.data
    this.get('SkillIcon', SkillIcon)?.setData({ cfg: CfgUtils.getSkillEffByCode(id, 1), isGray: !activate })
  }
}

register('PartnerWordPanel', PartnerWordPanel)
register('PartnerWordItem', PartnerWordItem)
register('PartnerWordSkillItem', PartnerWordSkillItem)
