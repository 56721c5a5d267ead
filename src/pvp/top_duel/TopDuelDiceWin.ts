/*
 * Takes a stake on one side of the current match. The window receives the side and its type, reads
 * the odds and points from the model, and lets a stepper choose the number. A change of either
 * value sets the stepper up again, each change of the number updates the payout, and a successful
 * answer from the server closes the window.
 */
import type { Message } from '../../../proto'
import { Ask } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { zq } from '../../app/zq'
import { CountStepper } from '../../items/use/CountStepper'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import { BaseWinComp } from '../../ui'
import { payoutOf } from './odds'
import { TopDuelModel } from './TopDuelModel'
import { TopDuelStatus } from './TopDuelVal'

export type SideInfo = Message<'Res_Top_Side'>

const GUESS = Ask.guessTopDuel
/**
 * Type of the second side; any other type gets the challenger's odds.
 */
const RIVAL = 2
const CONTROLS = { add: 'btnAdd', sub: 'btnSub', min: 'btnMin', max: 'btnMax', box: 'edbCount' } as const

/** rounded down, so that the text never promises more than the player gets */
const oneDecimal = (odds: number): number => Math.floor(odds * 10) / 10

/** Lets the player stake points on the chosen side. */
export class TopDuelDiceWin extends BaseWinComp<{ readonly info: SideInfo; readonly type: number }> {
  private stepper!: CountStepper
  /** odds and points at the time when the stepper was set up */
  private offer = ''

  override initEvents(): void {
    // A function, so the limit follows the points in the model; without data it is 0.
    const most = () => TopDuelModel.ins.data.prop_num ?? 0
    this.stepper = new CountStepper(this, {
      controls: CONTROLS,
      most,
      showsMost: true,
      changed: () => this.showPayout(),
    })
    this.setOnClickButton('btnSure', this.onStake)
    this.onResActionSuc(GUESS, this.leaveStake)
    // Odds and side belong to the present step of the contest, so the window doesn't outlive a
    // change of status.
    this.addEvent('UpdateTopDuelStatus', () => this.close())
  }

  override initView(): void {
    this.keepDrawn(this.drawOffer)
  }

  private get odds(): number {
    const { challenge_odds = 0, rival_odds = 0 } = TopDuelModel.ins.data
    return this._vdata.type === RIVAL ? rival_odds : challenge_odds
  }

  /**
   * The page behind this window requests the odds every few seconds. The stepper begins anew only when odds or points have
   * changed.
   */
  private get offerNow(): string {
    // Joins both values for one comparison: odds of 1.85 with 300 points give "1.85 300".
    return `${this.odds} ${TopDuelModel.ins.data.prop_num}`
  }

  private drawOffer(): void {
    // Without this check, an answer with the same odds would start the stepper again and discard
    // the number the player has chosen.
    if (this.offer === this.offerNow) {
      return
    }
    this.offer = this.offerNow
    const { name = '', head, head_frame } = this._vdata.info.team.lead ?? {}
    // The first part of the conversion is the item's code; the second, used in showPayout, is the
    // worth of one point.
    const [code] = zq.cfg.get('NewPeaks').get('Config').conversion
    this.get('iconRole', RoleIcon)?.setHead({ head, head_frame })
    this.updateLabel('labName', name)
    this.updateImg('imgItem', CfgUtils.getIconByCode(code))
    // Odds of 2.98 are shown as 2.9, while the payout is worked out with 2.98.
    this.updateLabel('labOdds', this.localized('peakDuel.peilv', [oneDecimal(this.odds)]))
    this.stepper.start()
  }

  private showPayout(): void {
    const [, worth] = zq.cfg.get('NewPeaks').get('Config').conversion
    this.updateLabel('labPayout', payoutOf(this.stepper.count, this.odds) * worth)
  }

  private onStake(): void {
    const { count } = this.stepper
    if (count <= 0) {
      // Reached when the player has no points, as the limit is then 0.
      zq.module.toast('bag.budeweiling', true)
    } else if (TopDuelModel.ins.data.status === TopDuelStatus.guess) {
      // The window stays open until the server accepts the stake; leaveStake then closes it.
      zq.proxy.topDuel.reqGuess(this._vdata.info.role_id, count)
    } else {
      zq.module.toast('peakDuel.weizaijingcaiqijian', true)
    }
  }

  private leaveStake(): void {
    zq.module.toast('peakDuel.xiazhuchenggong', true)
    this.close()
  }
}
