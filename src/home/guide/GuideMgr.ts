import { GuideType } from '../../app/items/GameEnum'
import { LayerType, shared } from '../../app/registry'
import { zq } from '../../app/zq'
import { Component, game, type Node, type TouchEvent } from '../../engine'
import { framework, log, resources } from '../../framework'
import { runAction } from './actions'
import { type ControlOptions, Controls } from './Controls'
import { endHeldFights } from './endHeldFights'
import type { GuideOverlay, NewOpenData } from './events'
import { GuideComp } from './GuideComp'
import { GuideLogicCheck } from './GuideLogicCheck'
import { GuideProgress, NEWBIE_END } from './GuideProgress'
import type { GuideView } from './GuideView'
import { isStepAside } from './isCovered'
import { isTooDear } from './purse'
import { RAISE_HERO } from './rules'
import { isForThisEdition, isItsTime } from './stepChecks'
import type { GuideStepRow } from './tables'

const AGAIN_SECONDS = 0.1
const RESUME_SECONDS = 1.2
const BACK_SECONDS = 0.5
const GRACE_SECONDS = 4
/** milliseconds for which a step waits for its control before other steps may start */
const PATIENCE_MS = 3000
/** milliseconds that a player needs to read a hint */
const READING_MS = 6000

const { chat1, chat6, chat8, finger, fight, weak, dray, lock } = GuideType
const SPOKEN: readonly number[] = [chat1, chat8]
const TALKS: readonly number[] = [chat1, chat6, chat8]
const POINTING: readonly number[] = [finger, fight, weak]

/** The tutorial. It leads the player step by step, and each step points at one control. */
export class GuideMgr extends GuideProgress {
  /** the running step, and the step before it */
  currGuideId: number | null = null
  lastGuideId: number | null = null
  /** false while a new connection must not restart the steps for new players */
  recDealy = true
  isResumeing = false
  /** set by developers: no step begins any more */
  clearFlag = false
  view: GuideOverlay | null = null
  /** the control that the running step points at */
  curTargetForm: Node | null = null
  readonly logic = new GuideLogicCheck()

  /** the step with which a returning player continues, until it has begun */
  private resumed = 0
  private shownId: number | null = null
  private begunAt = Number.NEGATIVE_INFINITY
  /** the connection is back, but the server hasn't sent the state of the battle yet */
  private isComingBack = false
  private readonly controls = new Controls((control) => this.onControl(control))

  init(): void {
    const { gms } = zq
    gms.on('ResumeLoginGuide', this.onResume, this)
    gms.on('GameReconnectSuc', this.onReconnected, this)
    gms.on('LoginSuccess', this.onLogin, this)
    gms.on('GuideShow', this.showGuide, this)
    gms.on('GameServerNetError', this.onLost, this)
    gms.on('ClickGameView', this.checkCloseGuideByCancel, this)
    if (framework.query.get('nopl') === '1') {
      this.superJump = true
      this.resumeGuideId = 0
    }
    this.loadView()
    this.logic.init()
    gms.dispatchEvent('ResumeLoginGuide')
  }

  private loadView(): void {
    resources.loadPrefabNode('gui/guide/GuideView', (node, prefab) => {
      prefab.addRef()
      zq.layerMgr.getLayer(LayerType.Guide).addChild(node)
      this.view = node.getComponent<GuideView>('GuideView')
      if (this.isNewGuide) {
        this.lockView()
      }
      // the home page, or a login, may have requested a step before the tutorial's view was ready
      this.logic.checkGuideByGuanka()
      zq.timer.scheduleOnce(this.goOn, RESUME_SECONDS)
    })
  }

  // ---------------------------------------------------------------- controls

  registerGuide(control: string, node: Node, trigger = true, options?: ControlOptions): void {
    this.controls.register(control, node, trigger, options)
  }

  /** Starts a step that has waited for this control, or points at the control again. */
  private onControl(control: string): void {
    if (!this.isEqualCurGuide(control)) {
      return
    }
    zq.timer.scheduleOnce(() => {
      const step = this.stepOf(this.currGuideId)
      if (step?.control === control && this.shownId === step.id && !isTooDear(step)) {
        this.announce()
      } else if (step?.control === control) {
        this.triggerGuide(step.id)
      }
    }, AGAIN_SECONDS)
  }

  isEqualCurGuide(control: string): boolean {
    return this.stepOf(this.currGuideId)?.control === control
  }

