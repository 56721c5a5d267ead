/*
 * Runs the dice board: it sends throws, plays their answers and keeps the shop button and item
 * counts current. An answer starts the dice effect; when the dice have fallen, the token walks and
 * queued incidents open their windows one after another. The fields thrown, incidents and
 * shownIncident, together with the walker, tell what is still going on, and settle ends the draw
 * only when all of them are idle. While the view is hidden the queue is kept, and onResume takes
 * it up again.
 */
import type { Message } from '../../../../proto'
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { YunUtils } from '../../../app/events/YunUtils'
import { GameUtils } from '../../../app/items/GameUtils'
import { models, UIID } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { game, NodeEvent } from '../../../engine'
import type { Award } from '../../../items/gain/award'
import { RoleModel } from '../../../role/RoleModel'
import { RoleIcon } from '../../../role/widgets/RoleIcon'
import { DrawPanel } from '../../draws/DrawPanel'
import { DiceToken } from './DiceToken'
import { playOn } from './effects'
import { LabaDiceLat } from './LabaDiceLat'
import { DiceAct, type DiceConfig, type LabaDiceModel, LabaDiceVal } from './LabaDiceModel'

const [ONE_DIE, TEN_DICE] = [51060503, 51060505] as const
/** seconds after which the dice count as thrown, even if their effect has failed */
const THROWN = 1.8
const BETWEEN_THROWS = 1000
const { EventType, Red } = LabaDiceVal
const [LIGHT, GREEN, OUTLINE] = ['faffd5', '88fd90', '333333'] as const
const [SHOP_TIME, BLACK] = ['48A02C', '000000'] as const

/** [type, number, further result of the server] */
type Incident = readonly number[]

const WINDOWS = {
  [EventType.normal]: 'LabaDiceEventWin',
  [EventType.shop]: 'LabaDiceShopWin',
  [EventType.juan]: 'LabaDiceCardWin',
} as const

/** Shows a ring of cells. The dice are thrown, the token moves, incidents follow, and the award is shown at the end. */
export class LabaDiceView extends DrawPanel<LabaDiceModel, DiceConfig> {
  protected override readonly skipKey = StorageKey.LabaDiceJump
  /**
   * The model and the skip setting are passed as functions, so the walker can read their current
   * values during a walk.
   */
  private readonly walker = new DiceToken(
    this,
    () => this.actModel,
    () => this.isSkipped,
  )
  /** target cells of the dice that are being thrown */
  private thrown: readonly number[] | null = null
  /** incidents that are still to be shown */
  private incidents: Incident[] = []
  /** type of the incident whose window is open */
  private shownIncident = 0

  protected override get rules(): string | undefined {
    return this.actModel.textOf('explain')
  }

  override initEvents(): void {
    this.addEvent('PopDiceAwardWin', (_, award) => this.holdAward(award))
    this.addEvent('YunAction', (_, answer) => answer.id === this.actId && this.onRolled(answer))
    this.addEvent('CloseDiceEventWin', (_, { event_id }) => this.onSeen(event_id))
    this.setOnClickButton('btnDice', this.onClickDice)?.addCoolTimer(BETWEEN_THROWS).bindRed(this.setRedId(Red.item))
    this.setOnClickButton('btnHighDice', this.onClickHigh)
    this.setOnClickButton('btnShop', () => zq.module.open(UIID.LabaDiceShopWin, { actId: this.actId, isPra: true }))
    this.setOnClickButton('btnDabiao', () => zq.module.openModule(this.config.skip ?? ''))
    this.setOnClickButton('blockNode', () => zq.module.toast('dice.moving', true))
  }

  override initShow(): void {
    const { head, head_frame } = RoleModel.ins
    this.get('roleIcon', RoleIcon)?.setHead({ head, head_frame })
    this.bindRed(YunUtils.getRedId(Number(this.config.skip)), undefined, 'btnDabiao')
    this.node.on(NodeEvent.Size, this.onSize, this)
    // Called once by hand, since the listener reports only later changes of size.
    this.onSize()
    this.walker.rest()
    this.keepDrawn(this.drawState)
    this.keepDrawn(this.drawShop)
    this.showTimeLeft('labTime')
  }

