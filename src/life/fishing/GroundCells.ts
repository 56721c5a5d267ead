import type { Node } from '../../engine'
import type { BaseViewComp } from '../../ui'
import { FishingGroundItem } from './FishingGroundItem'

/** positions of the cells in a line, and of the first line */
const [ACROSS, FIRST] = [[200, 515], -240] as const
export const LINE = 97
const AT_ONCE = 5
const TICK = 0.01

export interface Grounds {
  readonly actId: number
  readonly area: number
  readonly list: readonly { readonly key: number; readonly value: number }[]
  readonly box: Node
}

/** The cells of the unfolded area. A few are made at a time, and they are reused for the next area. */
export class GroundCells {
  private readonly pool: FishingGroundItem[] = []
  private grounds: Grounds | null = null
  private next = 0

  constructor(
    private readonly view: BaseViewComp,
    private readonly prefab: string,
    private readonly whenDone: () => void,
  ) {}

  fill(grounds: Grounds): void {
    this.stop()
    for (const { node } of this.pool) {
      node.active = false
    }
    this.grounds = grounds
    this.next = 0
    this.view.schedule(this.tick, TICK)
  }

  stop(): void {
    this.view.unschedule(this.tick)
  }

  dispose(): void {
    this.stop()
    for (const { node } of this.pool) {
      node.removeFromParent()
      node.destroy()
    }
    this.pool.length = 0
  }

  private readonly tick = (): void => {
    const count = this.grounds?.list.length ?? 0
    const until = Math.min(count, this.next + Math.max(AT_ONCE, this.pool.length - this.next))
    while (this.next < until) {
      // counted first, because a cell with a loaded prefab is placed at once
      const at = this.next++
      const cell = this.pool[at]
      if (cell) {
        this.place(cell, at)
      } else {
        this.load()
      }
    }
    if (this.next >= count) {
      this.stop()
      this.whenDone()
    }
  }

  /** Loads a cell. If it arrives after the area has changed, it is kept for the next one. */
  private load(): void {
    this.view.loadPrefabNode(this.prefab, FishingGroundItem, (node, cell) => {
      const at = this.pool.length
      this.pool.push(cell)
      node.active = false
      if (at < this.next) {
        this.place(cell, at)
      }
    })
  }

  private place(cell: FishingGroundItem, at: number): void {
    const { actId, area, list, box } = this.grounds as Grounds
    const ground = list[at]
    if (ground && box.isValid) {
      box.addChild(cell.node)
      cell.node.active = true
      cell.node.setPosition(ACROSS[at % 2] ?? 0, FIRST - LINE * Math.floor(at / 2))
      cell.setData(actId, area, ground.key, ground.value)
    }
  }
}