  /** The player has tapped something. */
  onClickGuideComp(target: Node | Component): void {
    if (this.currGuideId === null) {
      return
    }
    const marker = (target instanceof Component ? target.node : target).getComponent(GuideComp)
    if (marker && this.isEqualCurGuide(marker.control)) {
      marker.removeWeekGuide()
      this.triggerNext()
    }
  }

  /** The node of a control on the screen. */
  findControl(control: string | undefined): Node | undefined {
    return this.controls.find(control).find((marker) => marker.enabledInHierarchy)?.node
  }

  // ---------------------------------------------------------------- a step begins

  /** A step is running that other views have to wait for. */
  get isBusy(): boolean {
    return this.currGuideId !== null && !this.isWeakGuide(this.currGuideId)
  }

  /** Seconds that the player still needs to read the present hint; 0 for hints that repeat. */
  get readingTime(): number {
    const { type, repeatable } = this.stepOf(this.currGuideId) ?? {}
    const isRead = type !== weak || repeatable === 1
    return isRead ? 0 : Math.max(0, this.begunAt + READING_MS - game.clock.now()) / 1000
  }

  /** Announcements have to wait: a conversation or a banner covers the screen, or a new player is being led. */
  get isLeading(): boolean {
    const { id = NEWBIE_END, type = 0, control } = this.stepOf(this.currGuideId) ?? {}
    const since = game.clock.now() - this.begunAt
    const isPatient = since < PATIENCE_MS
    return (
      TALKS.includes(type) ||
      (type === lock && since < READING_MS) ||
      (id < NEWBIE_END && (isPatient || this.findControl(control) !== undefined))
    )
  }

  /** Starts a step; false if it can't begin. */
  triggerGuide(id: number, isLogged = true): boolean {
    if (!this.view || !isForThisEdition(id) || this.clearFlag) {
      return false
    }
    if (isLogged) {
      log.business.info(`检测引导:${id}`)
    }
    if (id < NEWBIE_END && this.superJump) {
      log.business.info('已跳过新手引导')
      return false
    }
    const step = this.IsDoneEndId(id) ? null : this.getGuideCfg(id)
    if (!step || !this.mayBegin(step)) {
      return false
    }
    if (step.poor_id && isTooDear(step)) {
      return this.triggerGuide(step.poor_id, isLogged)
    }
    this.begin(step)
    return true
  }

  private mayBegin(step: GuideStepRow): boolean {
    const { id } = step
    const { logic } = this
    const isForPlayer = id >= NEWBIE_END || this.isNewGuide
    if (!isForPlayer || !isItsTime(step) || this.IsDone(id) || !logic.checkChat91000801(id)) {
      return false
    }
    if (step.watched === 1 && logic.mustWait()) {
      return false
    }
    if (logic.checkInGuajiGuide(id)) {
      log.business.info(`延迟触发ID：${id}`)
      return false
    }
    return !(logic.checkGuide99000001(id) || logic.check92000021(id) || logic.check90006001(id))
  }

  private begin({ id, type, popup, record }: GuideStepRow): void {
    if (popup === 1) {
      this.logic.removeAllWin()
    }
    if (this.currGuideId !== id) {
      this.leave()
    }
    this.currGuideId = id
    this.begunAt = game.clock.now()
    this.shownId = null
    if (record) {
      shared.SdkUtils?.burialPoint(record)
    }
    this.isResumeing = false
    if (SPOKEN.includes(type) || POINTING.includes(type)) {
      this.announce()
    }
    if (type !== dray && !POINTING.includes(type)) {
      this.showGuide()
    }
    if (this.readingTime > 0) {
      // other steps may have waited until this one was read
      zq.timer.scheduleOnce(() => this.logic.triggerInGuajiGuide())
    }
  }

  private announce(): void {
    zq.gms.dispatchEvent('GuideTrigger', { guideId: this.currGuideId })
    this.controls.follow(this.stepOf(this.currGuideId))
  }

  /** Shows the step, and stores it as done. */
  showGuide(): void {
    const { currGuideId: id, view } = this
    if (id !== null && this.shownId === id) {
      return
    }
    const step = this.getGuideCfg(id)
    if (!step || !view) {
      this.currGuideId = null
      return
    }
    log.business.info(`触发引导:${id}`)
    this.shownId = step.id
    view.setData()
    if (step.navigation !== 1) {
      zq.gms.dispatchEvent('GoCloseLeftMenu')
    }
    this.act(step)
    this.holdPartners(step)
    this.setDoneId(step.id)
  }

