/*
 * Sells the next pack and plays the light that reveals its factor. A tap sets _delayUpdate and
 * starts the payment; when the model reports a new step, playDraw runs the light to the place of
 * the factor, and end unlocks the view, draws the next pack and opens the award. An award that
 * arrives earlier is held in _resAward until then. If the payment fails, the prompt closes or no
 * message comes, stopWaiting ends the wait instead.
 */
import { Ask } from '../../../../proto'
import type { ChargeConfigRow } from '../../../app/cfg/rows'
import { Claim } from '../../../app/claims'
import { GameUtils } from '../../../app/items/GameUtils'
import { models, UIID } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { game, stopTweens, tween } from '../../../engine'
import { storage } from '../../../framework'
import type { Award } from '../../../items/gain/award'
import { BaseItem, priceDigits, XButton, XToggle } from '../../../ui'
import { shine } from '../../../ui/display/shine'
import { YunBasePanel } from '../../YunBasePanel'
import { SpringRecordPanel } from '../records/SpringRecordPanel'
import { type CatConfig, HUNDREDTHS, type Yunying55Model, Yunying55Val } from './Yunying55Model'

const TARGETS = 1
const DUE = 50000001
/**
 * Number of places on the ring; run wraps around at it, so the prefab needs nodes slot0 to slot7.
 */
export const SLOTS = 8
const MOST_LAPS = 5
const [STEP, REST, BLINK] = [0.05, 0.5, 0.1] as const
/** seconds without a message after which the view no longer waits for a payment */
const PATIENCE = 5
/** all requests that can buy a pack */
const PURCHASES = [Ask.gmCharge, Ask.payWithVouchers, Ask.payWithCoupons, Ask.buyForThings] as const

/** Gives a factor as it is written in the names of pictures. */
export const rateOf = (times: number | string): string => String(times).replace('.', 'd')

/**
 * Sells packs one after the other. A light runs around a ring, and its last place sets the factor for the awards of the pack.
 */
export class YunYing55View extends YunBasePanel<Yunying55Model> {
  /** true from the tap until the light has stopped */
  private _delayUpdate = false
  /**
   * True only while the light moves, so it is narrower than _delayUpdate, which also covers the
   * wait for the payment.
   */
  private isRunning = false
  /**
   * Set once an alert has been seen during this wait; it shortens the patience after the alert
   * closes.
   */
  private hasPrompt = false
  private waited = 0
  private _resAward: Award | null = null

  protected override get config(): CatConfig {
    return super.config as CatConfig
  }

  override updateBg(): void {
    this.updateImg('bg', `picture@yunying/draws/${this.config.all_convert ?? this.actId}`)
  }

  override initEvents(): void {
    this.addEvent(`Yunying55Draw_${this.actId}`, () => this.playDraw())
    this.addEvent('Yunying55Award', (_, award) => this.holdAward(award))
    // Drops a held award when the gain window of this event closes, so that it is not opened
    // later.
    this.addEvent('CommonGainWinClose', (_, { type }) => {
      if (type === this.actId) {
        this._resAward = null
      }
    })
    for (const request of PURCHASES) {
      this.onResActionFail(request, this.stopWaiting)
    }
    this.setSchedule(() => this._delayUpdate && this.watchPayment(), 1)
    this.setOnClickButton('btnDraw', this.onClickDraw)
    this.setOnClickButton('btnTarget', () =>
      models.YunModel.openOperateExtra(this.actId, TARGETS, { actId: this.actId, decKey: 'act.choujiang' }),
    )
    this.setOnClickButton('tubiao1', () => zq.module.open(Number(this.config.skip_1)))
    this.setOnClickButton('btnRate', () => zq.module.open(UIID.Yunying55RateWin, this.actId))
  }

  override initShow(): void {
    const { peri_record: recordId = 0, skip_1 } = this.config
    // Passed as a function so that the record panel reads the current state whenever it asks.
    this.get('recordPanel', SpringRecordPanel)?.setData({ actId: this.actId, recordId, isHeld: () => this.isRunning })
    this.setShown('tubiao1', !!skip_1)
    this.bindRed(this.setRedId(Yunying55Val.Red.target), undefined, 'btnTarget')
    this.get('checkBox', XToggle, { isChecked: this.isSkipped })?.setOnClickToggle(
      ({ isChecked }: { isChecked: boolean }) => storage.set(this.skipKey, isChecked ? '1' : '0'),
    )
    this.setShown('imgLight', false)
    this.setWaiting(false)
    this.keepDrawn(this.drawOffer)
    this.showTimeLeft('labTime')
  }

  private get skipKey(): string {
    return `${StorageKey.Yunying55Jump}_${this.actId}`
  }

  private get isSkipped(): boolean {
    return storage.get(this.skipKey) === '1'
  }

  // ---------------------------------------------------------------- drawing

  /** Draws the next pack. The old one stays until the light has stopped. */
  private drawOffer(): void {
    // Without this the next pack would replace the old factors on the ring while the light still
    // runs towards one of them. The method end draws the offer afterwards.
    if (this._delayUpdate) {
      return
    }
    const { actModel: model } = this
    this.showTarget()
    for (const [slot, times] of (model.next?.times ?? []).entries()) {
      // Hundredths become a factor in the spelling of the pictures: 150 gives 1.5 and then "c1d5".
      this.updateLabel(`labTimes${slot}`, `c${rateOf(times / HUNDREDTHS)}`)
    }
    // When all packs are bought, next falls back to the last pack, so its price must not be shown
    // again.
    this.updateLabel('labPrice', model.isAllChargeDone ? 's' : priceDigits(this.charge))
    this.get('btnDraw', XButton, { interactable: !model.isAllChargeDone })
    this.updateRichText('richNum', this.localized('yunying.shengyuzhaocai', [model.remainCnt]))
  }

