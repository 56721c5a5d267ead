import { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { Label, register, type Sprite } from '../../engine'
import type { Offset } from '../red/RdComp'
import { UiListItem } from './UiListItem'
import { SelectedMode, XListItem } from './XListItem'

const CHOSEN = '441B0A'
const NOT_CHOSEN = 'DECBA2'

/** Base of the cells of tab strips: they know whether they are selected. */
// biome-ignore lint/suspicious/noExplicitAny: each strip has records of its own
export class TabBarItem<T = any> extends UiListItem<T> {
  private _selected = false
  private _selectedHandler: Handler | null = null
  private guard: ((data: T) => unknown) | null = null

  get selected(): boolean {
    return this._selected
  }

  set selected(selected: boolean) {
    if (selected !== this._selected) {
      this._selected = selected
      this.selectChange()
      this._selectedHandler?.run()
    }
  }

  setSelectedHandler(
    target: unknown,
    method: (...args: unknown[]) => unknown,
    args?: readonly unknown[],
    once = false,
  ): void {
    this._selectedHandler = Handler.create(target, method, args, once)
  }

  /** a guard that refuses a tap by an answer of false, 0 or nothing */
  setChanging(guard: ((data: T) => unknown) | null): this {
    this.guard = guard
    return this
  }

  override clickOpen(): boolean {
    return this.guard === null || !!this.guard(this.data)
  }

  override dataView(): void {
    super.dataView()
    if (this._selected) {
      this.selectChange()
    }
  }

  protected colourLabel(name: string, colour: string): void {
    const label = this.get(name, Label)
    if (label) {
      label.colour = colour.startsWith('#') ? colour : `#${colour}`
    }
  }

  override onDispose(): void {
    this._selectedHandler?.recover()
  }
}

export interface TabRecord {
  text?: string
  bg?: string
  /** background while selected */
  selectBg?: string
  /** of the words: selected, and not */
  labColor?: readonly [string, string]
  extraIconVisible?: unknown
  rdId?: number
  /** its answer is the tab's red dot */
  checkRed?: () => number | boolean
  /** name of the tab for the tutorial */
  control?: string
  openId?: number | string
}

/** The common tab with words. */
export class TabBarComItem extends TabBarItem<TabRecord> {
  static override readonly saved: readonly string[] = ['extraIcon']
  extraIcon: Sprite | null = null
  private hasOwnDot = false

  override dataChanged(): void {
    const { text, bg, labColor, extraIconVisible, rdId, checkRed, control } = this.data
    this.updateLabel('labelTxt', text ?? '')
    if (bg) {
      this.updateImg('imgItemBg', bg)
    }
    if (labColor) {
      this.colourLabel('labelTxt', labColor[1])
    }
    if (this.extraIcon !== null) {
      this.extraIcon.node.active = !!extraIconVisible
    }
    this.showDot(rdId, checkRed)
    if (control) {
      this.registerGuide(control, this.node)
    }
    this.selectChange()
  }

  /** A dot that the strip has bound to this cell stays as it is. */
  private showDot(id: number | undefined, check: (() => number | boolean) | undefined): void {
    const hasDot = !!id || !!check
    if (hasDot || this.hasOwnDot) {
      this.bindRed(id ?? 0)
    }
    if (check || (this.hasOwnDot && !id)) {
      this.showRed(check?.() ?? false)
    }
    this.hasOwnDot = hasDot
  }

  override selectChange(): void {
    const { selected } = this
    const { bg, selectBg, labColor = [CHOSEN, NOT_CHOSEN] } = this.data ?? {}
    this.updateImg('imgItemBg', bg && selectBg ? (selected ? selectBg : bg) : `common1#btn_label${selected ? 2 : 1}_g3`)
    this.colourLabel('labelTxt', labColor[selected ? 0 : 1])
  }
}

export class TabBarComItem2 extends TabBarItem<TabRecord> {
  override dataChanged(): void {
    this.updateLabel('labelTxt', this.data.text ?? '')
    this.selectChange()
  }

  override selectChange(): void {
    this.updateImg('imgItemBg', `friend1#btn_yeqian${this.selected ? 2 : 1}`)
  }
}

export class TabComItem extends TabBarItem<TabRecord> {
  override dataChanged(): void {
    this.updateLabel('labelTxt', this.data.text ?? '')
    this.selectChange()
  }

  override selectChange(): void {
    this.updateImg('imgItemBg', `common1#yq_${this.selected ? 1 : 2}`)
    this.colourLabel('labelTxt', this.selected ? '5E3A28' : NOT_CHOSEN)
  }
}

export interface PageTabRecord {
  img?: string
  /** function or UI id, such as "1100#5", that must be open */
  mod?: number | string
  rdID?: number
  rdTimes?: number
  offset?: Offset
}

const PAGE_DOT: Offset = [30, 30]
/** for tabs whose text reaches the corner */
export const TAB_CORNER: Offset = [4, 0]

/** A picture tab of a full-screen page, grey while its function is closed. */
export class PageTabBarItem extends TabBarItem<PageTabRecord> {
  override dataChanged(): void {
    const { rdID, rdTimes, offset = PAGE_DOT } = this.data
    this.selectChange()
    if (rdID) {
      this.bindRed(rdID, offset)
    } else if (rdTimes) {
      this.showRed(rdTimes, offset)
    }
    this.registerGuide(`PageTabBarItem.tab${this.index + 1}`, this.node)
  }

  override selectChange(): void {
    const { img, mod } = this.data ?? {}
    const isOpen = !mod || GameUtils.checkOpenLimit(mod, false)
    const look = isOpen ? (this.selected ? 'l' : 'g') : 's'
    this.updateImg('xbg', img ? `picture@systab/${img}_${look}` : '')
    if (isOpen && this.selected && mod) {
      this.dispatchEvent('ChangeTopTitile', mod)
    }
  }
}

/** A tab with words for strips that are an `XList`. */
export class CommonTabItem2 extends XListItem<{ text?: string; redID?: number }> {
  override selectedMode: SelectedMode = SelectedMode.TOGGLE
  /** names of its picture and words */
  protected readonly face: string = 'imgItemBg'
  protected readonly words: string = 'labText'

  override initShow(): void {}

  override onSelected(selected: boolean, byTouch?: boolean): void {
    super.onSelected(selected, byTouch)
    const { data } = this
    if (data) {
      this.updateImg(this.face, `common1#btn_label${selected ? 2 : 1}_g3`)
      const label = this.updateLabel(this.words, data.text ?? '')
      if (label) {
        label.colour = selected ? '#441b0a' : '#decba2'
      }
      this.bindRed(data.redID ?? 0)
    }
  }
}

register('TabBarItem', TabBarItem)
register('TabBarComItem', TabBarComItem)
register('TabBarComItem2', TabBarComItem2)
register('TabComItem', TabComItem)
register('PageTabBarItem', PageTabBarItem)
register('CommonTabItem2', CommonTabItem2)