  /** Stops the scrolling of the partners' page while a step points at its first cell. */
  private holdPartners(step: GuideStepRow | null): void {
    if (step?.control === RAISE_HERO) {
      zq.gms.dispatchEvent('PartnerPageScrollView')
    }
  }

  private act({ id, delay = 0, open_window, open_window_2 }: GuideStepRow): void {
    const run = () => {
      runAction(open_window)
      runAction(open_window_2)
    }
    if (delay > 0) {
      zq.timer.scheduleOnce(() => this.currGuideId === id && run(), delay / 1000)
    } else {
      run()
    }
  }

  // ---------------------------------------------------------------- a step ends

  triggerNext(): void {
    const step = this.getGuideCfg(this.currGuideId)
    if (!step) {
      return
    }
    this.clearGuide()
    if (step.follow_id) {
      this.triggerGuide(step.follow_id)
      zq.gms.dispatchEvent('GuideEvent', step.follow_id)
    } else {
      this.logic.triggerOneYuanWeek()
      zq.gms.dispatchEvent('GuideEventOneEnd', step.id)
    }
  }

  /** Ends the step without a following one. */
  clearGuide(): void {
    this.leave()
    zq.timer.scheduleOnce(() => {
      if (this.currGuideId === null) {
        this.announce()
        endHeldFights()
        this.logic.triggerInGuajiGuide()
      }
    })
  }

  private leave(): void {
    const step = this.stepOf(this.currGuideId)
    this.lastGuideId = this.currGuideId ?? this.lastGuideId
    this.currGuideId = null
    this.curTargetForm = null
    this.view?.hide()
    this.holdPartners(step)
  }

  /** Ends a step that may be cancelled by a touch beside its control. */
  private checkCloseGuideByCancel(_: string, { ev }: { ev: unknown }): void {
    const { currGuideId: id, curTargetForm: target } = this
    // the control is covered: the touch is meant for the view above it
    if (!target?.isValid || this.stepOf(id)?.cancel !== 1 || isStepAside()) {
      return
    }
    const { x, y } = ev as TouchEvent
    if (!target.covers(x, y)) {
      log.business.info(`关闭引导：${id}`)
      this.clearGuide()
    }
  }

  // ---------------------------------------------------------------- skipping and coming back

  /** Covers the screen until the next step shows itself. */
  lockView(): void {
    this.view?.lockView()
  }

  /** Skips the running step. */
  jumpCurGuide(): void {
    if (this.currGuideId !== null) {
      this.setDoneId(this.currGuideId)
    }
    this.clearGuide()
    this.view?.close()
  }

  /** Skips all steps for new players forever. */
  jumpNewGuide(): void {
    this.superJump = true
    this.save()
    this.jumpCurGuide()
  }

  /** Continues the tutorial after a login where it ended last time. */
  private onResume(): void {
    this.resumed = this.stepOf(this.resumeGuideId)?.resume_id ?? 0
    zq.timer.scheduleOnce(this.goOn, RESUME_SECONDS)
  }

  private readonly goOn = (): void => {
    const { resumed } = this
    if (resumed && this.view) {
      this.resumed = 0
      this.delRelateGuide(resumed)
      log.business.info('重新登录恢复引导')
      this.isResumeing = true
      this.triggerGuide(resumed)
    }
  }

  private onReconnected(): void {
    this.isComingBack = true
    this.recDealy = false
    zq.timer.scheduleOnce(() => {
      this.recDealy = true
    }, GRACE_SECONDS)
  }

  /** After the login of a new connection the idle fight begins anew: the server doesn't count fights without a connection. */
  private onLogin(): void {
    if (this.isComingBack) {
      this.isComingBack = false
      this.jumpNewGuide()
      zq.timer.scheduleOnce(() => zq.gms.dispatchEvent('ExpForceFight'), BACK_SECONDS)
    }
  }

  private onLost(): void {
    this.jumpCurGuide()
    this.jumpNewGuide()
  }

  // ---------------------------------------------------------------- the banner of a new function

  addGuideNewOpen(data: NewOpenData): void {
    this.view?.addGuideNewOpen(data)
  }

  removeGuideNewOpen(): void {
    this.view?.removeGuideNewOpen()
  }
}
