/*
 * Draws one cell of the activity list and turns a tap on it into navigation. The cell's data is
 * only an icon row, so the calendar row with the times is looked up anew at each use. New data and
 * the tick of each second both end in showState, which keeps the running flag that the tap handler
 * relies on.
 */
import type { HomeIconRow } from '../../app/homeEntries'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { openView, uiidOf, XListItem } from '../../ui'
import { shine } from '../../ui/display/shine'
import { COLOUR } from '../../ui/theme'
import type { CityActivityRow } from '../frame/notices/tables'

const GLOW = 51050402
/** activities of guilds */
const GUILD = [516, 3701]

/** One activity of the heaven city, with the time of its beginning or a mark that it is running. */
export class MainActHeavenItem extends XListItem<HomeIconRow> {
  private isRunning = false

  override initEvents(): void {
    this.addEvent('GlobalPerSecond', this.showState)
    this.setOnClickButton(this.node, () => this.onTap())
  }

  /**
   * Both sides are compared as strings, so a module number matches whether it is held as 4504 or
   * '4504'. Without data the search finds nothing.
   */
  private get row(): CityActivityRow | undefined {
    const { open } = this.data ?? {}
    return zq.cfg
      .get('City')
      .get('WeeklyCalendar')
      .values.find(({ module }) => String(module) === String(open))
  }

  override dataChanged(): void {
    this.updateLabel('ActTitle', this.data.name)
    this.updateImg('ActImg', `picture@functionicon/${this.data.id}`)
    this.showState()
  }

  private showState(): void {
    const { row } = this
    if (row) {
      const [start, end] = row.time.map((time) => DateUtils.getTimeByHHMMSS(time)) as [number, number]
      const now = zq.timer.getTodayPassTime()
      const begins = this.localized('common.kaiqi', [DateUtils.getTimeByLakh(row.time[0], 1)])
      // The end is exclusive: for 100000 to 110000, the second 11:00:00 already counts as over and
      // the label turns quiet.
      this.isRunning = start <= now && now < end
      this.updateLabel('State', {
        text: now < start ? begins : this.localized(this.isRunning ? 'common.jinxinzhong' : 'copy.isend'),
        colour: now < end ? COLOUR.lightGood : COLOUR.lightQuiet,
      })
    }
    // Without a row the shine goes out, even if the flag is still set from earlier data.
    shine(this.get('boxSke'), row && this.isRunning ? GLOW : 0)
  }

  private onTap(): void {
    const { row } = this
    // Outside its hours an activity leads to the calendar. A guild_id that is missing, 0 or '0'
    // counts as having no guild.
    if (!row || !this.isRunning) {
      openView('HeavenCalendarWin')
    } else if (GUILD.includes(this.data.id) && !Number(models.GuildModel.guild_id)) {
      zq.module.toast('guild.qjrzm', true)
    } else {
      this.goThere(row)
    }
  }

  /** Waits for each page, so that a page that loads later doesn't cover the one that the player wants. */
  private async goThere({ module, type }: CityActivityRow): Promise<void> {
    await zq.module.openAsync(uiidOf('HeavenSceneWin'))
    // the fire burns in the city itself
    if (Number(module) !== uiidOf('HeavenSceneWin')) {
      // The page opens at the activity's tab; if the limit check fails, the player stays there.
      await zq.module.openAsync(uiidOf('HeavenActivityPage'), { tabIdx: type })
      if (GameUtils.checkOpenLimit(module)) {
        zq.module.openModule(module)
      }
    }
  }
}

register('MainActHeavenItem', MainActHeavenItem)
