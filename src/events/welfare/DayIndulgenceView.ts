import type { ChargeConfigRow, ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models, shared } from '../../app/registry'
import { zq } from '../../app/zq'
import { ProgressBar, register, stopTweens, tween } from '../../engine'
import { AwardMark, markedAward } from '../../items/marked'
import { openOther } from '../../items/otherViews'
import { BaseItem, BasePanelComp, BtnColorType, stampGone, XButton, XListItem } from '../../ui'
import { Deal } from '../../welfare/WelfareVal'
import { goodsOf, type Showcase } from './showcase'

const BOUGHT = 1
const ANALYTICS = 309
const FINEST_SHOP = 9012
const FAINT = 80

/** Shows the deals of the day, a pack with all of them, and awards for days with a payment. */
export class DayIndulgenceView extends BasePanelComp {
  private shown = 0
  private goods: readonly Showcase[] = []

  override initEvents(): void {
    this.setOnClickButton('btnFree', this.onClickFree)
    this.setOnClickButton('btnAll', this.onClickAll)
    this.setOnClickButton('btnShop', () => openOther('ShopWin', { tabIdx: FINEST_SHOP }))
    this.setOnClickButton('nodeShow', this.onClickShowcase)
  }

  override initShow(): void {
    this.keepDrawn(this.drawDeals)
    this.keepDrawn(this.drawTrack)
    this.drawExtras()
    this.goods = goodsOf(FINEST_SHOP)
    this.setShown('boxShow', this.goods.length > 0)
    if (this.goods.length > 0) {
      this.showGoods()
    }
  }

  private drawDeals(): void {
    const model = models.WelfareModel
    const rowOf = (id: number) => models.ChargeModel.getChargeCfg(id) ?? []
    this.updateXList('listDeal', Deal.single.flatMap(rowOf))
    this.get('btnFree', XButton)?.showRed(model.getDayIndulgenceData(Deal.free) !== BOUGHT)
    const isGone = Boolean(model.getDayIndulgenceData(Deal.all)) || model.getIsBuyOne()
    const { money = 0 } = models.ChargeModel.getChargeCfg(Deal.all) ?? {}
    this.get('btnAll', XButton)
      ?.setBtnLabel(this.localized('welfare.yuan2', [money]))
      .setClickEnable(!isGone, true)
  }

  /** Shows the additional items of the pack with all deals. */
  private drawExtras(): void {
    const show = zq.cfg.get('Welfare').get('Preferential').get(Deal.all)?.show ?? []
    const words = GameUtils.createProps(show).flatMap((thing) => [thing.cfg?.name ?? '', thing.count])
    this.setShown('boxMore', show.length > 0)
    this.updateXList('listMore', GameUtils.createProps(show))
    this.updateLabel('labMore', this.localized(`welfare.db${show.length > 1 ? 1 : 0}`, words))
  }

  private drawTrack(): void {
    const model = models.WelfareModel
    const rows = model.rechargeDays()
    const earned = rows.filter(({ cid }) => model.get(cid)).length
    this.updateXList('listTrack', rows)
    this.get('barTrack', ProgressBar, { progress: Math.max(0, earned - 1) / Math.max(1, rows.length - 1) })
  }

  private onClickFree(): void {
    if (models.WelfareModel.getDayIndulgenceData(Deal.free) === BOUGHT) {
      zq.module.toast('common.yilingqu', true)
    } else {
      zq.proxy.activity.reqWelfarePreferentialAward(Deal.free)
    }
  }

  private onClickAll(): void {
    if (models.WelfareModel.getDayIndulgenceData(Deal.all) !== BOUGHT) {
      shared.SdkUtils?.pay(Deal.all)
    }
  }

  // ---------------------------------------------------------------- goods of the finest shop

  private get current(): Showcase | undefined {
    return this.goods[this.shown % Math.max(1, this.goods.length)]
  }

  private showGoods(): void {
    const { current } = this
    const node = this.get('nodeFigure')
    if (!current || !node) {
      return
    }
    this.updateLabel('labSkeName1', current.kind)
    this.updateLabel('labSkeName', current.name)
    this.setShown('imgSoldOut', current.isSoldOut)
    const { image, offset: y, action: actName } = current
    zq.display.addSkeleton(image, node, { isAutoPlay: true, loop: true, y, ...(actName && { actName }) })
    stopTweens(node)
    tween(node)
      .to(0.4, { opacity: 255 })
      .delay(zq.cfg.get('Welfare').get('Config').time ?? 0)
      .to(0.8, { opacity: FAINT })
      .call(() => {
        this.shown++
        this.showGoods()
      })
      .start()
  }

  private onClickShowcase(): void {
    const { current } = this
    if (current) {
      zq.display.openTips(GameUtils.createProps([[current.item, 1]])[0])
    }
  }
}

export class DayIndulgenceItem extends XListItem<ChargeConfigRow> {
  override initEvents(): void {
    this.setOnClickButton('btnGet', this.onTap)
  }

  private get isBought(): boolean {
    return models.WelfareModel.getDayIndulgenceData(this.data.id) === BOUGHT
  }

  override dataChanged(): void {
    const { props = [], money = 0, name = '' } = this.data
    this.updateLabel('labDec', name)
    this.updateXList('listAward', GameUtils.createProps(props))
    this.setShown('btnGet', !this.isBought)
    stampGone(this, 'imgGot', this.isBought, this.data)
    this.get('btnGet', XButton)
      ?.setBtnLabel(money > 0 ? this.localized('welfare.yuan2', [money]) : this.localized('hatch.free'))
      .setDefaultBgByType(BtnColorType.Small_Yellow)
      .showRed(money === 0)
  }

  private onTap(): void {
    const { id, money = 0 } = this.data
    if (this.isBought) {
      zq.module.toast(money > 0 ? 'welfare.yigoumai' : 'common.yilingqu', true)
    } else if (money > 0) {
      shared.SdkUtils?.pay(id)
    } else {
      zq.proxy.activity.reqWelfarePreferentialAward(id)
      shared.SdkUtils?.burialPoint(ANALYTICS)
    }
  }
}

/** Shows a day with its award. */
export class DayIndulgenceDayItem extends XListItem<{ readonly cid: number; readonly reward: readonly ItemPair[] }> {
  override initEvents(): void {
    this.makeButton(this.node, this.onTap)
  }

  private get state(): number {
    return models.WelfareModel.get(this.data.cid) ?? 0
  }

  override dataChanged(): void {
    const { cid, reward } = this.data
    const { state } = this
    const mark = state > 1 ? AwardMark.claimed : state === 1 ? AwardMark.ready : AwardMark.plain
    const [thing] = markedAward(reward.slice(0, 1), mark, () => {})
    this.get('BaseItem', BaseItem, { data: thing, canClick: false })
    this.updateLabel('labDay', this.localized('welfare.chargedDay', [cid]))
    this.updateImg('imgState', `xianzun#img_${state >= 1 ? 'dc' : 'wdc'}`)
    this.showRed(state === 1)
  }

  private onTap(): void {
    const { cid, reward } = this.data
    if (this.state === 1) {
      zq.proxy.activity.reqGetCharge(cid)
    } else {
      zq.display.openTips(GameUtils.createProps(reward)[0])
    }
  }
}

register('DayIndulgenceView', DayIndulgenceView)
register('DayIndulgenceItem', DayIndulgenceItem)
register('DayIndulgenceDayItem', DayIndulgenceDayItem)
