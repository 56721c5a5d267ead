/*
 * Covers the game with a dark screen that shows time, battery, network and the progress of the
 * idle battle. `initView` tells the home page that it is covered, starts the effect and fades the
 * parts in; from then on `GlobalPerSecond` drives the display. A long swipe or the
 * `ClosePowerSaving` event closes it. Whatever it dims or hides outside itself has to be given
 * back in `onDispose`.
 */
import { GlobalVar } from '../../app/GlobalVar'
import { Handler } from '../../app/Handler'
import { models, UIID } from '../../app/registry'
import { type BatteryInfo, BatteryUtils } from '../../app/utils/BatteryUtils'
import { StringUtils } from '../../app/utils/StringUtils'
import { zq } from '../../app/zq'
import { Layout, register, type TouchEvent, TouchEventName, tween, type Vec2 } from '../../engine'
import { NetworkUtils } from '../../net/host/NetworkUtils'
import { BaseWinComp, openView } from '../../ui'
import { ExploreModel } from '../ExploreModel'
import { SettingModel } from '../SettingModel'

const EFFECT = 51001067
/** distance in units that a finger has to move to leave the screen */
const SWIPE = 100
const OPAQUE = 255
/** the background and the lamp appear at once; all other parts fade in */
const AT_ONCE = 2
const MOST_DOTS = 6
const DEVICE_SECONDS = 60
/** width of the bar that shows the battery's charge */
const BATTERY_WIDTH = 36
/**
 * A status that isn't listed, or is missing, is drawn as level 1.
 */
const NET_LEVELS: { readonly [status: string]: number | undefined } = { best: 3, good: 2, bad: 1 }
const FIGHTING = { word: 'explore.zhandouzhong', colour: '#f0a24a' } as const
const BEATEN = { word: 'explore.tongguanshibaichongxintiaozhan', colour: '#e8604a' } as const

const two = (value: number): string => String(value).padStart(2, '0')

/** A dark screen with a clock, behind which the idle battle continues. */
export class PowerSavingWin extends BaseWinComp {
  private touchedAt: Vec2 = { x: 0, y: 0 }
  /**
   * Starts below zero so that the first `showProgress` counts as a rise and sets the fighting
   * state, even with no stage passed.
   */
  private passed = -1
  private seconds = 0
  private dots = 0

  /** The screen is already dark. */
  protected override addDarkMask(): void {}

  override initEvents(): void {
    this.addEvent('GlobalPerSecond', this.onSecond)
    this.addEvent('ClosePowerSaving', () => this.close())
    // Only a falsy result, a lost fight, changes the text.
    this.addEvent('GuaJiLose', (_, { result }) => result || this.showState(BEATEN))
    this.node.on(TouchEventName.Start, this.onTouchStart, this)
    this.node.on(TouchEventName.End, this.onTouchEnd, this)
    this.node.on(TouchEventName.Cancel, this.onTouchEnd, this)
  }

  override initView(): void {
    zq.gms.dispatchEvent('GoCloseLeftMenu')
    zq.gms.dispatchEvent('ShowOrHideGameClub', false)
    zq.gms.dispatchEvent('ExploreCoverChange', { is_cover: true })
    // The handler uses `place` before its declaration below. That works because the arrow function
    // reads it only when the first animation has finished; the looping one then follows.
    const once = Handler.create(this, () =>
      zq.display.addSkeleton(EFFECT, place, { actName: 'idle', isAutoPlay: true, loop: true, scale: 3 }),
    )
    const place = this.get('effect')
    const first = { actName: 'effect', isAutoPlay: true, playTimes: 1, scale: 3, playCompeletCall: once }
    zq.display.addSkeleton(EFFECT, place, first)
    this.showTime()
    this.showDevice()
    this.showProgress()
    this.appear()
  }

  private appear(): void {
    // Takes the children that exist at this moment, without the first two, so a node added
    // directly to the window later isn't faded in.
    const late = this.node.children.slice(AT_ONCE)
    for (const node of late) {
      node.opacity = 0
    }
    this.scheduleOnce(() => {
      // The layers turn transparent only after a second, when the other parts begin to appear.
      zq.layerMgr.transparencyLayer(0)
      for (const node of late) {
        tween(node).to(0.5, { opacity: OPAQUE }).start()
      }
    }, 1)
  }

