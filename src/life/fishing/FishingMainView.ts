/*
 * Runs the main screen of the contest around one shown ground, whose number decides which server
 * reports, losses and catches are drawn. A ground comes from the view data, from the
 * FishingChangeGround event or from the player's first boat; its report arrives by event or waits
 * in the model until takeReport fetches it, and updateGround then fills the seats. The server is
 * told when the player enters and leaves. Once a second the view redraws its clocks and checks
 * whether a new boat or catch may pop up, using flags it shares with the model.
 */
import type { Message } from '../../../proto'
import { models, UIID } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { Layout, ProgressBar } from '../../engine'
import { YunBasePanel } from '../../events/YunBasePanel'
import { RankComp } from '../../ranks/RankComp'
import { ButtonColumn } from './ButtonColumn'
import type { FishingModel } from './FishingModel'
import { FishingPostionItem } from './FishingPostionItem'
import { FishingVar, groundOf, SEATS, SLOTS, SUPREME, seatOf } from './FishingVar'
import { atlasPicture, waterPicture } from './pictures'
import { RestWindow } from './RestWindow'
import { isFighting } from './takePlace'

const { View, Red, EnterViewType } = FishingVar
const NONE = -1
/** place of the badge, close to the text of the task */
const BESIDE_WORDS = [-8, -10] as const
type Report = Message<'Res_Fishing_Ground'>

/** Shows a fishing ground with its six positions and the buttons of the contest. */
export class FishingMainView extends YunBasePanel<FishingModel, number | undefined> {
  /**
   * NONE until a ground is chosen. Numbers above 0 are real grounds; for others the title shows a
   * substitute text and catches are ignored.
   */
  private shownGround = NONE
  private area = 0
  private readonly buttons = new ButtonColumn(this)
  private readonly rest = new RestWindow(() => this.actModel)
  private isRankOut = true

  override start(): void {
    // While this is set, the model queues the player's better catches for display, and a tap on a
    // ground switches this view instead of opening the module.
    this.actModel.isOpenMainView = true
    this.actModel.gains.isCovered = false
    super.start()
  }

  override onEnable(): void {
    // Enabling can come before the view is shown, and then nothing may pop up yet.
    if (this.isShow) {
      this.showNews()
    }
  }

  /** Shows a new boat first, then new catches, if no battle or other view covers this one. */
  private showNews(): void {
    const { actModel: model, node } = this
    const { gains, newBoat } = model
    // A view hidden in the scene or behind a battle counts as unseen. The boat then keeps waiting
    // in the model, and onSecond tries again.
    const isSeen = node.activeInHierarchy && !isFighting()
    if (isSeen && newBoat > 0) {
      // Cleared before the view opens, since showNews runs each second and would open it again.
      model.newBoat = 0
      model.openView(View.DispatchView, newBoat)
    }
    // Catches are held back while this view is unseen or another window of that id is up. Once the
    // gain display itself is open, that window no longer counts as a cover.
    gains.isCovered = !isSeen || (!gains.isOpen && zq.module.has(UIID.YunyingExtraWin))
    model.checkGainViewPop()
  }

  override onDisable(): void {
    // A view that is merely hidden holds catches back until showNews finds it visible again; one
    // that is no longer valid leaves the queue uncovered.
    this.actModel.gains.isCovered = this.isValid
  }

  override onDispose(): void {
    // A boat still waiting is dropped here, so it doesn't pop up when the view is next opened.
    Object.assign(this.actModel, { isOpenMainView: false, newBoat: 0 })
    this.actModel.reqEnterFishingView(EnterViewType.Leave)
    this.buttons.stop()
  }

  override setViewData(data: number | undefined): this {
    super.setViewData(data)
    // Covers a second opening with another ground while the view is up. Before the first showing
    // the number is just kept, and initShow reads it from the view data.
    if (this.isShow && typeof data === 'number') {
      this.shownGround = data
      this.updateGround()
    }
    return this
  }

  override updateBg(): void {}

