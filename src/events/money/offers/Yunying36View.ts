/*
 * Presents a new skin and sells it. initShow takes the ids from the model's config and passes the
 * door effect to openBoxes, with showSkin as the callback that adds the skin itself. drawButton
 * goes to keepDrawn, because a purchase changes whether the skin is sold out. The title depends on
 * a message instead, and onCharges sets it when that arrives.
 */
import { Tell } from '../../../../proto'
import { GameUtils } from '../../../app/items/GameUtils'
import { missingWearers } from '../../../app/items/skins'
import { models, shared, UIID } from '../../../app/registry'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { openBoxes } from '../../../commerce/charge/opening'
import { goldenPrice, XButton } from '../../../ui'
import { YunBasePanel } from '../../YunBasePanel'
import type { Yunying36Model } from './Yunying36Model'

const TOLD = Tell.firstCharge
const TITLE = 'e4d195'
/** effect of a rare name */
const NAME_SHINES = 51000022
const UP = 80
const SCALE = 2.5

/** Shows a new skin, which appears behind an opening door. */
export class Yunying36View extends YunBasePanel<Yunying36Model> {
  /** Does nothing, since the view has no background. */
  override updateBg(): void {}

  override initEvents(): void {
    this.onProxyMsg(TOLD, this.onCharges)
    this.setOnClickButton('buyBtn', () => shared.SdkUtils?.pay(this.actModel.config.recharge_id ?? 0))
    this.setOnClickButton('btnss', this.onClickSee)
    this.setOnClickButton('btnClose2', this.close)
  }

  override initShow(): void {
    const { recharge_id = 0, move = 0, effect = 0, fight_id } = this.actModel.config
    const skin = zq.cfg.get('Partner').get('PartnerSkin').get(move)
    openBoxes(this, effect, () => this.showSkin(move))
    this.updateImg('imgTitle2', `yunying36_${this.getViewCfg?.skin ?? 1}#imgTitle`)
    this.updateXList('itemList', GameUtils.createProps(models.ChargeModel.getChargeCfg(recharge_id)?.props))
    this.updateLabel('lbName', skin?.name ?? '')
    this.updateImg('imgQua', `godton04#img_${skin?.quality ?? 0}`)
    // A fight_id of 0 hides the button just as an absent one does, so onClickSee normally has a
    // real id.
    this.setShown('btnss', !!fight_id)
    this.keepDrawn(this.drawButton)
    // The time left is passed as a function, so that it can be asked for again as time runs.
    this.tellTimeLeft('lbTime', () => models.YunModel.getActLeftTime(this.actId), {
      words: 'explore.left_time',
      spell: DateUtils.getFormatBySecond3,
    })
  }

  private showSkin(skin: number): void {
    // Both effects loop at the same height; each adds its own action, or its suffix and scale.
    const forever = { isAutoPlay: true, loop: true, y: UP }
    zq.display.addSkeletonNode(NAME_SHINES, this.get('imgName'), { ...forever, actName: 'effect5' })
    zq.display.addSkeletonNode(skin, this.get('boxEff'), { ...forever, suffix: 'sp', scale: SCALE })
  }

  private drawButton(): void {
    const { isSoldOut, config } = this.actModel
    const { money = 0, props } = models.ChargeModel.getChargeCfg(config.recharge_id ?? 0) ?? {}
    // A sold-out skin needs no hint, so missing is empty, waits becomes empty too, and the label
    // falls back to the words of buyOnce. Otherwise what missingWearers returns is filled into the
    // hint.
    const missing = isSoldOut ? '' : missingWearers(props)
    const waits = missing && this.localized('common.lacksWearer', [missing])
    this.updateLabel('lbLimit', waits || this.localized('yunying.buyOnce'))
    // Takes the place of the price, which is blank on a sold-out button.
    this.setShown('lbDone', isSoldOut)
    this.get('buyBtn', XButton)
      ?.setBtnLabel(isSoldOut ? '' : goldenPrice(money))
      .setClickEnable(!isSoldOut, true)
  }

  /** Sets the title once the charges are known. Until then the one of the layout is shown. */
  private onCharges(): void {
    const [text = ''] = zq.cfg.get('FirstRecharge').get('Config').gift_dec ?? []
    this.updateRichText('labTitle', [{ text, textColor: TITLE }])
  }

  private onClickSee(): void {
    // Renames the config fields to dec and fightId, under which they are passed to the preview.
    const { preview: dec = '', fight_id: fightId = 0 } = this.actModel.config
    zq.module.open(UIID.SkinPriview, { dec, fightId, actId: this.actId, changeBg: true })
  }
}
