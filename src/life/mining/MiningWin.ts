/*
 * Turns touches on the shaft into digs and pick-ups, and keeps the labels, wheels and card text of
 * the mining window up to date. A touch marks cells in _selMiningMapIndex and _selStateList; its
 * end goes through clearSelMapList, which refuses, picks up or starts a MiningDig. The tutorial
 * and the automatic miner enter the same path, the latter without the checks. While isDleTimeItem
 * is set, touches are turned away until the map settles or a new shaft arrives. The model's data
 * can run ahead of the picture, so updateView brings the two together later.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { Handler } from '../../app/Handler'
import { models, UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { type Node, type TouchEvent, TouchEventName } from '../../engine'
import { RankEnum } from '../../ranks/RankEnum'
import { BaseWinComp } from '../../ui'
import { uiidOf } from '../../ui/names'
import { COLOUR } from '../../ui/theme'
import { TREASURE_CARD } from '../../welfare/WelfareVal'
import { MinerButton, openWaysToPick } from './MinerButton'
import { type Dig, flyBack, MiningDig } from './MiningDig'
import { MiningFlights } from './MiningFlights'
import { type GuideTarget, MiningGuide } from './MiningGuide'
import { MiningMap } from './MiningMap'
import { MiningModel } from './MiningModel'
import type { MiningCell } from './MiningShaft'
import { BOMB, COLUMNS, columnOf, DEEPEST, DRILL, PICK, rowOf } from './shaft'
import { ToolButtons } from './toolButtons'

const CARD_TAB = 32
/**
 * Each name stands for two pictures: mining1 gives mining1_2 as the main one and mining1_1 as the
 * one below.
 */
const PICTURES = ['mining1', 'mining2'] as const
/** seconds until a picked-up item flies and the map is drawn again */
const PICKED_UP = 0.2
/** degrees in each frame */
const roa = 3

const GREEN = 'img_lv_select'
const RED = 'img_hong_select'

/** Shows the shaft: a touch marks the cells that the tool will hit, and its end digs there. */
export class MiningWin extends BaseWinComp<undefined> {
  /**
   * These four are built in initView, so nothing that runs earlier may use them.
   */
  private map!: MiningMap
  private flights!: MiningFlights
  private guide!: MiningGuide
  private tools!: ToolButtons
  /** touched cell; 0 for none */
  private _selMiningMapIndex = 0
  /**
   * Cells under the mark. It's set and emptied together with _selMiningMapIndex, and replaced
   * rather than changed, so a dig can hold on to the old list.
   */
  private _selStateList: readonly number[] = []
  /** depth as it is drawn, which can be behind the data */
  private depth = 0
  /** a drill or a bomb is running */
  private isDleTimeItem = false
  /** the wheels are turning */
  private isLun = false

  private get model(): MiningModel {
    return MiningModel.ins
  }

  override initEvents(): void {
    this.setOnClickButton('btnLing', this.exchangeFen)
    this.setOnClickButton('btnRank', this.openRanking)
    this.setOnClickButton('btnCard', this.openCard)
    // The arrow keeps whatever the button passes out of onClose, which only the tutorial fills.
    this.setOnClickButton('btnHelp2', () => this.openPictures())
    this.setOnClickButton('btnTargets', () => zq.module.open(UIID.MiningAutoWin))
    this.addEvent('MiningUpdateView', this.enterShaft)
    this.addEvent('MiningAiback', (_, cell) => this.aiMiniingBack(cell))
  }

  override initView(): void {
    const content = this.get('miContent') as Node
    // The map reports its own movement; its settling is also what ends the busy time of a drill or
    // bomb.
    this.map = new MiningMap(this, content, { begin: () => this.setMoving(true), settle: () => this.setMoving(false) })
    this.flights = new MiningFlights(
      this,
      (code) => this.homeOf(code),
      (isShown) => this.setShown('bagSprite', isShown),
    )
    this.guide = new MiningGuide(this, {
      target: (step) => this.guideTarget(step),
      card: () => this.targetAt('btnCard'),
      act: (step) => this.followGuide(step),
      openCard: () => this.openCard(),
    })
    this.tools = new ToolButtons(this)
    new MinerButton(this, () => this.guide.showGuideBuyCard())
    // Needs the map from above, since the touches are heard on its item layer.
    this.listenToTouches(this.map.miItemLayer)
    const { Red } = MiningModel
    this.bindRed(Red.LingHas, undefined, 'btnLing')
    this.bindRed(Red.AutoHas, undefined, 'redNode')
    this.tools.tellAds()
    this.tools.select(PICK)
    this.keepDrawn(this.drawTools)
    this.keepDrawn(this.drawCard)
    // Comes last because enterShaft, which answers the arrival of a shaft, uses the map and the
    // guide.
    this.model.initMap()
  }

