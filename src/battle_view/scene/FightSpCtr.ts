/*
 * Plays effects on nodes that are used again, and tells callers when they hit. playEffect looks up
 * the row and takes a node; executePlay puts it on its layer, starts the animation and lets the
 * row's track decide whether it flies, crosses as a beam, stretches or stands. Hits go through
 * report, and nodes go back through free; arrival alone doesn't free a looping effect, which waits
 * for recycleMc or a clearing. Each use of a node has a new uid, and late callbacks compare it
 * before they free anything.
 */
import { Handler } from '../../app/Handler'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { ofClient } from '../../framework/client'
import { storage } from '../../framework/storage'
import { FightMoveCtr } from '../moves/FightMoveCtr'
import { MOVE_CONST } from '../moves/MOVE_CONST'
import { type BattleScene, isIdle } from './BattleScene'
import { EFFECT_CONST, LINK_LENGTH, LINK_LINE, type PlayOptions, TRACK } from './EFFECT_CONST'
import { layerOf, mirrorOf, prepareShowing, type Showing, standingPlace } from './effectPlaces'
import { animationOf, effectPath, effectRow, loops } from './effectRows'
import { FightSpContainer } from './FightSpContainer'
import { FireShots } from './FireShots'
import type { PartnerUnit } from './PartnerUnit'

const { POS } = EFFECT_CONST

type SceneNumber = '1' | '2'
const numberOf = (scene: BattleScene): SceneNumber => (isIdle(scene) ? '1' : '2')

/** Turns and stretches a line so that it reaches from one unit to the other. */
export function stretchLink(node: Node, from: Node, to: Node): void {
  // The line is drawn upright, hence the 90 degrees taken off: a target straight above gives 90 -
  // 90 = 0, one to the right 0 - 90 = -90. At a distance of LINK_LENGTH the scale is 1. The
  // position is left to the caller.
  const [x, y] = [to.x - from.x, to.y - from.y]
  node.setScale(1, Math.hypot(x, y) / LINK_LENGTH)
  node.angle = (Math.atan2(y, x) * 180) / Math.PI - 90
}

/** Plays every effect of a fight, on both scenes. */
export class FightSpCtr {
  private static readonly own = ofClient(() => new FightSpCtr())
  /** live effects by uid, for each kind of scene */
  readonly effectBoxs: Record<SceneNumber, Map<string, FightSpContainer>> = { 1: new Map(), 2: new Map() }
  private readonly shots = new FireShots(this)

  static get ins(): FightSpCtr {
    return FightSpCtr.own()
  }

  /** Plays an effect and gives its uid. The callback is called also when the effect can't be shown. */
  playEffect(
    scene: BattleScene | null | undefined,
    effectId: number | string | null | undefined,
    options: PlayOptions = {},
  ): string | undefined {
    const row = effectRow(effectId)
    // A caller may be waiting for the hit, so the callback runs at once, without arguments, when
    // the row or the scene is missing or the idle scene is set to simple. With isNoJingMode an
    // effect is shown in spite of that setting.
    if (!row || !scene || (isIdle(scene) && !options.isNoJingMode && isSimple())) {
      if (options.callBack && options.callThis) {
        options.isComFrame = true
        options.callBack.call(options.callThis)
      }
      return undefined
    }
    const container = this.take(scene)
    // Only the sight of it goes: the effect still runs and reports its hits.
    if (options.isHide) {
      container.setAlpha(0)
    }
    this.executePlay(prepareShowing(scene, row, options, container))
    // Read after the start: an effect that was given up at once has already had its uid reset by
    // removeSelf.
    return container.uid
  }

  /**
   * Each node taken is entered in the box of its scene. senceType has to match that box, as free
   * uses it to find the entry again.
   */
  take(scene: BattleScene): FightSpContainer {
    const container = FightSpContainer.getFightSpContainer
    container.senceType = numberOf(scene)
    this.effectBoxs[numberOf(scene)].set(container.uid, container)
    return container
  }

  private executePlay(showing: Showing): void {
    const { row, options, container, scale, scene } = showing
    const { mc } = container
    const layer = layerOf(showing)
    // Without a layer there is nothing to play on, but the caller still gets its end and its hit.
    if (!layer) {
      this.abandon(showing)
      return
    }
    mc.timeScale = options.timeScale ?? 1
    layer.addChild(container)
    // The roles are exchanged on the showing itself, so the mirroring, the flight and the link all
    // see them swapped. The layer was chosen before that.
    if (row.track_direction === 2) {
      const { releaser, receiver } = showing
      showing.releaser = receiver
      showing.receiver = releaser
    }
    mc.setScale(scale * mirrorOf(showing), scale)
    const animation = animationOf(row, options.multLayerIndex)
    container.mcName = row.mc_name
    container.multLayerIndex = options.multLayerIndex
    mc.loadAndPlay(effectPath(row, options.bunt), animation, loops(row))
    // setCallBack also starts the timer that reports the hit after 3 seconds if nothing else has
    // done so. A looping effect gets no such timer.
    if (!loops(row)) {
      container.setCallBack(options)
    }
    // The node has been freed by then, so it must get neither a link nor a sound.
    if (!this.startOff(showing)) {
      return
    }
    if (row.effect_special && showing.receiver) {
      this.linkEffSet(row.effect_special, scene, container, showing.receiver, showing.releaser, options)
    }
    // On the idle scene effects are silent unless isPlay asks for the sound.
    if (row.sound && (!isIdle(scene) || options.isPlay)) {
      zq.sound.playEffect(String(row.sound))
    }
  }

