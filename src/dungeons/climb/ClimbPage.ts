/*
 * Turns taps, server answers and fight results into the state of a climb's page. A subclass
 * supplies `climb`, from which the page takes its model, requests and view names, while Ascent is
 * told which level to show. Opening the page, claiming a box and finishing a fight all lead to
 * climbOn(). `isChained` holds that back while the victory window goes straight on to the next
 * fight. Stamina has its own path: a full drawing when the number changes, otherwise just the
 * countdown.
 */
import { UIID } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { storage } from '../../framework'
import { RankComp } from '../../ranks/RankComp'
import { BaseWinComp, XButton } from '../../ui'
import { openView, uiidOf } from '../../ui/names'
import { Ascent } from './Ascent'
import { type Climb, isBoxWaiting } from './climbs'
import { layerAt } from './rows'
import { staminaLine } from './staminaLine'

/** Data of a page that opens again after a fight. */
export interface AfterFight {
  /**
   * Counts only together with `fightResult`: both must be true for climbOn() to report a victory
   * to Ascent.
   */
  readonly fromFight?: boolean
  /** won */
  readonly fightResult?: boolean
}

/** The page of a climb: the hero stands before the next floor, and jumps up after a victory. */
export abstract class ClimbPage extends BaseWinComp<AfterFight | undefined> {
  protected abstract readonly climb: Climb

  /** the victory window has begun the next fight */
  private isChained = false
  /**
   * Stamina at the last full drawing, which onSecond() compares with the current value; -1 until
   * drawStamina() has run.
   */
  private shownPower = -1
  private ascent!: Ascent

  protected get model() {
    return this.climb.model()
  }

  /**
   * Ascent has to exist before the listeners and initView(), since both call it without a check.
   */
  override initEvents(): void {
    const { name, requests } = this.climb
    this.ascent = new Ascent(this, this.climb)
    this.setOnClickButton('btnChallenge', this.onChallenge)
    this.setOnClickButton('btnAdd', this.buyStamina)
    this.addEvent('GlobalPerSecond', this.onSecond)
    this.addEvent(`${name}ClickBox`, this.onClickBox)
    this.addEvent(`${name}GetRolePos`, (_, { pos }) => this.ascent.placeHero(pos))
    this.addEvent(`${name}ChallengeNext`, this.onChain)
    this.addEvent('BattleResult', this.onFought)
    // In a chain the page doesn't move when the victory window closes; onFought() catches up once
    // the next result arrives.
    this.addEvent('BattleResultWinClose', () => this.isChained || this.climbOn())
    // line-ups and awards of other pages don't concern the climb
    this.addEvent('ParternFormatPageClose', () => this.isInFront && this.onChallenge())
    this.addEvent('CommonGainWinClose', () => this.isInFront && this.introduce())
    this.onResActionSuc(requests.box, () => this.climbOn(true))
    // The bought amount is told when the purchase request succeeds, not when it is sent.
    this.onResActionSuc(requests.buy, this.tellBought)
    this.registerGuide(`${name}Page.btnChallenge`, 'btnChallenge')
    this.registerGuide(`${name}Page.btnClose`, 'btnClose')
  }

  override initView(): void {
    this.ascent.fadeIn()
    this.keepDrawn(this.drawStamina)
    this.climbOn()
    this.get('rankComp', RankComp)?.setViewData({ ranks: [this.climb.ranking] })
    if (storage.getNumber(this.climb.keys.introduced) === 0) {
      this.introduce()
    }
  }

  /** The page can't be closed during a jump of the hero. */
  override close(): void {
    if (!this.ascent.isJumping) {
      super.close()
    }
  }

  // ---------------------------------------------------------------- the layer

  private climbOn(isForced = false): void {
    // The view data stay as they were at opening, so a later climbOn() passes on the same victory
    // flag; telling whether there is a new floor to jump to is left to Ascent.
    const { fromFight, fightResult } = this._vdata ?? {}
    this.ascent.show(this.model.getLevel(), isForced, !!fromFight && !!fightResult)
    this.isChained = false
  }

  private onChain(): void {
    // Set by the victory window through its ChallengeNext event. The page stays blocked until
    // onFought() unblocks it.
    this.isChained = true
    this.ascent.block(true)
  }

