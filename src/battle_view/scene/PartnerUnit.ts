/*
 * Draws the unit of one slot, on the idle scene and in fights, and is reused for other slots
 * afterwards. A unit comes from partnerUnit, is filled by initVo and goes back through
 * destroySelf, which clears it for its next occupant. HP changes pass through the vo first and
 * then redraw the top bar, whose visibility depends on the stored opacity, the cover and a skill
 * name in its place. Status effects and torch signs are delegated to two helpers that hold a
 * reference to the unit.
 */
import { GlobalVar } from '../../app/GlobalVar'
import type { Handler } from '../../app/Handler'
import { SystemType } from '../../app/items/GameEnum'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { ACT_TYPE } from '../../battle/FightConst'
import { FightCtr } from '../../battle/FightCtr'
import { figurePath } from '../../battle/fightUnits'
import type { PartnerUnitVO, ShownStatus } from '../../battle/PartnerUnitVO'
import type { HpRecord } from '../../battle/report/BattleRecord'
import { isAssistantMatrix, isRivalSlot, nPartners } from '../../battle/slots'
import type { Hit, SceneUnit } from '../../battle/stage'
import { Node, register, stopTweens } from '../../engine'
import { ofClient } from '../../framework/client'
import { BaseButton } from '../../ui/widgets/BaseButton'
import { SkeletonComponet } from '../../ui/widgets/SkeletonComponet'
import { ActingUnit } from './ActingUnit'
import { Facing } from './BaseUnit'
import type { LinkInfo } from './EFFECT_CONST'
import type { Place } from './positions'
import { TorchSigns } from './TorchSigns'
import { UnitStatuses } from './UnitStatuses'

/**
 * A unit given up while this many are already free is destroyed instead of kept.
 */
const MOST_FREE = 6
/** The unit of every slot that is drawn: partners, heroes, fairies and matrices. */
export class PartnerUnit extends ActingUnit implements SceneUnit {
  static readonly unitPools = ofClient((): PartnerUnit[] => [])

  readonly tag = 'Partner'
  /**
   * The home place, to which rebirth returns the unit; while it is null, the next setPosition
   * fixes it.
   */
  _idexPos: Place | null = null
  isEmy = false
  /** the opacity that the top bar should have */
  uiOpacity = 255
  /** the name of a skill, which has the place of the top bar */
  private skillName: Node | null = null
  rideBodyMc: SkeletonComponet | null = null
  backDecMc: SkeletonComponet | null = null
  isShowRide = true
  /** the own idle team is there: the hero holds its torch */
  hasTeam = false
  /** an egg of the idle scene */
  isEgg = false

  readonly statuses = new UnitStatuses(this)
  private readonly torch = new TorchSigns(this)
  /**
   * Kept apart from the button so that it can be recovered when another handler replaces it.
   */
  private clickHandler: Handler | null = null
  private clickCom: BaseButton | null = null

  /** A free unit, or a new one on a node of its own. */
  static partnerUnit(slot: number, idle = true): PartnerUnit {
    // Slot 3 gives gjUnitIdx3 on the idle scene and nUnitIdx3 in a fight.
    const name = `${idle ? 'gjUnitIdx' : 'nUnitIdx'}${slot}`
    const known = PartnerUnit.unitPools().pop()
    const unit = known ?? new Node(name).addComponent(PartnerUnit)
    unit.node.name = name
    if (known) {
      unit._idexPos = null
      // destroySelf left the node inactive, and a cover may have left the layers hidden.
      unit.node.active = true
      unit.showLayers(true)
    } else {
      unit.initNode()
    }
    unit.rearm()
    // A reused unit may still carry the bar of its former slot.
    if (unit.uiView && !nPartners.includes(slot)) {
      unit.uiView.node.active = false
    }
    return unit
  }

  // ---------------------------------------------------------------- a fight begins

