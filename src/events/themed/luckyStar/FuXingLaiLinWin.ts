/*
 * Draws the packs of the shop and starts their purchase. The window reads the packs from the model
 * and hands them to the list, where each cell draws itself from one `StarPack`. Price, limit and
 * the way of buying come from the pack's charge row. When the time has run out, the window closes
 * and sends `GlobalCrossDay`.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { GameUtils } from '../../../app/items/GameUtils'
import { models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BaseWinComp, ComBuyButton, stampGone, XListItem } from '../../../ui'
import { FuXingLaiLinModel, isSoldOut, type StarPack } from './FuXingLaiLinModel'
import { A_MUST } from './rules'

const HOST = 12015300
/** type of a purchase without money */
const PLAIN = 1

/** Shows the shop of the lucky star, with the packs that are for sale first. */
export class FuXingLaiLinWin extends BaseWinComp {
  override initView(): void {
    this.keepDrawn(this.drawPacks)
    zq.display.addSkeletonNode(HOST, this.get('skeNode'), {
      actName: 'stand',
      isAutoPlay: true,
      loop: true,
      scale: CfgUtils.getSpineScaleCfg(UIID.FuXingLaiLinWin, 'partner'),
    })
    this.tellTimeLeft('lbTime', () => FuXingLaiLinModel.ins.getTimer(), {
      ended: () => {
        this.close()
        // updates all icons of the home page
        zq.gms.dispatchEvent('GlobalCrossDay')
      },
    })
  }

  private drawPacks(): void {
    const { packs } = FuXingLaiLinModel.ins
    // Both filters keep the order of the model: with A sold out and B and C for sale, the list
    // shows B, C, A.
    this.updateXList('listView', [...packs.filter((pack) => !isSoldOut(pack)), ...packs.filter(isSoldOut)])
  }
}

export class FuXingLaiLinItem extends XListItem<StarPack> {
  override initEvents(): void {
    this.setOnClickButton('btnGet', this.onBuy)
  }

  override dataChanged(): void {
    const { cfg, row, bought } = this.data
    // Without `buy_time` the limit is 0, the same default as in `isSoldOut`, so such a pack counts
    // as sold out from the start.
    const { name = '', props = [], buy_time = 0, recharge_limit_type: period } = cfg
    const isOver = isSoldOut(this.data)
    // With a limit of 3 and 1 purchase this is [2, 3]; purchases beyond the limit give 0, not a
    // negative number.
    const left = [Math.max(0, buy_time - bought), buy_time]
    this.updateLabel('labDec', name)
    this.updateLabel('labLimit', period ? this.localized(`welfare.xiangou_${period}`, left) : '')
    this.updateXList('listAward', GameUtils.createProps(props))
    this.setShown('imgMark', Boolean(row.tag))
    this.updateImg('imgMark', `common1_zh#img_${row.tag === A_MUST ? 'bimai' : 'chaozhi'}`)
    this.setShown('btnGet', !isOver)
    stampGone(this, 'imgGot', isOver, this.data.cfg)
    this.drawPrice()
  }

  private drawPrice(): void {
    const { money = 0, currency } = this.data.cfg
    // Money goes before items: a price of 6 shows the yuan text and no cost, a price in items
    // alone shows that cost, and a pack with neither is free and gets the red dot.
    const isFree = money === 0 && !currency
    const words = money > 0 ? 'common.yuan1' : currency ? 'welfare.buy' : 'hatch.free'
    this.get('btnGet', ComBuyButton, { autoHideCosts: true })
      ?.setBgImg(ComBuyButton.BgTypes.Small_Yellow)
      .setActionText(this.localized(words, money))
      .setCost(money === 0 && currency ? [currency] : null)
      .showRed(isFree)
  }

  private onBuy(): void {
    const { cfg, bought } = this.data
    // no further purchases, since the list changes and a second tap could hit another pack
    if (cfg.money) {
      models.ChargeModel.getGiftByChargeId(cfg.id, bought)
    } else {
      // Free packs and packs priced in items both come here, as neither has a price in money.
      zq.proxy.activity.reqBuy(cfg.id, PLAIN, 1)
    }
  }
}

register('FuXingLaiLinItem', FuXingLaiLinItem)
