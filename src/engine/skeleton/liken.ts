// Bones that do as another one does.
import { type Bones, PER_BONE } from './bones'
import type { LikenessData } from './constraints'
import { partsOf, type Spot, shortWay, sideOf, type Turn, turnFrom } from './turns'

/** of a bone: rotation, x, y, scaleX, scaleY, shearY */
type Parts = readonly number[]

const SCALE_X = 3
const SCALE_Y = 4
/** where a bone's own numbers have them */
const OWN = [0, 1, 2, 3, 4, 6] as const

/** `goal` holds the target's values plus the wanted difference */
function mixed(own: Parts, goal: Parts, mixes: Parts, isRelative: boolean): number[] {
  return own.map((value, part) => {
    const wanted = goal[part] as number
    const mix = mixes[part] as number
    if (!isRelative) {
      return value + (wanted - value) * mix
    }
    const isScale = part === SCALE_X || part === SCALE_Y
    return isScale ? value * (1 + (wanted - 1) * mix) : value + wanted * mix
  })
}

function likenLocally(bones: Bones, { bones: all, target, offsets, isRelative }: LikenessData, mixes: Parts): void {
  const partsIn = (bone: number) => OWN.map((part) => bones.numbers[bone * PER_BONE + part] as number)
  const goal = partsIn(target).map((value, part) => value + (offsets[part] as number))
  for (const bone of all) {
    mixed(partsIn(bone), goal, mixes, isRelative).forEach((value, part) => {
      bones.numbers[bone * PER_BONE + (OWN[part] as number)] = value
    })
    bones.settleFrom(bone)
  }
}

function partsInFigure(turn: Turn, place: Spot): number[] {
  const { rotation, scaleX, scaleY, shearY } = partsOf(turn)
  return [rotation, ...place, scaleX, scaleY, shearY]
}

function goalInFigure(bones: Bones, { target, offsets }: LikenessData): number[] {
  const turn = bones.turnOf(target)
  const [a, b, c, d] = turn
  const [x, y] = bones.placeOf(target)
  const [rotation, awayX, awayY, scaleX, scaleY, shearY] = offsets as [number, number, number, number, number, number]
  const place: Spot = [x + a * awayX + c * awayY, y + b * awayX + d * awayY]
  const side = sideOf(turn)
  const away = [rotation * side, 0, 0, scaleX, scaleY, shearY * side]
  return partsInFigure(turn, place).map((value, part) => value + (away[part] as number))
}

function likenInFigure(bones: Bones, constraint: LikenessData, mixes: Parts): void {
  const goal = goalInFigure(bones, constraint)
  // all of them as they were before the first one moved
  const before = constraint.bones.map((bone) => partsInFigure(bones.turnOf(bone), bones.placeOf(bone)))
  for (const [at, bone] of constraint.bones.entries()) {
    const own = before[at] as number[]
    const near = goal.map((value, part) => {
      const isAngle = part === 0 || part === 5
      const from = constraint.isRelative ? 0 : (own[part] as number)
      return isAngle ? from + shortWay(value - from) : value
    })
    const [rotation, x, y, scaleX, scaleY, shearY] = mixed(own, near, mixes, constraint.isRelative) as [
      number,
      number,
      number,
      number,
      number,
      number,
    ]
    bones.put(bone, turnFrom({ rotation, scaleX, scaleY, shearY }), [x, y])
  }
}

export function liken(bones: Bones, how: LikenessData, mixes: readonly number[]): void {
  if (mixes.some((mix) => mix !== 0)) {
    const solve = how.isLocal ? likenLocally : likenInFigure
    solve(bones, how, mixes)
  }
}
