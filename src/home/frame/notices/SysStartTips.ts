import { UIID } from '../../../app/registry'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { COLOUR } from '../../../ui/theme'
import { SysTipsBaseCom } from './SysTipsBaseCom'
import type { CityActivityRow } from './tables'

/** looks by the kind of the activity: great ones, and all others */
const LOOKS = {
  great: { button: 'btn_gm', colour: COLOUR.golden },
  usual: { button: 'btn_4', colour: COLOUR.light },
} as const

/**
 * Announces the start of an activity. The notice stays until the player opens the activity, closes the notice, or the activity
 * ends.
 */
export class SysStartTips extends SysTipsBaseCom<CityActivityRow> {
  /** server time: a player who comes back tomorrow has missed the event */
  private endsAt = 0

  override initEvents(): void {
    this.setOnClickButton('btnGo', this.onGo)
    this.setOnClickButton('btnClose', this.removeSelf)
  }

  override dataView(): void {
    const { id, name = '', type, time } = this._vdata
    const { button, colour } = type === 1 ? LOOKS.great : LOOKS.usual
    const hours = time.map((one) => DateUtils.getTimeByLakh(one)).join('-')
    this.updateImg('imgBg', `common2#img_yxts${type}`)
    this.updateImg('imgIcon', `picture@week/tag_${id}`)
    this.updateImg('btnGo.xbg', `common1#${button}`)
    this.updateLabel('labTitle', this.localized('notices.begins', [name]))
    this.updateLabel('labTime', { text: `${this.localized('yunying.huodongshijian')}${hours}`, colour })
    this.endsAt = zq.timer.getServerTime() - zq.timer.getTodayPassTime() + DateUtils.getTimeByHHMMSS(time[1])
    this.schedule(this.endInTime, 1)
  }

  private readonly endInTime = (): void => {
    if (zq.timer.getServerTime() > this.endsAt) {
      this.removeSelf()
    }
  }

  private onGo(): void {
    if (!zq.module.has(UIID.FightSence)) {
      zq.module.openModule(this._vdata.module)
    }
    this.removeSelf()
  }

  override onRemove(): void {
    this.unschedule(this.endInTime)
  }
}

register('SysStartTips', SysStartTips)