  override initEvents(): void {
    this.addEvent('FishingGroundLose', (_, place) => this.onLoss(place))
    this.addEvent('FishingGroundInfo', (_, report) => this.updateGround(report))
    this.addEvent('FishingChangeGround', (_, ground) => this.changeGround(ground))
    this.addEvent('FishingIncomeInfo', (_, bite) => this.onCatch(bite))
    this.addEvent('GlobalCrossDay', () => this.beginRest())
    this.addEvent('LoginSuccess', this.comeBack)
    const open = (view: number, data?: unknown) => () => this.actModel.openView(view, data)
    const taps: { readonly [name: string]: () => void } = {
      taskBtn: open(View.TaskView),
      changeBtn: () => this.openGroundView(),
      baitBtn: open(View.BaitView),
      bagBtn: open(View.PackageView),
      // The ground is read at the moment of the tap, because it can change after the buttons are
      // set up; hence the call of the returned function.
      tanhao: () => open(View.RateView, this.groundId)(),
      btnHelp: () => this.openHelp(),
    }
    for (const [name, onTap] of Object.entries(taps)) {
      // Taps are ignored while the button column isn't idle.
      this.setOnClickButton(name, () => this.buttons.isIdle && onTap())
    }
    this.setOnClickButton('shrinkBtn', () => this.buttons.toggle())
    this.setOnClickButton('btnSwitch', () => this.slideRank(!this.isRankOut))
  }

  override initShow(): void {
    const model = this.actModel
    this.bindRed(model.getRedID(Red.Task), BESIDE_WORDS, 'taskBtn')
    this.bindRed(model.getRedID(Red.Tujian), undefined, 'bagBtn')
    this.bindRed(model.getRedID(Red.Like), undefined, 'btnSwitch')
    if (typeof this._vdata === 'number') {
      this.shownGround = this._vdata
    }
    this.chooseGround()
    // Must follow chooseGround, because the stored report is compared with the ground chosen
    // there. It is drawn further down, by updateGround.
    const report = this.takeReport()
    this.beginRest()
    for (const draw of [this.drawLevel, this.drawExperience, this.drawTask]) {
      this.keepDrawn(draw)
    }
    this.drawTime()
    this.get('rankComp', RankComp)?.setViewData({ ranks: [this.actId] })
    this.slideRank(true)
    this.buttons.begin()
    this.updateGround(report)
    model.reqEnterFishingView(EnterViewType.Enter)
  }

  /** After a new login the server doesn't know that the player looks at this view. */
  private comeBack(): void {
    this.actModel.reqEnterFishingView(EnterViewType.Enter)
    if (this.shownGround > 0) {
      this.actModel.reqGroundInfoByIdx(this.shownGround)
    }
  }

  // ---------------------------------------------------------------- the ground

  get groundId(): number {
    return this.shownGround === NONE ? groundOf(this.firstOwn) : this.shownGround
  }

  set groundId(ground: number) {
    // Assigning a new ground also requests it. changeGround and setViewData write the field
    // directly, since FishingGroundItem sends the request before it hands over the ground.
    if (ground !== this.shownGround) {
      this.shownGround = ground
      this.actModel.reqGroundInfoByIdx(ground)
    }
  }

  /** place of the player's first partner in a boat */
  private get firstOwn(): number {
    const model = this.actModel
    // Without a partner in any slot this asks for slot 0; chooseGround reads a place of 0 as
    // having no boat.
    return model.placeIn(SLOTS.find((slot) => model.partnerIn(slot)) ?? 0)
  }

  private chooseGround(): void {
    // no ground is requested if another view has already done so
    if (this.shownGround === NONE) {
      if (this.firstOwn === 0) {
        this.openGroundView()
      }
      this.groundId = groundOf(this.firstOwn)
    }
  }

  openGroundView(): void {
    // Only asks the server; the window opens when the model receives the list in
    // resFishingGrounds.
    this.actModel.reqGroundBaseInfo()
  }

  /** Takes the report on this ground that arrived before the view was open. */
  private takeReport(): Report | undefined {
    const { groundServerInfo: report } = this.actModel
    // Removed even if it belongs to another ground, so an outdated report can't turn up later.
    this.actModel.groundServerInfo = null
    return report && this.isHere(report) ? report : undefined
  }

  private isHere({ id, fishery_id }: Report): boolean {
    return id === this.actId && fishery_id === this.groundId
  }

  private changeGround(ground: number): void {
    if (ground !== this.shownGround) {
      this.shownGround = ground
      // Uses the report if it is already stored; otherwise the seats are emptied until
      // FishingGroundInfo brings it.
      this.updateGround(this.takeReport())
    }
  }

