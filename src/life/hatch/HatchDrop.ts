/*
 * Shows one hatched item as it pops up, flies to its goal and vanishes. A caller sets the item and
 * a goal, calls showUp to put the node under a parent, and then startFlyAction. From there fly
 * chooses: the whole picture flies, several icons fly in its place, a spell is used on the spot,
 * or the drop arrives at once while the game is paused. arrive ends these ways by running the end
 * handler, shaking the goal, clearing the action flag of HatchModel and destroying the node.
 * Durations are divided by the model's speedScale, so a higher value means a faster show.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { Handler } from '../../app/Handler'
import { homeBar } from '../../app/homeLayers'
import { QualityType, SystemType } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import { Currency } from '../../app/items/GlobalConst'
import { type ItemObject, isPartner } from '../../app/items/itemKinds'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { stages } from '../../battle/stage'
import { GjSpellCtrl } from '../../battle_view/GjSpellCtrl'
import { Node, register, SkeletonAsset, SpriteFrame, stopTweens, tween, type Vec2 } from '../../engine'
import { resources } from '../../framework'
import { MainTopBar } from '../../home/frame/MainTopBar'
import { Options } from '../../items/gain/markers'
import { BaseViewComp, GameResPath } from '../../ui'
import { imagePath } from '../../ui/imagePath'
import { HatchModel, isSpell } from './HatchModel'

/** effects: of a drop that leaves, and of a partner in the line-up that gains by the drop */
const [LEAVING, GAINING] = [51001024, 51005209]
const ICON_SIZE = 90
const MOST_ICONS = 10
const WAREHOUSE = 7

type Done = (() => void) | null | undefined

interface Goal {
  readonly end: Vec2
  /** node that shakes when the drop arrives */
  readonly target: Node | null
  /**
   * Numbers 1 to 6 let playOnUnit look for a unit of the line-up; 0 stands for none, and WAREHOUSE
   * lies just above that range.
   */
  readonly slot: number
}

interface HomePlaces {
  getBagWorldPos(): [Vec2, Node] | null
  getCangkuWorldPos(): [Vec2, Node] | null
}

/**
 * The bar, its method or the position may be missing. The empty result then makes automaticGoal
 * fall back to the starting point.
 */
const partnerButton = () =>
  (homeBar('MainTabBar') as { getPartnerWordPos?(): [Vec2, Node] | null } | null)?.getPartnerWordPos?.()
const homePlaces = () => stages.home?.node.getComponent('ExplorePage') as HomePlaces | null | undefined
/** some materials are shown as a partner, with an effect and a number of icons of their own */
const guiseOf = ({ code }: ItemObject) => HatchModel.ins.getMaterialPartnerList(code)
/**
 * The first entry of a guise serves both as the code for name and quality and as the skeleton to
 * show.
 */
const partnerFor = (item: ItemObject): number | undefined => guiseOf(item)?.[0]
const scale = (): number => HatchModel.ins.speedScale

/** Shows a find from an egg: it pops up and flies to the place where the player keeps it. */
export class HatchDrop extends BaseViewComp {
  private item: ItemObject | null = null
  private from: Vec2 = { x: 0, y: 0 }
  private end: Vec2 = { x: 0, y: 0 }
  private isAutomatic = false
  private goesToBagOfEggs = false
  private effLv = 2
  private isRising = false
  private afterRising: Done = null
  private flightEnd: Done = null

  /**
   * Loads ahead what updateView will need: a skeleton for partners and for items shown as one, an
   * icon for the rest. A failed load is ignored, since this merely saves time later.
   */
  static doPreload(item: ItemObject): void {
    const figure = isPartner(item) ? (item as { readonly skeletonId?: number }).skeletonId : partnerFor(item)
    if (figure) {
      const id = GameResPath.skeIdExchange(figure)
      resources.load(`${GameResPath.getSpineFolder(id)}/${id}/${id}`, SkeletonAsset, 'spine').catch(() => {})
    } else {
      const { bundle, path } = imagePath(CfgUtils.getIconByCode(item.code))
      resources.load(path, SpriteFrame, bundle).catch(() => {})
    }
  }

  // ---------------------------------------------------------------- item and goal

  setData(item: ItemObject): this {
    this.item = item
    // A new item in a drop that is already shown loses the automatic goal, so autoSetEnd has to be
    // called again after this. Before the drop is shown, initShow does the drawing.
    if (this.isShow) {
      this.isAutomatic = false
      this.updateView()
    }
    return this
  }

