import { Ask } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { PropRow } from '../../app/cfg/rows'
import { SystemType } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import { GameEvent, ModuleId, UIID } from '../../app/registry'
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
const CHARGED = [Ask.echo, Ask.hatch] as const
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
    this.updateView()
  }

  protected updateView(): void {
    const { item } = this
    this.get('BaseItem', BaseItem, { data: item })
    const label = this.updateLabel('labName', item.name)
    if (label) {
      label.colour = CfgUtils.getQualityColorByCode(item.code)
    }
    this.updateRichText('labCount', [
      { text: this.localized('bag.yongyoushuliang'), textColor: WORDS },
      { text: MathUtls.toOneSimple(BagModel.ins.getItemCount(item.code)), textColor: NUMBER },
    ])
    fill(this, 'listWay', this.ways)
  }
}

/** Ways to an item, with the gifts that hold it. */
export class ItemGetWayWin extends WaysWin {
  override initEvents(): void {
    this.setOnClickButton('btnMore', () => zq.module.open(UIID.ItemGetWayRecommendedWin, this.item))
    this.setOnClickButton('btnUse', () => zq.module.open(UIID.ItemGetWayUseWin, this.item))
    this.onBagChange((_, { code }) => {
      if (code === this.item.code) {
        this.updateView()
      } else {
        this.updateUse()
      }
    })
    this.onModelEvent(ModuleId.BuyShopModel, this.updateGifts)
    this.addEvent(GameEvent.PushGiftUpdate, this.updateGifts)
    for (const request of CHARGED) {
      this.onResActionSuc(request, this.updateGifts)
    }
  }

  protected override get ways(): readonly number[] {
    return orderWays(this.row.get_way)
  }

  protected override updateView(): void {
    super.updateView()
    this.setShown('shopNode', !!this.row.shop_id)
    this.get('shopNode', ItemGetWayShopItem)?.setData(this.item)
    this.updateGifts()
    zq.proxy.activity.reqNoItem(this.item.code)
  }

  private updateGifts(): void {
    const { list, hasMore } = giftShelf(this.row)
    this.setShown('giftsNode', list.length > 0)
    this.setShown('btnMore', hasMore)
    fill(this, 'listGift', list)
    this.updateUse()
  }

  /** Other things can be used up for it. */
  private updateUse(): void {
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
  override initEvents(): void {
    this.onBagChange((_, { code }) => code === this.item.code && this.updateView())
  }

  protected override get ways(): readonly number[] {
    const list = SKIPS[this._vdata.tag]
    const config: EquipConfig = zq.cfg.get('Equip').get('Config')
    return list ? (config[list] ?? []) : orderWays(this.row.get_way)
  }

  protected override updateView(): void {
    super.updateView()
    this.setShown('topNode', !SKIPS[this._vdata.tag])
    for (const name of ['giftsNode', 'useNode', 'shopNode', 'btnMore']) {
      this.setShown(name, false)
    }
  }
}
