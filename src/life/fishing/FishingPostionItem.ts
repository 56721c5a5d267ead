/*
 * Draws one seat of a fishing ground: the boat, its owner's name, power and figure, the partner
 * with the rod, and a button whose picture tells free, own and foreign seats apart. setData stores
 * the seat and clears what was worked out for the former one, then has a shown item redrawn.
 * drawBoat settles first which of the player's slots holds this place, because the owner, figure
 * and partner steps all read that slot. Catches take a separate path through showFish, which plays
 * over the drawn boat and then returns the rod to its idle loop.
 */
import type { Message } from '../../../proto'
import { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import type { AnyTeam } from '../../app/items/teams/lineUp'
import { models } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register, stopTweens, tween } from '../../engine'
import { RoleImage } from '../../role/widgets/RoleImage'
import { BaseViewComp, SkeletonComponet, uiidOf } from '../../ui'
import type { FishingModel } from './FishingModel'
import { FishingVar, placeOf, SLOTS } from './FishingVar'
import { atlasPicture, waterPicture } from './pictures'
import { answerTake, takePlace } from './takePlace'

const { Keys } = FishingVar
export const RodEffectId = 51060464
const NOBODY = -1
const FULL_SIZE = 10_000
/** the ids of players are longer than this */
const SHORT_ID = 6
/**
 * Seconds from the start of the catch effect until the picture appears, and seconds the picture
 * takes to rise.
 */
const [HOOKED, LIFTED] = [0.8, 0.5]
const CATCH = { x: 273, y: 140, top: 250 } as const
const TITLE = 603

export type Occupant = Message<'Fishing_Place'>

/** Shows a boat on a fishing ground, or a free position. */
export class FishingPostionItem extends BaseViewComp {
  private actId = 0
  private ground = 0
  private seat = 0
  private isOrdinary = true
  private occupant: Occupant | null = null
  /** the player's slot for this boat */
  private slot = 0
  /**
   * The figure whose skeleton is already playing, so that a redraw doesn't restart it. NOBODY
   * makes the next draw build it again.
   */
  private shownFigure = NOBODY
  private shownLineUp = ''

  override initEvents(): void {
    // Each item listens to the same event, so an answer counts only if its key is this item's own
    // place.
    this.addEvent('FishingFightInfo', (_, answer) => answer.key === this.place && answerTake(this.model, answer))
    this.setOnClickButton('btn', () => this.ground > 0 && takePlace(this.model, this.place))
    this.setOnClickButton('figureArea', () => {
      GameUtils.checkPlayerInfo(this.occupant?.role_id, this.occupant?.server_nid)
    })
  }

  override initShow(): void {
    this.keepDrawn(this.drawBoat)
  }

  private get model(): FishingModel {
    return models.YunModel.getModel<FishingModel>(this.actId)
  }

  private get place(): number {
    return placeOf(this.ground, this.seat)
  }

  /**
   * Odd seats are on the left. Even seats get a negative x scale for the figures and a negated x
   * position for the catch picture.
   */
  private get isLeft(): boolean {
    return this.seat % 2 === 1
  }

  /**
   * The item can be given another seat while it is shown. The slot and figure are reset because
   * they belong to the former seat, while shownLineUp stays, so a figure with the same look isn't
   * set up twice.
   */
  setData(actId: number, ground: number, seat: number, occupant: Occupant | null, isOrdinary: boolean): void {
    Object.assign(this, { actId, ground, seat, occupant, isOrdinary, slot: 0, shownFigure: NOBODY })
    if (this.isShow) {
      this.keepDrawn(this.drawBoat)
    }
  }

  // ---------------------------------------------------------------- drawing

  private drawBoat(): void {
    // actId is 0 until setData has run, and the model can't be looked up without it.
    if (!this.actId) {
      return
    }
    const { model } = this
    // The configured size is in ten-thousandths: 8000 gives a scale of 0.8, and a missing value
    // gives full size.
    const scale = (model.Config.model_size_1 ?? FULL_SIZE) / FULL_SIZE
    for (const name of ['partnerBox', 'roleBox']) {
      this.get(name)?.setScale(this.isLeft ? scale : -scale, scale)
    }
    this.updateImg('boat', waterPicture(model, `img_chuan_${this.isOrdinary ? 1 : 2}`), false)
    // The values under keys 11 to 13 hold the places of the player's three slots. Seat 3 of ground
    // 2 is place 2003, so if key 12 holds 2003, the slot is 2. Without a match it is 0, which the
    // other methods read as "not the player's boat".
    this.slot = this.ground > 0 ? (SLOTS.find((slot) => model.get(Keys.Ground + slot) === this.place) ?? 0) : 0
    // A place held by an own slot counts as taken even while occupant is null; drawOwner then
    // fills in the player's own data.
    const isTaken = this.ground > 0 && (this.slot > 0 || this.occupant !== null)
    this.setShown('btn', this.ground > 0)
    for (const name of ['nameBg', 'fightSpr', 'effectBox']) {
      this.setShown(name, isTaken)
    }
    if (isTaken) {
      this.drawOwner()
    } else {
      this.drawButton('btn_dy')
      this.drawFigure(null)
    }
    this.drawPartner(isTaken)
  }

