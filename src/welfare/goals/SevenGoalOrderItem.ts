import type { ItemPair } from '../../app/cfg/rows'
import { register } from '../../engine'
import { AwardMark, markedAward } from '../../items/marked'
import { BaseItem, XListItem } from '../../ui'
import { OrderState } from './PassModel'
import { passOf } from './passKinds'

export interface OrderReward {
  /** index of the level in the list */
  readonly idx: number
  readonly id: number
  readonly reward: readonly ItemPair[]
  readonly state: number
  readonly type: number
}

const MARKS: { readonly [state: number]: AwardMark | undefined } = {
  [OrderState.ready]: AwardMark.ready,
  [OrderState.claimed]: AwardMark.claimed,
}

/** An award of a level. A tap claims all awards that are ready. */
export class SevenGoalOrderItem extends XListItem<OrderReward> {
  override dataChanged(): void {
    const { idx, reward, state, type } = this.data
    const [thing] = markedAward(reward, MARKS[state] ?? AwardMark.locked, () => passOf(type).claim())
    this.get('baseItem', BaseItem, { data: thing })
    if (idx === 0) {
      this.registerGuide('PrivilegeItem.free_btnNode1', 'baseItem')
    }
  }
}

register('SevenGoalOrderItem', SevenGoalOrderItem)
