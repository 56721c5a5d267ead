import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { PropRow } from '../../app/cfg/rows'
import { SystemType } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import { UIID } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import type { EquipConfig } from '../../equipment/tables'
import { BaseItem, BaseWinComp, BtnColorType, XButton, XListItem } from '../../ui'
import { BagModel } from '../BagModel'
import type { ItemVO } from '../ItemVO'
import type { PropVO } from '../PropVO'
import { fitScroll } from './fitScroll'
import { giftShelf } from './gifts'
import { orderWays } from './places'
import { ItemGetWayShopItem } from './wayCells'

const WORDS = '7E5845'
const NUMBER = '277a23'
/** room that the window takes around its scroll view */
const AROUND = 330

/** One row below the other: only the window scrolls. */
export function fill(view: BaseWinComp, name: string, entries: readonly unknown[]): void {
  view.updateSimpleList(name, entries, ({ node, data }: { readonly node: Node; readonly data: unknown }) => {
    view.get(node, XListItem, { data })
  })
}

/** Every place that yields an item. */
export abstract class WaysWin extends BaseWinComp<PropVO> {
  /** the wanted thing, as one that the player has none of */
  protected item!: ItemVO

  protected get row(): PropRow {
    return this.item.cfg ?? { id: this.item.code }
  }

  protected abstract readonly ways: readonly number[]

  override initView(): void {
    this.item = GameUtils.createOneProp([this._vdata.code, 0]) as unknown as ItemVO
    const [least = 0, most = 900] = (zq.cfg.get('Basics').get('Basics').rule_size as number[] | undefined) ?? []
    fitScroll(this, 'scrollView', least - AROUND, most - AROUND)
    const { item } = this
    this.get('BaseItem', BaseItem, { data: item })
    this.updateLabel('labName', { text: item.name, colour: CfgUtils.getQualityColorByCode(item.code) })
    this.keepDrawn(this.drawHeld)
    this.keepDrawn(this.drawWays)
  }

  private drawHeld(): void {
    this.updateRichText('labCount', [
      { text: this.localized('bag.yongyoushuliang'), textColor: WORDS },
      { text: MathUtls.toOneSimple(BagModel.ins.getItemCount(this.item.code)), textColor: NUMBER },
    ])
  }

  private drawWays(): void {
    fill(this, 'listWay', this.ways)
  }
}

/** Ways to an item, with the gifts that hold it. */
export class ItemGetWayWin extends WaysWin {
  override initEvents(): void {
    this.setOnClickButton('btnMore', () => zq.module.open(UIID.ItemGetWayRecommendedWin, this.item))
    this.setOnClickButton('btnUse', () => zq.module.open(UIID.ItemGetWayUseWin, this.item))
    this.onBagChange((_, { code }) => code === this.item.code && this.tellLack())
  }

  protected override get ways(): readonly number[] {
    return orderWays(this.row.get_way)
  }

  override initView(): void {
    super.initView()
    this.setShown('shopNode', !!this.row.shop_id)
    this.get('shopNode', ItemGetWayShopItem)?.setData(this.item)
    this.keepDrawn(this.drawGifts)
    this.keepDrawn(this.drawUse)
    this.tellLack()
  }

  /** The server may have an offer for it. */
  private tellLack(): void {
    zq.proxy.activity.reqNoItem(this.item.code)
  }

  private drawGifts(): void {
    const { list, hasMore } = giftShelf(this.row)
    this.setShown('giftsNode', list.length > 0)
    this.setShown('btnMore', hasMore)
    fill(this, 'listGift', list)
  }

  /** Other things can be used up for it. */
  private drawUse(): void {
    const { gift_id } = this.row
    const holdsAny = !!gift_id?.some((code) => BagModel.ins.getItemCount(code) > 0)
    this.setShown('useNode', !!gift_id)
    this.get('btnUse', XButton)?.setDefaultBgByType(BtnColorType.Small_Yellow).setGrayScale(!holdsAny).showRed(holdsAny)
  }
}

/** kind of gear -> the list of its ways */
const SKIPS: { readonly [kind: number]: 'skip_module' | 'relic_skip_module' | undefined } = {
  [SystemType.Treasured]: 'skip_module',
  [SystemType.Relic]: 'relic_skip_module',
}

/** Only the ways; artifacts and relics come from the same places whichever they are. */
export class AllItemGetWayWin extends WaysWin {
  protected override get ways(): readonly number[] {
    const list = SKIPS[this._vdata.tag]
    const config: EquipConfig = zq.cfg.get('Equip').get('Config')
    return list ? (config[list] ?? []) : orderWays(this.row.get_way)
  }

  override initView(): void {
    super.initView()
    this.setShown('topNode', !SKIPS[this._vdata.tag])
    for (const name of ['giftsNode', 'useNode', 'shopNode', 'btnMore']) {
      this.setShown(name, false)
    }
  }
}
