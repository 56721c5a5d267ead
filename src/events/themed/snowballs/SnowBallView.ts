/*
 * Draws both camps with their totals, the first camp's share as a bar, the dates of the event and
 * a countdown, and opens the windows for handing in and for awards. Totals come from the act
 * model, names and heads from the partner table, and the player's own stock from the bag. A camp
 * is an index, 0 or 1, and the same index picks the entry in SIDES, factions and totals.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { GameUtils } from '../../../app/items/GameUtils'
import { models, UIID } from '../../../app/registry'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { ProgressBar } from '../../../engine'
import { RoleIcon } from '../../../role/widgets/RoleIcon'
import { ComBuyButton } from '../../../ui'
import { YunBasePanel } from '../../YunBasePanel'
import { COUNTING } from './rules'
import type { SnowBallModel, SnowConfig } from './SnowBallModel'

const SECOND = 1
const [LABEL, TIME] = ['ebeae7', 'c2ff87'] as const
/**
 * Indexed by camp, so the order must match factions and totals. The names must equal those in the
 * prefab, including leftCont.
 */
const SIDES = [
  { head: 'leftRole', name: 'leftName', count: 'leftCont', camp: 'labCamp1' },
  { head: 'rightRole', name: 'rightName', count: 'rightCount', camp: 'labCamp2' },
] as const

interface CampRow {
  readonly head_id?: number
  readonly name?: string
}

/** Shows the two camps in a tug of war, and the player's snowballs. */
export class SnowBallView extends YunBasePanel<SnowBallModel> {
  private get snow(): SnowConfig {
    return this.config as SnowConfig
  }

  override initEvents(): void {
    this.setSchedule(this.drawTime, SECOND)
    this.setOnClickButton('btnOnce', this.onHandIn)
    this.setOnClickButton('btnQuFu', this.onPreview)
    // The panel itself can be tapped, so a tap on it hides what btnQuFu has opened.
    this.makeButton('nodePreview', this.onPreview)?.clearBtnAnim()
    this.setOnClickButton('btnAward', this.onAward)
  }

  override initShow(): void {
    this.keepDrawn(this.drawCamps)
    this.keepDrawn(this.drawHeld)
    this.keepDrawn(this.drawDates)
    // Drawn at once, without waiting for the schedule set in initEvents.
    this.drawTime()
  }

  /** Camp of the player, 0 or 1. Servers with odd numbers are in the first one. */
  private get ownCamp(): number {
    // Server 7 gives 7 % 2 = 1 and so camp 0; server 8 gives camp 1.
    return GameUtils.roleID2SID(models.RoleModel.role_id) % 2 === 1 ? 0 : 1
  }

  private campAt(camp: number): CampRow {
    // A camp without a partner yields an empty row, so callers must supply defaults for the head
    // and the name.
    return (
      zq.cfg
        .get('Partner')
        .get('Partner')
        .get(this.snow.factions[camp] ?? 0) ?? {}
    )
  }

  private drawCamps(): void {
    const { totals } = this.actModel
    for (const [camp, place] of SIDES.entries()) {
      const { head_id = 0, name = '' } = this.campAt(camp)
      // The first camp stays on the left for everybody; this word alone tells the player which
      // side is his.
      const side = this.localized(camp === this.ownCamp ? 'yunying.ownSide' : 'yunying.otherSide')
      this.get(place.head, RoleIcon)?.setHead({ icon: CfgUtils.getIconByCode(head_id) })
      this.updateLabel(place.name, name)
      this.updateLabel(place.count, `${side}${this.localized('yunying.snowballs')}${totals[camp]}`)
      this.updateLabel(place.camp, this.localized('yunying.campOf', name))
    }
    const [first, second] = totals
    // Totals of 30 and 10 give 30 / 40 = 0.75. Before the first snowball the bar stands in the
    // middle, which avoids 0 / 0.
    this.get('leftPro', ProgressBar, { progress: first + second > 0 ? first / (first + second) : 0.5 })
  }

  private drawHeld(): void {
    const { property } = this.snow
    // The cost shown is all that the bag holds, not a price; the number to hand in is chosen in
    // the window.
    this.get('btnOnce', ComBuyButton)?.setCost([[property, models.BagModel.getItemCount(property)]])
  }

  private drawDates(): void {
    const { start_time = 0, end_time = 0 } = models.YunModel.getActOpenData(this.actId) ?? {}
    // the event ends at midnight, so its last day is a second earlier
    const dates = [Number(start_time), Number(end_time) - 1].map((time) => {
      const [month = '', day = ''] = (DateUtils.getFormatBySecond5(time, 2) ?? '').split('.')
      return this.localized('yunying.yueri', [month, day])
    })
    this.updateLabel('actTime1', dates.join('~'))
  }

  /** Draws the remaining time. The view stays open after the end, since it shows the winner. */
  private drawTime(): void {
    const left = models.YunModel.getActLeftTime(this.actId)
    this.updateRichText(
      'labelTime',
      left > 0
        ? [
            { text: this.localized('welfare.huodongshengyushijian'), textColor: LABEL },
            { text: DateUtils.getFormatBySecond3_2(left), textColor: TIME },
          ]
        : '',
    )
  }

  private onHandIn(): void {
    const { property, submit_max } = this.snow
    // Exactly 1800 seconds before the end of the day is still in time. The model's red dot
    // compares with the same constant, so dot and button agree.
    if (DateUtils.getDayLastTime() < COUNTING) {
      zq.module.toast('yunying.snowballend', true)
    } else if (models.BagModel.getItemCount(property) > 0) {
      zq.module.open(UIID.SnowBallSendWin, { cid: property, maxNum: submit_max, actId: this.actId })
    } else {
      zq.display.openWayOrShop(property)
    }
  }

  private onPreview(): void {
    const preview = this.get('nodePreview')
    if (preview) {
      preview.active = !preview.active
    }
  }

  private onAward(): void {
    const myName = this.campAt(this.ownCamp).name ?? ''
    zq.module.open(UIID.XueQiuAwardWin, { config: this.snow.activity_reward, myName })
  }
}
