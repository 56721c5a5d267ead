import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { BasePanelComp, TabBarCom, XButton, XList } from '../../ui'
import { isTimed, type LookRow, leftOf, lookRow, looksOn, type Shelf, seeLook } from './shelves'

/** The data of the look page: its first tab, and the looks to choose first. */
export interface LookPageData {
  readonly tabIdx?: number
  /** the shelf within the tab; module texts call it `tabIdx2` */
  readonly sumTabIdx?: number
  readonly tabIdx2?: number
  readonly skinId?: number
  readonly riderId?: number
  readonly backDecId?: number
}

const NONE = -1

/**
 * Base of panels that show shelves of looks: tabs, a list, and the controls for the chosen look. The look stays chosen when
 * the list is sorted again.
 */
export abstract class LooksPanel extends BasePanelComp<LookPageData | undefined> {
  protected abstract readonly shelves: readonly Shelf[]
  protected tabIdx = NONE
  protected chosen: LookRow | null = null
  /** the look that was chosen last: the list isn't scrolled to it twice */
  private seenId: number | undefined
  /** shelf -> the look to which the player comes back */
  protected readonly remembered = new Map<Shelf, number>()

  protected abstract order(a: LookRow, b: LookRow): number
  /** draws the parts that belong to the chosen look */
  protected abstract drawChosen(row: LookRow): void
  /** the player turns to another shelf, or closes the panel */
  protected abstract leave(shelf: Shelf): void

  override initEvents(): void {
    this.setOnClickButton('btnCD', this.onWear)
    for (const list of this.lists()) {
      list.repeatEventSingle = true
      list.setSelectHandler((_: Node | null, _place: number, row: LookRow | undefined) => row && this.choose(row))
    }
    this.listenToShelves()
  }

  protected listenToShelves(): void {
    this.setOnClickButton('lbGo', () => this.chosen?.jump && zq.module.openModule(this.chosen.jump))
    this.get('tabs', TabBarCom)?.setClick(({ index }: { index: number }) => this.turnTo(index))
  }

  override initShow(): void {
    const { sumTabIdx, tabIdx2 } = this._vdata ?? {}
    const first = sumTabIdx ?? tabIdx2 ?? 0
    const tabs = this.get('tabs', TabBarCom)
    tabs
      ?.setTabData(
        this.shelves.map(({ text, red, starRed }, at) => ({
          text: this.localized(text),
          reds: starRed ? [red, starRed] : [red],
          end: at === this.shelves.length - 1,
        })),
      )
      .tab.setClickIndex(first)
  }

  override onActive(): void {
    if (this.tabIdx !== NONE) {
      this.keepDrawn(this.fill)
    }
  }

  override onDispose(): void {
    if (this.isShow && this.shelf) {
      this.leave(this.shelf)
    }
  }

  // ---------------------------------------------------------------- shelves

  protected get shelf(): Shelf | undefined {
    return this.shelves[this.tabIdx]
  }

  protected get list(): XList<LookRow> | null {
    return this.get('listLook', XList) as XList<LookRow> | null
  }

  protected lists(): readonly XList<LookRow>[] {
    return this.list ? [this.list] : []
  }

  protected turnTo(index: number): void {
    if (index !== this.tabIdx) {
      this.tabIdx = index
      this.keepDrawn(this.fill)
    }
  }

  protected fill(): void {
    const { shelf, list } = this
    if (!shelf || !list) {
      return
    }
    const rows = looksOn(shelf)
      .map((row) => lookRow(shelf, row))
      .sort((a, b) => this.order(a, b))
    list.data = rows
    const place = this.placeToChoose(shelf, rows)
    const { seenId } = this
    list.selectedId = rows.length > 0 ? place : NONE
    if (rows[place]?.id !== seenId) {
      this.scheduleOnce(() => list.isValid && list.data === rows && this.comeOut(list, place))
    }
  }

  private comeOut(list: XList<LookRow>, place: number): void {
    if (!list.getItemByListId(place)) {
      list.scrollTo(place)
    }
  }

  /** The look that was chosen on this shelf, else the one that the opener wants, else the worn one. */
  protected placeToChoose(shelf: Shelf, rows: readonly LookRow[]): number {
    const code = this.remembered.get(shelf) || this.wanted(shelf) || (this.chosen?.id ?? shelf.worn())
    return Math.max(
      rows.findIndex(({ id }) => id === code),
      0,
    )
  }

  protected wanted(_shelf: Shelf): number | undefined {
    return undefined
  }

  // ---------------------------------------------------------------- the chosen look

  private choose(row: LookRow): void {
    this.chosen = row
    this.seenId = row.id
    this.remembered.set(row.shelf, row.id)
    this.drawWays(row)
    this.drawChosen(row)
    this.see(row)
  }

  protected see({ shelf, id }: LookRow): void {
    seeLook(shelf, id)
  }

  /** Draws the button to wear the look, or the way to get it. */
  protected drawWays(row: LookRow): void {
    const isOpen = row.unlock === 1
    const isWorn = row.use === 1
    this.setShown('btnNode', isOpen)
    this.get('btnCD', XButton)
      ?.setBtnLabel(this.localized(isWorn ? 'role.ycd' : 'role.cd'))
      .setClickEnable(!isWorn, true)
    this.drawSource(row)
    const left = () => (this.chosen && isTimed(this.chosen) ? leftOf(this.chosen.id) : 0)
    this.tellTimeLeft('labTime', left, { words: 'role.jihuoshixiao', box: 'timeNode' })
  }

  protected drawSource({ unlock, dec, jump }: LookRow): void {
    this.setShown('boxWay', unlock === 0)
    this.updateLabel('lbWay', dec ? this.localized('role.huoqutujing', dec) : '')
    this.setShown('lbGo', !!jump)
  }

  protected onWear(): void {
    const { chosen } = this
    if (chosen?.unlock) {
      chosen.shelf.wear(chosen.id)
    } else if (chosen) {
      zq.module.toast(chosen.dec)
    }
  }
}
