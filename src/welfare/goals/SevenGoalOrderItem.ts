import type { ItemPair } from '../../app/cfg/rows'
import { Claim } from '../../app/claims'
import { register } from '../../engine'
import { markedAward, markOf } from '../../items/marked'
import { BaseItem, XListItem } from '../../ui'
import { passOf } from './passKinds'

export interface OrderReward {
  /** index of the level in the list */
  readonly idx: number
  readonly id: number
  readonly reward: readonly ItemPair[]
  readonly state: Claim
  readonly type: number
}

/** An award of a level. A tap claims all awards that are ready. */
export class SevenGoalOrderItem extends XListItem<OrderReward> {
  override dataChanged(): void {
    const { idx, reward, state, type } = this.data
    const [thing] = markedAward(reward, markOf(state === Claim.ready, state === Claim.claimed), () =>
      passOf(type).claim(),
    )
    this.get('baseItem', BaseItem, { data: thing })
    if (idx === 0) {
      this.registerGuide('PrivilegeItem.free_btnNode1', 'baseItem')
    }
  }
}

register('SevenGoalOrderItem', SevenGoalOrderItem)
