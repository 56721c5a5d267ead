/*
 * Draws one march as a strip of arrows between two buildings. The node's origin lies on the target
 * and its width is the way still to go, so a march comes nearer by shrinking. The setters store
 * data and call `show()`, which draws only in a shown view; `initShow()` calls it again for data
 * that came earlier. Later `updatePos()` tweens the width, while `update()` fits the mask and the
 * end mark to it and runs the arrows. `clear()` resets the node between marches.
 */
import type { AstarHexagons } from '../../../app/geometry/AstarHexagons'
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { type Node, register, Sprite, stopTweens, tween } from '../../../engine'
import { log } from '../../../framework/log'
import { BaseViewComp } from '../../../ui'
import type { TdhwXingJunInfo } from '../state'
import { ZiroDuvMeetModel } from '../ZiroDuvMeetModel'
import { type Line, lineBetween, shapeOf, shareLeft } from './marches'
import { playMc, TdhwEffectName } from './ZiroDuvMeetMcLayer'

/** pictures for marches of friends, of others, and for the possible way of the player's team */
const STRIPS = {
  friend: 'gui/ziroduvmeet/img/ziroduvmain#lins_jingong1',
  other: 'gui/ziroduvmeet/img/ziroduvmain#lins_jingong2',
  way: 'gui/ziroduvmeet/img/ziroduvmain#lins_jingong3',
} as const
/**
 * Pixels that the strip moves at each step.
 */
const [USUAL, HURRIED] = [6, 8] as const
/** seconds by which a march may jump forward before its strip moves fast */
const JUMP = 5
const EVERY = 3
/**
 * With the counter at 2, the first update makes it 3 and so moves the strip at once.
 */
const FIRST_STEP = 2
const HERO = 0.8
const USUAL_RIDE = 60400504

/** A march: arrows that run to its target, over the remaining way. */
export class ZiroDuvSingleSprMoveView extends BaseViewComp {
  /** of the strip's picture, which all lines share */
  static oSprWidth = 0
  /** set when the line is created */
  roads: AstarHexagons | null = null
  speed: number = USUAL
  playerId = ''
  isOwn = false
  isOwnCan = false
  private sBuildId = 0
  private tBuildId = 0
  private pathDis = 0
  private rotation = 0
  /**
   * The way rounded up to whole pictures, after which the strip starts again at 0.
   */
  private viewWidth = 0
  private franMove = FIRST_STEP
  /**
   * Remaining time at the last update, kept to notice jumps.
   */
  private preTime = 0
  private tarMcIsHide = false
  private xJunOffY = 0
  private isStart = false
  /** animation of the marks at both ends */
  private effect = ''

  private part(name: string): Node {
    return this.get(name) as Node
  }

  /**
   * The picture's width is measured before `lay()` widens the strip, and is kept for later lines.
   * Left anchors let strip and mask grow from the target.
   */
  override initShow(): void {
    const strip = this.part('pathSpr')
    ZiroDuvSingleSprMoveView.oSprWidth ||= strip.width
    this.node.setAnchor(0, 0.5)
    this.part('pathView').setAnchor(0, 0.5)
    strip.setAnchor(0, 0.5)
    Object.assign(strip.getComponent(Sprite) ?? {}, { size: 'custom', mode: 'tiled' })
    this.show()
  }

  /**
   * Leaves `isOwnCan` as it is, so a node that showed a possible way needs `clear()` first.
   */
  setMovePathData(playerId: string, offset: number): void {
    this.playerId = playerId
    this.xJunOffY = offset
    this.show()
  }

  setOwnCanPathData(from: number, to: number, offset: number): void {
    Object.assign(this, { isOwnCan: true, sBuildId: from, tBuildId: to, xJunOffY: offset })
    this.show()
  }

  private show(): void {
    if (!this.isShow) {
      return
    }
    if (this.isOwnCan) {
      this.updateCanPathView()
    } else {
      this.updateView()
    }
  }

  private get march(): TdhwXingJunInfo | undefined {
    return this.playerId ? ZiroDuvMeetModel.ins.teamXingJunMap[this.playerId] : undefined
  }

  private lineTo(from: number, to: number): Line | undefined {
    return this.roads ? lineBetween(this.roads, from, to) : undefined
  }

  // ---------------------------------------------------------------- two kinds of lines

  private updateView(): void {
    const { march } = this
    const line = march && this.lineTo(march.sBuildId, march.tBuildId)
    if (!line) {
      return
    }
    const war = ZiroDuvMeetModel.ins
    this.isOwn = this.playerId === war.ownPlayerId
    // The shape is worked out once and stored in the march's own record, where later calls find
    // it.
    const { pathDis = 0, rotation = 0 } = march.pathDis === undefined ? Object.assign(march, shapeOf(line)) : march
    Object.assign(this, { pathDis, rotation, sBuildId: march.sBuildId, tBuildId: march.tBuildId, preTime: march.time })
    // With a whole way of 300 and a time of 30 out of 60, the strip is 150 long.
    const length = pathDis * shareLeft(march)
    this.lay(line, length)
    if (this.isOwn) {
      this.createOwnRoleSkin(line, length)
    }
    // An empty guild id must not match, or players without a guild could count as friends.
    const isFriend = war.ownGuildId !== '' && war.getPlayerInfoById(this.playerId)?.guild_id === war.ownGuildId
    this.dress(isFriend ? 'friend' : 'other', isFriend ? 'effect1' : 'effect2')
  }

