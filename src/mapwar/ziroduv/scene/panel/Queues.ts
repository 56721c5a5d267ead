/*
 * Draws the attackers, defenders and fights of one building, each list in its own CellWindow.
 * showAll sets the building and draws everything; later news only marks a list through changed,
 * and showChanged draws the marked lists together. Each drawing reads the ids afresh from
 * ZiroDuvMeetModel and turns them into positioned entries.
 */
import { type Node, ScrollView } from '../../../../engine'
import type { BaseViewComp } from '../../../../ui'
import { Spares } from '../../map/LandLayer'
import { TdhwBuildTeamType } from '../../state'
import { ZiroDuvMeetModel } from '../../ZiroDuvMeetModel'
import {
  type CellKind,
  CellWindow,
  column,
  columnHeight,
  type ListEntry,
  MOST_SPARES,
  takeTemplate,
} from '../CellWindow'
import { ZiroDuvBattleRoleView } from '../ZiroDuvBattleRoleView'
import { ZiroDuvRoleView } from '../ZiroDuvRoleView'

const { Attack, Defend, Battle } = TdhwBuildTeamType
/** in the order of the panel */
const KINDS: readonly TdhwBuildTeamType[] = [Attack, Defend, Battle]
const COLUMNS = 3
const itemOffX = 15
const itemOffY = 5

/** The entries of a building's list: role ids, or the keys of fights. */
export function queueOf(buildId: number, kind: TdhwBuildTeamType): readonly string[] {
  const war = ZiroDuvMeetModel.ins
  const { actList = [], defendList = [] } = war.getBuildInfoById(buildId) ?? {}
  if (kind !== Battle) {
    return kind === Attack ? actList : defendList
  }
  // A key without a fight is left out, because flatMap drops the empty array.
  return Object.entries(war.getTeamBattleInfoById(buildId) ?? {}).flatMap(([key, fight]) => (fight ? key : []))
}

/** Three heads in a row. */
function rowsOfHeads(tags: readonly string[], width: number, height: number): ListEntry[] {
  // With heads of 130 x 88, index 4 falls into the second row and second column: offy = 1 * (88 +
  // 5) = 93, x = 1 * (130 + 15) + 65 = 210 and y = 93 + 44 = 137.
  return tags.map((tag, at) => {
    const offy = Math.floor(at / COLUMNS) * (height + itemOffY)
    const x = (at % COLUMNS) * (width + itemOffX) + width / 2
    return { tag, x, y: offy + height / 2, offy, height }
  })
}

/** The three lists of the chosen building. */
export class Queues {
  private readonly lists: readonly CellWindow[]
  private readonly templates: readonly Node[]
  private readonly waiting = new Set<TdhwBuildTeamType>()
  private buildId = 0

  /**
   * Attackers and defenders share one store of spare cells, since both use the head template;
   * fights have their own.
   */
  constructor(private readonly view: BaseViewComp) {
    const [head, fight] = [takeTemplate(view, 'roleItem'), takeTemplate(view, 'roleBattleItem')]
    this.templates = [head, fight]
    const heads = new Spares(MOST_SPARES)
    const headKind = (kind: TdhwBuildTeamType): CellKind => ({
      template: head,
      spares: heads,
      fill: (cell, role) => cell.getComponent(ZiroDuvRoleView)?.setData(role, kind),
      renew: (cell) => cell.getComponent(ZiroDuvRoleView)?.updateState(),
      clear: (cell) => cell.getComponent(ZiroDuvRoleView)?.clear(),
    })
    const fightKind: CellKind = {
      template: fight,
      spares: new Spares(MOST_SPARES),
      // The building is read when a cell is filled, so showAll has to set buildId before it draws.
      fill: (cell, key) => cell.getComponent(ZiroDuvBattleRoleView)?.setData(key, this.buildId, Battle),
      renew: (cell) => cell.getComponent(ZiroDuvBattleRoleView)?.updateState(),
      clear: (cell) => cell.getComponent(ZiroDuvBattleRoleView)?.clear(),
    }
    // The order must match KINDS, because show uses the index there to pick the list, its scroll
    // view and its empty label.
    this.lists = [headKind(Attack), headKind(Defend), fightKind].map(
      (kind, at) => new CellWindow(this.scrollOf(at), kind),
    )
  }

  private scrollOf(at: number): ScrollView {
    return this.view.get(`Scroll${at}`, ScrollView) as ScrollView
  }

  /** `stays` keeps the scroll position. */
  showAll(buildId: number, stays: boolean): void {
    this.buildId = buildId
    this.waiting.clear()
    for (const kind of KINDS) {
      this.show(kind, stays)
    }
  }

  changed(kind: TdhwBuildTeamType): void {
    this.waiting.add(kind)
  }

  /** Draws the changed lists; false when none has changed. */
  showChanged(): boolean {
    // Copied and cleared before drawing, so a change reported meanwhile stays marked for the next
    // call.
    const kinds = [...this.waiting]
    this.waiting.clear()
    for (const kind of kinds) {
      this.show(kind, true)
    }
    return kinds.length > 0
  }

  private show(kind: TdhwBuildTeamType, stays: boolean): void {
    const at = KINDS.indexOf(kind)
    const list = this.lists[at]
    const { width, height } = this.templates[kind === Battle ? 1 : 0] as Node
    const tags = queueOf(this.buildId, kind)
    const rows = kind === Battle ? tags.length : Math.ceil(tags.length / COLUMNS)
    const entries = kind === Battle ? column(tags, height, itemOffY, true) : rowsOfHeads(tags, width, height)
    // Only a second row makes scrolling possible: three heads are one row, four are two.
    this.scrollOf(at).vertical = rows > 1
    this.view.setShown(`kongLabel${at}`, tags.length === 0)
    // A column height of 0 is replaced by the list's minimum content height.
    list?.layOut(entries, columnHeight(rows, height, itemOffY) || list.minConHeight, stays)
  }

  /**
   * Does nothing when the fight has no cell in the list at present.
   */
  updateBattleTime(key: string): void {
    this.lists[2]?.itemNodeMap.get(key)?.getComponent(ZiroDuvBattleRoleView)?.updateBattleTime()
  }

  destroy(): void {
    for (const template of this.templates) {
      template.destroy()
    }
  }
}
