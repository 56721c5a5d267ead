// Skeletons of the puzzle, whose bones carry the slices: carts turn out of the yard into the road, and posts rise and sink.
import type { SkeletonJson } from '../../src/engine/skeleton/format'
import { eDir, gridPixel, gThingStatus } from '../../src/minigames/parking/ConstValue'
import { roadPlace, STEP, turnFor } from '../../src/minigames/parking/turns'
import { skeletonFrom, skinFrom } from '../rig/build'
import type { Motion, Part, Plan } from '../rig/plan'
import { drawSheet, type Sheet } from '../rig/sheet'
import type { Solid } from './solids'

const PLACE = 'place'
const DETAIL = 2
/** pieces reach a little over the footprint */
const EDGE = 12
/** milliseconds for each cell of a cart's length */
const PACE = 40
const KEYS = 8

const boneOf = (index: number): string => `slice${index}`

function planFor(solid: Solid, motions: Record<string, Motion>): Plan<null> {
  const [width, height] = solid.size.map((side) => side + 2 * EDGE) as [number, number]
  return {
    name: 'parking',
    unit: 1,
    ground: [0, 0],
    width,
    height,
    joints: [
      { name: PLACE, parent: 'root', at: [0, 0] },
      ...solid.slices.map(({ lift }, i) => ({ name: boneOf(i), parent: PLACE, at: [0, -lift] as const })),
    ],
    parts: solid.slices.map(
      ({ piece }, i): Part<null> => ({
        slot: boneOf(i),
        shows: 'rest',
        bone: boneOf(i),
        box: [-width / 2, -height / 2, width, height],
        draw: () => solid.pieces[piece] ?? '',
        inside: true,
        atJoint: true,
      }),
    ),
    trails: [],
    motions,
    paints: () => '',
  }
}

function filesFor(solid: Solid, motions: Record<string, Motion>): { skeleton: SkeletonJson; sheet: Sheet } {
  const plan = planFor(solid, motions)
  const skeleton = { ...skeletonFrom(plan), skins: [skinFrom(plan, null, 'default')] }
  return { skeleton, sheet: drawSheet(plan, null, DETAIL) }
}

// ---------------------------------------------------------------- carts

/** Returns the way of a cart from the edge of the yard, nose or tail first, to its place on the road; y points down. */
function departure({ size, slices }: Solid, dir: eDir, heading: eDir): Motion {
  const [length, width] = size.map((side) => side / gridPixel) as [number, number]
  const status = heading === dir ? gThingStatus.MOVE_FORWARD : gThingStatus.MOVE_BACKWARD
  const isUpright = heading === eDir.N || heading === eDir.S
  const from = isUpright ? [width / 2, length / 2] : [length / 2, width / 2]
  const [x, y] = roadPlace(heading, status, length, width)
  const [dx, dy] = STEP[dir]
  const to = [
    x + dx * (length - 1) + (isUpright ? length : width) / 2,
    y + dy * (length - 1) + (isUpright ? width : length) / 2,
  ]
  // first straight on, then along the road
  const corner = dx === 0 ? [from[0], to[1]] : [to[0], from[1]]
  const time = PACE * length
  const keys = Array.from({ length: KEYS + 1 }, (_, i) => {
    const t = i / KEYS
    const at = (axis: 0 | 1) =>
      gridPixel * ((1 - t) ** 2 * (from[axis] ?? 0) + 2 * t * (1 - t) * (corner[axis] ?? 0) + t ** 2 * (to[axis] ?? 0))
    return `${Math.round(time * t)} ${at(0).toFixed(1)} ${(-at(1)).toFixed(1)} line`
  })
  const turned = turnFor(heading, status)?.to ?? heading
  const quarter = (turned - heading + 4) % 4 === 1 ? -90 : 90
  const turn = `0 ${-90 * heading}, ${time} ${-90 * heading + quarter}`
  return {
    length: time,
    bones: { [PLACE]: { move: keys.join(', ') }, ...Object.fromEntries(slices.map((_, i) => [boneOf(i), { turn }])) },
  }
}

const DIRECTIONS = Object.values(eDir)

/** "3_zw": leaves towards N with its nose first, "3_dc" with its tail first */
export function cartFiles(solid: Solid) {
  const motions = DIRECTIONS.flatMap((dir) => [
    [`${dir}_zw`, departure(solid, dir, dir)] as const,
    [`${dir}_dc`, departure(solid, dir, ((dir + 2) % 4) as eDir)] as const,
  ])
  return filesFor(solid, Object.fromEntries(motions))
}

// ---------------------------------------------------------------- posts

const RISING = 330

export function postFiles(solid: Solid) {
  const motion = (isUp: boolean): Motion => {
    const moves = solid.slices.map(({ lift }, i) => {
      const [first, last] = isUp ? [-Math.max(0, lift), 0] : [0, -Math.max(0, lift)]
      return [boneOf(i), { move: `0 0 ${first} ${isUp ? 'over' : 'in'}, ${RISING} 0 ${last}` }] as const
    })
    return { length: RISING, bones: Object.fromEntries(moves) }
  }
  return filesFor(solid, { sjz_up: motion(true), sjz_down: motion(false) })
}