  override initVo(vo: PartnerUnitVO, idle = false, covered = false, showRide = true, hasTeam = false): void {
    // These fields are set ahead of the calls below, because heroStance reads hasTeam, addRideMc
    // reads isShowRide and showBar reads the cover.
    this.uiOpacity = 255
    this.is_cover = covered
    this.isShowRide = showRide
    this.hasTeam = hasTeam
    super.initVo(vo, idle)
    this.isEmy = isRivalSlot(vo.idx)
    this.isEgg = idle && vo.isEgg
    // Effects of the former vo have to go before the statuses begin anew for this skin.
    this.statuses.removeAllEffects()
    this.statuses.begin(vo.skin)
    if (vo.isPlayer) {
      this._sand = this.heroStance()
    }
    // Comes before the mount and decoration are added, since their size and offset follow the
    // body's scale.
    this.updateScale(vo.scale)
    // its figure comes when it is seen
    if (!isAssistantMatrix(vo.idx)) {
      this.updateFileName(vo.skin)
    }
    this.updateAction(ACT_TYPE.STAND, true)
    this.setDir(this.isEmy ? Facing.LEFT : Facing.RIGHT)
    this.showLayers(!covered)
    if (this.hasBar) {
      this.addUiView()
      this.setUiViewOpacity(255)
    } else if (this.uiView) {
      // A hero, fairy or matrix may have taken over a unit that had a bar.
      this.uiView.node.active = false
    }
    this.addRideMc()
    this.addBackDecMc()
    this.addTipCom()
  }

  /**
   * Loads the figure that initVo left out for an assistant matrix, once the node is active. A
   * fileName that is already set prevents a second load.
   */
  override onEnable(): void {
    super.onEnable()
    if (this.vo && !this.fileName) {
      this.updateFileName(this.vo.skin)
    }
  }

  /** Heroes, fairies and matrices have none. */
  private get hasBar(): boolean {
    const { vo } = this
    return vo !== null && !vo.isPlayer && !vo.isXianLv && !vo.isMatrix
  }

  /**
   * In a fight the hero takes STAND2. On the idle scene the team decides: with notUseEgg it
   * chooses between STAND2 and STAND, otherwise it adds the fire's number to the Dan action, so
   * fireId 3 gives Dan followed by 3. A fireId of 0 counts as 1.
   */
  private heroStance(): string {
    if (!this.isGj) {
      return ACT_TYPE.STAND2
    }
    if (GlobalVar.notUseEgg) {
      return this.hasTeam ? ACT_TYPE.STAND2 : ACT_TYPE.STAND
    }
    return this.hasTeam ? `${ACT_TYPE.Dan}${FightCtr.ins.fireId || 1}` : ACT_TYPE.Dan
  }

  // ---------------------------------------------------------------- how it stands

  override PlayCompelet(action: string = this.action): void {
    super.PlayCompelet(action)
    // A finished death leaves the bar as it is; any other finished action brings it back to full
    // opacity.
    if (action !== ACT_TYPE.DIE) {
      this.setUiViewOpacity(255)
    }
  }

  setSand(action: string): void {
    this._sand = action
  }

  getSand(): string {
    return this._sand
  }

  // ---------------------------------------------------------------- places

  get idexPos(): Place | null {
    return this._idexPos
  }

  /**
   * Only the first placement sets the home place: after (100, 50) and then (300, 50) it is still
   * [100, 50].
   */
  override setPosition(x: number, y: number): void {
    super.setPosition(x, y)
    this._idexPos ??= [x, y]
  }

  /** Where it stands now is its place. */
  setIdexPos(): void {
    this._idexPos = [this.node.x, this.node.y]
  }

  /**
   * Afterwards the next setPosition decides the home place again.
   */
  reseIdxPos(): void {
    this._idexPos = null
  }

  override setTimeScale(timeScale: number): void {
    super.setTimeScale(timeScale)
    if (this.uiView) {
      this.uiView.timeScale = timeScale
    }
  }

  // ---------------------------------------------------------------- HP and statuses

  updateHp(hit: Hit, redraw = false): number {
    // The vo takes the hit before the bar is drawn, so the bar shows the new HP. Without a vo the
    // change is 0.
    const change = this.vo?.updateHp(hit) ?? 0
    this.uiView?.updateHp(false, redraw)
    return change
  }

  /**
   * Does for a recorded change what updateHp does for a hit, but redraws the bar in any case;
   * without a vo it returns [0, false].
   */
  newUpdateHp(record: HpRecord, idle = false): [change: number, sumUp: boolean] {
    const result = this.vo?.newUpdateHp(record, idle) ?? [0, false]
    this.uiView?.updateHp(false, true)
    return result
  }

  setUiViewOpacity(opacity: number): void {
    // Stored even when there is no bar to show, as setOverState reads it when the cover goes.
    this.uiOpacity = opacity
    const view = this.uiView
    if (!view || !this.hasBar) {
      return
    }
    // Opacity 0 only hides the node through showBar; the view keeps its last opacity.
    if (opacity !== 0) {
      view.showHp()
      view.opacity = opacity
    }
    this.showBar()
  }

