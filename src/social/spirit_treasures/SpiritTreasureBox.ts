/*
 * Shows one kind of treasure along with the player's own treasure of that kind, if there is one.
 * New data sets the pictures once, while the count, time, bar and badge are worked out again with
 * the clock event, because they change without new data.
 */
import { models } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { ProgressBar, register } from '../../engine'
import { XListItem } from '../../ui'
import { secondsLeft } from './SpiritTreasureStore'
import type { TreasureRow } from './tables'

const BADGE = [8, 8] as const

/** The place for a treasure of one kind, with its growth. */
export class SpiritTreasureBox extends XListItem<TreasureRow> {
  override initEvents(): void {
    // The event can come before the box has been given its data.
    this.addEvent('GlobalPerSecond', () => this.data && this.showState())
  }

  override dataChanged(): void {
    const { id, quality } = this.data
    this.updateImg('imgQuality', `common1#itembox_zz${quality}`)
    this.updateImg('imgIcon', `picture@itemicon/${id}`)
    this.showState()
  }

  private showState(): void {
    const { FriendModel } = models
    const { id, receive, day_time } = this.data
    const own = FriendModel.getOwnSpiritTreasureDataById(id)
    const isHeld = !!own?.occupy_role_id
    const left = own && isHeld ? secondsLeft(own) : 0
    this.setShown('nodeMask', !isHeld)
    this.setShown('pbGrowth', left > 0)
    // With `receive` at 7200 and 1800 seconds left, the bar stands at 1 - 1800 / 7200 = 0.75.
    // Without a held treasure the result is 1, but the bar is hidden then.
    this.get('pbGrowth', ProgressBar, { progress: 1 - left / receive })
    this.updateLabel('labCount', `${FriendModel.getSpiritTreasureGainLeft(id)}/${day_time}`)
    this.updateLabel('labTime', this.timeText(left, isHeld))
    const isReady = !!own && FriendModel.checkSpiritTreasureCanGet(own)
    this.showRed(isReady || FriendModel.checkCanOccup(id), BADGE)
  }

  /**
   * No time left means two things: a held treasure can be collected, while an empty place gets no
   * words.
   */
  private timeText(left: number, isHeld: boolean): string {
    if (left > 0) {
      return this.localized('friend.houshouhuo', DateUtils.getFormatBySecond1(left))
    }
    return isHeld ? this.localized('explore.can_get') : ''
  }
}

register('SpiritTreasureBox', SpiritTreasureBox)
