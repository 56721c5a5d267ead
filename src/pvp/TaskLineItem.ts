/*
 * Draws one task and decides what its button does. A subclass turns its row into a `TaskLine`
 * through `task`; `dataChanged` draws from that, and a tap leads to `claim` or `goThere`.
 */
import type { ItemPair } from '../app/cfg/rows'
import { GameUtils } from '../app/items/GameUtils'
import { BaseItem, ClaimButton, claimOf, showGoal, XListItem } from '../ui'

export interface TaskLine {
  /** with a place for the target */
  readonly dec: string
  readonly target: number
  readonly done: number
  readonly award: readonly ItemPair[]
  readonly isClaimed: boolean
}

/** A task with its award, and a button to the view where it can be done. */
export abstract class TaskLineItem<Data> extends XListItem<Data> {
  /**
   * Read anew at each use, so a tap judges the task by its values at that moment.
   */
  protected abstract get task(): TaskLine
  protected abstract claim(): void
  protected abstract goThere(): void

  override initEvents(): void {
    this.setOnClickButton('btnGet', this.onTap)
  }

  private get isReady(): boolean {
    return this.task.done >= this.task.target
  }

  override dataChanged(): void {
    const { dec, target, done, award, isClaimed } = this.task
    this.showAward(award)
    this.updateLabel('labelDec', GameUtils.replaceText(dec, [target]))
    // The count stops at the target: 12 done of 10 reads `10/10`, while the bar below receives
    // 1.2.
    this.updateLabel('labelPro', `${Math.min(done, target)}/${target}`)
    showGoal(this, 'progress', done / target)
    this.get('btnGet', ClaimButton, { state: claimOf(this.isReady, isClaimed) })
  }

  protected showAward(award: readonly ItemPair[]): void {
    // Shows the first award alone; a subclass with room for more overrides this method.
    this.get('item', BaseItem, { data: GameUtils.createProps(award)[0] })
  }

  private onTap(): void {
    if (this.isReady) {
      this.claim()
    } else {
      this.goThere()
    }
  }
}