  /** Places the token after a new layout of the cells. */
  private onSize(): void {
    // The cells must have their final places before the token is put on one of them.
    game.layoutNow(this.node)
    this.walker.stand()
  }

  // ---------------------------------------------------------------- drawing

  private drawState(): void {
    const { actModel: model, actId, token, config } = this
    const countOf = (code = 0) => models.BagModel.getItemCount(code)
    for (const cfg of model.cells) {
      this.get(`lat${cfg.id}`, LabaDiceLat)?.setData({ cfg, actId })
    }
    const outline = { outlineColor: OUTLINE, outlineSize: 2 }
    this.updateRichText('labDiceNum', [
      { text: this.localized('yunying.diceLeft'), textColor: LIGHT, props: outline },
      { text: countOf(config.prop_1), textColor: GREEN, props: outline },
      { text: this.localized('yunying.diceUnit'), textColor: LIGHT, props: outline },
    ])
    this.updateImg('imgItemIcon', CfgUtils.getIconByCode(token))
    this.updateLabel('labItemCount', countOf(token))
    this.updateLabel('labNowNum', this.localized('yunying.diceSteps', [model.diceCount]))
  }

  /**
   * The remaining time runs down without any change of data, so the shop is redrawn here each
   * second.
   */
  override onSecond(): void {
    this.drawShop()
  }

  private drawShop(): void {
    const { actModel: model } = this
    const left = model.getShopLeftTime()
    // The button needs both time left and at least one product for sale; it disappears by itself
    // when the time reaches 0.
    const isOpen = left > 0 && model.getAllShopItem().length > 0
    this.setShown('btnShop', isOpen)
    if (isOpen) {
      const props = { outlineColor: BLACK, outlineSize: 1 }
      this.updateRichText('labShopTime', [{ text: DateUtils.getFormatBySecond3_2(left), textColor: SHOP_TIME, props }])
    }
  }

  // ---------------------------------------------------------------- throws

  private onClickDice(): void {
    if (this.walker.isWalking) {
      zq.module.toast('dice.moving', true)
    } else {
      this.drawPrizes(this.actModel.diceCount)
    }
  }

  protected override mayDraw(count: number): boolean {
    return GameUtils.isEnoughItem(this.token, count, true)
  }

  /**
   * The count is also the action number: a throw of 10 is sent as action 10, and onRolled passes
   * an answer with that action to onTen.
   */
  protected override sendDraw(count: number): void {
    this.actModel.reqDice(count)
  }

  private onClickHigh(): void {
    if (this.walker.isWalking) {
      // While another draw is busy the tap is dropped without a message.
      zq.module.toast('dice.moving', true)
    } else if (!this.isBusy && GameUtils.isEnoughItem(this.config.prop_1 ?? 0, 1, true)) {
      // Runs only after a face is chosen in the window, so opening that window sends no request.
      const throwDie = (face: number) => this.ask(() => this.actModel.reqHighDice(face))
      zq.module.open(UIID.LabaDiceHighWin, { actId: this.actId, throwDie })
    }
  }

  /**
   * The faces arrive as text in params_t. The meaning of params depends on the action: for one die
   * it is a single incident, for ten dice it is the list of target cells.
   */
  private onRolled({ action, params, params_t }: Message<'Res_Event_Action'>): void {
    const faces = params_t.map(Number)
    if (action === DiceAct.one) {
      this.onOne(faces[0] ?? 1, params)
    } else if (action === DiceAct.ten) {
      this.onTen(faces, params)
    }
  }

  /** Tells whether animations are left out: the player skips them, or another event covers the view. */
  private get isUnwatched(): boolean {
    return this.isSkipped || !this.node.activeInHierarchy
  }

