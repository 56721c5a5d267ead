/*
 * Sells several skins in one window. The place of a pack in the config lists ties everything
 * together: tabs carry it, the selection stores it in chosen, and the offer for the base panel is
 * read at that place. Before a choice there is no offer, so initShow draws the tabs first, which
 * selects one, and then opens with the result. The window closes when the model has no places
 * left.
 */
import { StorageKey } from '../../../app/StorageKey'
import { register } from '../../../engine'
import { storage } from '../../../framework/storage'
import { XList, XListItem } from '../../../ui'
import type { SkinBuysConfig, SkinBuysModel } from './SkinModels'
import { type SkinOffer, SkinSalePanel } from './SkinSalePanel'

/** The tab of a pack. */
interface SkinTab {
  /** charge */
  readonly id: number
  /** place among all packs, from 0 */
  readonly realId: number
  readonly actId: number
}

/**
 * Replaces the last character of the first key by the place counted from 1. The results have to
 * equal the keys that the model reads for its badge, so place 1 must lead to SkinBuy2.
 */
const keyOf = (place: number): string => `${StorageKey.SkinBuy1.slice(0, -1)}${place + 1}`
const isSeen = (place: number): boolean => storage.get(keyOf(place)) === '1'

/** Sells several skins, each behind a tab. */
export class SkinBuysWin extends SkinSalePanel<SkinBuysModel> {
  /** place of the shown pack; undefined before the first choice */
  private chosen: number | undefined

  protected override get offer(): SkinOffer | undefined {
    const { chosen } = this
    // The rest stays together in config because the texts are separate fields counted from 0:
    // place 1 reads preview1, although its index for pictures is 2.
    const { recharge_id, move, effect, fight_id, ...config } = this.config as SkinBuysConfig
    return chosen === undefined
      ? undefined
      : {
          charge: recharge_id[chosen] ?? 0,
          skin: move[chosen] ?? 0,
          effect: effect[chosen] ?? 0,
          fightId: fight_id[chosen] ?? 0,
          dec: config[`preview${chosen}`] ?? '',
          index: chosen + 1,
        }
  }

  override initEvents(): void {
    super.initEvents()
    this.onModelEvent(this.actId, this.leaveWhenSold)
    this.get('tab', XList)?.setSelectHandler((_: unknown, _place: number, tab: SkinTab | undefined) => {
      if (tab) {
        this.select(tab)
      }
    })
  }

  override initShow(): void {
    this.keepDrawn(this.drawTabs)
    this.leaveWhenSold()
    if (this.offer) {
      this.openWith(this.offer)
    }
  }

  protected override onCharges(): void {
    this.drawContent()
  }

  protected override drawContent(): void {
    super.drawContent()
    this.drawName()
    this.drawBanner()
  }

  // ---------------------------------------------------------------- tabs

  private leaveWhenSold(): void {
    if (this.actModel.places.length === 0) {
      this.close()
    }
  }

  /** Draws the tabs. Sold-out packs are removed, and the selected one stays selected. */
  private drawTabs(): void {
    const { actId, actModel } = this
    const { recharge_id } = this.config as SkinBuysConfig
    // After a sale the place in the list and realId differ: with pack 0 gone, the first tab has
    // realId 1.
    const tabs = actModel.places.map((realId): SkinTab => ({ id: recharge_id[realId] as number, realId, actId }))
    const found = tabs.findIndex(({ realId }) => realId === this.wanted)
    const list = this.updateXList('tab', tabs)
    this.setShown('tab', tabs.length > 1)
    // Going through -1 makes the next line a change of value even if the number stays the same, as
    // when pack 0 disappears and place 0 now stands for pack 1.
    list.selectedId = -1
    list.selectedId = Math.max(0, found)
  }

  private get wanted(): number | undefined {
    const { move } = this.config as SkinBuysConfig
    // Until a tab is chosen, the opener's tabIdx is looked up as a skin id, not as a place.
    // Without a match this gives -1, and drawTabs takes the first tab.
    return this.chosen ?? move.indexOf(this._vdata?.tabIdx)
  }

  private select({ realId }: SkinTab): void {
    // The mark has to be stored before the tabs are updated, since they read it for their red dot.
    // Likewise chosen is set before drawContent runs, which reads the offer through it.
    storage.set(keyOf(realId), '1')
    this.get('tab', XList)?.updateAll()
    this.chosen = realId
    this.keepDrawn(this.drawContent)
    // As long as boxEff isn't fully visible, the figure is left to the callback of openWith, which
    // reads the offer at that time.
    if (this.isFigureSeen) {
      this.showFigure()
    }
  }
}

/** Shows the portrait of a skin as a tab. */
export class SkinBuysTabItem extends XListItem<SkinTab> {
  override dataChanged(): void {
    const { realId, actId } = this.data
    const name = `${realId + 1}_${actId}`
    this.updateImg('imgIcon', `picture@yunying/tag/tab_h_${name}`)
    this.updateImg('img_xz', `picture@yunying/tag/tab_l_${name}`)
    this.selectChange()
  }

  override selectChange(): void {
    this.setShown('img_xz', this.selected)
    this.showRed(!isSeen(this.data.realId), [12, 12])
  }
}

register('SkinBuysTabItem', SkinBuysTabItem)
