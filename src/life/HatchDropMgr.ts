import type { ItemObject } from '../app/items/itemKinds'

/** What falls out of eggs, on its way to the player. */
export class HatchDropMgr {
  private static instance: HatchDropMgr | undefined

  static get ins(): HatchDropMgr {
    HatchDropMgr.instance ??= new HatchDropMgr()
    return HatchDropMgr.instance
  }

  /** partners that still wait for their pop-up */
  readonly _hatchPopVoList: ItemObject[] = []
}