  private drawButton(name: string): void {
    this.updateImg('btn.xbg', atlasPicture(this.model, name), false)
  }

  private drawOwner(): void {
    const { slot, occupant } = this
    const { RoleModel } = models
    this.drawButton(slot > 0 ? 'btn_pq' : 'btn_qw')
    const { power, role_name } = occupant ?? RoleModel
    const server = occupant?.server_id ?? GameUtils.roleID2SID(RoleModel.role_id)
    this.updateLabel('numTxt', this.localized('common.zhanli', [MathUtls.toOneSimple(power)]))
    this.updateLabel('nameTxt', `[${this.localized('common.server_name', [server])}]${role_name}`)
    this.drawFigure(slot > 0 ? models.FormModel.getMain() : this.lineUpOf(occupant))
  }

  /** Returns a line-up with the leader in his own looks. */
  private lineUpOf(occupant: Occupant | null): AnyTeam {
    const { role_id = 0, code, role_skin = 0, mount = 0, back_decoration = 0, role_name: name } = occupant ?? {}
    // An id of up to six characters gets an empty line-up instead of null, so drawFigure still
    // shows the box and its tap area.
    if (String(role_id).length <= SHORT_ID) {
      return {} as AnyTeam
    }
    const worn = (key: number) => [{ key, value: 0 }]
    const looks = { dresses: worn(role_skin), horses: worn(mount), wings: worn(back_decoration) }
    return { lead: { code, name, sex: 1, ...looks } } as unknown as AnyTeam
  }

  private drawFigure(lineUp: AnyTeam | null): void {
    // Looks are compared as text because lineUpOf builds a new object at each call, which would
    // never be equal by reference.
    const look = lineUp === null ? '' : this.slot > 0 ? 'own' : JSON.stringify(lineUp)
    this.setShown('roleBox', lineUp !== null)
    this.setShown('figureArea', lineUp !== null)
    if (look !== this.shownLineUp) {
      this.shownLineUp = look
      const figure = this.get('roleImage', RoleImage)
      figure?.setViewData(lineUp && { formation: lineUp, tag: uiidOf('PartnerFormatPage') })
      figure?.setSystemVisible(TITLE, false)
    }
  }

  private drawPartner(isTaken: boolean): void {
    const { occupant, model } = this
    const own = this.slot > 0 ? model.partnerIn(this.slot) : null
    // In an own slot the occupant's partner is not used: if the slot has no partner the code is 0,
    // and the branch below removes both skeletons.
    const partner = own?.code ?? (this.slot > 0 ? 0 : (occupant?.code ?? 0))
    const skin = own ? (own.actSkins[0] ?? 0) : (occupant?.yishou_skin ?? 0)
    if (!isTaken || partner <= 0) {
      this.shownFigure = NOBODY
      this.get('partner', SkeletonComponet)?.dispose()
      this.get('rod', SkeletonComponet)?.dispose()
      return
    }
    // A skin replaces the partner's normal figure; skin 0 falls back to the partner's code.
    const figure = skin || partner
    if (figure !== this.shownFigure) {
      this.shownFigure = figure
      zq.display.addSkeleton(figure, this.get('partner'), { actName: 'stand2', isAutoPlay: true, loop: true })
      this.swing()
    }
  }

  // ---------------------------------------------------------------- catches

  private swing(): void {
    zq.display.addSkeleton(RodEffectId, this.get('rod'), { actName: 'effect1', isAutoPlay: true, loop: true })
  }

  /**
   * The effect plays once and its end callback starts the idle loop again, while the picture of
   * the fish rises on a timer of its own. A fish without a row in the tables is ignored.
   */
  showFish(fish: number): void {
    if (!this.model.fishRow(fish)) {
      return
    }
    zq.display.addSkeleton(RodEffectId, this.get('rod'), {
      actName: 'effect2',
      isAutoPlay: true,
      playCompeletCall: Handler.create(this, () => this.swing(), null, true),
    })
    this.scheduleOnce(() => this.lift(fish), HOOKED)
  }

  /**
   * The previous catch leaves the node transparent and perhaps still moving, so opacity, tween and
   * position are all reset before the new rise from y 140 to 250.
   */
  private lift(fish: number): void {
    const node = this.get('incomSpr', { opacity: 255 })
    if (node) {
      node.active = true
      stopTweens(node)
      this.updateImg(node, waterPicture(this.model, `fish_${fish}`), false)
      node.setPosition(this.isLeft ? CATCH.x : -CATCH.x, CATCH.y)
      tween(node).to(LIFTED, { opacity: 0, y: CATCH.top }).start()
    }
  }

  override onDispose(): void {
    const node = this.get('incomSpr')
    if (node) {
      stopTweens(node)
    }
  }
}

register('FishingPostionItem', FishingPostionItem)