  private onFought(): void {
    // Outside a chain nothing happens here, because BattleResultWinClose then moves the page.
    // climbOn() clears `isChained`, so each further fight needs its own ChallengeNext event.
    if (this.isChained) {
      this.climbOn()
      this.ascent.block(false)
    }
  }

  /** Introduces the next layer when the player comes near it for the first time. */
  protected introduce(): void {
    const { floors, config, keys } = this.climb
    const level = this.model.getLevel()
    // Level 0 has no floor of its own, so floor 1 is read and its order is the one to introduce.
    // From level 1 on it is the order after the current one: a level in order 2 gives next = 3.
    const order = floors().get(level || 1)?.order ?? 0
    const next = level === 0 ? order : order + 1
    // Each layer has its own mark, so it is introduced once. The mark without a number merely
    // stops initView() from asking again.
    const key = `${keys.introduced}_${next}`
    if (order <= config().show && storage.getNumber(key) === 0) {
      openView(`${this.climb.name}ShowPage`)
      storage.set(keys.introduced, 1)
      storage.set(key, 1)
    }
  }

  // ---------------------------------------------------------------- stamina

  private drawStamina(): void {
    this.shownPower = this.model.getCurrentPower()
    this.updateRichText('labPower1', staminaLine(this.climb))
    this.showCoolDown()
  }

  private showCoolDown(): void {
    const left = this.model.getCoolDownTime()
    this.setShown('imgTimeBg', left > 0)
    this.updateLabel('labTime', DateUtils.getFormatBySecond1(left))
  }

  protected onSecond(): void {
    // A gained or spent point changes the text, so everything is redrawn; in other seconds just
    // the clock moves.
    if (this.model.getCurrentPower() !== this.shownPower) {
      this.keepDrawn(this.drawStamina)
    } else {
      this.showCoolDown()
    }
  }

  /** There is no floor above this one. */
  private get isOnTop(): boolean {
    // Level 0 means that nothing has been won yet, so it never counts as the top.
    const level = this.model.getLevel()
    return level > 0 && !this.climb.floors().has(level, 1)
  }

  private buyStamina(): void {
    if (this.isOnTop) {
      zq.module.toast('copy.ytg', true)
    } else {
      zq.module.open(UIID[`${this.climb.name}PowerBuyWin`])
    }
  }

  private tellBought(): void {
    // The proxy stores the amount before sending. Resetting it to 0 keeps a second answer from
    // repeating the toast.
    if (this.model.buyNum > 0) {
      zq.module.toast('copy.ydhtl', true, [this.model.buyNum])
      this.model.buyNum = 0
    }
  }

  // ---------------------------------------------------------------- on to the next floor

  protected onChallenge(): void {
    // The order of the checks decides what the player is told. Missing stamina comes first, and
    // buyStamina() itself answers with the toast at the top. A waiting box comes before the top,
    // so the last box is still pointed out there.
    const { climb, model } = this
    const currLevel = model.getLevel()
    if (model.getCurrentPower() <= 0) {
      this.buyStamina()
    } else if (isBoxWaiting(climb)) {
      zq.module.toast('copy.lqji', true)
    } else if (this.isOnTop) {
      zq.module.toast('copy.ytg', true)
    } else {
      zq.module.open(UIID[`${climb.name}LevelInfoWin`], { currLevel })
    }
  }

  /** A box that can't be claimed yet shows its contents. */
  private onClickBox(): void {
    const { climb, model } = this
    // The box belongs to the last floor of the layer, so that floor's id finds its contents; at
    // level 13 that is floor 20.
    const [, last] = layerAt(climb, model.getLevel())
    if (isBoxWaiting(climb)) {
      climb.proxy().reqReqTowerAward()
    } else {
      zq.module.open(uiidOf(`${climb.name}AwardWin`), { award: climb.boxes().get(last)?.sweep ?? [] })
    }
  }

  /** At the top the button is always grey. */
  greyChallenge(isGrey: boolean): void {
    this.get('btnChallenge', XButton)?.setGrayScale(isGrey || this.isOnTop)
  }
}
