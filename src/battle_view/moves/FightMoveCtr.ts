/*
 * Sends nodes to places in the fight: units that walk, dodge, get hit or fall, and effects that
 * fly or stay. `executeMove` opens a tween with `begin`, looks the move up in `MOVES`, and starts
 * the tween once the entry has added its steps. Entries wrapped in `forUnits` take their places
 * from slots, those in `forEffects` from the nodes of releaser and target. `finish` reports the
 * end through `done` and `endFun`, and at once when a needed unit is missing. Our side stands left
 * of the middle and the rivals right, so x offsets are mirrored by slot.
 */
import { FightCtr } from '../../battle/FightCtr'
import type { PartnerUnitVO } from '../../battle/PartnerUnitVO'
import { isRivalSlot, xianLvIdx } from '../../battle/slots'
import { game, type Node, type Tween, tween, type Vec2 } from '../../engine'
import { ofClient } from '../../framework/client'
import { log } from '../../framework/log'
import { BerzierComp } from '../../ui/fit/BerzierComp'
import { calcCenterOffYByBottom, centreOf, getIdxPos } from '../scene/positions'
import { MOVE_CONST } from './MOVE_CONST'

type Pair = readonly [x: number, y: number]

/** The parts of a unit that a move needs. */
export interface MovedUnit {
  readonly node: Node
  /**
   * Null when the node no longer stands for a unit; `forUnits` then ends the move instead of
   * running it.
   */
  readonly vo: PartnerUnitVO | null
  setIdexPos?(): void
  synLinkEffPos?(): void
  /** it walks from here on, and stands again */
  setOut?(seconds: number): void
  arrive?(): void
}

export interface MoveData {
  aimTar?: MovedUnit | null
  releaser?: MovedUnit | null
  /**
   * The first number is the distance kept in x, the second is added to y. What a missing one means
   * depends on the move: 150 in front of a target, 60 in front of a line, 0 at the middle of the
   * scene.
   */
  attack_distance?: Pair | readonly number[]
  /** another unit stands in front of the target, and is struck in its place */
  isCovered?: boolean
  beat_shift?: number
  /**
   * A plain number is a time in milliseconds, except for TARGET_CENTER, which takes it as seconds.
   * A list is a kind and a value, as `speedTime` reads it.
   */
  speed?: number | readonly number[]
  pos_offset?: Pair
  pos_offset_hit?: Pair
  /** how far along the curve bends and how high, in per mille; a third number lets chance choose the side */
  berzier?: readonly number[]
}

export interface MoveOptions {
  /** the unit that moves */
  tarUnit?: MovedUnit | null
  data?: MoveData
  /** set to true in the end */
  done?: { value: boolean } | null
  /** seconds */
  duration?: number
  /** seconds before it begins */
  delyTime?: number
  /**
   * Divides the built-in times. A `duration` that is given is used as it is, so the caller has to
   * scale it.
   */
  timeScale?: number
  /** on the idle scene */
  isGuaJi?: boolean
  /** milliseconds after which the unit jumps instead of walking */
  teleport?: number
  endFun?: () => void
  endThis?: unknown
  /** a unit that was struck walks to its own place afterwards */
  isTnter?: boolean
  track?: number
  /** where a torch shot starts */
  relPos?: Pair
}

/** One move under way. */
interface Move {
  node: Node
  tween: Tween<Node>
  options: MoveOptions
  data: MoveData
  scale: number
}

/**
 * How `walk` should go: `withLinks` calls `synLinkEffPos` on every update of the tween, and
 * `jumps: false` leaves out the wait before a teleport.
 */
interface Way {
  seconds: number
  withLinks?: boolean
  jumps?: boolean
}

const WALK = 0.2
const FRONT = 150
const LINE = 60
/** in front of the unit that is protected */
const COVER = 55
/** the distance between the attacker and a covering unit, and the step aside of a unit behind */
const ROOM = 28
const DODGE = 52
const FALL = 40
/**
 * Negative means away from the middle: a struck unit of ours goes 15 to the left, a rival 15 to
 * the right.
 */