  /**
   * Throws the die only if the target cell differs from the one where the walker stands. If
   * nothing is thrown, the incident is shown at once; otherwise it waits in the queue until the
   * die has fallen.
   */
  private onOne(face: number, incident: Incident): void {
    const { lat } = this.actModel
    this.beginPlay(() => this.stopAll())
    // The draw ends right away, but the incident below is still queued, so a hidden view can show
    // it on resuming.
    if (this.isUnwatched) {
      this.endPlay()
    } else if (lat !== this.walker.lat) {
      this.throwDice('diceEff', [face], [lat])
    }
    if (incident.length > 0) {
      this.incidents.push(incident)
    }
    if (!this.thrown) {
      this.showIncidents()
    }
  }

  private onTen(faces: readonly number[], cells: readonly number[]): void {
    this.beginPlay(() => this.stopAll())
    if (this.isUnwatched) {
      this.endPlay()
    } else {
      this.throwDice('diceEff10', faces, cells)
    }
  }

  /** Plays the throw, then the way of the token and the incidents. */
  private throwDice(place: 'diceEff' | 'diceEff10', faces: readonly number[], cells: readonly number[]): void {
    const isOne = place === 'diceEff'
    // The array itself identifies this throw; onFallen compares it by reference.
    this.thrown = cells
    this.setShown(place, true)
    const onFallen = () => {
      // After stopAll or a newer throw the reference differs, so a late effect can't start a walk
      // for an old throw.
      if (this.thrown === cells) {
        this.thrown = null
        this.setShown(place, false)
        // The walk starts before the incidents are shown, because an empty queue makes
        // showIncidents call settle, which must find the token walking to keep the draw open.
        this.walker.walk(cells, () => this.settle())
        this.showIncidents()
      }
    }
    for (const [at, face] of faces.entries()) {
      const play = { effect: isOne ? ONE_DIE : TEN_DICE, actName: `effect${face}`, seconds: THROWN }
      // Ten dice use the places diceEff_1 to diceEff_10, and only the last one, at index 9,
      // reports the fall, so the walk starts once.
      playOn(this, isOne ? place : `diceEff_${at + 1}`, play, () => at === faces.length - 1 && onFallen())
    }
  }

  /**
   * Clearing thrown makes a pending onFallen do nothing. The queue of incidents is left alone, so
   * their windows still follow.
   */
  private stopAll(): void {
    this.thrown = null
    this.setShown('diceEff', false)
    this.setShown('diceEff10', false)
    this.walker.rest()
  }

  /** Ends the draw and shows the award, once the token rests and all incidents are shown. */
  private settle(): void {
    // Reached both from the end of the walk and from an empty queue; whichever comes last passes
    // this test and ends the draw.
    if (!this.thrown && !this.walker.isWalking && !this.shownIncident && this.incidents.length === 0) {
      this.endPlay()
    }
  }

  protected override openAward(award: Award): void {
    zq.module.open(UIID.CommonGainWin, GameUtils.copyData(award))
  }

  // ---------------------------------------------------------------- incidents

  private showIncidents(): void {
    // One window at a time, and none while the view is hidden; in both cases the queue stays
    // untouched for onSeen or onResume.
    if (this.shownIncident || !this.node.activeInHierarchy) {
      return
    }
    // [3, 7] opens LabaDiceCardWin with event_id 3 and cid 7. An empty queue gives event_id 0,
    // which has no window, and so leads to settle.
    const [event_id = 0, cid = 0, result = 0] = this.incidents.shift() ?? []
    const view = WINDOWS[event_id as keyof typeof WINDOWS]
    if (view) {
      // Set before opening, so that the report of the closed window finds its type here.
      this.shownIncident = event_id
      zq.module.open(UIID[view], { actId: this.actId, event_id, cid, result })
    } else {
      this.settle()
    }
  }

  private onSeen(type: number | undefined): void {
    // A report without a type, or with another one, doesn't belong to the awaited window and must
    // not advance the queue.
    if (type !== undefined && type === this.shownIncident) {
      this.shownIncident = 0
      this.showIncidents()
    }
  }

  /** Shows incidents that happened while another event was visible. */
  override onResume(): void {
    super.onResume()
    this.showIncidents()
  }
}
