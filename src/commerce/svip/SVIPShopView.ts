/*
 * Draws the panel of VIP packs. The model's rows are joined with their charge configs and bought
 * counts, filtered by server state, and sorted into groups for the list. onActive draws the packs
 * and, while the badge for new packs is lit, scrolls to the first pack of the player's own VIP
 * level.
 */
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { ZqNative } from '../../net/host/ZqNative'
import { BasePanelComp, XList } from '../../ui'
import '../charge/BuyShopItem'
import type { Gift } from '../charge/BuyShopItem'
import { isSoldOut, needsVip } from '../PackCell'
import { SVIPShopModel, SVIPShopVal } from './SVIPShopModel'

interface Pack extends Gift {
  readonly rcfg: NonNullable<ReturnType<typeof models.ChargeModel.getChargeCfg>>
}

/** Tells whether the server is old enough for the pack. */
function isListed({ rcfg: { open_merge = 0, open_day = 0 } }: Pack): boolean {
  // A pack with open_merge 1 stays hidden while flyCnt is 0, however old the server is. Once isFly
  // holds, open_day no longer counts.
  const { flyCnt, isFly, beforeCombineOpenDays } = models.ServerModel
  return open_merge <= flyCnt && (isFly || open_day <= beforeCombineOpenDays)
}

/** Gives the order of a pack: packs for sale first, then packs that need a higher VIP level, then sold-out packs. */
const groupOf = ({ rcfg, count }: Pack): number =>
  isSoldOut({ cfg: rcfg, bought: count }) ? 2 : Number(needsVip(rcfg))

/** Packs for VIP levels. */
export class SVIPShopView extends BasePanelComp {
  override initShow(): void {
    this.updateImg('imgTitle', `recharge1_zh#text_${ZqNative.isOversea() ? 3 : 1}`)
    this.onActive()
  }

  override onActive(): void {
    this.keepDrawn(this.drawPacks)
    if (zq.rd.checkRedTimes(SVIPShopVal.Red.new) > 0) {
      // Without a match findIndex gives -1, which becomes 0 below, so the list starts at the top.
      const fresh = this.packs.findIndex(({ rcfg }) => rcfg.vip_limit === models.RoleModel.vip)
      this.get('listView', XList)?.scrollTo(Math.max(0, fresh))
    }
  }

  private get packs(): Pack[] {
    const model = SVIPShopModel.ins
    // The copy keeps the sort from reordering the model's own rows. The later sort by group is
    // stable, so packs of one group keep this order.
    return [...model.rows]
      .sort((a, b) => (a.order ?? 0) - (b.order ?? 0))
      .flatMap((cfg): Pack[] => {
        const rcfg = models.ChargeModel.getChargeCfg(cfg.id)
        return rcfg ? [{ id: cfg.id, count: model.get(cfg.id) ?? 0, cfg, isSVIP: true, rcfg }] : []
      })
      .filter(isListed)
      .sort((a, b) => groupOf(a) - groupOf(b))
  }

  private drawPacks(): void {
    this.updateXList('listView', this.packs)
  }

  override onDispose(): void {
    SVIPShopModel.ins.seeNew()
  }
}

register('SVIPShopView', SVIPShopView)
