export interface SysTip {
  data: unknown
  prefab: string
  type: number
  layerType: number
  cls?: unknown
}

/** Notices of activities, in the order in which they were asked for. */
export class SysTipsMgr {
  static readonly ins = new SysTipsMgr()

  private readonly waiting: SysTip[] = []

  addTips(tip: SysTip): void {
    this.waiting.push(tip)
  }

  get count(): number {
    return this.waiting.length
  }
}
