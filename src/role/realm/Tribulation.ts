/*
 * Plays a run of lightning strokes over a view and calls back when the run is over. start() reads
 * the number of strokes and the loss range from the config row; strike(), hit() and lose() then
 * hand over to one another through tween callbacks until strike() finds no stroke left and end()
 * hides the cover. The numbers and the callback are fields of the instance, so a second start()
 * during a run would overwrite them. drawBody() stands apart and puts the hero's looping skeleton
 * into a view.
 */
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { game, type Node, ProgressBar, stopTweens, tween } from '../../engine'
import type { BaseViewComp } from '../../ui'
import { RoleModel } from '../RoleModel'

const Effect = { strike: 51001105, hit: 51001106, clouds: 51001109 } as const
const FULL = 255
const PERCENT = 100
/** how the words of a stroke come and go, in seconds */
const Words = { comes: 0.1, stays: 0.5, goes: 0.2, waits: 0.6, shrinks: 0.2 } as const
/** how the loss goes up, from where the layout has it */
const Loss = { rise: 265, seconds: 0.2, pause: 0.4, goes: 0.1 } as const

/**
 * Shows the tribulation in these parts of the view: "nodeCover", "nodeStrike", "nodeHit", "contentNode", "labStrike",
 * "labLoss", "labPower", "barPower".
 */
export class Tribulation {
  private strokes = 0
  private full = 0
  private left = 0
  private range: readonly [least: number, most: number] | undefined
  private onEnd: (() => void) | null = null
  /** where the loss begins to rise */
  private lossY: number | undefined

  constructor(private readonly view: BaseViewComp) {}

  /**
   * Derived from the callback, which start() sets and end() clears, so there is no second flag to
   * keep in step.
   */
  get isRunning(): boolean {
    return this.onEnd !== null
  }

  /** Strokes of lightning, each of which takes a part of the hero's power; it is a show, and changes nothing. */
  start(onEnd: () => void): void {
    const { ray = 0, damage } = RoleModel.ins.vo.getRefiningBreakCfg() ?? {}
    this.strokes = ray
    this.full = Number(RoleModel.ins.power)
    this.left = this.full
    this.range = damage?.[0]
    // Has to be set before strike(1), which runs into end() at once when the row has no strokes.
    this.onEnd = onEnd
    this.showPower()
    zq.display.addSkeleton(Effect.clouds, this.view.setShown('nodeCover', true), { loop: true, isAutoPlay: true })
    this.strike(1)
  }

  private showPower(): void {
    const { view, left, full } = this
    // With a full power of 0 the bar is empty, without a division by zero. `left` itself may fall
    // below 0; it is held at 0 here and in the label.
    view.get('barPower', ProgressBar, { progress: full > 0 ? Math.max(left / full, 0) : 0 })
    const values = [left, full].map((power) => MathUtls.toOneSimple(Math.max(power, 0)))
    view.updateLabel('labPower', view.localized('role.realmpower', values))
  }

  private strike(number: number): void {
    const words = this.view.get('labStrike')
    // Strokes count from 1: with three of them, strike(4) ends the show.
    if (number > this.strokes || !words) {
      this.end()
      return
    }
    this.view.updateLabel(words, `d${number}atl`)
    stopTweens(words)
    Object.assign(words, { active: true, opacity: 0, scale: 1 })
    tween(words).to(Words.comes, { opacity: FULL }).delay(Words.stays).to(Words.goes, { opacity: 0 }).start()
    // Runs beside the tween above: the words are in at 0.1 s, stay until 0.6 s, then fade and
    // shrink together until 0.8 s, when the hit follows.
    tween(words)
      .delay(Words.waits)
      .to(Words.shrinks, { scale: 0 })
      .call(() => this.hit(number))
      .start()
  }

  private hit(number: number): void {
    const { view } = this
    for (const [effect, place] of [
      [Effect.strike, 'nodeStrike'],
      [Effect.hit, 'nodeHit'],
    ] as const) {
      zq.display.addSkeleton(effect, view.get(place), {
        actName: `effect${number}`,
        isAutoPlay: true,
      })
    }
    shake(view.get('contentNode'), number)
    this.lose(number)
  }

  private lose(number: number): void {
    const { view, range, full } = this
    const label = view.setShown('labLoss', true)
    let loss = 0
    if (range) {
      const [least, most] = range
      // Rounded to a whole percent of the full power, not of what is left. A range of 10 to 20 and
      // a chance of 0.5 give 0.15, so a full power of 2000 loses 300.
      const share = Math.round(game.chance() * (most - least) + least) / PERCENT
      loss = Math.round(full * share)
      this.left -= loss
      this.showPower()
    }
    view.updateLabel('labLoss', `j${loss}`)
    if (!label) {
      return
    }
    stopTweens(label)
    Object.assign(label, { opacity: FULL, scale: 0 })
    // Kept from the first stroke, because the tween leaves the label 265 higher and the next loss
    // would otherwise begin up there.
    this.lossY ??= label.y
    label.y = this.lossY
    tween(label)
      .to(Loss.seconds, { scale: 1, y: label.y + Loss.rise })
      .delay(Loss.pause)
      .call(() => this.strike(number + 1))
      .to(Loss.goes, { scale: 0 })
      .start()
  }

  private end(): void {
    const { onEnd } = this
    // Cleared before the call, so that isRunning is already false inside the callback, which may
    // then start a new run.
    this.onEnd = null
    this.view.setShown('nodeCover', false)
    onEnd?.()
  }
}

/** From where the node stands now; strokes without a pattern leave it alone. */
function shake(node: Node | null, number: number): void {
  const moves = zq.cfg.get('Fight').get('FightPosConfig').screen_shock?.[number]
  if (!node || !moves?.length) {
    return
  }
  // The offsets are added to this one position and do not build on each other, so the node ends
  // where it stood if the last move is [0, 0].
  const { x, y } = node
  const shaking = tween(node)
  for (const [dx, dy, milliseconds] of moves) {
    // The table counts in milliseconds, the tween in seconds: 50 becomes 0.05.
    shaking.to(milliseconds / 1000, { x: x + dx, y: y + dy })
  }
  shaking.start()
}

/** The hero in meditation. */
export function drawBody(view: BaseViewComp): void {
  const BODIES = [60102011, 60102012] as const
  const body = BODIES[RoleModel.ins.sex === 1 ? 0 : 1]
  zq.display.addSkeleton(body, view.get('nodeBody'), { suffix: 'dz', loop: true, isAutoPlay: true })
}