  private get charge(): Partial<ChargeConfigRow> {
    return models.ChargeModel.getChargeCfg(this.actModel.next?.charge_id ?? 0) ?? {}
  }

  private showTarget(): void {
    const { actModel: model } = this
    const featured = model.targets.filter(({ show }) => show)
    // Takes the first featured target that is not claimed yet, or the last one when all are
    // claimed.
    const row = featured.find((one) => model.getTargetState(one) !== Claim.claimed) ?? featured.at(-1)
    const [next, isDue, areClaimed] = [model.getNextNum(), model.checkTargetGain(), model.checkTargetAllGain()]
    this.get('baseItem', BaseItem, { data: GameUtils.createOneProp(row?.show?.[0]), canClick: false })
    // after the last target there is no next number
    this.updateLabel('labTarget', areClaimed || next === 0 ? model.steps : `${model.steps}/${next}`)
    this.setShown('imgGot', areClaimed && !isDue)
    this.setShown('getEff', isDue)
    shine(this.get('getEff'), isDue ? DUE : 0)
  }

  // ---------------------------------------------------------------- buying

  private onClickDraw(): void {
    const { next, isAllChargeDone } = this.actModel
    if (next && !isAllChargeDone && !this._delayUpdate) {
      // With the animation skipped there is no wait, so new data are drawn and the award opens as
      // soon as they arrive.
      this.setWaiting(!this.isSkipped)
      models.ChargeModel.getGiftByChargeId(next.charge_id, 0)
    }
  }

  /**
   * Each change of the wait also restarts the count of watchPayment.
   */
  private setWaiting(isWaiting: boolean): void {
    Object.assign(this, { _delayUpdate: isWaiting, hasPrompt: false, waited: 0 })
    this.setShown('unClickNode', isWaiting)
  }

  /** Called when a payment was refused, cancelled or impossible. A later payment still starts the light. */
  private stopWaiting(): void {
    // A running light means that the payment went through, so only end may finish it.
    if (this._delayUpdate && !this.isRunning) {
      this.end()
    }
  }

  /** Called every second: ends the waiting for a payment if the prompt was closed or no message arrives. */
  private watchPayment(): void {
    if (zq.module.has(UIID.AlertWin)) {
      this.hasPrompt = true
      // An open prompt stops the clock. Without a prompt the sixth check gives up (6 > 5); after a
      // prompt has closed, the second one does (2 > 1).
      this.waited = 0
    } else if (++this.waited > (this.hasPrompt ? 1 : PATIENCE)) {
      this.stopWaiting()
    }
  }

  // ---------------------------------------------------------------- the light

  private playDraw(): void {
    const { actModel: model } = this
    // The place is the index of the drawn factor in the pack just bought. It is -1 if the pack or
    // the factor is unknown, and the first match if a factor appears twice.
    const slot = model.bought?.times.indexOf(model.get(Yunying55Val.Keys.lastGearRate) ?? 0) ?? -1
    if (this.isSkipped || slot < 0 || !this.node.activeInHierarchy) {
      this.stopWaiting()
      return
    }
    // Locks the view again, since a payment can arrive after the wait was given up.
    this.setWaiting(true)
    this.isRunning = true
    const light = this.setShown('imgLight', true)
    if (light) {
      // Removes blinking left over from an earlier run, which could have stopped at a low opacity.
      stopTweens(light)
      light.opacity = 255
      // Calls itself after each blink and stops by itself once isRunning is false.
      const blink = () =>
        this.isRunning && tween(light).to(BLINK, { opacity: 90 }).to(BLINK, { opacity: 255 }).call(blink).start()
      blink()
    }
    // The light starts at place 0, which counts as the first step. For slot 2 and a chance of 0.5
    // there are 2 full laps, so left is 3 + 16 = 19 and the last place is 18 % 8 = 2.
    this.run(0, slot + 1 + SLOTS * Math.floor(MOST_LAPS * game.chance()))
  }

  private run(slot: number, left: number): void {
    // A step that was already scheduled can still fire after end, for example when the view was
    // covered.
    if (!this.isRunning) {
      return
    }
    const place = this.get(`slot${slot}`)
    if (place) {
      this.get('imgLight')?.setPosition(place.x, place.y)
    }
    if (left > 1) {
      this.scheduleOnce(() => this.run((slot + 1) % SLOTS, left - 1), STEP)
    } else {
      this.scheduleOnce(() => this.end(), REST)
    }
  }

  /**
   * The order matters: drawOffer returns early while _delayUpdate is set, so the wait is cleared
   * before the offer is drawn.
   */
  private end(): void {
    this.isRunning = false
    this.setShown('imgLight', false)
    this.setWaiting(false)
    this.keepDrawn(this.drawOffer)
    this.showAward()
  }

  private holdAward(award: Award): void {
    if (award.type === this.actId) {
      this._resAward = award
      // During the wait the award would give away the factor before the light stops, so end shows
      // it later.
      if (!this._delayUpdate) {
        this.showAward()
      }
    }
  }

  private showAward(): void {
    const { _resAward: award } = this
    // Cleared before the window opens, so that a later call from end or onDispose does not open
    // the same award twice.
    this._resAward = null
    if (award) {
      zq.module.open(UIID.Yunying55GainWin, award)
    }
  }

  /** Ends the animation and shows the award when the view is covered. */
  override onPause(): void {
    super.onPause()
    if (this._delayUpdate) {
      this.end()
    }
  }

  override onDispose(): void {
    // An award still held when the view goes away is shown now, as no later step of the light
    // would do it.
    this.showAward()
  }
}