const BEAT = -15
const SCREEN_WIDTH = 720
/** flights that don't turn, and that are cut off at the sides */
const TRACK_UPRIGHT = 5
const TRACK_MASKED = 6
const BY_DISTANCE = 2
/** shorter moves are left out */
const STEP = 12

/**
 * Degrees, counted from the x axis: from (0, 0) to (0, 5) is 90, and to (-5, 0) is 180.
 */
const directionOf = (from: Vec2, to: Vec2): number => (Math.atan2(to.y - from.y, to.x - from.x) * 180) / Math.PI
const distanceOf = (from: Vec2, to: Vec2): number => Math.hypot(to.x - from.x, to.y - from.y)
const slotOf = (unit: MovedUnit | null | undefined): number => unit?.vo?.idx ?? 0

/** Moves units and effects, one tween each. Callers that wait for the end go on in any case, also when a node is missing. */
export class FightMoveCtr {
  private static readonly own = ofClient(() => new FightMoveCtr())

  static get ins(): FightMoveCtr {
    return FightMoveCtr.own()
  }

  /** Milliseconds: a time, or with 2 in front a speed. */
  speedTime(speed?: number | readonly number[], from?: Vec2 | null, to?: Vec2 | null): number {
    if (speed === undefined || typeof speed === 'number') {
      return speed ?? 0
    }
    const [kind, value = 0] = speed
    // Without both points the value counts as milliseconds, even behind a 2; the POINT moves call
    // it that way.
    return kind === BY_DISTANCE && from && to ? Math.ceil(distanceOf(from, to) / value) : value
  }

  executeMove(node: Node | null | undefined, move: number, options: MoveOptions = {}): Tween<Node> | undefined {
    const moving = this.begin(node, options)
    if (!moving) {
      return undefined
    }
    // An entry only adds steps to the tween, which starts below. An entry that has to end early
    // calls `finish` itself, and the tween then starts without steps.
    const run = MOVES[move]
    if (run) {
      run(this, moving)
    } else {
      log.business.error(`FightMoveCtr: nothing moves by ${nameOf(move)}`)
    }
    return moving.tween.start()
  }

  private begin(node: Node | null | undefined, options: MoveOptions): Move | undefined {
    if (!node?.isValid) {
      log.custom.info('FightMoveCtr no has target')
      return undefined
    }
    const moving = tween(node)
    // Comes first in the tween, so every later step waits for it.
    if (options.delyTime) {
      moving.delay(options.delyTime)
    }
    // A scale of 0 counts as 1 like a missing one, since times are divided by it.
    return { node, tween: moving, options, data: options.data ?? {}, scale: options.timeScale || 1 }
  }

  /** A torch shot on the idle scene. */
  fireExecuteMove(node: Node | null | undefined, _move: number, options: MoveOptions = {}): Tween<Node> | undefined {
    const moving = this.begin(node, options)
    if (!moving) {
      return undefined
    }
    const { data, scale } = moving
    const [x, y] = options.relPos ?? [0, 0]
    // Without a target or a `relPos` there is no path, so the shot ends at once and its caller
    // goes on.
    const end = hitPoint(data)
    if (!options.relPos || !end) {
      finish(options)
      return moving.tween.start()
    }
    const [offX, offY] = data.pos_offset ?? [0, 0]
    // The offset is added as it is here, without the mirroring that `offset` does for a releaser.
    const start = { x: x + offX, y: y + offY }
    this.aim(moving, start, end, 90)
    // `speedTime` gives milliseconds and the tween takes seconds: 500 at scale 2 is 0.25.
    moving.tween.to(this.speedTime(data.speed, start, end) / scale / 1000, end).call(() => finish(options))
    return moving.tween.start()
  }

