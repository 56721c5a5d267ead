import { CfgUtils } from '../../../app/cfg/CfgUtils'
import type { ItemPair } from '../../../app/cfg/rows'
import { GameUtils } from '../../../app/items/GameUtils'
import { register } from '../../../engine'
import { BaseItem, BaseWinComp, XList, XListItem } from '../../../ui'

export interface Wish {
  /** value for the server */
  readonly key: number
  readonly thing: ItemPair
  /** the limit of wins is reached */
  readonly isOver?: boolean
}

/** height of two rows; longer lists scroll */
const MOST = 280

const qualityOf = ({ thing: [code] }: Wish): number => CfgUtils.getCfgByCode(code)?.quality ?? 0

/** Base of windows in which the player chooses a prize of his draws. The best prizes come first. */
export abstract class WishWin<Data> extends BaseWinComp<Data> {
  /** key of the wish when the window was opened */
  private opened: number | undefined

  protected abstract get wishes(): readonly Wish[]
  /** key of the present wish */
  protected abstract get current(): number | undefined
  protected abstract choose(key: number): void

  /** Hook: place that is selected first. `at` is the place of the present wish, -1 without one. */
  protected firstChoice(at: number): number {
    const { data } = this.list
    const isOpen = (wish: Wish | undefined) => !!wish && !wish.isOver
    return isOpen(data[at]) ? at : Math.max(0, data.findIndex(isOpen))
  }

  /** Hook: called when the player confirms the present wish; returns true if the window stays open. */
  protected staysUnchanged(): boolean {
    return false
  }

  /** Hook: tells whether the player is asked before an unsaved choice is dropped. */
  protected get asksToLeave(): boolean {
    return true
  }

  private get list(): XList<Wish> {
    return this.get('listNode', XList) as XList<Wish>
  }

  private get chosen(): Wish | undefined {
    return this.list.selectedItem
  }

  override initEvents(): void {
    this.setOnClickButton('btnSure', this.onSure)
    this.setOnClickButton('btnCancel', this.onClickClose)
    this.list.setSelectHandler(() => this.showChosen())
  }

  override initView(): void {
    this.keepDrawn(this.drawWishes)
    this.list.selectedId = this.firstChoice(this.placeOf(this.current))
    this.opened = this.chosen?.key
    this.showChosen()
  }

  /** Draws the wishes. The selected one stays selected when the list changes. */
  private drawWishes(): void {
    const key = this.chosen?.key
    const wishes = [...this.wishes].sort((one, other) => qualityOf(other) - qualityOf(one))
    const list = this.updateXList('listNode', wishes).setScrollMaxSize(MOST)
    if (key !== undefined) {
      list.selectedId = this.firstChoice(this.placeOf(key))
      this.showChosen()
    }
  }

  private placeOf(key: number | undefined): number {
    return this.list.data.findIndex((wish) => wish.key === key)
  }

  private showChosen(): void {
    const { chosen } = this
    this.setShown('imgAdd', !chosen)
    this.get('baseitem', BaseItem, { data: chosen ? GameUtils.createOneProp(chosen.thing) : null })
  }

  private onSure(): void {
    const { chosen } = this
    if (chosen?.key === this.opened && this.staysUnchanged()) {
      return
    }
    if (chosen) {
      this.choose(chosen.key)
    }
    this.leave()
  }

  private leave(): void {
    super.close()
  }

  /** Closes the window. An unsaved choice is only dropped after a question. */
  override close(): void {
    if (!this.asksToLeave || this.chosen?.key === this.opened) {
      this.leave()
      return
    }
    GameUtils.openAlertWin({
      content: [{ text: this.localized('xunbao.out'), textColor: '4B3734', props: { size: 26 } }],
      sureObj: { func: () => this.leave() },
    })
  }
}

export class WishItem extends XListItem<Wish> {
  override dataChanged(): void {
    const { thing, isOver = false } = this.data
    const vo = GameUtils.createOneProp(thing)
    vo?.carry({ grayscale: isOver })
    this.get('BaseItem', BaseItem, { data: vo })
  }

  override selectChange(): void {
    this.setShown('imgSelect', this.selected)
  }
}

register('WishItem', WishItem)
