/*
 * Lets the player pick one of several items and confirm it. A tap in the list only sets a pending
 * place, which the slot above previews; the sure button passes it to the subclass and closes the
 * window. Two numberings are in play: rows of the list, and places among the items. The places
 * array translates between them, and everything but the list itself uses the second.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ItemPair } from '../../app/cfg/rows'
import { SystemType } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import type { ItemObject } from '../../app/items/itemKinds'
import { StringUtils } from '../../app/utils/StringUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseItem, BaseWinComp, XList, XListItem } from '../../ui'

const LONGEST_NAME = 10

/** Lets the player choose one of several items for a pack. */
export abstract class ChooseThingWin<Data> extends BaseWinComp<Data> {
  /**
   * Place among the items, not the row in the list; -1 means that nothing is picked.
   */
  private pending = -1
  /** place in the list -> place among the items; items without a row in the tables are not listed */
  private places: readonly number[] = []

  /**
   * Read again for each draw and tap, so the order must stay the same while the window is open, or
   * the pending place would point at another item.
   */
  protected abstract get things(): readonly ItemPair[]
  /** place of the item that was chosen before; -1 for none */
  protected get chosen(): number {
    return -1
  }
  protected abstract onChosen(at: number): void

  override initEvents(): void {
    this.setOnClickButton('btnSure', this.onClickSure)
    this.setOnClickButton('btnCancel', this.onClickClose)
    this.setOnClickButton('btnSlot', this.onClickThing)
    this.get('listThing', XList)?.setSelectHandler((_: unknown, at: number) => this.choose(at))
  }

  override initView(): void {
    // Items are converted one by one so that an item without a row leaves a gap instead of
    // shifting the rest. If the second of three is missing, places becomes [0, 2], and a tap on
    // row 1 picks item 2.
    const listed = this.things.map((thing) => GameUtils.createProps([thing])[0])
    this.places = [...listed.keys()].filter((at) => listed[at])
    this.updateXList(
      'listThing',
      this.places.map((at) => listed[at]),
    )
    this.drawChoice()
    // Goes the other way, from item to row: with places [0, 2] a former choice of 2 selects row 1.
    // An unlisted item, or none, gives -1 and selects nothing.
    const chosen = this.places.indexOf(this.chosen)
    if (chosen >= 0) {
      this.get('listThing', XList, { selectedId: chosen })
    }
  }

  private choose(at: number): void {
    this.pending = this.places[at] ?? -1
    this.drawChoice()
  }

  private drawChoice(): void {
    const thing = this.things[this.pending]
    this.setShown('BaseItem', thing !== undefined)
    this.setShown('imgAdd', thing === undefined)
    if (thing) {
      this.get('BaseItem', BaseItem, { data: GameUtils.createProps([thing])[0] })
    }
  }

  private onClickThing(): void {
    const thing = this.things[this.pending]
    if (thing) {
      zq.display.openTips(GameUtils.createProps([thing])[0])
    } else {
      zq.module.toast('bag.xuanzedaoju', true)
    }
  }

  private onClickSure(): void {
    if (this.pending < 0) {
      zq.module.toast('bag.xuanzedaoju', true)
    } else {
      // Hands over before closing, while the window still has its data.
      this.onChosen(this.pending)
      this.close()
    }
  }
}

/** Shows one of the items with its name, and with the class of a partner. */
export class ActCaiLiaoChooseItem extends XListItem<ItemObject> {
  override dataChanged(): void {
    const { code, name, cfg } = this.data
    const isPartner = CfgUtils.getCodeType(Number(code)) === SystemType.DevelopmentPartner
    // Only partners are looked up for a class; for other items orienta stays undefined and the
    // picture is hidden and emptied.
    const { orienta } = (isPartner ? CfgUtils.getCfgByCode<{ orienta?: number }>(Number(code)) : null) ?? {}
    this.get('BaseItem', BaseItem, { data: this.data })
    this.updateLabel('labName', {
      word: undefined,
      text: StringUtils.sub(name, LONGEST_NAME),
      colour: CfgUtils.getQualityColor(cfg?.quality ?? 1),
    })
    this.setShown('imgCamp', orienta !== undefined)
    this.updateImg('imgCamp', orienta === undefined ? '' : `common1#zhiye_${orienta}i`)
    this.selectChange()
  }

  override selectChange(): void {
    this.setShown('imgSelect', this.selected)
  }
}

register('ActCaiLiaoChooseItem', ActCaiLiaoChooseItem)
