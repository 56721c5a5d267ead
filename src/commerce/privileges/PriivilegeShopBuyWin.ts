import type { GoodsRow, ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { nameOfGoods } from '../shops/cells'
import { type ShopBuyData, ShopBuyWin } from '../shops/ShopBuyWin'
import type { LevelRow } from './tables'

export interface LevelsData extends ShopBuyData {
  /** level of the pass at the time of the offer */
  readonly level: number
  readonly cfg: readonly (Pick<LevelRow, 'id' | 'exp' | 'free_award'> & { readonly pay_award?: readonly ItemPair[] })[]
  /** the pass itself was bought */
  readonly isOrderBuy?: boolean
  /** tells whether the offer has ended */
  readonly isOver?: () => boolean
}

/** Sells items that raise the level of a pass, and shows the awards of the new levels. */
export class PriivilegeShopBuyWin extends ShopBuyWin {
  declare _vdata: LevelsData
  /** number of items that the player has chosen */
  private count = 1

  override initView(): void {
    super.initView()
    this.keepDrawn(this.showLevels)
  }

  protected override bound(goods: GoodsRow): number {
    return Math.min(goods.limit ? super.bound(goods) : this.payable, this.needed)
  }

  /** Gives the number of items up to the last level. */
  protected override get needed(): number {
    const missing = (this._vdata.cfg.at(-1)?.exp ?? 0) - this.progress
    return Math.max(0, Math.ceil(missing / (this.vo?.number || 1)))
  }

  /** Gives the progress of the pass, with the part towards the next level. */
  private get progress(): number {
    return this.vo ? models.BagModel.getItemCount(this.vo.item) : 0
  }

  protected override add(): void {
    const next = this._num + 1
    if (next > this._max_num && next > this.payable) {
      this.toastShortage()
    }
    this.setNum(Math.min(next, this._max_num))
  }

  protected override setMost(): void {
    if (this._num > this._max_num && this._num > this.payable) {
      this.toastShortage()
    }
    this.setNum(this._max_num)
  }

  protected override showCost(count: number): void {
    super.showCost(count)
    this.count = count
    this.showLevels()
  }

  /** Shows the levels that the chosen items bring. The progress can also rise by play while the window is open. */
  private showLevels(): void {
    const { vo, count, progress } = this
    if (!vo) {
      return
    }
    const { cfg, isOrderBuy } = this._vdata
    const level = cfg.filter(({ exp }) => exp <= progress).at(-1)?.id ?? this._vdata.level
    const gained = (vo.number ?? 1) * count
    const reach = progress + gained
    const rows = cfg.filter(({ id, exp }) => exp <= reach && id > level)
    const awards = rows.flatMap(({ free_award, pay_award }) => [free_award, isOrderBuy ? pay_award : undefined])
    const things = GameUtils.sortItemsByQuality(GameUtils.combineItems(...awards))
    this.updateXList('listAward', GameUtils.createProps(things))
    this.setShown('labNull', things.length === 0)
    const last = rows.at(-1)
    const words = last && this.localized('privilege.levelsFor', [nameOfGoods(vo), gained, last.id])
    this.updateLabel('labContent', words ?? '')
  }

  protected override onClickBuy(): void {
    if (this._vdata.isOver?.()) {
      zq.module.toast('privilege.over', true)
      this.close()
    } else {
      super.onClickBuy()
    }
  }
}
