/*
 * Launches missiles and beams at units of a scene. A missile takes a container from a small pool,
 * FightMoveCtr carries it, and on landing it is hidden and its stored options are reported through
 * the shared effects object. A beam is borrowed from that effects object instead, stretched and
 * turned towards its target, and given back when its animation ends. Both ways return the uid of
 * the container used.
 */
import { Handler } from '../../app/Handler'
import { zq } from '../../app/zq'
import { type Node, stopTweens } from '../../engine'
import { FightMoveCtr } from '../moves/FightMoveCtr'
import { MOVE_CONST } from '../moves/MOVE_CONST'
import { type BattleScene, isIdle } from './BattleScene'
import { EFFECT_CONST, type PlayOptions } from './EFFECT_CONST'
import { ANIMATION, effectPath, effectRow, loops, THROWN } from './effectRows'
import { FightSpContainer } from './FightSpContainer'
import type { FightSpCtr } from './FightSpCtr'
import type { PartnerUnit } from './PartnerUnit'

/** length of a beam's drawing; it points up */
const BEAM_LENGTH = 405
/** how high above a unit's feet a beam strikes, for each unit of its size */
const CHEST = 40
const FLASH = 51001007
/**
 * A following beam is aimed again at this interval until FOLLOW_TIME has passed, which makes about
 * 1.2 / 0.06 = 20 corrections.
 */
const FOLLOW_GAP = 0.06
const FOLLOW_TIME = 1.2

/** The missiles of torches, taps and spells on the idle scene. */
export class FireShots {
  /**
   * Holds hidden shots as well as flying ones; their places in the array say nothing about age,
   * only fireId does.
   */
  readonly firePools: FightSpContainer[] = []
  readonly maxFire = 5
  /**
   * The number for the next shot. It starts above 0 to 4, the numbers that setFireNum gives to a
   * full pool, so a new shot is younger than all of them.
   */
  fireIdex = 5

  constructor(private readonly effects: FightSpCtr) {}

  setFireNum(reset: boolean): void {
    if (reset) {
      this.fireIdex = this.maxFire
      this.firePools.forEach((shot, at) => {
        shot.fireId = at
      })
    }
  }

  /** While all are under way the oldest one is cut short for a new one: it has hit, then. */
  private nextShot(group: Node): FightSpContainer {
    // Shots whose node is gone make room for new ones; the splice keeps the same array, as the
    // field is readonly.
    this.firePools.splice(0, this.firePools.length, ...this.firePools.filter((shot) => shot.isValid))
    let shot: FightSpContainer
    if (this.firePools.length < this.maxFire) {
      shot = FightSpContainer.getFightSpContainer
      this.firePools.push(shot)
    } else {
      // The lowest number is the oldest. Five first shots get 5 to 9; the sixth reuses number 5
      // and becomes 10.
      shot = this.firePools.reduce((oldest, one) => (one.fireId < oldest.fireId ? one : oldest))
      this.land(shot)
    }
    shot.fireId = this.fireIdex++
    if (shot.parent !== group) {
      group.addChild(shot)
    }
    shot.active = true
    return shot
  }

  private land(shot: FightSpContainer): void {
    stopTweens(shot)
    // Read before hide, which clears the callback. The report comes last, so whatever it sets off
    // finds this shot already put away.
    const options = shot.callBackParam
    this.hide(shot)
    if (options) {
      this.effects.report(shot, options, undefined, true)
    }
  }

  private hide(shot: FightSpContainer): void {
    shot.active = false
    shot.clearCallBack()
  }