  private updateCanPathView(): void {
    const line = this.lineTo(this.sBuildId, this.tBuildId)
    if (!line) {
      return
    }
    Object.assign(this, shapeOf(line))
    this.lay(line, this.pathDis)
    this.dress('way', 'effect')
  }

  /** places the strip from the target back, in the length of the way */
  private lay({ to }: Line, length: number): void {
    const width = ZiroDuvSingleSprMoveView.oSprWidth || 1
    // Map positions count downwards and node positions upwards, hence the sign; a positive offset
    // raises the line.
    this.node.setPosition(to.x, -(to.y - this.xJunOffY))
    this.node.angle = this.rotation
    this.node.width = length
    // Turned back, so that marks and hero stay upright.
    for (const name of ['sNode', 'eNode', 'roleNode']) {
      this.part(name).angle = -this.rotation
    }
    // For a length of 150 and a picture of 64 this is 192. The strip gets 384, so it still covers
    // the way when it has moved 192 to the left.
    this.viewWidth = Math.ceil(length / width) * width
    this.part('pathSpr').width = 2 * this.viewWidth
    this.part('pathSpr').x = 0
    this.followEnd()
  }

  private dress(strip: keyof typeof STRIPS, effect: string): void {
    this.updateImg('pathSpr', STRIPS[strip], false)
    this.effect = effect
    // This mark stands at the target, the other at the march's present place, where the player's
    // own march shows the hero instead.
    this.showMark('sNode', !this.tarMcIsHide)
    this.showMark('eNode', !this.isOwn)
    this.isStart = true
  }

  private showMark(name: 'sNode' | 'eNode', isShown: boolean): void {
    const mark = this.part(name)
    mark.active = isShown
    // Before `dress()` there is no effect to play; it calls this method again once there is.
    if (isShown && this.effect) {
      playMc(mark, TdhwEffectName.xingMc, this.effect)
    }
  }

  private createOwnRoleSkin({ from, to }: Line, length: number): void {
    const { vo } = models.RoleModel
    const { riderId, skeletonId } = vo
    const wings = vo.getWingSpineId()
    const holder = this.part('roleNode')
    holder.destroyAllChildren()
    const show = (name: string, id: number, actName: string) =>
      zq.display.addSkeleton(id, zq.display.createNode(name, false, holder), { actName, isAutoPlay: true, loop: true })
    if (wings) {
      show('tdhwWings', wings, 'stand')
    }
    show('tdhwRide', riderId || USUAL_RIDE, 'stand')
    show('tdhwRole', skeletonId, 'stand2')
    // Mirrored unless the target lies to the right.
    holder.setPosition(length, 0).setScale(to.x > from.x ? HERO : -HERO, HERO)
  }

  // ---------------------------------------------------------------- during the march

  /** Updates the strip when the march has come nearer. */
  updatePos(): void {
    const { march } = this
    if (!this.isShow || !march) {
      return
    }
    const length = this.pathDis * shareLeft(march)
    // From 60 to 59 the speed stays 6; from 59 to 40 it becomes 8.
    this.speed = this.preTime > march.time + JUMP ? HURRIED : USUAL
    // Stored even if the new length is then ignored, so the next jump counts from this time.
    this.preTime = march.time
    if (length > this.node.width) {
      log.custom.warn('发现回退的时间段，兼容忽略')
      return
    }
    const hero = this.part('roleNode')
    // An unfinished tween would compete with the new one for the width.
    stopTweens(this.node)
    stopTweens(hero)
    tween(this.node)
      .to(1, { width: length })
      .call(() => {
        this.speed = USUAL
      })
      .start()
    // Takes as long as the width does, so the hero stays at the strip's end.
    if (this.isOwn) {
      tween(hero).to(1, { x: length }).start()
    }
  }

  override update(): void {
    if (!this.isStart) {
      return
    }
    this.followEnd()
    this.franMove++
    if (this.franMove >= EVERY) {
      this.franMove = 0
      const strip = this.part('pathSpr')
      // With a `viewWidth` of 192 and speed 6, the step from -186 reaches -192 and starts again at
      // 0. Moving left means towards the target.
      strip.x = strip.x - this.speed <= -this.viewWidth ? 0 : strip.x - this.speed
    }
  }

  private followEnd(): void {
    const { width } = this.node
    this.part('pathView').width = width
    this.part('eNode').x = width
  }

  setTarMcHide(isHidden = false): void {
    this.tarMcIsHide = isHidden
    if (this.isShow) {
      this.showMark('sNode', !isHidden)
    }
  }

  /** Prepares the node for another march. */
  clear(): void {
    stopTweens(this.node)
    if (this.isShow) {
      stopTweens(this.part('roleNode'))
      this.part('roleNode').destroyAllChildren()
    }
    Object.assign(this, { playerId: '', isOwn: false, isOwnCan: false, tarMcIsHide: false, isStart: false, effect: '' })
    this.speed = USUAL
    this.franMove = FIRST_STEP
  }
}

register('ZiroDuvSingleSprMoveView', ZiroDuvSingleSprMoveView)