  // ---------------------------------------------------------------- units

  walk({ node, tween: moving, options, scale }: Move, [x, y]: Pair, { seconds, withLinks, jumps = true }: Way): void {
    const { teleport, tarUnit, done } = options
    // 200 milliseconds at scale 2 are a wait of 0.1 seconds, after which the unit is moved in no
    // time.
    if (teleport && jumps) {
      moving.delay(teleport / (1000 * scale))
    }
    // The caller of a jump doesn't wait for it: `done` is set right here, while the tween hasn't
    // even started.
    if (teleport && done) {
      done.value = true
    }
    const onUpdate = withLinks ? () => tarUnit?.synLinkEffPos?.() : undefined
    if (!teleport) {
      // The distance is measured inside the call, when the walk begins and a delay is over. The
      // node may have moved since the move was planned. A way of 12 or less reports no setting
      // out.
      moving.call(() => distanceOf(node, { x, y }) > STEP && tarUnit?.setOut?.(seconds))
    }
    moving.to(teleport ? 0 : seconds, { x, y }, { onUpdate }).call(() => {
      // Reported also when the unit never set out, so `arrive` has to cope with a unit that is
      // already standing.
      tarUnit?.arrive?.()
      finish(options)
    })
  }

  // ---------------------------------------------------------------- effects

  /** Puts the node at the start, turned towards the end. */
  aim({ node, options }: Move, start: Vec2, end: Vec2, turn: number): void {
    node.setPosition(start.x, start.y)
    if (options.track !== TRACK_UPRIGHT) {
      // The direction is taken from the end back to the start, and `turn` fits it to how the image
      // is drawn. For a flight to the right that is 180, so a turn of 90 gives 270.
      node.angle = directionOf(end, start) + turn
    }
    if (options.track === TRACK_MASKED) {
      ;(node as MaskedNode).addMask?.(SCREEN_WIDTH, distanceOf(start, end))
    }
  }

  fly(moving: Move, seconds: number, start: Vec2, end: Vec2, turn: number): void {
    const { node, tween: flight, data, options } = moving
    const { berzier } = data
    if (!berzier?.length) {
      flight.to(seconds, end)
    } else {
      // A node that has flown a curve before keeps its component, which is given new points
      // instead of being added twice.
      const curve = (node.getComponent(BerzierComp) ?? node.addComponent(BerzierComp))
        .setBrzierPoint(start, controlPoint(start, end, berzier), end)
        .setAngleAdd(turn)
      // The tween has no goal of its own and serves as a clock: its progress from 0 to 1 is the
      // place on the curve.
      flight.to(
        seconds,
        {},
        {
          onUpdate: (_node, part) => {
            curve.factor = part
          },
        },
      )
    }
    flight.call(() => finish(options))
  }
}

type MaskedNode = Node & { addMask?(width: number, height: number): void }

const nameOf = (move: number): string =>
  Object.entries(MOVE_CONST).find(([, value]) => value === move)?.[0] ?? String(move)

/** Ends the move and lets its caller go on. */
function finish({ done, endFun, endThis, tarUnit }: MoveOptions): void {
  if (done) {
    done.value = true
  }
  endFun?.call(endThis)
  // Units in the slots of `xianLvIdx` are shown again and put back after a move. This comes after
  // `endFun`, so it has the last word on them.
  if (tarUnit?.vo && tarUnit.node.isValid && xianLvIdx.includes(tarUnit.vo.idx)) {
    tarUnit.node.active = true
    tarUnit.setIdexPos?.()
  }
}

// ---------------------------------------------------------------- points