  playFiredEffect(
    scene: BattleScene | null | undefined,
    effectId: number | string,
    options: PlayOptions,
  ): string | undefined {
    const group = scene?.get('UnTopLayer')
    if (!scene || !group) {
      return undefined
    }
    const shot = this.nextShot(group)
    // An aimIdx of 0 counts as no target. By now a shot has been taken from the pool, so the early
    // return has to hide it again.
    const target = options.aimIdx ? scene.getUnitByIdx(options.aimIdx) : null
    const row = effectRow(effectId)
    if (!target || !row) {
      this.hide(shot)
      return undefined
    }
    const timeScale = options.timeScale ?? 1
    // Scales the offsets given to the move, not the container: with scale 2, [10, 5] becomes [20,
    // 10]. Rows without effect_type keep 1.
    const size = row.effect_type ? (row.scale ?? 1) : 1
    const at = options.multIndex ?? 0
    // On a scene without a team the configured offset replaces the row's pos_offset; the hit
    // offset still comes from the row.
    const ownOffset = scene.isHasTeam ? undefined : zq.cfg.get('Fight').get('FightDisplayConfig')?.fire_offset
    const scaled = ([x, y]: readonly [number, number]): [number, number] => [x * size, y * size]
    shot.setPosition(...(options.firePos ?? [0, 0]))
    shot.mc.timeScale = timeScale
    shot.mc.loadAndPlay(effectPath(row, THROWN), row.effect_name ?? ANIMATION, loops(row))
    // Must be set before the move can end, because land takes the options from the shot.
    shot.setCallBack(options)
    const move = row.pos === EFFECT_CONST.POS.TARGET_FOOT ? MOVE_CONST.TARGET_FOOT : MOVE_CONST.TARGET_CENTER
    FightMoveCtr.ins.fireExecuteMove(shot, move, {
      data: {
        releaser: target,
        aimTar: target,
        speed: row.track_speed,
        pos_offset: scaled(ownOffset ?? row.pos_offset?.[at] ?? [0, 0]),
        pos_offset_hit: scaled(row.pos_offset_hit?.[at] ?? [0, 0]),
      },
      track: row.track,
      relPos: options.firePos,
      timeScale,
      isGuaJi: isIdle(scene),
      endFun: () => this.land(shot),
    })
    if (options.isPlay && row.sound) {
      zq.sound.playEffect(String(row.sound))
    }
    return shot.uid
  }

  /** A beam from a point to a unit. */
  playNorEffect(scene: BattleScene, effectId: number | string, options: PlayOptions): string {
    const beam = this.effects.take(scene)
    const target = options.aimIdx ? scene.getUnitByIdx(options.aimIdx) : null
    const layer = scene.get('UnTopLayer')
    if (!target || !layer) {
      return beam.uid
    }
    const [x, y] = options.firePos ?? [0, 0]
    zq.display.addSkeleton(FLASH, layer, { x, y, isAutoPlay: true, loop: false, isAutoRemove: true })
    layer.addChild(beam)
    beam.setPosition(x, y)
    const aim = () => aimBeam(beam, target)
    aim()
    let stopFollowing = () => {}
    if (options.isFollow) {
      const timer = zq.timer.schedule(aim, FOLLOW_GAP)
      stopFollowing = () => zq.timer.unschedule(timer)
      // Aiming stops after this time or at the end of the animation, whichever comes first.
      zq.timer.scheduleOnce(stopFollowing, FOLLOW_TIME)
    }
    // Hooked to both the frame event and the end of the animation; with isComFrame neither of them
    // reports.
    const report = () => {
      if (!options.isComFrame) {
        this.effects.report(beam, options, undefined, true)
      }
    }
    beam.mc.frameEventCall = Handler.create(this, report)
    beam.mc.playCompeletCall = Handler.create(this, () => {
      // Reported before the beam is freed, since the report still needs it.
      report()
      stopFollowing()
      this.effects.free(beam)
    })
    beam.mc.loadAndPlay(`${THROWN}/${effectId}/${effectId}`, ANIMATION)
    return beam.uid
  }
}

/**
 * Stretches the drawing to the distance and turns it from pointing up. From (0, 0) to a unit of
 * scale 1 at (300, 360), the aim is (300, 400): length 500, scale 500 / 405 ≈ 1.23, angle 53.1 -
 * 90 = -36.9. The validity checks matter because the timer may fire after either one is gone.
 */
function aimBeam(beam: FightSpContainer, { node, vo, isValid }: PartnerUnit): void {
  if (isValid && beam.isValid) {
    const [x, y] = [node.x - beam.x, node.y + CHEST * (vo?.scale ?? 1) - beam.y]
    beam.setScale(1, Math.hypot(x, y) / BEAM_LENGTH)
    beam.angle = (Math.atan2(y, x) * 180) / Math.PI - 90
  }
}
