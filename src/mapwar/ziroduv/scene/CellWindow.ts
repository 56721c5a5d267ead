import { clamp, Layout, type Node, type ScrollView } from '../../../engine'
import type { BaseViewComp } from '../../../ui'
import type { Spares } from '../map/LandLayer'

/** An entry of a long list with its cell's position; `offy` is the upper edge. */
export interface ListEntry {
  readonly tag: string
  readonly x: number
  readonly y: number
  readonly offy: number
  readonly height: number
}

/** Functions that fill, update and clear a kind of cells. */
export interface CellKind {
  readonly template: Node
  readonly spares: Spares
  fill(cell: Node, tag: string): void
  renew(cell: Node, tag: string): void
  clear(cell: Node): void
}

/** Takes a template for cells out of the view. The template has no layout yet, so its layout rules give the size. */
export function takeTemplate(view: BaseViewComp, name: string): Node {
  const template = view.get(name) as Node
  const { width = template.width, height = template.height } = template.getComponent(Layout) ?? {}
  template.removeFromParent()
  return template.setSize(width, height)
}

export const MOST_SPARES = 6
/** the cells are only updated after a move of at least this distance */
const LEAST_MOVE = 4

/** A list that only has cells for the visible entries, and for some around them. */
export class CellWindow {
  conList: readonly ListEntry[] = []
  conHeight = 0
  readonly itemNodeMap = new Map<string, Node>()
  private changeOffY = 0

  /** `ahead`: how far beyond the view cells are created, in heights of the view */
  constructor(
    private readonly scroll: ScrollView,
    private kind: CellKind,
    private readonly ahead = 2,
  ) {
    scroll.node.on('scrolling', this.scrolling, this)
  }

  get minConHeight(): number {
    return this.scroll.view?.height ?? 0
  }

  /** Uses another kind of cells. */
  use(kind: CellKind): void {
    if (kind !== this.kind) {
      this.clear()
      this.kind = kind
    }
  }

  /** `stays` keeps the scroll position as far as possible. */
  layOut(entries: readonly ListEntry[], height: number, stays: boolean): void {
    const { scroll, minConHeight } = this
    const offset = stays ? clamp(scroll.offset.y, 0, Math.max(0, height - minConHeight)) : 0
    this.conList = entries
    this.conHeight = height
    if (scroll.content) {
      scroll.content.height = height
    }
    scroll.stop()
    scroll.scrollTo({ y: offset })
    this.scorUpdate()
  }

  private scrolling(): void {
    const isLong = this.conHeight > this.minConHeight
    if (isLong && Math.abs(this.scroll.offset.y - this.changeOffY) >= LEAST_MOVE) {
      this.scorUpdate()
    }
  }

  private scorUpdate(): void {
    this.changeOffY = this.scroll.offset.y
    const wanted = new Map(this.entriesInSight().map((entry) => [entry.tag, entry]))
    for (const [tag, cell] of this.itemNodeMap) {
      if (!wanted.has(tag)) {
        this.itemNodeMap.delete(tag)
        this.recoverPrefab(cell)
      }
    }
    for (const [tag, { x, y }] of wanted) {
      const known = this.itemNodeMap.get(tag)
      const cell = (known ?? this.getPrefabNode()).setPosition(x, -y)
      this.itemNodeMap.set(tag, cell)
      this.kind[known ? 'renew' : 'fill'](cell, tag)
    }
  }

  private entriesInSight(): ListEntry[] {
    const { conList, conHeight, minConHeight: view, changeOffY: offset } = this
    const from = Math.max(0, offset - view / 2)
    const to = Math.min(Math.max(conHeight, view), offset + this.ahead * view)
    const found: ListEntry[] = []
    for (const entry of conList) {
      const end = entry.offy + entry.height
      if (end >= from && entry.offy <= to) {
        found.push(entry)
        if (end > to) {
          break
        }
      }
    }
    return found
  }

  private getPrefabNode(): Node {
    const { template, spares } = this.kind
    const cell = spares.take() ?? template.clone()
    this.scroll.content?.addChild(cell)
    cell.active = true
    return cell
  }

  private recoverPrefab(cell: Node): void {
    this.kind.clear(cell)
    this.kind.spares.give(cell)
  }

  /** Keeps all cells to be used again. */
  clear(): void {
    for (const cell of this.itemNodeMap.values()) {
      this.recoverPrefab(cell)
    }
    this.itemNodeMap.clear()
  }
}

/** Places the entries one below the other. */
export function column(tags: readonly string[], height: number, gap: number, isCentred = false): ListEntry[] {
  return tags.map((tag, at) => {
    const offy = at * (height + gap)
    return { tag, x: 0, y: isCentred ? offy + height / 2 : offy, offy, height }
  })
}

export const columnHeight = (count: number, height: number, gap: number): number =>
  count === 0 ? 0 : count * height + (count - 1) * gap
