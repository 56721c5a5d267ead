/*
 * Lists an event's packs and starts their purchase. The view joins each mall row with its charge
 * configuration and the event's model, and hands the three to a list item, which derives
 * everything it shows from them. Purchase counts stay in the model, so a pack's remaining number
 * is worked out anew at each drawing. Buying splits into two paths: packs priced in items open a
 * window for choosing a number, all others go straight to ChargeModel.
 */
import type { ChargeConfigRow } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { ComBuyButton, stampGone, XListItem } from '../../ui'
import { YunBasePanel } from '../YunBasePanel'
import { type LimitedBuyModel, type LimitedMallRow, PAID_WITH_THINGS } from './LimitedBuyModel'
import { MALL_PACK, type PackParts } from './parts'

const WORTH_IT = 1

interface Pack {
  readonly cfg: ChargeConfigRow
  readonly tag: number | undefined
  readonly model: LimitedBuyModel
}

/** Sells the packs of an event, each up to its limit. */
export class LimitedBuyView extends YunBasePanel<LimitedBuyModel> {
  protected readonly timeLabel: string = 'labTime'

  override initShow(): void {
    this.keepDrawn(this.drawPacks)
    this.showTimeLeft(this.timeLabel)
  }

  /** Lists the packs. Sold-out ones come last. */
  private drawPacks(): void {
    const model = this.actModel
    const packOf = ({ id, tag }: LimitedMallRow): Pack | [] => {
      const cfg = models.ChargeModel.getChargeCfg(id)
      // flatMap drops the empty array, so a row without a charge configuration is left out of the
      // list.
      return cfg ? { cfg, tag, model } : []
    }
    const packs = model.packs.flatMap(packOf)
    const isLeft = ({ cfg }: Pack) => model.leftOf(cfg) > 0
    // Two filters keep the configured order within both groups.
    this.updateXList('listView', [...packs.filter(isLeft), ...packs.filter((pack) => !isLeft(pack))])
  }
}

/** Gives the price of a pack as the label of its button. */
export function priceWord({ type, money = 0 }: ChargeConfigRow): string {
  // The type is checked before the amount, because an item-priced pack with money 0 would
  // otherwise be labelled as free.
  return type === PAID_WITH_THINGS
    ? GameUtils.localized('welfare.buy', [money])
    : money > 0
      ? GameUtils.localized('common.yuan1', [money])
      : GameUtils.localized('common.free')
}

export class LimitedBuyItem extends XListItem<Pack> {
  protected readonly parts: PackParts = MALL_PACK

  override initEvents(): void {
    this.setOnClickButton('btnBuy', this.onBuy)
  }

  override dataChanged(): void {
    const { data, parts } = this
    const { cfg, tag, model } = data
    const { id, name = '', props = [], buy_time = 0, recharge_limit_type, discount = 0, type, currency } = cfg
    // More purchases than the limit would give a negative number: limit 3 with 4 bought is -1,
    // shown as 0. The check for sold out below relies on exactly 0.
    const left = Math.max(0, model.leftOf(cfg))
    this.updateLabel(parts.name, name)
    this.updateLabel(
      parts.limit,
      buy_time ? this.localized(`welfare.xiangou_${recharge_limit_type ?? ''}`, [left, buy_time]) : '',
    )
    this.updateXList(parts.awards, GameUtils.createProps(props))
    this.setShown('btnBuy', left > 0)
    this.get('btnBuy', ComBuyButton)
      ?.setActionText(priceWord(cfg))
      .setCost(type === PAID_WITH_THINGS && currency ? [currency] : null)
    this.showRed(model.checkFreeById(id), undefined, 'btnBuy.body.XButton')
    this.setShown(parts.bubble, discount > 0 && left > 0)
    this.updateLabel(parts.percent, `${discount}%`)
    stampGone(this, parts.soldOut, left === 0, cfg)
    // Packs without a tag hide the picture, so the name set next matters only for tagged ones.
    this.setShown('imgTag', tag !== undefined)
    this.updateImg('imgTag', `common1_zh#img_${tag === WORTH_IT ? 'chaozhi' : 'bimai'}`)
  }

  private onBuy(): void {
    const { cfg, model } = this.data
    if (cfg.type === PAID_WITH_THINGS && cfg.currency) {
      // The window looks up the purchase count by actId, so the event has to be passed along with
      // the charge.
      zq.module.open(UIID.LimitedCoinBuyWin, { id: cfg.id, actId: model.type })
    } else {
      models.ChargeModel.getGiftByChargeId(cfg.id, model.get(cfg.id) ?? 0)
    }
  }
}

register('LimitedBuyItem', LimitedBuyItem)
