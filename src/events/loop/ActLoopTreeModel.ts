import { BaseModel } from '../../app/BaseModel'
import { CHOPS } from './rules'

/** Holds the wishing tree. Its badge is in `ActLoopModel`. */
export class ActLoopTreeModel extends BaseModel {
  declare static readonly ins: ActLoopTreeModel

  get chops(): number {
    return this.get(CHOPS) ?? 0
  }
}
