// Bones that follow a line.
import type { Bones } from './bones'
import type { FollowData } from './constraints'
import type { BoneData, LineData } from './data'
import { Line, type Stop } from './line'
import { angleOf, type Spot, shortWay, type Turn, turned } from './turns'

interface Follower {
  bone: number
  turn: Turn
  place: Spot
  /** as it was drawn, and as it is in the figure */
  length: number
  reach: number
}

function followerOf(bones: Bones, bone: number): Follower {
  const turn = bones.turnOf(bone)
  const { length } = bones.data[bone] as BoneData
  return { bone, turn, place: bones.placeOf(bone), length, reach: length * Math.hypot(turn[0], turn[1]) }
}

/** shorter is nothing */
const TINY = 1e-4

/** how far it is from each bone to the next */
function spaces(all: readonly Follower[], spacing: number, kind: FollowData['spacing'], whole: number): number[] {
  if (kind === 'percent') {
    return all.map(() => spacing * whole)
  }
  if (kind === 'proportional') {
    const sum = all.reduce((total, { reach }) => total + reach, 0) || 1
    return all.map(({ reach }) => (reach / sum) * spacing * whole)
  }
  return all.map(({ length, reach }) => {
    const size = length === 0 ? 1 : reach / length
    return (kind === 'length' ? length + spacing : spacing) * size
  })
}

/** where each bone begins, and for a chain where the last one ends */
function stopsOn(way: Line, all: readonly Follower[], how: FollowData, position: number, spacing: number): Stop[] {
  const { length: whole } = way
  let distance = position * (how.isShare ? whole : whole / (way.drawnLength || 1))
  const stops = [way.at(distance)]
  for (const gap of spaces(how.turning === 'tangent' ? all.slice(0, -1) : all, spacing, how.spacing, whole)) {
    distance += gap
    stops.push(way.at(distance))
  }
  return stops
}

/** The corners of the line are at hand; `side` is that of the bone on which it hangs. */
export function follow(bones: Bones, how: FollowData, line: LineData, numbers: readonly number[], side: 1 | -1): void {
  const [position, spacing, mixRotate, mixX, mixY] = numbers as [number, number, number, number, number]
  if (mixRotate === 0 && mixX === 0 && mixY === 0) {
    return
  }
  const all = how.bones.map((bone) => followerOf(bones, bone))
  const stops = stopsOn(new Line(line), all, how, position, spacing)
  let [x, y] = [(stops[0] as Stop).x, (stops[0] as Stop).y]
  for (const [at, { bone, turn, place, length, reach }] of all.entries()) {
    const next = stops[at + 1]
    const wayX = (next?.x ?? x) - x
    const wayY = (next?.y ?? y) - y
    const distance = Math.hypot(wayX, wayY)
    const leads = how.turning === 'tangent' || distance < TINY ? (stops[at] as Stop).angle : angleOf(wayX, wayY)
    const angle = shortWay(leads + how.rotation * side - angleOf(turn[0], turn[1]))
    const times = how.turning === 'chainScale' && reach > TINY ? 1 + (distance / reach - 1) * mixRotate : 1
    const [a, b, c, d] = turned(turn, angle * mixRotate)
    bones.put(bone, [a * times, b * times, c, d], [place[0] + (x - place[0]) * mixX, place[1] + (y - place[1]) * mixY])
    ;[x, y] = [x + wayX, y + wayY]
    if (how.turning === 'chain' && how.rotation === 0) {
      // it hangs together: the next one begins where this one's tip is
      const [tipX, tipY] = turned(turn, angle)
      x += (tipX * length - wayX) * mixRotate
      y += (tipY * length - wayY) * mixRotate
    }
  }
}