  /** The top bar stays away as long as the name of a skill stands in its place; null ends this. */
  giveBarPlace(skillName: Node | null): void {
    // The unit owns the name node it was given and destroys it when another one or null follows.
    this.skillName?.destroy()
    this.skillName = skillName
    this.showBar()
  }

  private showBar(): void {
    if (this.uiView && this.hasBar) {
      // All three conditions must hold, so ending one reason to hide the bar does not override the
      // others.
      this.uiView.node.active = this.uiOpacity !== 0 && !this.is_cover && !this.skillName
    }
  }

  addBuff(status: ShownStatus): void {
    this.statuses.add(status)
  }

  removeBuff(status: Pick<ShownStatus, 'id' | 'unique_id'>): void {
    this.statuses.remove(status)
  }

  /**
   * Changes the vo alone, whereas adding and removing go through statuses.
   */
  updateBuff(status: ShownStatus): void {
    this.vo?.updateBuff(status)
  }

  addBuffEffectBoxId(
    uniqueId: number,
    statusId: number,
    effectUid: string,
    effect: number,
    linkType?: number,
    link?: LinkInfo,
  ): void {
    this.statuses.record(uniqueId, statusId, effectUid, effect, linkType, link)
  }

  removeAllBuffEffect(): void {
    this.statuses.removeAllEffects()
  }

  get lowLinkMap(): UnitStatuses['lowLinkMap'] {
    return this.statuses.lowLinkMap
  }

  synLinkEffPos(): void {
    this.statuses.synLinkEffPos()
  }

  // ---------------------------------------------------------------- life and cover

  rebirth(): void {
    const { vo, bodyMc } = this
    if (vo) {
      // The vo and the unit each keep a flag for death, and both must be cleared.
      vo.isDead = false
    }
    this.isDie = false
    this.node.active = true
    if (this._idexPos) {
      // A tween still running would move the unit away from its home place again.
      stopTweens(this.node)
      this.node.setPosition(...this._idexPos)
      this.arrive()
    }
    if (bodyMc) {
      // Likewise a running fade would go on changing the alpha that is restored here.
      stopTweens(bodyMc)
      bodyMc.alpha = 255
    }
    this.rearm()
    this.updateAction(ACT_TYPE.STAND, true, true)
    this.setUiViewOpacity(255)
  }

  /**
   * Hides the layers and not the node, so a covered unit stays active.
   */
  private showLayers(shown: boolean): void {
    for (const layer of [this.middle, this.bottom, this.top]) {
      if (layer) {
        layer.active = shown
      }
    }
  }

  /** Another page covers the idle scene, or goes again. */
  setOverState(covered: boolean): void {
    const { vo, uiView } = this
    // a hidden figure stands still, so its animation would never end
    this.completePending()
    if (vo?.isXianLv) {
      // seen only while it acts
      this.node.active = false
    }
    this.is_cover = covered
    this.showLayers(!covered)
    if (!uiView) {
      return
    }
    const hasBar = this.hasBar && nPartners.includes(vo?.idx ?? 0)
    uiView.node.active = hasBar && !covered && this.uiOpacity !== 0
    if (uiView.node.active) {
      // Goes through setUiViewOpacity because its last step, showBar, also respects a skill name
      // in the bar's place, which the line above does not check.
      this.setUiViewOpacity(this.uiOpacity)
    }
  }

  // ---------------------------------------------------------------- mount and decoration

  /** Made once; it changes when the hero wears another one. */
  private underBody(known: SkeletonComponet | null, name: string, id: number): SkeletonComponet | null {
    // Index 0 puts the part beneath the other children of the bottom layer. Without that layer
    // there is no part and the result is null.
    const part = known ?? this.bottom?.addChild(new Node(name), 0).addComponent(SkeletonComponet) ?? null
    const path = figurePath(id)
    // With an unchanged path the animation runs on instead of starting again.
    if (part?.fileName !== path) {
      part?.loadAndPlay(path, ACT_TYPE.STAND, true)
    }
    return part
  }

