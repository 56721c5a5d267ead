/*
 * Shows the model, name, attributes and skill of one skin, all read from the PartnerSkin row that
 * belongs to the `skinId` in the view data. The button leads to the skin tab of the partner whose
 * code the row names, or tells that this partner is not owned. A tap beside the panel closes the
 * window. A missing row leaves the texts empty and does not throw.
 */
import { AttributesVO } from '../../app/attributes/AttributesVO'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameEvent, models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { TouchEventName } from '../../engine'
import { SkillIcon } from '../../items/widgets/SkillIcon'
import { BaseWinComp, XButton } from '../../ui'
import { CardModel } from '../CardModel'

const SKIN_TAB = 3
const WORDS = 'a48d68'

/** Presents a new skin with its attributes. */
export class PartnerNewSkinWin extends BaseWinComp<{ readonly skinId: number }> {
  override initEvents(): void {
    this.setOnClickButton('btnGo', this.onGo)
    this.node.on(TouchEventName.End, this.close, this)
    // Without this stop a tap on the panel would reach the node above it, whose handler closes the
    // window.
    this.get('panelNode')?.on(TouchEventName.End, (event) => event.stop(), this)
  }

  private get row() {
    return zq.cfg.get('Partner').get('PartnerSkin').get(this._vdata.skinId)
  }

  override initView(): void {
    const { row } = this
    zq.display.addSkeleton(this._vdata.skinId, this.get('nodeModel'), {
      actName: 'stand',
      y: 0,
      isAutoPlay: true,
      loop: true,
      tag: this._uiid,
    })
    this.updateLabel('labName', row?.name ?? '')
    this.keepDrawn(this.drawButton)
    this.listAttributes('', row?.attribute_2)
    this.listAttributes('All', row?.attribute)
    this.drawSkill(row?.skill)
  }

  /** The item that has become the skin leaves the bag only after this window has opened. */
  private drawButton(): void {
    const canRise = models.BagModel.getItemCount(this.row?.unlock ?? 0) > 0
    // Only the words depend on the bag; `onGo` takes the same way in both cases.
    const words = canRise ? 'role.qianwangshengxing' : 'role.qianwangchuandfai'
    this.get('btnGo', XButton)?.setBtnLabel(this.localized(words))
  }

  /** Each attribute that the skin gives has a pair of labels; the places behind the last one stay hidden. */
  private listAttributes(group: '' | 'All', attributes: Parameters<typeof AttributesVO.create>[0]): void {
    // Names are built from group and place: the second attribute of 'All' goes to boxAttrAll1,
    // labAttrNameAll1 and labAttrAll1. The prefab has places 0 to 2 for each group, so a skin with
    // more attributes needs more places there.
    for (const [place, { name, showValue }] of AttributesVO.create(attributes).toDescriptions().entries()) {
      this.setShown(`boxAttr${group}${place}`, true)
      this.updateLabel(`labAttrName${group}${place}`, `${name}：`)
      this.updateLabel(`labAttr${group}${place}`, showValue)
    }
  }

  private drawSkill(skill: number | undefined): void {
    this.setShown('skillNode', !!skill)
    if (skill) {
      const cfg = CfgUtils.getSkillEffByCode(skill, 1)
      this.get('SkillIcon', SkillIcon)?.setData({ cfg, showName: true })
      this.updateRichText('richSkill', [{ text: CfgUtils.transferCfgDesc(cfg?.dec), textColor: WORDS }])
    }
  }

  private onGo(): void {
    const { row } = this
    const { skinId } = this._vdata
    const vo = CardModel.ins.getCard(row?.code ?? 0)
    if (vo) {
      // A main window that is already there hears of the tab by event, before `open` is called
      // with tab, partner and skin.
      if (zq.module.has(UIID.PartnerMainWin)) {
        this.dispatchEvent(GameEvent.PartnerTabUpdate, SKIN_TAB)
      }
      zq.module.open(UIID.PartnerMainWin, { tabIdx: SKIN_TAB, vo, skinId })
    } else {
      // The partner isn't owned, so its name comes from the configuration and not from a card.
      zq.module.toast('cards.skinNoGain', true, [CfgUtils.getCfgByCode(row?.code ?? 0)?.name ?? ''])
    }
    this.close()
  }
}
