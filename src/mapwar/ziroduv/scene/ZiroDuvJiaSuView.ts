/*
 * Runs one window for two purchases, chosen by the type it is opened with: hurrying the player's
 * march or reviving the team. initView fills in price and texts, ticks of the war redraw the
 * countdown through showTime, and onClickGo either pays or explains why it can't. update watches
 * for a revival that has reached 0 without taking place, and closeWhenOver shuts the window once
 * the team is in neither state.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { getCfgByCode } from '../../../app/cfg/codes'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { game } from '../../../engine'
import { BaseWinComp, coloured, type XButton, type XToggle } from '../../../ui'
import { TdhwSecondUpdateType, TdhwTeamState } from '../state'
import { ZiroDuvMeetModel } from '../ZiroDuvMeetModel'
import { payHurry, TdhwTipZheType, TipZheMap } from './hurry'
import { warConfig } from './look'

const STALLED = 4000
const USUAL_SHARE = 0.5
const TOO_LATE = 10
const USUAL_PILL = 20108002
const GREEN = '#1d7a52'
const { XingJun, Revive } = TdhwTeamState

/** Sells a faster march, or the revival of the team. */
export class ZiroDuvJiaSuView extends BaseWinComp<{ readonly type: TdhwTipZheType }> {
  static readonly TipZheMap = TipZheMap

  /**
   * While this is 0 a click pays; any other value is the tip shown in place of the payment.
   */
  private btnTipId = 0
  /** time at which the team should have revived, if it hasn't; it is logged once */
  private stalled: number | undefined
  /**
   * Also stops showTime, which would otherwise overwrite the explanation with a countdown at the
   * next tick.
   */
  private isStalledTold = false

  private get type(): TdhwTipZheType {
    return this._vdata.type
  }

  private get isMarch(): boolean {
    return this.type === TdhwTipZheType.XingJun
  }

  private get team() {
    return ZiroDuvMeetModel.ins.getOwnPlayerInfo()?.teamState
  }

  override initEvents(): void {
    this.setOnClickButton('btnNode', this.onClickGo)
    this.addEvent('ZiroDuvSecondUpdate', (_, [kind, , role]) => {
      const { TeamXingJun, Revive: Reviving } = TdhwSecondUpdateType
      // March ticks come with a role and count only for the player; revival ticks are accepted
      // without that test.
      if (kind === Reviving || (kind === TeamXingJun && String(role) === ZiroDuvMeetModel.ins.ownPlayerId)) {
        this.showTime()
      }
    })
    this.addEvent('ZiroDuvInfoUpate', this.closeWhenOver)
  }

  override initView(): void {
    const { speed_up_cost, revive_item } = warConfig()
    // The cost is a pair of item code and amount; both fall back to 0 when the configuration has
    // none.
    const [code = 0, count = 0] = (this.isMarch ? speed_up_cost : revive_item) ?? []
    this.updateImg('costIcon', CfgUtils.getIconByCode(code))
    this.updateLabel('costNum', count)
    const kind = this.isMarch ? 'march' : 'revive'
    this.updateLabel('titleLabe', this.localized(`ziroduvmeet.${kind}Title`))
    this.updateLabel('cLabel', this.localized(`ziroduvmeet.${kind}Time`))
    this.partAt<XButton>('btnNode', 'XButton')?.setBtnLabel(this.localized(`ziroduvmeet.${kind}Now`))
    this.updateRichText('topText', this.isMarch ? this.marchWords() : this.reviveWords())
    const toggle = this.partAt<XToggle>('tgAuto', 'XToggle')
    toggle?.setOnClickToggle(({ isChecked }: { isChecked: boolean }) => {
      // The choice is kept per type in the shared TipZheMap, so it outlives this window and sets
      // the toggle when it opens again.
      TipZheMap[this.type] = isChecked
    })
    if (toggle) {
      toggle.isChecked = !!TipZheMap[this.type]
    }
    this.showTime()
  }

  private marchWords(): string {
    // The share is turned into a percentage: 0.5 is shown as 50.
    return this.localized('ziroduvmeet.marchSaves', Math.round(100 * (warConfig().speed_up_time ?? USUAL_SHARE)))
  }

  private reviveWords(): string {
    const lives = ZiroDuvMeetModel.ins.getOwnPlayerInfo()?.lives ?? 0
    return this.localized('ziroduvmeet.reviveSaves', [coloured(lives, GREEN), this.pill])
  }

  private get pill(): string {
    return getCfgByCode(warConfig().revive_item?.[0] ?? USUAL_PILL)?.name ?? ''
  }

  // ---------------------------------------------------------------- time

  private showTime(): void {
    const { state, time = 0 } = this.team ?? {}
    if ((state !== XingJun && state !== Revive) || this.isStalledTold) {
      return
    }
    this.updateLabel('tLabel', DateUtils.getFormatBySecond3_2(Math.max(0, time)))
    // With the fallback of 10, a march with 10 seconds left can still be hurried; at 9 the button
    // turns grey and a tip is chosen for its click.
    if (state === XingJun && time < (warConfig().speed_up_min_time ?? TOO_LATE)) {
      this.btnTipId = warConfig().tips_3 ?? 0
      this.partAt<XButton>('btnNode', 'XButton')?.setGrayScale(true)
    }
    if (state === Revive && time <= 0) {
      // Only the first tick at 0 sets the moment; later ones must not restart the wait.
      this.stalled ??= game.clock.now()
    }
  }

  override update(): void {
    // Stalled at 10000, the text changes once the clock passes 14000. The team normally leaves the
    // revival state before that, and closeWhenOver shuts the window.
    if (this.stalled !== undefined && !this.isStalledTold && game.clock.now() - this.stalled > STALLED) {
      this.isStalledTold = true
      const words = ZiroDuvMeetModel.ins.hasRefuge
        ? this.localized('ziroduvmeet.revivesWith', this.pill)
        : this.localized('ziroduvmeet.noRefuge')
      this.updateLabel('tLabel', words)
    }
  }

  private closeWhenOver(): void {
    const state = this.team?.state
    // A missing team has no state and closes the window too.
    if (state !== XingJun && state !== Revive) {
      this.close()
    }
  }

  // ---------------------------------------------------------------- paying

  private onClickGo(): void {
    if (this.btnTipId) {
      zq.module.toast(this.btnTipId)
    } else {
      payHurry(this.type)
    }
  }
}
