/*
 * Tempers one piece again and again, with one request at a time, until a wanted line turns up or
 * the run can't go on. step asks AutoWish.check whether another temper is possible; send then puts
 * out the request, the PartnerLvUpdate event serves as its answer, and after a pause goOn leads
 * back to step. The flags isRunning and isSent guard this loop, and stopAuto resets them. The
 * wishes, the lowest quality and the mode are loaded when the window opens and stored when it
 * closes.
 */
import { Ask } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { models, UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { Tip } from '../../app/tips'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { ProgressBar } from '../../engine'
import { storage } from '../../framework'
import { headOf } from '../../items/headOf'
import { BaseItem, BaseWinComp, ComBuyButton, SkeletonComponet, XButton, XList } from '../../ui'
import type { EquipVO } from '../EquipVO'
import { bonusOf, mainAttribute, mostBonus } from '../gear/lines'
import { ownerOf, partOf } from '../gear/plan'
import { AutoWish } from './AutoWish'
import { type Candidate, CuiLianAutoMadeAttrItem } from './autoCells'
import { slotsOf } from './TemperSlot'
import { drawHoldings, isAllLocked, pointAt, temperConfig, temperCost, temperOnceAgreed } from './tempering'

const AUTO = Ask.temperByItself
const RUNNING = 51000016
/** number of taps during a run after which a finger shows the stop button */
const TAPS = 10
/** modes after a hit: lock the line and go on, or stop */
const Mode = { locking: 1, stopping: 2 } as const
const MODE_KEY = 'clModel'
const QUALITY_KEY = 'clQuaSelect'

/** Tempers a piece automatically, until it has the lines that the player wants. */
export class CuiLianAutoMadeWin extends BaseWinComp<EquipVO> {
  private piece!: EquipVO
  private readonly wish = new AutoWish()
  private isLocking = false
  private _isRunning = false
  /** a request has no answer yet */
  private isSent = false
  private taps = 0

  private get isRunning(): boolean {
    return this._isRunning
  }

  /** Starts or stops the run. The screen saver is off while the run goes on, since the player watches it. */
  private set isRunning(isOn: boolean) {
    this._isRunning = isOn
    models.SettingModel.isOpenSaving = !isOn
  }

  override onDispose(): void {
    // isOpenSaving belongs to a shared model and would stay false if the window went away during a
    // run without close.
    this.isRunning = false
  }

  override initEvents(): void {
    // Wraps a tap so that the marks of lightHits vanish first. The methods are handed over
    // unbound, hence the call with this.
    const free = (tap: () => void) => () => {
      this.clearLights()
      tap.call(this)
    }
    this.setOnClickButton('btnSure', this.onSure)
    this.setOnClickButton('btnXiaLa', free(this.switchQualities))
    this.makeButton('rateShow', free(this.switchQualities))
    this.setOnClickButton('btnChangeModel', free(this.switchMode))
    this.setOnClickButton('btnReturn', this.onReturn)
    this.makeButton('nodeNoClick', () => this.clearLights())
    this.makeButton('nodeAutoIng', this.onBusyTap)
    this.addEvent('PartnerLvUpdate', (_, { code }) => this.onPartner(code))
    // Without this, a failed request would leave the run waiting with isSent still true.
    this.onResActionFail(AUTO, this.stopAuto)
  }

  override initView(): void {
    // The owner's card is asked for the piece first; the window's data serves only if the card or
    // the piece isn't found there.
    this.piece = models.CardModel.getCard(ownerOf(this._vdata).code)?.getEquip(partOf(this._vdata)) ?? this._vdata
    const { quench_prefect = [] } = temperConfig()
    this.isLocking = storage.getNumber(MODE_KEY, Mode.stopping) !== Mode.stopping
    this.get('lst', XList)?.setClickListener(({ itemData }: { itemData: Candidate }) => this.onCandidate(itemData))
    const qualities = this.updateXList('lstCheck', quench_prefect)
    // A cleared selection has a negative place. It must not reach onQuality, which would take it
    // as the lowest quality and let close store it.
    qualities.setSelectHandler((_: unknown, place: number) => place >= 0 && this.onQuality(place))
    const wanted = storage.getJson<{ readonly [id: string]: boolean }>(this.wishKey) ?? {}
    for (const [id, isWanted] of Object.entries(wanted)) {
      // attributes that the tables no longer have are not wanted, since the run would never find them
      this.wish.attributes.set(Number(id), isWanted && zq.cfg.get('Equip').get('EquipQuench').has(Number(id)))
    }
    // With nothing stored, the highest quality is selected: five names in quench_prefect give
    // place 4. The wishes have to be loaded before this, because onQuality draws the candidates
    // from them.
    qualities.selectedId = storage.getNumber(this.qualityKey, quench_prefect.length - 1)
    drawHoldings(this)
    this.updateXList('lstAttr', slotsOf(this.piece))
    this.keepDrawn(this.drawPiece)
    this.keepDrawn(this.drawCosts)
    this.drawMode()
  }

  /**
   * Owner code and part joined as text: owner 1024 and part 3 give "10243". The stored choices
   * thus belong to the place and not to the piece, so another piece worn there takes them over.
   */
  private get place(): string {
    return `${ownerOf(this._vdata).code}${partOf(this._vdata)}`
  }

  private get qualityKey(): string {
    return QUALITY_KEY + this.place
  }

  private get wishKey(): string {
    return StorageKey.CuiLian + this.place
  }

  override close(): void {
    // Stops the run and stores the choices once; a repeated call while the window is closing skips
    // this.
    if (!this.isClosing) {
      this.isRunning = false
      models.CombatModel.refreshCombatInterest()
      storage.set(MODE_KEY, this.isLocking ? Mode.locking : Mode.stopping)
      storage.set(this.qualityKey, this.wish.quality)
      // The numeric keys of the map become strings here, which is why initView turns them back
      // with Number.
      storage.set(this.wishKey, Object.fromEntries(this.wish.attributes))
    }
    super.close()
  }

  private onReturn(): void {
    zq.module.open(UIID.CuiLianMadeWin)
    this.close()
  }

  // ---------------------------------------------------------------- drawing

  private drawPiece(): void {
    const { piece } = this
    // The flag is set on a clone, so that the piece itself doesn't carry it into other views.
    const item = this.get('BaseItem', BaseItem, { data: piece.clone().carry({ lvVisible: false }) })
    item?.setRoleIcon(headOf(ownerOf(piece)))
    item?.setClick(() => this.onReturn(), this)
    this.updateLabel('lbName', { text: piece.name, colour: CfgUtils.getQualityColor(piece.cfg?.quality ?? 0) })
    const [bonus, most] = [bonusOf(piece), mostBonus(piece)]
    const words = [mainAttribute(piece)?.name, MathUtls.toOneSimple(bonus)]
    this.updateLabel('lbBarTxt', this.localized('equip.gjj', words))
    // A limit of 0 would make this a division by zero, so the bar stays empty then. A bonus of 30
    // with a limit of 120 gives 0.25.
    this.get('barx', ProgressBar, { progress: most > 0 ? bonus / most : 0 })
  }

  private drawCandidates(): void {
    const { piece, wish } = this
    // A line that has been locked drops out of the wishes here, so check no longer takes it for a
    // hit and a locking run can go on for the others. Once the last wanted attribute is locked,
    // check answers nothingWanted and the run ends.
    wish.forgetLocked(piece)
    const locked = new Set(piece.getMeta('attribute_list').flatMap(({ key, is_lock }) => (is_lock ? key : [])))
    // Copied first, because sort works in place and would reorder the rows of the table.
    const rows = [...zq.cfg.get('Equip').get('EquipQuench').values].sort((a, b) => (a.order ?? 0) - (b.order ?? 0))
    const candidates = rows.map(({ id }): Candidate => {
      return { id, quality: wish.quality, isLocked: locked.has(id), isWanted: wish.attributes.get(id) === true }
    })
    this.updateXList('lst', candidates)
    this.setShown('lbLockTxt', isAllLocked(piece))
  }

  private drawMode(): void {
    const mode = this.isLocking ? Mode.locking : Mode.stopping
    this.updateLabel('lbModeTip', temperConfig().quench_mode?.[mode] ?? '')
  }

  private drawCosts(): void {
    const { piece, isRunning } = this
    this.get('btnSure', ComBuyButton)
      ?.setCost(isAllLocked(piece) ? [] : temperCost(piece))
      .setActionText(this.localized(isRunning ? 'equip.cancalAuto' : 'equip.autoCl'))
  }

  // ---------------------------------------------------------------- wanted lines

  private onCandidate({ id, isLocked }: Candidate): void {
    this.clearLights()
    if (!isLocked) {
      // An attribute that isn't in the map yet gives undefined, so the first tap makes it wanted.
      this.wish.attributes.set(id, !this.wish.attributes.get(id))
      this.keepDrawn(this.drawCandidates)
    }
  }

  private switchQualities(): void {
    this.showQualities(!this.get('boxCheck')?.active)
  }

  private showQualities(isShown: boolean): void {
    this.setShown('boxCheck', isShown)
    this.get('btnXiaLa', XButton)?.setBgImage(`research1#btn_zhankai0${isShown ? 1 : 2}`)
  }

  private onQuality(place: number): void {
    this.clearLights()
    this.wish.quality = place
    const text = temperConfig().quench_prefect?.[place] ?? ''
    this.updateLabel('lbQuaDec', { text, colour: CfgUtils.getQualityColor(place) })
    this.showQualities(false)
    this.keepDrawn(this.drawCandidates)
  }

  private switchMode(): void {
    this.isLocking = !this.isLocking
    this.drawMode()
  }

  // ---------------------------------------------------------------- the run

  private onSure(): void {
    if (this.isRunning) {
      this.stopAuto()
    } else {
      this.clearLights()
      this.step()
    }
  }

  /**
   * Sends the next temper or ends the run. The check comes before each request, the first
   * included, so a hit or used up materials from the last roll take effect here. For 'unpaid'
   * there is no toast, since check has already opened the ways to the materials.
   */
  private step(): void {
    const { piece, wish, isRunning } = this
    const stop = wish.check(piece)
    if (!stop) {
      const start = () => this.send()
      // a run rolls on over the lines that it has rolled itself
      isRunning ? start() : temperOnceAgreed(piece, start)
      return
    }
    if (stop !== 'unpaid') {
      // Marks the matching lines only when a start is refused. During a run flashHits has already
      // shown them after the answer.
      if (stop.isHit && !isRunning) {
        this.lightHits()
      }
      zq.module.toast(isRunning ? stop.running : stop.idle)
    }
    this.stopAuto()
  }

  private send(): void {
    const { piece, wish, isLocking } = this
    // isRunning is still false only at the first request of a run, so the looping animation is
    // added once. The test must therefore come before the assignment below.
    if (!this.isRunning) {
      zq.display.addSkeleton(RUNNING, this.get('nodeRun'), { isAutoPlay: true, loop: true })
    }
    this.isRunning = true
    this.isSent = true
    this.setShown('nodeAutoIng', true)
    this.keepDrawn(this.drawCosts)
    // Each wanted attribute goes out as a pair with its id on both sides: 3 and 7 become {3, 3}
    // and {7, 7}.
    const wanted = wish.wanted.map((id) => ({ key: id, value: id }))
    const mode = isLocking ? Mode.locking : Mode.stopping
    const { quench_speed = 1 } = temperConfig()
    zq.proxy.partner.reqAutoMade(ownerOf(piece).code, partOf(piece), quench_speed, wanted, mode, wish.quality)
  }

  /** Starts the next temper after a pause, so that the player sees the result of this one. */
  private onPartner(code: number): void {
    // The event can also concern another partner, or come again for this one. Clearing isSent
    // makes each request lead to one next step at most.
    if (code === ownerOf(this.piece).code && this.isRunning && this.isSent) {
      this.isSent = false
      // after the new lines are drawn
      this.scheduleOnce(this.flashHits)
      this.unschedule(this.goOn)
      this.scheduleOnce(this.goOn, temperConfig().quench_interval_time ?? 0)
    }
  }

  /**
   * A field with an arrow function keeps this bound and gives schedule and unschedule the same
   * function. isRunning is tested again because the run may have ended during the pause.
   */
  private readonly goOn = (): void => {
    if (this.isRunning) {
      this.step()
    }
  }

  /**
   * Brings the window back to rest. It is also called after a refused start, when there may be no
   * animation to remove, hence the optional calls.
   */
  private stopAuto(): void {
    this.taps = 0
    this.isRunning = false
    this.isSent = false
    this.unschedule(this.goOn)
    this.setShown('nodeAutoIng', false)
    this.get('nodeRun')?.getComponent(SkeletonComponet)?.dispose()
    pointAt(this, 'nodeGuide', false)
    this.keepDrawn(this.drawCosts)
    models.CombatModel.refreshCombatInterest()
  }

  private onBusyTap(): void {
    zq.module.toast(Tip.isRunning)
    this.taps++
    // The first nine taps only show the toast; from the tenth on the finger appears, until
    // stopAuto hides it and resets the count.
    if (this.taps >= TAPS) {
      pointAt(this, 'nodeGuide', true)
    }
  }

  // ---------------------------------------------------------------- lines that can be locked

  private get slots(): CuiLianAutoMadeAttrItem[] {
    // Covers the cells that the list displays at this moment; one without the component drops out.
    const shown = this.get('lstAttr', XList)?.displayData ?? []
    return shown.flatMap(({ item }) => item.getComponent(CuiLianAutoMadeAttrItem) ?? [])
  }

  private isHit({ line }: CuiLianAutoMadeAttrItem): boolean {
    return !!line && this.wish.isHit(line)
  }

  private flashHits(): void {
    for (const slot of this.slots.filter((one) => this.isHit(one))) {
      slot.flash()
    }
  }

  /**
   * Goes through all displayed slots and not just the hits, so that older marks disappear.
   * nodeNoClick then takes the next tap, which clears the marks.
   */
  private lightHits(): void {
    for (const slot of this.slots) {
      slot.light(this.isHit(slot))
    }
    this.setShown('nodeNoClick', true)
  }

  private clearLights(): void {
    this.setShown('nodeNoClick', false)
    for (const slot of this.slots) {
      slot.light(false)
    }
  }
}
