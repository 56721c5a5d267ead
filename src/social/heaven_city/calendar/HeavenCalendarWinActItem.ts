/*
 * Draws one of today's activities, lets it glow while it runs, and leads to it by a button. The
 * glow depends on the clock, so it is worked out once for each GlobalPerSecond as well as after
 * new data.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import type { CityActivityRow } from '../../../home/frame/notices/tables'
import { XListItem } from '../../../ui'
import { shine } from '../../../ui/display/shine'
import { hasGuildFor, hoursOf, openActivity, secondsOf } from './activities'

const GLOW = 51050403

/** One of today's activities: its time, its awards and a button to open it. */
export class HeavenCalendarWinActItem extends XListItem<CityActivityRow> {
  override initEvents(): void {
    this.addEvent('GlobalPerSecond', this.showGlow)
    this.setOnClickButton('GoBtn', this.go)
  }

  override dataChanged(): void {
    const { id, reward_show } = this.data
    this.updateImg('ActImg', `picture@week/img_diban_${id}`, false)
    this.updateLabel('Time', hoursOf(this.data))
    this.updateXList('RewardScrollView', GameUtils.createProps(reward_show, 0, { hideNum: true }))
    this.showGlow()
  }

  private showGlow(): void {
    // The event may come before the row has its data.
    if (this.data) {
      const [start = 0, end = 0] = secondsOf(this.data)
      const now = zq.timer.getTodayPassTime()
      // Both ends count: an activity from 19:30 to 20:00 glows from second 70200 to second 72000
      // of the day.
      const isRunning = start <= now && now <= end && GameUtils.checkOpenLimit(this.data.module, false)
      shine(this.get('glow'), isRunning ? GLOW : 0)
    }
  }

  private go(): void {
    // The guild is checked first: if it is lacking, its toast appears and the second check doesn't
    // run.
    if (hasGuildFor(this.data) && GameUtils.checkOpenLimit(this.data.module)) {
      // This isn't awaited, so the calendar goes while the views are still being opened.
      openActivity(this.data)
      zq.module.remove(UIID.HeavenCalendarWin)
    }
  }
}

register('HeavenCalendarWinActItem', HeavenCalendarWinActItem)
