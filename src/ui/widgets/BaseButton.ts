import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { Handler } from '../../app/Handler'
import { Tap } from '../../app/Tap'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { Button, game, register, type TouchEvent } from '../../engine'
import { log } from '../../framework/log'
import { type Offset, RdComp } from '../red/RdComp'
import './events'

/** how a handler is run: by a tap, by a long press that ends, or while the finger is still down */
const PressMode = { CLICK: 0, RELEASED: 1, HELD: 2 } as const
const PRESS_ZOOM = 0.92
/** ms between two taps on buttons that cost something, pay, or ask other players: faster taps count as one */
const BETWEEN_TAPS = 500
/** milliseconds between two looks for an answer */
const SOON = 100
/** a finger that moves no further than this rests */
const STEADY = 12
/** taps that the tutorial allows during a fight */
const ALWAYS_QUICK = new Set(['btnJump', 'btnJump2'])

interface Press {
  handler: Handler
  arg: unknown
}

/**
 * The base of every button: press zoom, click sound, long press, cool-down, tutorial, badge. A button whose tap has sent a
 * request takes no other tap until the request is done, refused or lost.
 */
export class BaseButton extends Button {
  static override readonly saved = ['isPlaySound', 'blockAfterMove']
  isPlaySound = true
  /** a touch that moved does not click */
  blockAfterMove = false
  /** for requests that may be sent again and again, faster than the server answers */
  isQuick = false
  /** says why a tap does nothing during a fight of the tutorial */
  showQuickClick = false
  override zoom = PRESS_ZOOM
  /** runs the work of a tap; a widget around the button can replace it to add checks */
  around = (act: () => void): void => act()

  private click: Press | null = null
  private long: (Press & { isHeld: boolean }) | null = null
  private touchTime = Number.NaN
  private clickTime = Number.NEGATIVE_INFINITY
  private coolDuration = 0
  private hasMoved = false
  /** the finger rests for so long that it doesn't tap */
  private isLong = false
  /** the last one that did something */
  private tap: Tap | null = null

  setOnClickHandler(handler: Handler, arg?: unknown, mode?: boolean | number): this {
    const press = { handler, arg }
    if (mode === true || mode === PressMode.RELEASED || mode === PressMode.HELD) {
      release(this.long, handler)
      this.long = { ...press, isHeld: mode === PressMode.HELD }
    } else {
      release(this.click, handler)
      this.click = press
    }
    return this
  }

  /** whether a tap would do anything */
  get isHeard(): boolean {
    return (this.click ?? this.long) !== null || this.onClick.hasListeners || this.node.has('click')
  }

  removeOnClickHandler(): this {
    release(this.click)
    release(this.long)
    this.click = null
    this.long = null
    return this
  }

  /** the least time between two taps, in milliseconds */
  addCoolTimer(milliseconds = BETWEEN_TAPS): this {
    this.coolDuration = milliseconds
    return this
  }

  /** Doesn't wait for answers: levels by a long press, chat, spells. */
  setQuick(isQuick = true): this {
    this.isQuick = isQuick
    return this
  }

  setClickEnable(isEnabled: boolean, _greyed?: boolean): this {
    this.interactable = isEnabled
    return this
  }

  setPlayBtnSound(isOn: boolean): this {
    this.isPlaySound = isOn
    return this
  }

  /** @public */
  setCommonAnim(): this {
    this.zoom = PRESS_ZOOM
    return this
  }

  clearBtnAnim(): this {
    this.zoom = 1
    return this
  }

  // ---------------------------------------------------------------- red dot

  private get badge(): RdComp {
    return this.node.getComponent(RdComp) ?? this.node.addComponent(RdComp)
  }

  bindRed(ids: number | readonly number[], offset?: Offset): this {
    this.badge.setRedIDs(ids).setOffset(offset)
    return this
  }

  showRed(value: number | boolean, offset?: Offset): this {
    const count = Number(value)
    const { badge } = this
    badge.rdChange(null, count)
    if (count > 0) {
      badge.setOffset(offset)
    }
    return this
  }

