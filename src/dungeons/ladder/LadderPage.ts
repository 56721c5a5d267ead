import { register } from '../../engine'
import { storage } from '../../framework'
import { BaseWinComp, XList, XListItem, XToggle } from '../../ui'
import { AFTER_MIDNIGHT, type FloorRow, type LadderModel } from './LadderModel'

export interface LadderData {
  readonly fromFight?: boolean
  readonly fightResult?: boolean
}
export interface LadderTabData {
  readonly ladder: number
  /** of the pictures that are tabs */
  readonly img: string
  readonly red: number
}
interface ShownTab extends LadderTabData {
  readonly isOpen: boolean
  readonly sayClosed: () => void
}
/** A floor as its cell gets it. */
export interface Floor<Row extends FloorRow = FloorRow> {
  readonly row: Row
  readonly page: LadderPage<Row>
}

const SCROLL_SECONDS = 0.5

/** Ladders that are open on some weekdays: their tabs, and the floors of the one that is shown. */
export abstract class LadderPage<Row extends FloorRow = FloorRow> extends BaseWinComp<LadderData | undefined> {
  /** 0: none is open */
  ladder = 0
  /** the next floor is unlocked before the player's eyes */
  unlocks = false

  abstract readonly model: LadderModel<Row>
  protected abstract tabs(): readonly LadderTabData[]
  protected abstract defaultLadder(): number
  protected abstract sayClosed(ladder: number): void
  protected abstract showHead(): void
  protected abstract drawSweeps(): void
  /** whether sweeps of all floors may cost something */
  protected abstract readonly payKey: string

  override initEvents(): void {
    this.addEvent('GlobalCrossDay', () => this.scheduleOnce(() => this.onDay(), AFTER_MIDNIGHT))
    this.get('toggle', XToggle)?.setOnClickToggle(({ isChecked }: { isChecked: boolean }) => {
      this.pays = isChecked
      this.keepDrawn(this.drawSweeps)
    })
    this.setOnClickButton('btnSweep', this.onSweepAll)
  }

  protected get pays(): boolean {
    return storage.getNumber(this.payKey) === 1
  }

  protected set pays(isOn: boolean) {
    storage.set(this.payKey, isOn ? 1 : 0)
  }

  protected abstract onSweepAll(): void

  protected show(ladder: number): void {
    this.ladder = ladder
    this.get('toggle', XToggle, { isChecked: this.pays })
    this.showHead()
    this.drawContents()
    this.scrollToCurrent()
  }

  /** What was open yesterday may be closed today. */
  onDay(): void {
    if (this.model.checkOpen(this.ladder)) {
      this.drawContents()
    } else {
      this.show(this.defaultLadder())
    }
  }

  // ---------------------------------------------------------------- drawing

  drawContents(): void {
    for (const draw of [this.drawTabs, this.drawFloors, this.drawSweeps]) {
      this.keepDrawn(draw)
    }
  }

  private drawFloors(): void {
    const floors = this.ladder ? this.model.floorsOf(this.ladder) : []
    this.updateXList(
      'listView',
      floors.map((row): Floor<Row> => ({ row, page: this })),
    )
  }

  private drawTabs(): void {
    const tabs = this.tabs().map(
      (tab): ShownTab => ({
        ...tab,
        isOpen: this.model.checkOpen(tab.ladder),
        sayClosed: () => this.sayClosed(tab.ladder),
      }),
    )
    const list = this.updateXList('tabPages', tabs)
    list.setSelectHandler((_: unknown, at: number) => this.onTab(tabs[at]))
    list.selectedId = tabs.findIndex(({ ladder }) => ladder === this.ladder)
  }

  private onTab(tab: ShownTab | undefined): void {
    if (tab && tab.ladder !== this.ladder) {
      this.unlocks = false
      this.show(tab.ladder)
    }
  }

  /** The floor to be won next, and above it the one that can be swept. */
  scrollToCurrent(): void {
    this.get('listView', XList)?.scrollTo(Math.max(0, this.model.getLevelIndex(this.ladder)), SCROLL_SECONDS)
  }
}

/** A ladder's picture, grey while it is closed. */
export class LadderTab extends XListItem<ShownTab> {
  override dataChanged(): void {
    const { isOpen, red } = this.data
    this.bindRed(isOpen ? red : 0)
    this.selectChange()
  }

  override selectChange(): void {
    const { img, isOpen } = this.data
    this.updateImg('imgIcon', `picture@systab/${img}_${isOpen ? (this.selected ? 'l' : 'g') : 's'}`)
  }

  override clickOpen(): boolean {
    const { isOpen, sayClosed } = this.data
    if (!isOpen) {
      sayClosed()
    }
    return isOpen
  }
}

register('LadderTab', LadderTab)