function offset(unit: MovedUnit | null | undefined, [x, y]: Pair = [0, 0]): Vec2 | undefined {
  if (!unit?.node.isValid) {
    return undefined
  }
  // A positive x leads away from the middle on both sides: 10 puts a unit of ours at -120 to -130,
  // and a rival at 120 to 130.
  return { x: unit.node.x + (isRivalSlot(slotOf(unit)) ? x : -x), y: unit.node.y + y }
}
const startPoint = (data: MoveData): Vec2 | undefined => offset(data.releaser, data.pos_offset)
const hitPoint = (data: MoveData): Vec2 | undefined => offset(data.aimTar, data.pos_offset_hit)

/**
 * All numbers are per mille. Over a distance of 400, a ratio of 500 and a height of 250 put the
 * point halfway along and 100 higher. With a third number the sign of the height is dropped and
 * chance decides between up and down.
 */
function controlPoint(start: Vec2, end: Vec2, [ratio = 0, height = 0, isRandom = 0]: readonly number[]): Vec2 {
  const side = isRandom && game.chance() < 0.5 ? -1 : 1
  const rise = ((isRandom ? Math.abs(height) : height) * distanceOf(start, end)) / 1000
  return {
    x: start.x + ((end.x - start.x) * ratio) / 1000,
    y: start.y + ((end.y - start.y) * ratio) / 1000 + rise * side,
  }
}

const between = (first: number, second: number, idle: boolean): Pair => {
  const [[x1, y1], [x2, y2]] = [getIdxPos(first, idle), getIdxPos(second, idle)]
  return [(x1 + x2) / 2, (y1 + y2) / 2]
}

/** The middle of the row in which a slot stands. */
function rowOf(slot: number, idle: boolean): Pair {
  // Rival slots are ours plus 100, so both sides share the same arithmetic.
  const side = isRivalSlot(slot) ? 100 : 0
  const place = slot - side
  // Places 1 and 2 have no unit between them, so their middle is computed. Places 3 to 5 have 4 in
  // the middle, as when 105 gives the place of 104. Any other slot is its own row.
  if (place === 1 || place === 2) {
    return between(side + 1, side + 2, idle)
  }
  return getIdxPos(place >= 3 && place <= 5 ? side + 4 : slot, idle)
}

/** The first of the line in which a slot stands. */
function headOf(slot: number, idle: boolean): Pair {
  const side = isRivalSlot(slot) ? 100 : 0
  const place = slot - side
  // Places 1 to 6 form three lines of two, led by 1, 2 and 3: slot 104 gives 101, and 6 gives 3. A
  // slot outside them gives the middle point [0, 0].
  return place >= 1 && place <= 6 ? getIdxPos(side + ((place - 1) % 3) + 1, idle) : [0, 0]
}

/** Beside a point, towards the middle of the field. */
function inFrontOf([x, y]: Pair, aim: number, [dx = LINE, dy = 0]: Pair | readonly number[] = []): Pair {
  // Only the size of the distance counts. The side of the target decides the sign, so a negative
  // number can't lead behind it.
  const way = Math.abs(dx)
  return [x + (isRivalSlot(aim) ? -way : way), y + dy]
}

// ---------------------------------------------------------------- the moves

type Run = (ctr: FightMoveCtr, move: Move) => void

/** Ends moves of units at once when the unit has been replaced. */
function forUnits(needsAim: boolean, run: Run): Run {
  return (ctr, move) => {
    const { tarUnit } = move.options
    const { aimTar } = move.data
    // A move without any `tarUnit` still runs; only one whose `vo` is gone ends. The target is
    // checked just for moves that need its slot.
    if ((tarUnit && !tarUnit.vo) || (needsAim && !aimTar?.vo)) {
      finish(move.options)
    } else {
      run(ctr, move)
    }
  }
}

/**
 * Keyed by the numbers of MOVE_CONST. `isUnitMove` asks this table too, so an entry added here
 * also counts there.
 */