  /** As `showRed`, for possible growth. */
  showGrowth(value: number | boolean, offset?: Offset): this {
    this.badge.growthChange(Number(value)).setOffset(offset)
    return this
  }

  // ---------------------------------------------------------------- touches

  private get coolsFor(): number {
    return Math.max(0, this.clickTime + this.coolDuration - game.clock.now())
  }

  private get isWaiting(): boolean {
    return !this.isQuick && this.tap?.isOpen === true
  }

  /** An answer may come at any moment. */
  protected override get busyFor(): number {
    return this.isWaiting ? SOON : this.coolsFor
  }

  /** Runs the work of a tap; its requests belong to this tap. */
  private tapped(act: () => void): void {
    this.tap = new Tap(this).run(act)
  }

  protected override onTouchStart(event: TouchEvent): void {
    super.onTouchStart(event)
    this.hasMoved = false
    if (!this.interactable || !this.enabledInHierarchy || this.coolsFor > 0) {
      return
    }
    this.touchTime = game.clock.now()
    this.isLong = false
    this.unschedule(this.onHeld)
    if (this.long) {
      this.scheduleOnce(this.onHeld, CfgUtils.getLongPressTime(1) / 1000)
    }
  }

  protected override onTouchMove(event: TouchEvent): void {
    super.onTouchMove(event)
    this.hasMoved ||= Math.hypot(event.x - event.startX, event.y - event.startY) > STEADY
    if (this.blockAfterMove) {
      this.unschedule(this.onHeld)
    }
  }

  protected override onTouchEnd(event: TouchEvent): void {
    this.unschedule(this.onHeld)
    super.onTouchEnd(event)
  }

  protected override onTouchCancel(event: TouchEvent): void {
    this.unschedule(this.onHeld)
    super.onTouchCancel(event)
  }

  /** Told by frames, not by the clock: while a busy phone draws a long one, a finger that only taps seems to rest. */
  private readonly onHeld = (): void => {
    this.isLong = true
    if (this.long?.isHeld && !this.isWaiting) {
      this.tapped(() => this.run(this.long))
    }
  }

  protected override clicked(event: TouchEvent): void {
    if (this.hasMoved && this.blockAfterMove) {
      return
    }
    if (this.busyFor > 0 || Number.isNaN(this.touchTime)) {
      this.tap?.explain()
      this.refuse(this.busyFor)
      return
    }
    if (zq.guide?.logic?.isFightQuickClick && !ALWAYS_QUICK.has(event.target.name)) {
      this.refuseQuickClick()
      return
    }
    this.clickTime = game.clock.now()
    this.touchTime = Number.NaN
    if (!this.isLong) {
      this.around(() =>
        this.tapped(() => {
          super.clicked(event)
          this.run(this.click)
        }),
      )
      if (this.isPlaySound) {
        zq.sound?.playEffect('ui_currency_btnclick')
      }
    } else if (!this.long?.isHeld) {
      this.tapped(() => this.run(this.long))
    }
    zq.guide?.onClickGuideComp(this)
    zq.gms.dispatchEvent('ClickBaseButton')
  }

  private refuseQuickClick(): void {
    const tip = this.showQuickClick ? zq.cfg.get('Tips')?.get('Tips')?.get(Tip.patience) : null
    if (tip) {
      zq.module.toast(tip.dec)
    }
  }

  private run(press: Press | null): void {
    try {
      press?.handler.runWith([press.arg])
    } catch (error) {
      log.business.error(`the button "${this.node.name}" failed`, error)
    }
  }

  override onDestroy(): void {
    this.removeOnClickHandler()
  }
}

/** the handler of before is not run again, unless it is the new one as well */
function release(press: Press | null, next?: Handler): void {
  if (press !== null && press.handler !== next) {
    press.handler.recover()
  }
}

register('BaseButton', BaseButton)