  /**
   * Tells where a flying item ends: code 0 at the exchange button, a tool at its own button, and
   * other codes at the bag, which is hidden until the flights show it.
   */
  private homeOf(code: number): Node | null {
    const homes: { readonly [code: number]: string } = {
      0: 'btnLing',
      [DRILL]: 'btnLeft',
      [PICK]: 'btnMid',
      [BOMB]: 'btnRight',
    }
    return this.get(homes[code] ?? 'bagSprite')
  }

  // ---------------------------------------------------------------- drawing

  /** Draws a new shaft from the server. Running digs and effects of the old one end. */
  private enterShaft(): void {
    // A dig cut off by the new shaft may never settle, and without this reset the window would go
    // on refusing touches.
    this.isDleTimeItem = false
    this._selMiningMapIndex = 0
    this.map.drawAnew()
    this.updateTexts()
    if (MiningGuide.begins(this.model.mapCurDepth <= DEEPEST)) {
      this.guide.begin()
      // The tutorial's first step waits until the explaining pictures are closed.
      this.openPictures(() => this.guide.guildShow())
    }
  }

  private updateView(): void {
    // Without map data the last drawing and its texts stay as they are.
    if (this.model.mapInfo.length > 0) {
      this.map.draw()
      this.updateTexts()
    }
  }

  private drawTools(): void {
    this.tools.show()
  }

  private updateTexts(): void {
    const { fenValue, threshold, mapCurDepth } = this.model
    this.updateLabel('fenLabel', `${fenValue}/${threshold}`)
    this.updateLabel('depthLabel', `${mapCurDepth}m`)
    // Has to be set before upatePervRoleView runs, because that compares the other player's depth
    // with it.
    this.depth = mapCurDepth
    this.keepDrawn(this.upatePervRoleView)
    this.model.updatePrevRole(mapCurDepth)
  }

  private setMoving(isMoving: boolean): void {
    this.isLun = isMoving
    // Only the end of a movement clears the busy mark; a beginning leaves it alone, as a pick
    // moves the map without being busy.
    if (!isMoving) {
      this.isDleTimeItem = false
    }
  }

  override update(): void {
    if (this.isLun) {
      for (const wheel of ['img_l', 'img_r']) {
        const node = this.get(wheel) as Node
        // At 3 degrees a frame a wheel needs 120 frames for a full turn.
        node.angle += roa
      }
    }
  }

  /** Shows another player who has reached the same depth. */
  private upatePervRoleView(): void {
    const role = this.model.minePrevRole
    // A player found for another depth stays hidden, for example one at 40 while 38 is still
    // drawn.
    const isHere = role !== null && role.depth === this.depth
    this.setShown('roleNode', isHere)
    if (isHere) {
      this.updateImg('imgHead', CfgUtils.getIconByCode(role.head))
      this.updateLabel('roleNmae', role.role_name)
      this.updateLabel('dethRoleText', this.localized('mining.metres', [role.depth]))
    }
  }

  // ---------------------------------------------------------------- touches

  private listenToTouches(layer: Node): void {
    layer.isDragged = true
    layer.on(TouchEventName.Start, (event: TouchEvent) => this.onTouchEvent(event), this)
    layer.on(TouchEventName.Move, (event: TouchEvent) => this.onTouchEvent(event), this)
    layer.on(TouchEventName.End, (event: TouchEvent) => this.onTouchEvent(event), this)
    // A cancelled touch takes the mark away and digs nothing.
    layer.on(TouchEventName.Cancel, () => this.drop(), this)
  }

  private onTouchEvent({ type, x, y }: TouchEvent): void {
    if (this.isDleTimeItem) {
      // Only the start of a touch gives the message, so that moving the finger doesn't repeat it.
      if (type === TouchEventName.Start) {
        zq.module.toast(Tip.minerIsBusy)
      }
    } else if (type === TouchEventName.End) {
      // Digs at the cell marked last; the position of the end itself isn't looked at.
      this.clearSelMapList(true)
    } else if (type === TouchEventName.Move || this._selMiningMapIndex === 0) {
      // Outside the cells this is 0, so sliding off the shaft before letting go calls the dig off.
      const cell = this.map.clickMapIndex(x, y)
      if (cell === 0) {
        this.drop()
      } else if (cell !== this._selMiningMapIndex) {
        this.showSelStateView(cell)
      }
    }
  }