  /** False when the effect is over already. */
  private startOff(showing: Showing): boolean {
    // A row without a track counts as NONE and stands still.
    switch (showing.row.track ?? TRACK.NONE) {
      case TRACK.TO_TARGET:
      case TRACK.TO_TARGET_UPRIGHT:
        this.fly(showing, showing.row.pos === POS.TARGET_FOOT ? MOVE_CONST.TARGET_FOOT : MOVE_CONST.TARGET_CENTER)
        return true
      // Jumps from target to target: it starts at the one before, and at the releaser when there
      // is none.
      case TRACK.CHAIN:
        this.fly(showing, MOVE_CONST.TARGET_CENTER, showing.previous)
        return true
      case TRACK.BEAM:
      case TRACK.MASKED:
        this.beam(showing)
        return true
      case TRACK.STRETCHED:
        this.stretch(showing)
        return true
      default:
        return this.stand(showing)
    }
  }

  /**
   * What all moves have in common. Only flights ask for the curve; beams, stretched lines and
   * placed effects go without.
   */
  private moveOptions(showing: Showing, from: PartnerUnit | null, withCurve: boolean) {
    const { row, receiver, start, hit, options, scene } = showing
    return {
      data: {
        releaser: from,
        aimTar: receiver,
        speed: row.track_speed,
        pos_offset: start,
        pos_offset_hit: hit,
        berzier: withCurve ? row.berzier : undefined,
      },
      track: row.track,
      timeScale: options.timeScale ?? 1,
      isGuaJi: isIdle(scene),
    }
  }

  private fly(showing: Showing, move: number, from: PartnerUnit | null = null): void {
    FightMoveCtr.ins.executeMove(showing.container, move, {
      ...this.moveOptions(showing, from ?? showing.releaser, true),
      endFun: this.arrivalOf(showing),
    })
  }

  private arrivalOf(showing: Showing): () => void {
    const { options, container, anchor } = showing
    const leave = this.leavingOf(showing)
    // The hit is reported before the node is freed, because freeing resets it.
    return () => {
      this.report(container, options, anchor?.node, true)
      leave()
    }
  }

  /** Its node may have another use by then. */
  private leavingOf({ row, container }: Showing): () => void {
    // Remembered now and compared on arrival: a node that was freed and taken again has another
    // uid and is left alone.
    const { uid } = container
    return () => {
      if (!loops(row) && container.uid === uid) {
        this.free(container)
      }
    }
  }

  /** Goes through the target's point; its hits come at times of their own. */
  private beam(showing: Showing): void {
    const { row, options, container } = showing
    // Each delay counts from the start of the effect, unlike in stand: [100, 200] gives hits at
    // 100 and 200 milliseconds. Without delays there is one hit at once.
    const delays = options.callDelays ?? [0]
    delays.forEach((delay, at) => {
      this.reportLater(showing, delay, at === delays.length - 1)
    })
    const move = row.pos === POS.TARGET_FOOT ? MOVE_CONST.POINT_TARGET_FOOT : MOVE_CONST.POINT_TARGET_CENTER
    FightMoveCtr.ins.executeMove(container, move, {
      ...this.moveOptions(showing, showing.releaser, false),
      endFun: this.leavingOf(showing),
    })
  }

  /** Reaches from the releaser, or from the target before, to the target. */
  private stretch(showing: Showing): void {
    const { container, receiver, previous } = showing
    const from = previous ?? showing.releaser
    FightMoveCtr.ins.executeMove(container, MOVE_CONST.POINT_TARGET_CENTER, {
      ...this.moveOptions(showing, from, false),
      endFun: this.arrivalOf(showing),
    })
    // The length follows the distance of the two units: twice LINK_LENGTH gives a scaleY of 2.
    // With one of them missing the scale stays as it is.
    if (from && receiver) {
      container.scaleY = Math.hypot(from.node.x - receiver.node.x, from.node.y - receiver.node.y) / LINK_LENGTH
    }
  }

