import { CfgUtils } from '../../../app/cfg/CfgUtils'
import type { ItemPair } from '../../../app/cfg/rows'
import { GameUtils } from '../../../app/items/GameUtils'
import { register } from '../../../engine'
import { BaseItem, BaseWinComp, XList, XListItem } from '../../../ui'

export interface Wish {
  /** what the world is told */
  readonly key: number
  readonly thing: ItemPair
  /** it can't come out any more */
  readonly isOver?: boolean
}

/** two rows; more of them scroll */
const MOST = 280

const qualityOf = ({ thing: [code] }: Wish): number => CfgUtils.getCfgByCode(code)?.quality ?? 0

/** Base of windows in which the player chooses what his draws shall bring: the best things first. */
export abstract class WishWin<Data> extends BaseWinComp<Data> {
  /** key of the choice that stood when the window was opened */
  private opened: number | undefined

  protected abstract get wishes(): readonly Wish[]
  /** key of the present wish */
  protected abstract get current(): number | undefined
  protected abstract choose(key: number): void

  /** Hook: the place that is chosen at first; `at`: that of the present wish, -1 without one. */
  protected firstChoice(at: number): number {
    const { data } = this.list
    const isOpen = (wish: Wish | undefined) => !!wish && !wish.isOver
    return isOpen(data[at]) ? at : Math.max(0, data.findIndex(isOpen))
  }

  /** Hook: some say that nothing was changed, and stay open. */
  protected staysUnchanged(): boolean {
    return false
  }

  /** Hook: whether another choice is given up only after a question. */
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

  /** Others may be offered while it is open: what the player has chosen stays chosen. */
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

  /** Another choice is not forgotten without a question. */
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