  private hasTool(): boolean {
    // Any truthy value in this global lifts the need to own the tool.
    const isFree = (globalThis as { miningLimitItem?: unknown }).miningLimitItem
    return !!isFree || (this.model.itemMaps[this.tools._selItemId] ?? 0) > 0
  }

  private get toolRow() {
    return zq.cfg.get('Mining').get('Explore').get(this.tools._selItemId)
  }

  /**
   * The tool must be meant for the cell's type and also find something firm in its range. A tool
   * without a row in the table digs nothing.
   */
  private digs(cell: number, { type }: MiningCell): boolean {
    const isFor = this.toolRow?.explore.includes(type) ?? false
    return isFor && this.model.canBreak(this.tools._selItemId, cell)
  }

  /**
   * The cell must exist in map.cells. A visible thing is marked alone, as it's picked up without a
   * tool; otherwise the whole range is shown, in red if the dig would be refused.
   */
  private showSelStateView(cell: number): void {
    const one = this.map.cells[cell] as MiningCell
    const picksUp = !one.mask && isThing(one)
    const isRight = picksUp || (!one.mask && this.hasTool() && this.digs(cell, one))
    this._selMiningMapIndex = cell
    this._selStateList = picksUp ? [cell] : this.model.getItemRangeIndexList(this.tools._selItemId, cell)
    this.map.showSelected(this._selStateList, isRight ? GREEN : RED)
  }

  private drop(): void {
    this.map.hideSelected()
    this._selMiningMapIndex = 0
    this._selStateList = []
  }

  /** Ends a touch: the tool digs, or the player is told why it can't. */
  private clearSelMapList(commit = false, forced = false): void {
    // Both are read before drop() resets them. The mark goes away in every case, even if the dig
    // is then refused.
    const cell = this._selMiningMapIndex
    const cells = this._selStateList
    const one = this.map.cells[cell]
    this.drop()
    if (!commit || !one) {
      return
    }
    const refusal = forced ? null : this.refusalOf(cell, one)
    if (refusal) {
      refusal()
    } else if (isThing(one)) {
      this.getItemMining(cell, one, forced)
    } else {
      this.miningSelIndex({ cells, touched: cell, tool: this.tools._selItemId, isForced: forced })
    }
  }

  /**
   * Returns null if the dig may go on, or else a function that tells the reason. The order
   * matters: fog hides what a cell holds, things need no tool, and a tool of the wrong kind is
   * reported before a missing one.
   */
  private refusalOf(cell: number, one: MiningCell): (() => void) | null {
    if (one.mask) {
      return () => zq.module.toast('tips.wdliang', true)
    }
    if (isThing(one)) {
      return null
    }
    if (!this.digs(cell, one)) {
      return () => zq.module.toast(this.toolRow?.mistake)
    }
    return this.hasTool() ? null : () => this.tellNoTool()
  }

  private tellNoTool(): void {
    if (this.tools._selItemId !== PICK) {
      zq.module.toast('hatch.cost_not_enough', true)
      return
    }
    zq.module.toast(Tip.noPick)
    // While the automatic miner runs, the message is enough and no window is opened over it.
    if (!this.model.isAutoMining) {
      openWaysToPick()
    }
  }

  // ---------------------------------------------------------------- digging

  private miningSelIndex(dig: Dig): void {
    // A pick leaves the shaft open for the next touch; other tools block it until
    // setMoving(false).
    this.isDleTimeItem = dig.tool !== PICK
    const { map, flights } = this
    new MiningDig(
      {
        map,
        flights,
        draw: () => this.updateView(),
        struck: () => this.guide.goOn(),
        later: (callback, seconds) => this.scheduleOnce(callback, seconds),
      },
      dig,
    )
  }

