/*
 * Shows the items of a tab as rows and turns what a developer enters into requests. Choosing a tab
 * or searching builds new rows, the cells write counts and stars into these same objects, and
 * `send` reads them back. One text box serves searches, commands, presets and test fights, through
 * `searchKey`. GmListItem is imported twice because the type import vanishes at compile time,
 * while the plain one registers the cell class.
 */
import { Ask } from '../../proto'
import { zq } from '../app/zq'
import { EditBox, frameStats, type Node, register } from '../engine'
import { BaseWinComp, CommonTabItem2, openView, XButton } from '../ui'
import type { GmRow } from './GmListItem'
import './GmListItem'
import { gmTabs, searched } from './gmTabs'
import { type Preset, presets, STAGE, timeCommand } from './presets'
import { testFight } from './testFight'

/** The developers' window: grants items, and sends commands to the server. */
export class GmWin extends BaseWinComp {
  /** the typed text: words to search for, a command, or the sides of a test fight */
  private searchKey = ''
  /**
   * The cells change these objects in place, so a copy given to the list would hide the entered
   * counts from `send`.
   */
  private rows: readonly GmRow[] = []
  /** all codes of the chosen tab */
  private codes: readonly number[] = []
  /** index of the tab -> its codes, once they were collected */
  private readonly known: (readonly number[])[] = []

  override initEvents(): void {
    this.get('edbSearch')?.on('editing-ended', this.onTyped, this)
    // Filters all codes of the tab, not the rows on display, so a second search isn't narrowed by
    // the first.
    this.setOnClickButton('btnSearch', () => this.show(searched(this.codes, this.searchKey)))
    this.setOnClickButton('btnGm', this.send)?.setQuick()
    this.setOnClickButton('btnFight', () => testFight(this.searchKey))
    this.setOnClickButton('btnFPS', () => (frameStats.isShown ? frameStats.hide() : frameStats.show()))
    this.setOnClickButton('btnSp', () => openView('GmSpineWin'))
    this.setOnClickButton('btnGuanka', () => this.fill(STAGE))
    this.setOnClickButton('btnTime', () => this.fill(timeCommand()))
  }

  override initView(): void {
    this.updateXList('listBtn', presets).setRenderHandler((cell: Node, _: number, preset: Preset) => {
      this.setOnClickButton(cell, this.onPreset, preset)?.setQuick()
      cell.getComponent(XButton)?.setBtnLabel(preset.text)
    })
    const tabs = this.updateXList('listTab', gmTabs)
    tabs.setSelectHandler((_: Node, index: number) => this.choose(index))
    // Comes after the select handler is set, so that this selection already fills the item list.
    tabs.selectedId = 0
  }

  private choose(index: number): void {
    this.known[index] ??= gmTabs[index]?.codes() ?? []
    this.codes = this.known[index]
    this.show(this.codes)
  }

  private show(codes: readonly number[]): void {
    // New rows begin at 0, so counts entered before a search or a change of tab are dropped.
    this.rows = codes.map((code) => ({ code, count: 0 }))
    this.updateXList('listGm', this.rows)
  }

  private onTyped(): void {
    this.searchKey = this.get('edbSearch', EditBox)?.text ?? ''
  }

  /**
   * Sets `searchKey` as well as the box, since `onTyped` runs only when an edit ends.
   */
  private fill(command: string): void {
    this.get('edbSearch', EditBox, { text: command })
    this.searchKey = command
  }

  private onPreset({ fill, run }: Preset): void {
    if (fill) {
      this.fill(typeof fill === 'string' ? fill : fill())
    }
    // Runs after `fill`, so it would see a text just filled in. Empty or non-numeric text gives 0.
    run?.(Number(this.searchKey) || 0, () => this.close())
  }

  /** Requests all items with a count, then sends the command. */
  private send(): void {
    const wanted = this.rows.filter(({ count }) => count > 0)
    if (wanted.length > 0) {
      // The stars are added to the code: 12010100 with 5 stars is requested as 12010105.
      zq.proxy.test.reqGmAddProp(wanted.map(({ code, count, star = 0 }) => ({ key: code + star, value: count })))
    }
    if (this.searchKey) {
      zq.proxy.test.req(Ask.gmCommand, { command: this.searchKey })
    }
  }
}

export class GmTabItem extends CommonTabItem2 {
  protected override readonly face = 'imgBg'
  protected override readonly words = 'labTab'
}

register('GmTabItem', GmTabItem)