  /** Beside and behind the hero, as the tables arrange a figure in battle. */
  private arrange(part: SkeletonComponet | null, kind: number): void {
    // Uses the arrangement of the explore page or, failing that, the first one; a missing offset
    // counts as 0. The offset grows with the body: [20, -10] at scale 1.5 becomes (30, -15).
    const views = zq.cfg.get('Resources')?.get('ResourcesAction2')
    const [x = 0, y = 0] = (views?.get(UIID.ExplorePage) ?? views?.getFirst())?.get(kind)?.offset ?? []
    const [across, up] = this.bodyScale
    part?.setScale(across, up)
    part?.node.setPosition(x * across, y * up)
  }

  setIsShowRide(shown: boolean): void {
    this.isShowRide = shown
    if (this.rideBodyMc) {
      this.rideBodyMc.node.active = shown
    }
  }

  addRideMc(): void {
    const id = this.vo?.rideId
    if (id) {
      this.rideBodyMc = this.underBody(this.rideBodyMc, 'ride', id)
      this.arrange(this.rideBodyMc, SystemType.Rider)
      // A newly made node is visible, so the stored choice has to be applied again.
      this.setIsShowRide(this.isShowRide)
    } else {
      // An id of 0 or none means that the hero wears no mount, and the old one goes.
      this.rideBodyMc?.node.destroy()
      this.rideBodyMc = null
    }
  }

  addBackDecMc(): void {
    const id = this.vo?.backDecId
    if (id) {
      this.backDecMc = this.underBody(this.backDecMc, 'backDec', id)
      this.arrange(this.backDecMc, SystemType.BackDecoration)
    } else {
      this.backDecMc?.node.destroy()
      this.backDecMc = null
    }
  }

  /**
   * Mount and decoration are scaled apart from the body, so both must be arranged again whenever
   * its scale changes.
   */
  override updateScale(scale?: number): void {
    super.updateScale(scale)
    this.arrange(this.rideBodyMc, SystemType.Rider)
    this.arrange(this.backDecMc, SystemType.BackDecoration)
  }

  // ---------------------------------------------------------------- taps, torches

  set clickListener(handler: Handler | null) {
    // Setting the same handler again must not recover it, since it stays in use; the button is
    // still made anew.
    if (this.clickHandler !== handler) {
      this.clickHandler?.recover()
    }
    this.clickHandler = handler
    this.clickCom?.destroy()
    this.clickCom = null
    const target = handler && this.bodyMc?.spNode
    if (target) {
      // its place is where the feet are
      target.setAnchor(0.5, 0).setSize(this.getBodyWidth, this.getBodyHeight)
      this.clickCom = target.addComponent(BaseButton).setOnClickHandler(handler)
    }
  }

  addTipCom(): void {
    this.torch.refresh()
  }

  /** the tip over the hero, and the time that its torch burns @public */
  get tipCom() {
    return this.torch.tip
  }

  /** @public */
  get timeCom() {
    return this.torch.time
  }

  override update(): void {
    this.torch.tick()
  }

  // ---------------------------------------------------------------- the end

  override reset(): void {
    this.completePending()
    this._idexPos = null
    this.uiOpacity = 255
    this.giveBarPlace(null)
    this.statuses.removeAllEffects()
    this.statuses.begin(undefined)
    super.reset()
    // Cleared last, because giveBarPlace above still reads the vo through hasBar.
    this._vo = null
  }

  /** Back to the free units, or gone when there are enough. */
  override destroySelf(force = false): void {
    const { node } = this
    if (!this.isValid || !node.isValid) {
      return
    }
    this.unscheduleAll()
    stopTweens(node)
    if (this.bodyMc) {
      stopTweens(this.bodyMc)
    }
    // Eggs are not kept for reuse. This has to be decided while the unit still has its state.
    if (force || this.isEgg || PartnerUnit.unitPools().length >= MOST_FREE) {
      this.reset()
      super.destroySelf()
      return
    }
    this.is_cover = false
    node.active = false
    // Recovers the handler and removes the button while the body that carries it still exists.
    this.clickListener = null
    this.reset()
    // Destroyed here so that the next occupant does not inherit a mount or decoration.
    for (const part of [this.rideBodyMc, this.backDecMc]) {
      part?.node.destroy()
    }
    this.rideBodyMc = null
    this.backDecMc = null
    this.bodyMc?.dispose()
    this.torch.drop()
    // Detached from the scene first, so that the free unit does not go when its former parent is
    // destroyed.
    node.removeFromParent()
    PartnerUnit.unitPools().push(this)
  }
}

register('PartnerUnit', PartnerUnit)
