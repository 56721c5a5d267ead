import { ModuleId, models } from '../../app/registry'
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

/** Whether the server is old enough for it. */
function isListed({ rcfg: { open_merge = 0, open_day = 0 } }: Pack): boolean {
  const { flyCnt, isFly, beforeCombineOpenDays } = models.ServerModel
  return open_merge <= flyCnt && (isFly || open_day <= beforeCombineOpenDays)
}

/** What can be bought, what waits for a VIP level, what is gone. */
const groupOf = ({ rcfg, count }: Pack): number =>
  isSoldOut({ cfg: rcfg, bought: count }) ? 2 : Number(needsVip(rcfg))

/** Packs for VIP levels. */
export class SVIPShopView extends BasePanelComp {
  override initEvents(): void {
    this.onModelEvent(ModuleId.SVIPShopModel, this.drawAll)
    this.onModelEvent(ModuleId.RoleModel, this.drawAll)
  }

  override initShow(): void {
    this.updateImg('imgTitle', `recharge1_zh#text_${ZqNative.isOversea() ? 3 : 1}`)
    this.onActive()
  }

  override onActive(): void {
    const packs = this.drawAll()
    if (zq.rd.checkRedTimes(SVIPShopVal.Red.new) > 0) {
      const fresh = packs.findIndex(({ rcfg }) => rcfg.vip_limit === models.RoleModel.vip)
      this.get('listView', XList)?.scrollTo(Math.max(0, fresh))
    }
  }

  private drawAll(): Pack[] {
    const model = SVIPShopModel.ins
    const packs = [...model.rows]
      .sort((a, b) => (a.order ?? 0) - (b.order ?? 0))
      .flatMap((cfg): Pack[] => {
        const rcfg = models.ChargeModel.getChargeCfg(cfg.id)
        return rcfg ? [{ id: cfg.id, count: model.get(cfg.id) ?? 0, cfg, isSVIP: true, rcfg }] : []
      })
      .filter(isListed)
      .sort((a, b) => groupOf(a) - groupOf(b))
    this.updateXList('listView', packs)
    return packs
  }

  override onDispose(): void {
    SVIPShopModel.ins.seeNew()
  }
}

register('SVIPShopView', SVIPShopView)