const MOVES: { readonly [move: number]: Run | undefined } = {
  [MOVE_CONST.TARGET_FRONT]: forUnits(true, (ctr, move) => {
    const aim = slotOf(move.data.aimTar)
    const [x, y] = getIdxPos(aim, move.options.isGuaJi)
    const [distance = FRONT, dy = 0] = move.data.attack_distance ?? []
    // For a target at x 120 and the default distance, the unit stops at -30. When the target is
    // covered it stops at -58, as the covering unit stands in between.
    const dx = distance + (move.data.isCovered ? ROOM : 0)
    const place: Pair = [x + (isRivalSlot(aim) ? -dx : dx), y + dy]
    ctr.walk(move, place, { seconds: move.options.duration ?? 0, withLinks: true })
  }),
  [MOVE_CONST.SCENE_CENTER]: forUnits(false, (ctr, move) => {
    const { isGuaJi = false, tarUnit, duration = WALK / move.scale } = move.options
    const [dx = 0, dy = 0] = move.data.attack_distance ?? []
    // The side of the unit that moves decides here, not that of a target, so each side stays on
    // its own half.
    const x = isRivalSlot(slotOf(tarUnit)) ? dx : -dx
    ctr.walk(move, [x, calcCenterOffYByBottom(centreOf(isGuaJi), dy)], { seconds: duration, withLinks: true })
  }),
  [MOVE_CONST.TARGET_LINE_CENTER]: forUnits(true, (ctr, move) => {
    const { isGuaJi = false, duration = WALK / move.scale } = move.options
    const aim = slotOf(move.data.aimTar)
    ctr.walk(move, inFrontOf(rowOf(aim, isGuaJi), aim, move.data.attack_distance), { seconds: duration })
  }),
  [MOVE_CONST.TARGET_LINE_HEAD]: forUnits(true, (ctr, move) => {
    // Without a duration the unit is there at once, while the move to the middle of a row takes
    // 0.2 seconds by default.
    const { isGuaJi = false, duration = 0 } = move.options
    const aim = slotOf(move.data.aimTar)
    ctr.walk(move, inFrontOf(headOf(aim, isGuaJi), aim, move.data.attack_distance), { seconds: duration })
  }),
  [MOVE_CONST.INTERVENW_MOVE]: forUnits(true, (ctr, move) => {
    const { isGuaJi, duration = WALK / move.scale } = move.options
    const aim = slotOf(move.data.aimTar)
    // The data's `attack_distance` isn't used: the distance is fixed, and the attacker's extra
    // room is made to fit it.
    ctr.walk(move, inFrontOf(getIdxPos(aim, isGuaJi), aim, [COVER, 0]), { seconds: duration })
  }),
  [MOVE_CONST.MOVE_BACK]: forUnits(false, (ctr, move) => {
    const { isGuaJi, tarUnit, duration = 0 } = move.options
    // Going home doesn't wait out the teleport delay, though with `teleport` set it still takes no
    // time.
    ctr.walk(move, getIdxPos(slotOf(tarUnit), isGuaJi), { seconds: duration, withLinks: true, jumps: false })
  }),
  [MOVE_CONST.MOVE_DEAD]: forUnits(false, (_ctr, { node, tween: slide, options, scale }) => {
    // A fallen unit slides 40 away from the middle. The end is reported only after another 0.4
    // seconds at scale 1.
    const way = isRivalSlot(slotOf(options.tarUnit)) ? FALL : -FALL
    slide
      .to(options.duration ?? 0.46 / scale, { x: node.x + way })
      .delay(0.4 / scale)
      .call(() => finish(options))
  }),
  // a dodge reports no end
  [MOVE_CONST.MOVE_DODGE]: forUnits(false, (_ctr, { node, tween: jump, options, scale }) => {
    // Read before the tween starts, so the unit comes back to where it stood when the dodge was
    // ordered, not to its slot.
    const { x } = node
    jump
      .to(options.duration ?? 0.14 / scale, { x: x + (isRivalSlot(slotOf(options.tarUnit)) ? DODGE : -DODGE) })
      .delay(0.18 / scale)
      .to(0.14 / scale, { x })
  }),
  [MOVE_CONST.MOVE_HIT]: forUnits(false, (_ctr, { node, tween: beat, options, data, scale }) => {
    const { x, y } = node
    const slot = slotOf(options.tarUnit)
    const shift = data.beat_shift ?? BEAT
    // Out in 0.08 seconds and back in 0.02 at scale 1. A `beat_shift` above 0 would push towards
    // the middle instead.
    beat.to(0.08 / scale, { x: x + (isRivalSlot(slot) ? -shift : shift) }).to(0.02 / scale, { x })
    if (options.isTnter) {
      // The way home comes from the slot, because a struck unit may stand elsewhere, such as in
      // front of one it covered.
      const [homeX, homeY] = getIdxPos(slot, options.isGuaJi)
      beat.delay(0.26 / scale).to(0.1 / scale, { x: homeX, y: homeY })
    } else {
      // Without a way home this holds the unit where it was struck for another 0.08 seconds, and
      // only then is the end reported.
      beat.to(0.08 / scale, { x, y })
    }
    beat.call(() => finish(options))
  }),

  [MOVE_CONST.TARGET_CENTER]: forEffects((ctr, move, start, end) => {
    const { speed = 0 } = move.data
    // A plain number is taken as seconds and only a list goes through `speedTime`, so 0.3 and [1,
    // 300] fly equally long.
    const seconds = typeof speed === 'number' ? speed : ctr.speedTime(speed, start, end) / 1000
    // The scale comes from the running fight here, and `timeScale` of the options isn't used.
    const timeScale = FightCtr.ins.getTimeScale(move.options.isGuaJi ? 1 : 2) || 1
    const turn = move.options.track === TRACK_UPRIGHT ? 0 : directionOf(end, start) - 90
    ctr.aim(move, start, end, -90)
    ctr.fly(move, seconds / timeScale, start, end, turn)
  }),
  [MOVE_CONST.TARGET_FOOT]: forEffects((ctr, move, start, end) => {
    if (move.data.berzier?.length) {
      // A curved shot is only placed, not turned: the curve component gets an added angle of 0 and
      // no straight direction would fit.
      move.node.setPosition(start.x, start.y)
    } else {
      ctr.aim(move, start, end, 90)
    }
    ctr.fly(move, ctr.speedTime(move.data.speed, start, end) / move.scale / 1000, start, end, 0)
  }),
  [MOVE_CONST.POINT_TARGET_CENTER]: forEffects((ctr, move, start, end) => {
    move.node.setPosition(start.x, start.y)
    // Effects that stay don't fly: the node stands at the start, turned towards the target, until
    // its time is over.
    move.node.angle = directionOf(end, start) - 90
    stay(move, ctr.speedTime(move.data.speed) / move.scale)
  }),
  [MOVE_CONST.POINT_TARGET_FOOT]: forEffects((ctr, move, start, end) => {
    ctr.aim(move, start, end, 90)
    stay(move, ctr.speedTime(move.data.speed))
  }),
}

/** Whether a unit can be sent by that move. */
export const isUnitMove = (move: number): boolean => move !== MOVE_CONST.NO_MOVE && MOVES[move] !== undefined

function forEffects(run: (ctr: FightMoveCtr, move: Move, start: Vec2, end: Vec2) => void): Run {
  return (ctr, move) => {
    // Both points are read when the move is ordered, not after a delay. An effect therefore flies
    // to where its target stood then and doesn't follow it.
    const start = startPoint(move.data)
    const end = hitPoint(move.data)
    if (start && end) {
      run(ctr, move, start, end)
    } else {
      finish(move.options)
    }
  }
}

function stay({ tween: waiting, options }: Move, ms: number): void {
  // Only time passes here, so the caller learns the end of a standing effect in the same way as
  // that of a flight.
  waiting.delay(ms / 1000).call(() => finish(options))
}