  private getItemMining(cell: number, { x, y }: MiningCell, isForced: boolean): void {
    const [width, height] = this.model.mapWH
    // Worked out before the model takes the cell, because the row counts from the start of the
    // window, which the model can move down.
    const depth = this.model.getRealDepthByVisDepth(rowOf(cell))
    this.model.miningSelIndex([cell], cell, 0, isForced)
    this.scheduleOnce(() => {
      // Cells count y downwards and nodes upwards, hence the minus. With sides of 106, a cell at x
      // 106, y 0 has its centre at 159, -53.
      const from = this.map.miItemLayer.toWorld(x + width / 2, -(y + height / 2))
      flyBack(this.flights, depth, from, `${rowOf(cell)}_${columnOf(cell)}`)
      this.updateView()
      this.guide.goOn()
    }, PICKED_UP)
  }

  // ---------------------------------------------------------------- the automatic miner

  private aiMiniingBack(cell: number): void {
    // The dig reads its tool from the selection, so the pick must be chosen first. It also keeps
    // the window from becoming busy.
    this.tools.select(PICK)
    this.map.hideSelected()
    this._selMiningMapIndex = cell
    this._selStateList = [cell]
    // Forced, so neither fog nor a missing pick stops a cell that the miner has already dug.
    this.clearSelMapList(true, true)
  }

  // ---------------------------------------------------------------- controls around the shaft

  private exchangeFen(): void {
    const { model } = this
    if (model.fenValue < model.threshold) {
      zq.module.toast(Tip.noMineScore)
      return
    }
    // Keeps what is left over: 250 points at a threshold of 100 leave 50. Exactly 100 is enough
    // and leaves 0.
    model.fenValue %= model.threshold
    this.updateLabel('fenLabel', `${model.fenValue}/${model.threshold}`)
    model.sendExchange()
  }

  private openRanking(): void {
    zq.module.open(UIID.RankPage, { ranks: [RankEnum.Type.ArenaCrossTop] })
  }

  private openCard(): void {
    zq.module.openModule(`${uiidOf('PrivilegePage')}#${CARD_TAB}`)
  }

  private drawCard(): void {
    const card = models.WelfareModel.getPrivilegeData(TREASURE_CARD)
    this.showRed(card?.state === 1, undefined, 'btnCard')
    const textColor = COLOUR.light
    const words = card
      ? [this.localized('mining.left'), String(card.days), this.localized('mining.days')]
      : [this.localized('common.ztweijihuo')]
    this.updateRichText(
      'btnLabel',
      words.map((text) => ({ text, textColor })),
    )
  }

  private openPictures(onClose?: () => void): void {
    const pages = PICTURES.map((name, at) => ({
      url: `picture@explainImage/${name}_2`,
      subUrl: `picture@explainImage/${name}_1`,
      ...(at === 0 && onClose && { disPoseHandler: Handler.create(this, onClose) }),
    }))
    zq.module.open(UIID.CustomHelpWin, pages)
  }

  // ---------------------------------------------------------------- tutorial

  /** Gives the first cell with content, without the first column. */
  private get guildMiningCell(): number {
    // Cells of the first column lie at x 0 and those of the second at 106, so 50 parts them. Index
    // 0 is empty, hence the question mark; without a match the result is -1.
    return this.map.cells.findIndex((one) => one?.url && one.x > 50)
  }

  /**
   * Kept between the steps, since later targets are counted from it.
   */
  private guideCell = 0

  private guideTarget(step: number): GuideTarget {
    if (step === 1) {
      return this.targetAt('btnLeft')
    }
    // Step 0 chooses the cell, and each call for a step after 1 goes one row up from the last, so
    // asking twice moves it twice.
    this.guideCell = step === 0 ? this.guildMiningCell : this.guideCell - COLUMNS
    const [width, height] = this.model.mapWH
    return { at: this.map.centreOf(this.guideCell), width, height }
  }

  private targetAt(name: string): GuideTarget {
    const { x, y, width, height } = (this.get(name) as Node).worldBox()
    return { at: { x: x + width / 2, y: y + height / 2 }, width, height }
  }

  private followGuide(step: number): void {
    if (step === 1) {
      this.tools.select(DRILL)
      return
    }
    // Acts like a real touch, with all its checks, so the tool chosen in step 1 must suit the
    // cell.
    this.showSelStateView(this.guideCell)
    this.clearSelMapList(true)
  }

  override onDispose(): void {
    this.model.exitSence()
    // The question marks cover a window that is closed before initView has run.
    this.flights?.dispose()
    this.map?.dispose()
  }
}

/**
 * Something to pick up: it has a type but nothing to break. Durability is the configured value and
 * hits are counted in status, so a block that has been struck doesn't become a thing.
 */
const isThing = ({ typeId, durability }: MiningCell): boolean => typeId !== 0 && durability <= 0