  setTo(from: Vec2): this {
    // A copy, so that a point which the caller goes on changing does not move the start.
    this.from = { ...from }
    return this
  }

  setEnd(end: Vec2): this {
    this.end = { ...end }
    this.isAutomatic = false
    return this
  }

  autoSetEnd(isAutomatic = false, toWarehouse = false): this {
    // setEnd and autoSetEnd exclude each other, and the later call wins: this flag makes fly
    // ignore the point given to setEnd.
    this.isAutomatic = isAutomatic
    this.goesToBagOfEggs = toWarehouse
    return this
  }

  setEffLv(level: number): this {
    this.effLv = level
    return this
  }

  /** @public */
  getEffLv(): number {
    return this.effLv
  }

  getVO(): ItemObject | null {
    return this.item
  }

  setFlyEndHandler(done: Done): this {
    this.flightEnd = done
    return this
  }

  override initShow(): void {
    this.updateView()
  }

  private updateView(): void {
    const { item } = this
    if (!item) {
      return
    }
    const figure = isPartner(item) ? (item as { readonly skeletonId?: number }).skeletonId : partnerFor(item)
    const spell = isSpell(item)
      ? zq.cfg.get('Fight').get('FightSpellConfig').get(item.code)?.spell_use_effect
      : undefined
    const hasImage = !figure && !spell
    // Just a picture carries a number; a count of 0 or none reads x1. Partners, guises and spells
    // show the name alone.
    const count = hasImage && !isPartner(item) ? `x${item.count || 1}` : ''
    const { name = '', quality = 0 } = CfgUtils.getCfgByCode(partnerFor(item) ?? 0) ?? { ...item.cfg, name: item.name }
    this.updateImg('img', hasImage ? CfgUtils.getIconByCode(item.code) : '', false)
    this.updateLabel('labCount', {
      text: `${name}${count}`,
      colour: CfgUtils.getQualityColor(quality, QualityType.Drak),
    })
    if (figure || spell) {
      const actName = spell ? 'idle' : 'stand'
      zq.display.addSkeleton(figure ?? spell ?? 0, this.get('mNode'), { isAutoPlay: true, loop: true, actName })
    }
  }

  // ---------------------------------------------------------------- popping up

  showUp(parent: Node, x = 0, seen?: Done): this {
    const { node } = this
    parent.addChild(node)
    node.setPosition(x, 10)
    node.scale = 0.2
    this.isRising = true
    const seconds = 0.3 / scale()
    // seen runs after 30 percent of the pop-up: at speed 1 that is 0.09 of 0.3 seconds, while the
    // node is still growing.
    zq.timer.scheduleOnce(() => seen?.(), seconds * 0.3)
    tween(node)
      .to(seconds, { scale: 1.2 }, { easing: 'backOut' })
      .call(() => {
        this.isRising = false
        const { afterRising } = this
        // Cleared before the call, so that a waiting flight starts once and does not come back
        // with a later showUp.
        this.afterRising = null
        afterRising?.()
      })
      .start()
    return this
  }

  // ---------------------------------------------------------------- flying

  startFlyAction(done: Done, endScale = 0.7, seconds = 0.3, slot = 0): void {
    // A flight asked for during the pop-up waits in afterRising, because both animations move the
    // same node. A second request in that time replaces the first.
    if (this.isRising) {
      this.afterRising = () => this.fly(endScale, seconds, slot, done)
    } else {
      this.fly(endScale, seconds, slot, done)
      done?.()
    }
  }

  private fly(endScale: number, seconds: number, slot: number, done: Done): void {
    const { item, node } = this
    if (!item || !node.isValid) {
      done?.()
      return
    }
    // Has to come before the goal is chosen, since keeperOf reads these options. A partner the
    // player already has is marked TransFragment, which also makes isMany true, so it flies as
    // chip icons. Options that are already set stay.
    if (this.isAutomatic && isPartner(item) && !item.options) {
      item.carry(models.CardModel.getCard(item.code) ? Options.TransFragment : Options.NewPartner)
    }
    const goal = this.isAutomatic ? this.automaticGoal(item) : { end: this.end, target: null, slot }
    this.setShown('labCount', false)
    // During the pause there is neither a message nor a flight: a spell gets its chance to be
    // used, and the drop arrives at once.
    if (models.CommonModel.guajiIsPause) {
      GjSpellCtrl.ins.checkThenUse(item.code)
      this.arrive(goal)
      return
    }
    const arrived = () => {
      this.arrive(goal)
      done?.()
    }
    tellOf(item)
    if (this.isMany(item)) {
      this.flyAsIcons(item, goal, endScale, arrived)
    } else if (GjSpellCtrl.ins.checkThenUse(item.code)) {
      arrived()
    } else {
      this.flyWhole(item, goal, endScale, seconds, arrived)
    }
  }