  private updateGround(report?: Report): void {
    // A late answer for a ground the player has already left must not overwrite the seats of the
    // current one.
    if (report && !this.isHere(report)) {
      return
    }
    const model = this.actModel
    this.area = report?.area ?? this.area
    const isOrdinary = !!report?.area && report.area !== SUPREME
    const name = `${model.text(isOrdinary ? 'ptyc' : 'zzyc')}·${this.groundId}`
    this.updateLabel('groundName', this.groundId > 0 ? name : model.text('wxyc'))
    this.updateImg('waters', waterPicture(model, isOrdinary ? 'bg_1' : 'bg_2'), false)
    for (const seat of SEATS) {
      // A seat missing from the report gets null, which removes an occupant drawn earlier.
      const occupant = report?.place.find(({ idx }) => idx === seat) ?? null
      this.seat(seat)?.setData(this.actId, this.groundId, seat, occupant, isOrdinary)
    }
  }

  private seat(seat: number): FishingPostionItem | null {
    return this.get(`pos${seat}Spr`, FishingPostionItem)
  }

  private onLoss(place: number): void {
    // A place holds both ground and seat. A loss elsewhere needs no redraw, and one here fetches
    // the whole ground again.
    if (groundOf(place) === this.shownGround) {
      this.actModel.reqGroundInfoByIdx(this.shownGround)
    }
  }

  private onCatch({ key, value }: { readonly key: number; readonly value: number }): void {
    if (this.shownGround > 0 && groundOf(key) === this.shownGround) {
      this.seat(seatOf(key))?.showFish(value)
    }
  }

  // ---------------------------------------------------------------- the player

  private drawLevel(): void {
    const { lv } = this.actModel
    this.updateLabel('lvTxt', this.actModel.text('lvDesc', [lv, this.actModel.levelRow(lv)?.name ?? '']))
  }

  private drawExperience(): void {
    const { exp, lv } = this.actModel
    const next = this.actModel.levelRow(lv + 1)
    // The goal never falls below the experience already gained: with 120 points and a next level
    // at 100 the label reads 120/120 and the bar is full. Without a next level the label says so
    // and the bar is full too.
    const need = Math.max(next?.exp ?? 0, exp)
    this.updateLabel('expTxt', next ? `${exp}/${need}` : this.localized('hatch.full'))
    this.get('expBar', ProgressBar, { progress: next ? exp / Math.max(1, need) : 1 })
  }

  private drawTask(): void {
    const model = this.actModel
    const task = model.tasks.find(({ id }) => id === model.showTaskId)
    const state = task ? model.getTaskState(task.id) : 0
    const target = task?.target ?? 1
    // Negative states mark finished tasks and are drawn as complete: with a target of 10 they give
    // 10/10, while a state of 3 gives 3/10 and a bar at 0.3.
    const done = state < 0 ? target : state
    this.updateLabel('taskTxt', `${done}/${target}`)
    this.updateLabel('taskDec', task?.dec ?? '')
    this.get('taskBar', ProgressBar, { progress: done / target })
  }

  private slideRank(isOut: boolean): void {
    // Out means pushed off to the left by the strip's own width: a strip 300 wide is pinned at
    // -300 with its ranking hidden, and at 0 with the ranking shown.
    this.isRankOut = isOut
    const strip = this.get('rankStrip')
    this.get('rankStrip', Layout, { pin: { left: isOut ? -(strip?.width ?? 0) : 0, top: 0 } })
    this.setShown('rankComp', !isOut)
    this.updateImg('btnSwitch.xbg', atlasPicture(this.actModel, `btn_jiantou0${isOut ? 2 : 1}`), false)
  }

  // ---------------------------------------------------------------- updates each second

  override onSecond(): void {
    this.drawTime()
    this.drawRest()
    this.buttons.settle()
    // Checked each second, so that news held back by a battle or window appears soon after that
    // has ended.
    this.showNews()
  }

  private drawTime(): void {
    const left = models.YunModel.getActLeftTime(this.actId)
    const text = this.localized('welfare.huodongshengyushijian')
    this.updateLabel('timeTxt', `${text}${DateUtils.getFormatBySecond3(left, true)}`)
    // The view closes itself once the activity has no time left.
    if (left <= 0) {
      this.close()
    }
  }

  private beginRest(): void {
    // Runs at the first showing and again at each change of day, and redraws at once instead of
    // waiting for the next second.
    this.rest.begin()
    this.drawRest()
  }

  private drawRest(): void {
    const wait = this.rest.next()
    this.setShown('restSpr', this.rest.isResting)
    const time = DateUtils.getFormatBySecond3_2(wait)
    this.updateLabel('restTimeTxt', this.rest.isResting ? `${this.localized('copy.daojishi')}${time}` : '')
  }
}
