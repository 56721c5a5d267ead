/*
 * Draws one daily task and handles its two buttons. The row's data is a task id; the text, target
 * and award come from the table, the state from the task model. A ready task is claimed by its
 * button, an unfinished one leads to the place where it is done, and the ad task offers an ad
 * instead.
 */
import { FinishedTask } from '../../app/claims'
import { GameUtils } from '../../app/items/GameUtils'
import { StringUtils } from '../../app/utils/StringUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { ClaimButton, claimOf, XButton, XListItem } from '../../ui'
import { AdModel, AdType } from '../../welfare/AdModel'
import { AD_TASK, GuildTaskModel } from './GuildTaskModel'
import { GuildTaskVal } from './GuildTaskVal'
import type { GuildTaskRow } from './tables'

const WIDEST = 420
const { self } = GuildTaskVal.GetGiftType

/** A task that a member can do for the guild today. */
export class GuildTaskItem extends XListItem<number> {
  /** the points have already flown since the row was drawn */
  private hasFlown = false

  private get row(): GuildTaskRow | null {
    return zq.cfg.get('GuildTask').get('GuildTask').get(this.data)
  }

  override initEvents(): void {
    this.setOnClickButton('btnTask', this.onTask)
    // The claim is sent from the callback handed to the ad model, not by the press itself.
    this.setOnClickButton('btnAd', () =>
      AdModel.ins.watch(AdType.GuildTask, () => GuildTaskModel.ins.getGift(self, this.data)),
    )
  }

  override dataChanged(): void {
    const { row } = this
    // Without a table row the node keeps what it showed before.
    if (!row) {
      return
    }
    // A row can be drawn again, also for another task, so the points may fly once more.
    this.hasFlown = false
    this.updateLabel('lbDec', StringUtils.substitute(row.dec, [row.target]))
    this.updateXList('listAward', GameUtils.createProps(row.award)).setScrollMaxSize(WIDEST)
    this.updateLabel('activeNumTxt', row.point)
    this.drawState(row)
  }

  private drawState({ id, target }: GuildTaskRow): void {
    // One number with two meanings: a code of FinishedTask, or else the progress. A ready task
    // must therefore show its target, as the code isn't a count; with progress 3 of 5 the label
    // reads 3/5.
    const state = GuildTaskModel.ins.getTaskState(id)
    const isReady = state === FinishedTask.ready
    const isClaimed = state === FinishedTask.claimed
    // The ad task has its ad button until it is ready, then the usual button to claim.
    const isAd = id === AD_TASK && !isReady
    const done = isReady ? target : Math.min(state, target)
    this.updateLabel('lbProgress', isClaimed ? '' : `${done}/${target}`)
    this.setShown('btnAd', isAd && !isClaimed)
    this.get('btnAd', XButton)?.showRed(AdModel.ins.canSkipAdWatch())
    this.get('btnTask', ClaimButton, { state: claimOf(isReady, isClaimed) })
    this.setShown('btnTask', !isAd && !isClaimed)
  }

  private onTask(): void {
    const { row } = this
    if (GuildTaskModel.ins.getTaskState(this.data) === FinishedTask.ready) {
      this.claim()
    } else if (row?.link) {
      GameUtils.jump(row.link)
    }
  }

  private claim(): void {
    const from = this.get('activeNumTxtBg')?.worldPosition
    // A second press before the next drawing sends the claim again, but no second flight of
    // points.
    if (from && !this.hasFlown) {
      this.hasFlown = true
      this.dispatchEvent('GuildTaskUpdateScore', { x: from.x, y: from.y })
    }
    GuildTaskModel.ins.getGift(self, this.data)
  }
}

register('GuildTaskItem', GuildTaskItem)
