/*
 * Draws the details of one beast soul and offers the actions that suit its state. Whether the soul
 * has a wearer decides what the buttons say and do, and previews get no buttons at all. Below the
 * attributes stand the steps of the suit that the soul belongs to. Equipping, replacing and
 * upgrading close the window, while locking and the help leave it open.
 */
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import type { CardVO } from '../../partners/CardVO'
import { BaseWinComp, TipsColor, XButton } from '../../ui'
import type { BeastSoulVO } from '../BeastSoulVO'
import { drawDescription, drawGearHead } from '../tips/gearTips'
import { lockImage, toggleLock } from './requests'
import { sonRows } from './sonRows'
import { stepLines } from './suits'

/** height of the list of attributes, which scrolls if it is longer */
const MOST = 210

/** Explains a beast soul, with buttons for its growth and its wearer. */
export class BeastSoulTipsWin extends BaseWinComp<BeastSoulVO> {
  override _darkAlpha = 0

  /**
   * Null for a soul that no partner wears.
   */
  private get wearer(): CardVO | null {
    return this._vdata.owner as unknown as CardVO | null
  }

  override initEvents(): void {
    this.setOnClickButton('btnEquip', this.onEquip)
    this.setOnClickButton('btnReplace', this.onReplace)
    this.setOnClickButton('btnUp', () => {
      zq.module.open(UIID.BeastSoulUpWin, this._vdata)
      this.close()
    })
    this.setOnClickButton('btnSuit', this.onHelp)
    this.setOnClickButton('btnLock', () => toggleLock(this._vdata))
  }

  override initView(): void {
    this.keepDrawn(this.drawSoul)
  }

  private drawSoul(): void {
    const { _vdata: soul, wearer } = this
    const [main] = soul.getLevelAttributes().toDescriptions()
    drawGearHead(this, soul, this.localized('beastSoul.sh'))
    this.updateLabel('labName', { text: `${soul.name}+${soul.level}` })
    this.updateLabel('labScore', this.localized('precious.point', Math.floor(soul.score)))
    this.updateLabel('labMain', main ? `${main.name}：${main.showValue}` : '')
    this.updateXList('listSons', sonRows(soul, true)).setScrollMaxSize(MOST)
    // The text about random attributes counts as content too, so the block also shows for a
    // preview without rolled attributes.
    this.setShown('sonsNode', soul.getSonAttributes().toDescriptions().length > 0 || !!soul.randomAttrDec)
    this.setShown('labRandom', !!soul.randomAttrDec)
    this.updateLabel('labRandom', soul.randomAttrDec ?? '')
    this.updateImg('imgLock', lockImage(soul))
    const options = soul.options as { readonly btnVisible?: boolean } | null | undefined
    // Buttons need a soul that exists for the player and has no unrolled attributes. The caller
    // can hide them with btnVisible false; leaving the option out keeps them.
    const canAct = !soul.randomAttrDec && soul.isReal && options?.btnVisible !== false
    this.setShown('btnNode', canAct)
    this.setShown('btnLock', canAct)
    this.setShown('btnReplace', wearer !== null)
    // The label has to agree with `onEquip`, which takes a worn soul off and otherwise leads to
    // the gear page.
    this.get('btnEquip', XButton)?.setBtnLabel(this.localized(wearer ? 'equip.xiexia' : 'equip.zhuangpei1'))
    drawDescription(this, soul.cfg?.dec)
    this.drawSuit()
  }

  private drawSuit(): void {
    const { belong, quality } = this._vdata
    // A soul without a known suit gives an empty list, which hides the block and leaves its texts
    // empty.
    const steps = zq.cfg.get('MonsterSoul').get('MonsterSoulGroup').get(belong)?.values ?? []
    this.setShown('suitNode', steps.length > 0)
    this.updateLabel('labSuit', steps[0]?.group_name ?? '')
    // The steps are worded for the quality of this soul, not for what a partner has put together.
    this.updateRichText('richSuit', steps.flatMap((step) => stepLines(step, quality, TipsColor.skillAct)).join('\n'))
  }

  private onEquip(): void {
    const { _vdata: soul, wearer } = this
    if (wearer) {
      zq.proxy.partner.reqBeastSoulTakeOff(wearer.code, soul.beast)
    } else {
      // Without a wearer there is no partner to name in a request, so the player goes on from the
      // gear page.
      zq.module.open(UIID.EquipPage)
    }
    this.close()
  }

  private onReplace(): void {
    const { _vdata: soul, wearer } = this
    if (wearer) {
      // The part makes the bag window start at the hole of this soul.
      zq.module.open(UIID.BeastSoulBagWin, { vo: wearer, part: soul.beast })
    }
    this.close()
  }

  private onHelp(): void {
    const { tips_dec: dec = '' } = zq.cfg.get('MonsterSoul').get('Config')
    zq.module.open(UIID.HelpWin, { id: this._uiid, name: this.localized('beastSoul.suitTitle'), dec })
  }
}
