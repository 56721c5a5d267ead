/*
 * Lays out the player's war entries as rows in a scrolling column. updateOwnState reads the
 * entries from the model, sorts them, fits the view's height and hands the keys to a CellWindow,
 * which calls back into the row views to fill, renew and clear them. Ticks take the shorter way
 * through updateConntOwnTime, which touches a single row.
 */
import type { Node, ScrollView as Scrolled } from '../../../engine'
import { Layout, register, ScrollView } from '../../../engine'
import { BaseViewComp } from '../../../ui'
import { Spares } from '../map/LandLayer'
import { TdhwTeamState } from '../state'
import { ZiroDuvMeetModel } from '../ZiroDuvMeetModel'
import { type CellKind, CellWindow, column, columnHeight, MOST_SPARES, takeTemplate } from './CellWindow'
import { ZiroDuvConntItemView } from './ZiroDuvConntItemView'

const GAP = 5
const HIGHEST = 350
const AHEAD = 1.5

const rowOf = (cell: Node) => cell.getComponent(ZiroDuvConntItemView)

/** Lists the player's team, its fights, and the marches against the player. */
export class ZiroDuvOwnConntListView extends BaseViewComp {
  private template: Node | null = null
  private list: CellWindow | null = null
  private isInit = false

  override initShow(): void {
    const scroll = this.get(ScrollView) as Scrolled
    const template = takeTemplate(this, 'xingJunItem')
    // Tells CellWindow how to treat a row: fill binds it to a key, renew redraws it for the same
    // key, and clear makes it forget its entry.
    const kind: CellKind = {
      template,
      spares: new Spares(MOST_SPARES),
      fill: (cell, key) => rowOf(cell)?.setData(key),
      renew: (cell) => rowOf(cell)?.updateState(),
      clear: (cell) => rowOf(cell)?.clear(),
    }
    this.template = template
    this.list = new CellWindow(scroll, kind, AHEAD)
    this.updateOwnState()
  }

  /** The view is as high as its rows, up to the height from which they scroll. */
  updateOwnState(): void {
    const { template, list } = this
    // Nothing is laid out while the view is inactive, so callers switch it on first and call again
    // after hiding it.
    if (!template || !list || !this.node.activeInHierarchy) {
      return
    }
    const { ownConntInfoMap, ownPlayerId } = ZiroDuvMeetModel.ins
    // Keys without an entry are dropped, as flatMap adds nothing for an empty array.
    const all = Object.entries(ownConntInfoMap).flatMap(([key, entry]) => (entry ? { key, state: entry.state } : []))
    // the player's own march and fights come before the marches of others
    const isOwn = ({ key, state }: (typeof all)[number]) => key === ownPlayerId || state === TdhwTeamState.Battle
    // Filtering twice keeps the model's order within both groups.
    const keys = [...all.filter(isOwn), ...all.filter((one) => !isOwn(one))].map(({ key }) => key)
    const height = columnHeight(keys.length, template.height, GAP)
    // A column of 420 is cut to 350 and scrolls; one of exactly 350 fits and doesn't.
    this.setHeight(Math.min(HIGHEST, height))
    const scroll = this.get(ScrollView) as Scrolled
    scroll.vertical = height > HIGHEST
    // The last argument is false only for the first layout.
    list.layOut(column(keys, template.height, GAP, true), height, this.isInit)
    this.isInit = true
  }

  /** Sets the height now, and for all later layouts. */
  private setHeight(height: number): void {
    this.get(Layout, { height })
    for (const node of [this.node, this.get(ScrollView)?.view]) {
      node?.setSize(node.width, height)
    }
  }

  updateConntOwnTime([, , key]: readonly (number | string)[]): void {
    // An entry without a row at present is skipped; it gets its time from the model when a row is
    // filled for it.
    const cell = this.list?.itemNodeMap.get(String(key))
    if (cell) {
      rowOf(cell)?.updateProgressTime()
    }
  }

  override onDispose(): void {
    // Stays undefined in effect if the view was never shown, hence the optional call.
    this.template?.destroy()
  }
}

register('ZiroDuvOwnConntListView', ZiroDuvOwnConntListView)
