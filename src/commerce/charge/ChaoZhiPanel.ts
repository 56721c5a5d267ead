/*
 * Lists the value packs with the bought ones last, and draws and sells each of them. Both the
 * order and the cells take their counts from FristChargeModel through boughtOf.
 */
import { models } from '../../app/registry'
import { register } from '../../engine'
import { BasePanelComp } from '../../ui'
import { isFree, isSoldOut, needsVip, type Pack, PackCell, vipName } from '../PackCell'
import { ChargeBtn } from './ChargeBtn'
import { type ValuePack, valuePacks } from './firstCharge'

/** added to the order of bought packs, which puts them last */
const BOUGHT = 999
const BADGE = [-7, -2] as const

const boughtOf = (id: number): number => models.FristChargeModel.get(id) ?? 0
/**
 * A bought pack with order 3 gets 1002 and so follows an unbought one with order 10. This holds
 * while the orders lie less than 999 apart.
 */
const orderOf = ({ id, order = 0 }: ValuePack): number => order + (boughtOf(id) > 0 ? BOUGHT : 0)

/** All packs that follow the first charge. */
export class ChaoZhiPanel extends BasePanelComp<number> {
  override initShow(): void {
    this.keepDrawn(this.drawPacks)
  }

  private drawPacks(): void {
    this.updateXList(
      'listPack',
      [...valuePacks()].sort((a, b) => orderOf(a) - orderOf(b)),
    )
  }
}

export class ChaoZhiItem extends PackCell<ValuePack> {
  protected packOf({ id, tag }: ValuePack): Pack | null {
    const cfg = models.ChargeModel.getChargeCfg(id)
    return cfg && { cfg, bought: boughtOf(id), tag }
  }

  protected override drawPack(pack: Pack): void {
    super.drawPack(pack)
    const { cfg } = pack
    const isLocked = needsVip(cfg)
    this.setShown('icon_unlock', isLocked)
    // A locked pack is passed on without its currency and with a price of 0, so no cost in items
    // appears. That makes the button say it is free, which is why the VIP name has to be set
    // afterwards.
    this.get('btnBuy', ChargeBtn)
      ?.setChargetCfg(isLocked ? { id: cfg.id, money: 0 } : cfg)
      .setGrayScale(isLocked)
      .showRed(!isLocked && isFree(cfg) && !isSoldOut(pack), BADGE)
    if (isLocked) {
      this.get('btnBuy', ChargeBtn)?.setBtnLabel(vipName(cfg.vip_limit ?? 0))
    }
  }

  protected buy({ cfg, bought }: Pack): void {
    // The VIP level and the purchase limit are checked in getGiftByChargeId, so a click on a
    // locked pack ends in its toast.
    models.ChargeModel.getGiftByChargeId(cfg.id, bought)
  }
}

register('ChaoZhiPanel', ChaoZhiPanel)
register('ChaoZhiItem', ChaoZhiItem)