  private isMany(item: ItemObject): boolean {
    const isPlain = !isPartner(item) && !isSpell(item)
    // Three pieces of a plain material fly as icons, a single one flies whole. Guises and partners
    // turned into fragments fly as icons whatever their count.
    return partnerFor(item) !== undefined || item.options === Options.TransFragment || (isPlain && item.count > 1)
  }

  /** Returns the place where the game keeps such items, and the node there. */
  private automaticGoal(item: ItemObject): Goal {
    const [place, slot] = this.keeperOf(item)
    // If the keeper has no place on the screen, the drop flies back to the point given by setTo
    // and nothing shakes.
    const [end = this.from, target = null] = place ?? []
    return { end, target, slot }
  }

  private keeperOf(item: ItemObject): [place: [Vec2, Node] | null | undefined, slot: number] {
    // Comes first, so that a drop bound for the warehouse goes there even if it is a currency or a
    // partner.
    if (this.goesToBagOfEggs) {
      return [homePlaces()?.getCangkuWorldPos(), WAREHOUSE]
    }
    if (item.code === Currency.LingQi) {
      return [MainTopBar.ins?.getLingQiPos(), 0]
    }
    if (item.code === Currency.Velmora) {
      return [MainTopBar.ins?.getVelmoraPos(), 0]
    }
    const { use_type } = (item.cfg ?? {}) as { readonly use_type?: number }
    const isForPartners =
      item.options === Options.TransFragment || item.options === Options.NewPartner || use_type === 3
    return [isForPartners ? partnerButton() : homePlaces()?.getBagWorldPos(), 0]
  }

  /** Converts a point into the coordinates of the parent. */
  private toParent({ x, y }: Vec2): Vec2 {
    return this.node.parent?.toLocal(x, y) ?? { x, y }
  }

  private flyWhole(item: ItemObject, goal: Goal, endScale: number, seconds: number, arrived: () => void): void {
    const { node } = this
    const { x, y } = this.toParent(goal.end)
    // Ends a tween that may still run on this node, as two would compete for its scale.
    stopTweens(node)
    if (isPartner(item)) {
      const options = { isAutoPlay: true, isAutoRemove: true, actName: 'effect', y: 40 }
      zq.display.addSkeleton(LEAVING, node, options)
    }
    tween(node)
      .to(seconds / scale(), { x, y, scale: endScale }, { easing: 'backIn' })
      .call(() => {
        this.playOnUnit(item, goal.slot)
        arrived()
      })
      .start()
  }

  /** Shows the award as several icons, which spread, wait, and fly to the goal one after the other. */
  private flyAsIcons(item: ItemObject, goal: Goal, endScale: number, arrived: () => void): void {
    const { icon, count } = iconsOf(item)
    const { instead_show_center: [dx, dy] = [0, 0] } = zq.cfg.get('Hatch').get('Config')
    // Without a layout for this count, a single icon flies from the centre at spread 1.
    const layout = HatchModel.ins.getMaterialPartnerListPos(count)
    const parent = this.node.parent
    if (!parent) {
      arrived()
      return
    }
    const centre = { x: this.node.x + dx, y: this.node.y + dy }
    const end = this.toParent(goal.end)
    this.burst(guiseOf(item)?.[1])
    for (const [at, [x, y]] of (layout?.pos ?? [[0, 0] as const]).entries()) {
      const size = layout?.scale ?? 1
      // The icons hang on the parent, not on this node, so they outlive the picture. Each one
      // destroys itself on arrival.
      const one = parent.addChild(new Node(`icon${at}`))
      const view = one.addComponent(BaseViewComp)
      view.updateImg(one, icon, false)
      one.setSize(ICON_SIZE, ICON_SIZE).setPosition(centre.x, centre.y)
      one.scale = 0.7
      tween(one)
        .to(0.1 / scale(), { x: centre.x + x * size, y: centre.y + y * size }, { easing: 'backIn' })
        .delay(0.4 / scale())
        .to((0.1 + 0.1 * at) / scale(), { ...end, scale: endScale }, { easing: 'backIn' })
        .call(() => {
          one.destroy()
          shake(goal.target)
          // The first icon speaks for the whole award, so the message comes once. tellOf leaves
          // guises out, which avoids a second message.
          if (at === 0 && guiseOf(item) && !HatchModel.ins.isAuto) {
            zq.module.toast({ code: item.code, count: item.count || 1 })
          }
        })
        .start()
    }
    // Clears the flag as soon as the icons set off, not when they arrive.
    HatchModel.ins.setIsAction(false)
    // Fits the slowest icon of ten: 0.1 to spread, 0.4 to wait and 0.1 + 0.1 * 9 = 1 to fly make
    // 1.5 seconds. The first icon needs 0.6. Raising MOST_ICONS or these times means raising this
    // one too.
    zq.timer.scheduleOnce(arrived, 1.5 / scale())
  }