  // ---------------------------------------------------------------- display

  private onSecond(): void {
    this.seconds++
    this.showTime()
    this.showProgress()
    // Counts from 0 to 6 and starts again, so the row of dots is empty once in seven seconds.
    this.dots = (this.dots + 1) % (MOST_DOTS + 1)
    this.updateLabel('labPassOmit', '.'.repeat(this.dots))
    // Battery and network are asked once a minute; `initView` has already done it for the start.
    if (this.seconds % DEVICE_SECONDS === 0) {
      this.showDevice()
    }
  }

  private showTime(): void {
    // The server's time is in seconds and `Date` takes milliseconds. Hours and day follow the time
    // zone of the device.
    const now = new Date(zq.timer.getServerTime() * 1000)
    // `getDay` gives 0 for Sunday, which is written 日 and not as a number.
    const weekday = now.getDay() === 0 ? '日' : StringUtils.translateNumber(now.getDay())
    this.updateLabel('labTime', `${two(now.getHours())}:${two(now.getMinutes())}`)
    this.updateLabel('labDate', `${now.getMonth() + 1}月${now.getDate()}日     星期${weekday}`)
  }

  private showDevice(): void {
    // Both answers come through callbacks that may arrive after the window has closed, hence the
    // checks of `isValid`.
    BatteryUtils.getInfo(Handler.create(this, (info: BatteryInfo) => this.isValid && this.showBattery(info)))
    NetworkUtils.getInfo(({ networkType = '', status = '' }) => {
      if (this.isValid) {
        const kind = networkType === 'wifi' ? 'wifi' : 'xinhao'
        this.updateImg('imgNet', `explore7#${kind}_${NET_LEVELS[status] ?? 1}`)
        this.updateLabel('labNet', networkType)
      }
    })
  }

  private showBattery({ level }: BatteryInfo): void {
    const power = Math.floor(level)
    this.updateLabel('labPower', `${power}%`)
    // A charge of 50 gives 18 of the 36 units. At 2 the result would be 0.72, so the width is held
    // at 1.
    this.get('maskPower', Layout, { width: Math.max(1, (BATTERY_WIDTH * power) / 100) })
  }

  private showProgress(): void {
    const model = ExploreModel.ins
    const { passed } = model
    this.updateLabel('labelExplore', this.localized('explore.jishutgz', [model.guanka]))
    // Only a newly passed stage brings back the fighting text, so after a defeat the text for it
    // stays until the next success.
    if (passed > this.passed) {
      this.passed = passed
      this.showState(FIGHTING)
    }
  }

  private showState({ word, colour }: { word: string; colour: string }): void {
    this.updateLabel('labState', { text: this.localized(word), colour })
    this.updateLabel('labPassOmit', { colour })
  }

  // ---------------------------------------------------------------- leaving

  private onTouchStart({ x, y }: TouchEvent): void {
    this.touchedAt = { x, y }
  }

  private onTouchEnd({ x, y }: TouchEvent): void {
    // Measures the straight line between start and end, not the path of the finger. A move of 60
    // by 80 is exactly 100 and doesn't close the screen yet.
    if (Math.hypot(x - this.touchedAt.x, y - this.touchedAt.y) > SWIPE) {
      this.close()
    }
  }

  override showCloseAnim(onDone: Handler): void {
    // The layers become visible before the fade, so that the game shows through while this window
    // disappears. `onDone` has to run at the end for the closing to go on.
    zq.layerMgr.transparencyLayer(OPAQUE)
    tween(this.node)
      .to(0.2, { opacity: 0 })
      .call(() => onDone.run())
      .start()
  }

  override onDispose(): void {
    // Repeated here so that the layers also return when the window is removed without its closing
    // animation.
    zq.layerMgr.transparencyLayer(OPAQUE)
    SettingModel.ins.setPsSchedule()
    // a fight or a page may cover the home page
    zq.gms.dispatchEvent('ExploreCoverChange', { is_cover: models.CommonModel.guajiIsPause })
    zq.gms.dispatchEvent('ShowOrHideGameClub', true)
    // where it is open already, the player goes on with the window that he has left
    if (GlobalVar.isEnterGame && !zq.module.has(UIID.ExplorePage)) {
      openView('ExplorePage')
    }
  }
}

register('PowerSavingWin', PowerSavingWin)
