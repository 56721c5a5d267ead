import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { isSoldOut, needsVip, type Pack, PackCell } from '../../../commerce/PackCell'
import { register } from '../../../engine'
import { BaseWinComp, XList } from '../../../ui'
import { XunbaoType } from '../kinds'
import type { HuntPackRow } from '../tables'
import { XunbaoShopModel } from '../XunbaoShopModel'

const TABS = [
  { text: 'act.xunbaoShop', redID: 70070104, openId: '827', kind: XunbaoType.xunbao, image: 'bg_xunbao' },
  { text: 'act.canbao', redID: 70070204, openId: '827#2', kind: XunbaoType.canbao, image: 'bg_cangbao' },
  { text: 'act.xunxiand', redID: 70070304, openId: '827#3', kind: XunbaoType.xunxian, image: 'bg_xunxian' },
] as const
type Tab = (typeof TABS)[number]

function packOf({ recharge_id, tag }: HuntPackRow): Pack | null {
  const cfg = models.ChargeModel.getChargeCfg(recharge_id)
  return cfg && { cfg, bought: XunbaoShopModel.ins.bought(recharge_id), tag }
}

/** Sells packs with the items that pay for the draws. */
export class XunBaoShopWin extends BaseWinComp<{ readonly tabIdx?: number } | undefined> {
  private tabs: readonly Tab[] = []
  private shown: Tab | undefined

  override initEvents(): void {
    this.get('listTab', XList)?.setSelectHandler((_: unknown, at: number) => this.choose(this.tabs[at]))
  }

  override initView(): void {
    this.tabs = TABS.filter(({ openId }) => GameUtils.checkOpenLimit(openId, false))
    const tabs = this.tabs.map((tab) => ({ ...tab, text: this.localized(tab.text), openId: undefined }))
    this.updateXList('listTab', tabs)
    this.scheduleOnce(() => this.get('listTab', XList, { selectedId: this._vdata?.tabIdx ?? 0 }))
  }

  private choose(tab: Tab | undefined): void {
    if (tab && tab !== this.shown) {
      this.shown = tab
      this.updateImg('imgBg', `findbaby1_bg#${tab.image}`)
      this.keepDrawn(this.drawPacks)
    }
  }

  /** Draws the packs, the sold-out ones last. */
  private drawPacks(): void {
    if (!this.shown) {
      return
    }
    const rows = zq.cfg.get('Treasure').get('Shop').get(this.shown.kind)?.values ?? []
    const offered = rows.flatMap((row) => {
      const pack = packOf(row)
      return pack && !needsVip(pack.cfg) ? [{ row, isOver: isSoldOut(pack) }] : []
    })
    const ordered = [...offered.filter(({ isOver }) => !isOver), ...offered.filter(({ isOver }) => isOver)]
    this.updateXList(
      'listPack',
      ordered.map(({ row }) => row),
    )
  }
}

export class XunBaoShopItem extends PackCell<HuntPackRow> {
  protected packOf(row: HuntPackRow): Pack | null {
    return packOf(row)
  }

  protected buy({ cfg, bought }: Pack): void {
    if (GameUtils.isEnoughItem(cfg.currency ? [cfg.currency] : [], true)) {
      models.ChargeModel.getGiftByChargeId(cfg.id, bought)
    }
  }
}

register('XunBaoShopItem', XunBaoShopItem)
