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
  /** name of the tab's pictures */
  readonly img: string
  readonly red: number
}
interface ShownTab extends LadderTabData {
  readonly isOpen: boolean
  readonly sayClosed: () => void
}
/** The data of a floor's cell. */
export interface Floor<Row extends FloorRow = FloorRow> {
  readonly row: Row
  readonly page: LadderPage<Row>
}

const SCROLL_SECONDS = 0.5

/** Base of pages with ladders: the tabs, and the floors of the shown ladder. */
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

  /** On a new day the shown ladder may be closed. */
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

  /** Scrolls to the next floor, with the floor that can be swept above it. */
  scrollToCurrent(): void {
    this.get('listView', XList)?.scrollTo(Math.max(0, this.model.getLevelIndex(this.ladder)), SCROLL_SECONDS)
  }
}

/** A ladder's picture, grey while the ladder is closed. */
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
