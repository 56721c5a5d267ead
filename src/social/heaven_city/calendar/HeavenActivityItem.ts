/*
 * Draws one activity of the city's weekly table as a row, and decides what a tap on it does.
 * dataChanged works out whether the activity takes place today and leaves the answer in
 * closedText, which onTap reads later: an empty text means that it is open today. Loading the
 * module registers the component, so a page with such rows has to import it.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { UIID } from '../../../app/registry'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import type { CityActivityRow } from '../../../home/frame/notices/tables'
import { XListItem } from '../../../ui'
import { daysInWords, hoursOf, isInCity } from './activities'

const ITEM_WIDTH = 120

/** An activity of the city. On its days a tap opens it, on other days a tap tells the days. */
export class HeavenActivityItem extends XListItem<CityActivityRow> {
  private closedText = ''

  override initEvents(): void {
    this.setOnClickButton('bg', this.onTap)
    this.setOnClickButton('noOpen', this.onTap)
  }

  override dataChanged(): void {
    const { id, day, reward_show = [] } = this.data
    // A row without days is open on every day. Days count from 1 for Monday to 7 for Sunday, so
    // [1, 3, 7] is open on a Wednesday, 3, and closed on a Tuesday, 2.
    const isToday = !day || day.includes(Number(DateUtils.getWeekDate()))
    this.closedText = isToday ? '' : daysInWords(day)
    const hours = `<color=#f9ebbe>${this.localized('common.time')}:</color> <color=#adff65>${hoursOf(this.data)}</color>`
    this.updateImg('bg', `picture@week/img_diban_${id}`, false)
    this.updateRichText('labTime', hours)
    this.setShown('noOpen', !isToday)
    this.setShown('boxTime', isToday)
    this.updateLabel('labOpenTime', this.closedText)
    // The list gets just the width of its awards: three of them take 360.
    zq.display.setNodeSize(this.get('listAward'), { width: ITEM_WIDTH * reward_show.length })
    this.updateXList('listAward', GameUtils.createProps(reward_show, 0, { hideNum: true }))
  }

  private onTap(): void {
    const { module } = this.data
    if (this.closedText) {
      zq.module.toast(this.closedText)
    } else if (isInCity(this.data)) {
      // the city is open below this page
      zq.module.remove(UIID.HeavenActivityPage)
    } else if (GameUtils.checkOpenLimit(module)) {
      zq.module.openModule(module)
    }
  }
}

register('HeavenActivityItem', HeavenActivityItem)
