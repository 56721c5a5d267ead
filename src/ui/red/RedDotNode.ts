import type { Key } from '../../app/cfg/CfgTable'
import { zq } from '../../app/zq'

/** A badge as the game tables describe it. */
export interface RedDotRow {
  readonly id: number
  readonly parent?: readonly number[]
  /** while this system is closed the badge stays dark */
  readonly system_id?: Key
  /** the badge says that there is something new */
  readonly new?: number
  /** it says that something could grow, which costs; nothing waits to be taken */
  readonly grows?: number
}
declare module '../../app/registry' {
  interface Tables {
    RedDot: { RedDot: RedDotRow }
  }
}

const NO_ROW: Partial<RedDotRow> = {}

export const redDotTable = () => zq.cfg.get('RedDot')?.get('RedDot')

/** One badge in the tree: lit while its count is above 0. */
export class RedDotNode {
  readonly parents: RedDotNode[] = []
  readonly children: RedDotNode[] = []
  /** number of lit children, kept so that they needn't be counted */
  litChildren = 0
  private count = 0

  constructor(
    readonly id: number,
    readonly cfg: Partial<RedDotRow> = redDotTable()?.get(id) ?? NO_ROW,
  ) {}

  get parentIDs(): readonly number[] {
    return this.cfg.parent ?? []
  }

  get times(): number {
    return this.count
  }

  set times(times: number) {
    const change = Number(times > 0) - Number(this.count > 0)
    this.count = times
    if (change !== 0) {
      for (const parent of this.parents) {
        parent.litChildren += change
      }
    }
  }

  addParent(parent: RedDotNode): void {
    this.parents.push(parent)
    parent.litChildren += Number(this.count > 0)
  }

  addChild(child: RedDotNode): void {
    this.children.push(child)
  }

  /** @public */
  hasParent(id: number): boolean {
    return this.parents.some((parent) => parent.id === id)
  }

  hasChild(id: number): boolean {
    return this.children.some((child) => child.id === id)
  }

  /** Whether the node is this one or lies anywhere above it. */
  isBelow(node: RedDotNode): boolean {
    return this === node || this.parents.some((parent) => parent.isBelow(node))
  }
}
