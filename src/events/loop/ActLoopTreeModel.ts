import { BaseModel } from '../../app/BaseModel'

const CHOPS = 1

/** The wishing tree; its badge is that of `ActLoopModel`. */
export class ActLoopTreeModel extends BaseModel {
  declare static readonly ins: ActLoopTreeModel

  get chops(): number {
    return this.get(CHOPS) ?? 0
  }
}
