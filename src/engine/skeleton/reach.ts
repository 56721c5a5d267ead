// One bone or two that reach for a target.
import { type Bones, PER_BONE } from './bones'
import type { ReachData } from './constraints'
import type { BoneData } from './data'
import { angleOf, type Spot, shortWay, sideOf, TO_RADIANS, type Turn } from './turns'

interface Reach {
  mix: number
  softness: number
  /** 1 or -1: which way a knee bends */
  side: number
  stretches: boolean
  shrinks: boolean
  isUniform: boolean
}

export function reach(bones: Bones, constraint: ReachData, numbers: readonly number[]): void {
  const [mix, softness, bendsUp, stretches, shrinks] = numbers as [number, number, number, number, number]
  if (mix === 0) {
    return
  }
  const [first, second] = constraint.bones as [number, number | undefined]
  const how: Reach = {
    mix,
    softness,
    side: bendsUp === 1 ? 1 : -1,
    stretches: stretches === 1,
    shrinks: shrinks === 1,
    isUniform: constraint.isUniform,
  }
  const way = bones.wayTo(first, bones.placeOf(constraint.target))
  if (second === undefined) {
    point(bones, first, way, how)
  } else {
    bend(bones, first, second, way, how)
  }
  bones.settleFrom(first)
}

function turnBy(bones: Bones, bone: number, angle: number): void {
  const at = bone * PER_BONE
  bones.numbers[at] = (bones.numbers[at] as number) + angle
}

function stretch(bones: Bones, bone: number, times: number, { mix, isUniform }: Reach): void {
  const { numbers } = bones
  const at = bone * PER_BONE + 3
  const factor = 1 + (times - 1) * mix
  numbers[at] = (numbers[at] as number) * factor
  numbers[at + 1] = (numbers[at + 1] as number) * (isUniform ? factor : 1)
}

const lengthOf = (bones: Bones, bone: number): number => (bones.data[bone] as BoneData).length

/** the tip points to the target */
function point(bones: Bones, bone: number, [x, y]: Spot, how: Reach): void {
  const [a, b] = bones.ownTurn(bone)
  const length = lengthOf(bones, bone) * (bones.numbers[bone * PER_BONE + 3] as number)
  const distance = Math.hypot(x, y)
  turnBy(bones, bone, shortWay(angleOf(x, y) - angleOf(a, b)) * how.mix)
  if (length > 0 && (distance > length ? how.stretches : how.shrinks)) {
    stretch(bones, bone, distance / length, how)
  }
}

/** Near its longest a limb takes up less and less of the way, so that it doesn't snap straight. */
function softened(distance: number, longest: number, softness: number): number {
  const over = distance - longest + softness
  return softness <= 0 || over <= 0 ? distance : over >= 2 * softness ? longest : distance - over ** 2 / (4 * softness)
}

/** two bones, the second of which hangs on the first */
interface Limb {
  turn: Turn
  /** from the first to the second, as the first sees it */
  joint: Spot
  length: number
}

/** the tip, as the parent of both sees it, when the second one leads at this angle, as the first sees it */
function tipOf({ turn: [a, b, c, d], joint, length }: Limb, angle: number): Spot {
  const x = joint[0] + Math.cos(angle) * length
  const y = joint[1] + Math.sin(angle) * length
  return [a * x + c * y, b * x + d * y]
}

/** the first bone is scaled alike in both directions */
const isEven = ([a, b, c, d]: Turn): boolean => Math.abs(Math.hypot(c, d) / Math.hypot(a, b) - 1) < 1e-3

/** how far a stretched limb has to bend until its tip is that far away, from 0 to PI */
function bentFor(limb: Limb, distance: number, straight: number, side: number): number {
  const { turn, joint, length } = limb
  const size = Math.hypot(turn[0], turn[1])
  const upper = Math.hypot(...joint) * size
  const lower = length * size
  if (upper === 0 || lower === 0) {
    return 0
  }
  const cos = (distance ** 2 - upper ** 2 - lower ** 2) / (2 * upper * lower)
  let bent = Math.acos(Math.min(1, Math.max(-1, cos)))
  // exact for an even one; otherwise it is halved until it fits
  for (let low = 0, high = Math.PI, tries = isEven(turn) ? 0 : 24; tries > 0; tries--) {
    const isTooFar = Math.hypot(...tipOf(limb, straight + side * bent)) > distance
    low = isTooFar ? bent : low
    high = isTooFar ? high : bent
    bent = (low + high) / 2
  }
  return bent
}

/** The tip of the second bone comes to the target. */
function bend(bones: Bones, first: number, second: number, way: Spot, how: Reach): void {
  const { numbers } = bones
  // editors take the first bone's lean away, and put the joint on its line where it is uneven or may grow
  numbers.fill(0, first * PER_BONE + 5, first * PER_BONE + PER_BONE)
  const turn = bones.ownTurn(first)
  const at = second * PER_BONE
  numbers[at + 2] = isEven(turn) && !how.stretches ? (numbers[at + 2] as number) : 0
  const joint: Spot = [numbers[at + 1] as number, numbers[at + 2] as number]
  const [a, b] = bones.ownTurn(second)
  const size = Math.hypot(a, b)
  const limb = { turn, joint, length: lengthOf(bones, second) * size }
  const straight = Math.atan2(joint[1], joint[0])
  const longest = Math.hypot(...tipOf(limb, straight))
  const softness = (how.softness * Math.hypot(turn[0], turn[1]) * (1 + size)) / 2
  const distance = softened(Math.hypot(...way), longest, softness)
  const side = how.side * sideOf(turn)
  const angle = straight + side * bentFor(limb, distance, straight, side)
  turnBy(bones, first, shortWay(angleOf(...way) - angleOf(...tipOf(limb, angle))) * how.mix)
  turnBy(bones, second, shortWay(angle / TO_RADIANS - angleOf(a, b)) * how.mix)
  if (how.stretches && isEven(turn) && distance > longest && longest > 0) {
    stretch(bones, first, distance / longest, how)
  }
}