  private stand(showing: Showing): boolean {
    const { row, options, container, previous } = showing
    if (row.pos === POS.AIM_MIDDLE) {
      const { data, ...rest } = this.moveOptions(showing, previous ?? showing.releaser, false)
      // A move with a duration of 0 serves only to place the effect between the two units.
      FightMoveCtr.ins.executeMove(container, MOVE_CONST.TARGET_LINE_CENTER, {
        ...rest,
        data: { ...data, attack_distance: showing.start },
        duration: 0,
      })
    } else {
      const place = standingPlace(showing)
      // False goes back to executePlay, which then leaves the freed node alone.
      if (!place) {
        this.abandon(showing)
        return false
      }
      container.setPosition(...place)
    }
    // A looping effect reports no hit here and has no end; it stays until somebody frees it.
    if (loops(row)) {
      return true
    }
    const delays = options.callDelays ?? [0]
    let sum = 0
    delays.forEach((delay, at) => {
      // Here each delay counts from the hit before: [100, 200] gives hits at 100 and 300
      // milliseconds.
      sum += delay
      this.reportLater(showing, sum, at === delays.length - 1)
    })
    container.mc.playCompeletCall = this.endOf(showing)
    return true
  }

  private endOf({ container, options }: Showing): Handler {
    // One effect may have several of these, from stand and from each reportLater. The first to run
    // frees the node and so changes its uid, and the others then do nothing.
    const { uid } = container
    return Handler.create(this, () => {
      if (container.uid === uid) {
        options.endFun?.call(options.endThis, 'end')
        this.free(container)
      }
    })
  }

  private reportLater(showing: Showing, ms: number, isLast: boolean): void {
    const { container, options, anchor } = showing
    const end = this.endOf(showing)
    // Milliseconds become seconds and shrink with the speed: 300 at a time scale of 2 gives 0.15
    // seconds.
    const delay = ms / (1000 * (options.timeScale ?? 1))
    zq.timer.scheduleOnce(() => {
      // Not tied to the uid: the caller hears of the hit even if the node has been freed in the
      // meantime.
      this.report(container, options, anchor?.node, isLast)
      // on a figure that isn't shown it would never come to its end
      if (isLast && !container.activeInHierarchy) {
        end.run()
      }
    }, delay)
  }

  /** The unit that the effect needs is not there. */
  private abandon({ container, options }: Showing): void {
    // The end is told before the hit, and the hit counts as the last one, so a caller that waits
    // for either can go on.
    options.endFun?.call(options.endThis, 'end')
    this.report(container, options, undefined, true)
    this.free(container)
  }

  /** Calls the callback of the effect's hit; a node that is used for another effect by now is left alone. */
  report(container: FightSpContainer, options: PlayOptions, node: Node | undefined, isLast: boolean): void {
    // The options object shows whose callback the node holds. If it is this effect's, the timer
    // for a late report is stopped, so the hit isn't told once more.
    if (container.callBackParam === options) {
      container.clearCallBack()
    }
    if (options.callBack && options.callThis) {
      // Marked before the call, so code that runs inside the callback already finds the hit as
      // done.
      options.isComFrame = true
      options.callBack.call(options.callThis, 'attack', node, isLast)
    }
  }

  free(container: FightSpContainer): void {
    // The entry has to go first, as removeSelf resets the uid under which it is kept.
    this.effectBoxs[container.senceType as SceneNumber].delete(container.uid)
    container.removeSelf()
  }

  /** A line between two units that a status ties together. */
  linkEffSet(
    linkType: number,
    scene: BattleScene,
    node: Node,
    receiver: PartnerUnit | null,
    _releaser: PartnerUnit | null,
    options: PlayOptions,
  ): void {
    // Slot 0 counts as no partner. Nothing is drawn unless both units are there and the type is
    // LINK_LINE.
    const partner = options.linkIdx ? scene.getUnitByIdx(options.linkIdx) : null
    if (linkType === LINK_LINE && partner && receiver) {
      stretchLink(node, receiver.node, partner.node)
    }
  }

  /** The effect of that uid, while it is there. */
  find(uid: string, scene: SceneNumber): FightSpContainer | undefined {
    return this.effectBoxs[scene].get(uid)
  }

  recycleMc(uid: string, scene: SceneNumber = '2'): void {
    const container = this.find(uid, scene)
    // An effect may have ended by itself before; its uid is then no longer found and nothing
    // happens.
    if (container) {
      this.free(container)
    }
  }

  clearAllEffectBoxes(scene: SceneNumber = '2'): void {
    // Runs over a copy, since free deletes from the map itself.
    for (const container of [...this.effectBoxs[scene].values()]) {
      this.free(container)
    }
  }

  /** @public */
  releaseRes(): void {
    this.clearAllEffectBoxes('1')
    this.clearAllEffectBoxes('2')
  }

  // ---------------------------------------------------------------- torches and taps

  setFireNum(reset = false): void {
    this.shots.setFireNum(reset)
  }

  playFiredEffect(
    scene: BattleScene | null | undefined,
    effectId: number | string,
    options: PlayOptions = {},
  ): string | undefined {
    // May give undefined like playEffect, so callers that keep the uid have to check it.
    return this.shots.playFiredEffect(scene, effectId, options)
  }

  playNorEffect(scene: BattleScene, effectId: number | string, options: PlayOptions = {}): string {
    return this.shots.playNorEffect(scene, effectId, options)
  }
}

/** The player wants the idle scene without effects. */
const isSimple = (): boolean => storage.get(StorageKey.GuaJiSmipVuale) === '1'
