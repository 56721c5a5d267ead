/*
 * Lists the soul area's packs and starts the purchase of the one pressed. The window joins each
 * shop row with its charge row and the number bought, and hands the result to the items as a Pack.
 * An item draws itself from that data alone, and its button takes one of three ways: a free claim,
 * a window for paying with items, or a payment with money.
 */
import { Ask } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ChargeConfigRow } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseWinComp, stampGone, XButton, XListItem } from '../../ui'
import { BeastSoulCopyGiftModel, COINS, isFreePack } from './BeastSoulCopyGiftModel'

const BUY = Ask.buyForThings
const WORTH_IT = 1

interface Pack {
  readonly data: { readonly id: number; readonly order: number; readonly tag?: number }
  readonly idCfg: ChargeConfigRow
  readonly buyNum: number
  /** sold out */
  readonly getSate: boolean
}

/** Sells packs of the soul area: free ones, some for items, and some for money. */
export class BeastSoulCopyGiftWin extends BaseWinComp {
  private readonly model = BeastSoulCopyGiftModel.ins

  override initView(): void {
    this.keepDrawn(this.drawPacks)
  }

  private drawPacks(): void {
    const rows = zq.cfg.get('SoulArea').get('ChargeShop').values
    const packs = rows
      .flatMap((data): Pack[] => {
        const idCfg = zq.cfg.get('Charge').get('ChargeConfig').get(data.id)
        const buyNum = this.model.get(data.id) ?? 0
        // A shop row without a charge row is dropped. A buy_time of 0 or none means no limit, so
        // such a pack is never sold out.
        return idCfg ? [{ data, idCfg, buyNum, getSate: !!idCfg.buy_time && buyNum >= idCfg.buy_time }] : []
      })
      .sort((a, b) => Number(a.getSate) - Number(b.getSate) || a.data.order - b.data.order)
    this.updateXList('listView', packs)
  }
}

/** A pack. */
export class BeastSoulCopyGiftItem extends XListItem<Pack> {
  override initEvents(): void {
    this.setOnClickButton('selBtn', this.onBuy)
  }

  override dataChanged(): void {
    const { data, idCfg, getSate: isSoldOut } = this.data
    const { name = '', props = [], type, currency } = idCfg
    this.updateLabel('labelName', name)
    this.showLimit()
    // Falls back to zeros for packs that are free, paid with money or sold out, and the zero code
    // then hides the cost box.
    const [code, count] = (type === COINS && !isSoldOut && currency) || [0, 0]
    this.setShown('costBox', code > 0)
    this.updateImg('imgCost', code ? CfgUtils.getIconByCode(code) : '')
    this.updateLabel('labCost', count)
    stampGone(this, 'icon_received6', isSoldOut, idCfg)
    this.setShown('selBtn', !isSoldOut)
    this.get('selBtn', XButton)
      ?.setBtnLabel(this.price())
      .showRed(isFreePack(idCfg) && !isSoldOut)
    this.setShown('imgTag', !!data.tag)
    // Tag 1 gets the first picture and any other tag the second; without a tag the image is hidden
    // above.
    this.updateImg('imgTag', data.tag ? `common1_zh#img_${data.tag === WORTH_IT ? 'chaozhi' : 'bimai'}` : '')
    this.updateXList('aList', GameUtils.createProps(props))
  }

  private showLimit(): void {
    const { idCfg, buyNum } = this.data
    const { buy_time = 0, recharge_limit_type: period } = idCfg
    this.setShown('comNun', buy_time > 0)
    // With a limit of 3 and 1 bought this is [2, 3]. The lower bound keeps a count above the limit
    // from showing as negative.
    const left = [Math.max(0, buy_time - buyNum), buy_time]
    this.updateLabel(
      'comNun',
      period ? this.localized(`welfare.xiangou_${period}`, left) : this.localized('common.limitOfEvent', [buy_time]),
    )
  }

  private price(): string {
    const { type, money = 0 } = this.data.idCfg
    return type === COINS
      ? this.localized('welfare.buy', [money])
      : money > 0
        ? this.localized('common.yuan1', [money])
        : this.localized('common.free')
  }

  private onBuy(): void {
    const { idCfg, buyNum, getSate: isSoldOut } = this.data
    const { id, type, currency } = idCfg
    if (isSoldOut) {
      return
    }
    // Free packs are tested first, since what is neither free nor paid with things goes on to the
    // payment with money.
    if (isFreePack(idCfg)) {
      zq.proxy.activity.reqBuy(id, 1, 1)
    } else if (type === COINS && currency) {
      // Carries the number bought so far, and the request with its body, over to the window that
      // handles the purchase.
      const actData = { comBuy: buyNum, reqId: BUY, reqData: { recharge_id: id, type: 1 } }
      zq.module.open(UIID.LimitedCoinBuyWin, { id, actData })
    } else {
      models.ChargeModel.getGiftByChargeId(id, buyNum)
    }
  }
}

register('BeastSoulCopyGiftItem', BeastSoulCopyGiftItem)