  /** Replaces the picture with an effect of light. */
  private burst(effect = LEAVING): void {
    this.setShown('img', false)
    this.setShown('mNode', false)
    zq.display.addSkeleton(effect, this.node, { isAutoPlay: true, isAutoRemove: true, actName: 'effect', y: 40 })
  }

  /** Plays an effect on the partner of the line-up who gains by the award. */
  private playOnUnit({ code }: ItemObject, slot: number): void {
    const unit = slot > 0 && slot < WAREHOUSE ? stages.idle?.getUnitByIdx(slot) : null
    // The child's name marks a running effect, so drops in quick succession do not stack it on one
    // unit. The handler below destroys the child when the effect ends, which allows the next.
    if (unit && !unit.node.getChild(String(GAINING)) && code) {
      const place = unit.node.addChild(new Node(String(GAINING)))
      const playCompeletCall = Handler.create(place, () => place.destroy(), null, true)
      zq.display.addSkeleton(GAINING, place, { isAutoPlay: true, playCompeletCall })
    }
  }

  private arrive({ target }: Goal): void {
    const { flightEnd } = this
    // Emptied before the call, so the handler runs once and may set a new one for this drop.
    this.flightEnd = null
    flightEnd?.()
    shake(target)
    HatchModel.ins.setIsAction(false)
    this.dispose()
  }

  dispose(destroy = true): void {
    // Stops the tween first, so that its callback cannot run on a node that is gone. With destroy
    // false the node is just taken off its parent and can be added again.
    stopTweens(this.node)
    if (destroy) {
      this.node.destroy()
    } else {
      this.node.removeFromParent()
    }
  }
}

function shake(target: Node | null): void {
  // The goal may have been destroyed while the drop was in the air.
  if (target?.isValid) {
    zq.gms.dispatchEvent('HatchPickUpScale', target)
  }
}

/**
 * Shows the award as a line of text, since its icon disappears quickly. Partners, chips and spells have presentations of their
 * own.
 */
function tellOf(item: ItemObject): void {
  const isPlain =
    !isPartner(item) &&
    !isSpell(item) &&
    !guiseOf(item) &&
    CfgUtils.getCodeType(item.code, false) !== SystemType.PartnerChip
  if (isPlain && !HatchModel.ins.isAuto) {
    zq.module.toast({ code: item.code, count: item.count || 1 })
  }
}

/** Returns the icon and the number of icons that fly for an item. */
function iconsOf(item: ItemObject): { icon: string; count: number } {
  // Rounds down and keeps the number between 1 and 10: 2.5 gives 2, 0.4 gives 1 and 400 gives 10.
  const held = (count: number) => Math.min(MOST_ICONS, Math.max(1, Math.floor(count)))
  const each = guiseOf(item)?.[2]
  // The third entry of a guise says how many pieces one icon stands for: with 20 each, 60 pieces
  // fly as 3 icons. Without it the item is treated like others.
  if (each) {
    return { icon: CfgUtils.getIconByCode(item.code), count: held(item.count / each) }
  }
  if (isPartner(item)) {
    // A partner flies as the chips he is worth, times his count: 4 chips for each of 2 partners
    // make 8 icons.
    const chip = GameUtils.cardTranToItem(item.code)
    return { icon: CfgUtils.getIconByCode(chip.code), count: held(chip.count * (item.count || 1)) }
  }
  return { icon: CfgUtils.getIconByCode(item.code), count: held(item.count) }
}

register('HatchDrop', HatchDrop)
