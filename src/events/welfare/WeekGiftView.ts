import { GameUtils } from '../../app/items/GameUtils'
import { shared } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BasePanelComp, BtnColorType, stampGone, XButton, XListItem } from '../../ui'
import { WeekGiftModel, type WeekPack } from './WeekGiftModel'

/** Sells the weekly packs. */
export class WeekGiftView extends BasePanelComp {
  override initShow(): void {
    this.keepDrawn(this.drawPacks)
  }

  private drawPacks(): void {
    this.updateXList('listView', WeekGiftModel.ins.packs)
  }
}

export class WeekGiftItem extends XListItem<WeekPack> {
  override initEvents(): void {
    this.setOnClickButton('btnGet', this.onTap)
  }

  override dataChanged(): void {
    const { cfg, count } = this.data
    const { name = '', props = [], money = 0, buy_time = 0, recharge_limit_type } = cfg
    const left = buy_time - count
    this.updateLabel('labDec', name)
    this.updateLabel('labLimit', this.localized(`welfare.xiangou_${recharge_limit_type ?? 0}`, [left, buy_time]))
    this.updateXList('listAward', GameUtils.createProps(props))
    this.setShown('btnGet', left > 0)
    stampGone(this, 'imgGot', left <= 0, cfg)
    this.get('btnGet', XButton)
      ?.setBtnLabel(money > 0 ? this.localized('common.yuan1', [money]) : this.localized('welfare.free'))
      .setDefaultBgByType(BtnColorType.Small_Yellow)
      .showRed(money === 0 && left > 0)
  }

  private onTap(): void {
    const { id, money = 0 } = this.data.cfg
    if (money > 0) {
      shared.SdkUtils?.pay(id)
    } else {
      zq.proxy.activity.reqGetWeekAward(id)
    }
  }
}

register('WeekGiftView', WeekGiftView)
register('WeekGiftItem', WeekGiftItem)
