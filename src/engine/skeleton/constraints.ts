// Reads the constraints of bones: chains that reach for a target, bones that copy another one, and bones that follow a line.
import { type Curve, makeCurve } from './curve'
import type { NumberTimeline } from './data'
import type { AnimationJson, ConstraintJson, ConstraintKeyJson, SkeletonJson, SkinJson } from './format'
import type { Names } from './names'

export type Kind = 'ik' | 'transform' | 'path'

interface Constraint {
  name: string
  bones: readonly number[]
  /** a bone; of a path the slot that shows it */
  target: number
  /** the numbers that animations can change, in the order of NUMBERS */
  rest: readonly number[]
}

export interface ReachData extends Constraint {
  kind: 'ik'
  /** bones that are stretched get wider, too */
  isUniform: boolean
}

export interface LikenessData extends Constraint {
  kind: 'transform'
  /** rotation, x, y, scaleX, scaleY, shearY: how the bones differ from the target */
  offsets: readonly number[]
  /** by their own numbers, not by where they are in the figure */
  isLocal: boolean
  /** the target's values are added to the bones' own ones */
  isRelative: boolean
}

export interface FollowData extends Constraint {
  kind: 'path'
  isShare: boolean
  spacing: 'length' | 'fixed' | 'percent' | 'proportional'
  /** where the line leads, to the next bone, or with their sizes so that they meet */
  turning: 'tangent' | 'chain' | 'chainScale'
  rotation: number
}

export type ConstraintData = ReachData | LikenessData | FollowData

/** the names of a number in files, and its default */
type Field = readonly [rest: number, ...names: readonly string[]]

const NUMBERS: Record<Kind, readonly Field[]> = {
  ik: [
    [1, 'mix'],
    [0, 'softness'],
    [1, 'bendPositive'],
    [0, 'stretch'],
    [0, 'compress'],
  ],
  transform: [
    [1, 'mixRotate', 'rotateMix'],
    [1, 'mixX', 'translateMix'],
    [1, 'mixY', 'mixX', 'translateMix'],
    [1, 'mixScaleX', 'scaleMix'],
    [1, 'mixScaleY', 'mixScaleX', 'scaleMix'],
    [1, 'mixShearY', 'shearMix'],
  ],
  path: [
    [0, 'position', 'value'],
    [0, 'spacing', 'value'],
    [1, 'mixRotate', 'rotateMix'],
    [1, 'mixX', 'translateMix'],
    [1, 'mixY', 'mixX', 'translateMix'],
  ],
}
/** numbers that a pose keeps for each constraint */
export const PER_CONSTRAINT = 6
/** these are either on or off */
const SWITCHES = ['bendPositive', 'stretch', 'compress']
const OFFSETS = ['rotation', 'x', 'y', 'scaleX', 'scaleY', 'shearY'] as const
/** the first number that a timeline of a path moves, and how many */
const PATH_LINES = { position: [0, 1], spacing: [1, 1], mix: [2, 3] } as const

function numberIn(json: object, [rest, ...names]: Field): number {
  const name = names.find((one) => one in json)
  return name === undefined ? rest : Number((json as Record<string, number | boolean>)[name])
}

/** those of a skin are there when a skin says so */
function isWorn(kind: Kind, json: ConstraintJson, skins: readonly SkinJson[]): boolean {
  return json.skin !== true || skins.some((skin) => skin[kind]?.includes(json.name))
}

function read(kind: Kind, json: ConstraintJson, bones: Names, slots: Names): ConstraintData {
  const common = {
    name: json.name,
    bones: (json.bones ?? [json.bone]).map((name) => bones.find(name)),
    target: (kind === 'path' ? slots : bones).find(json.target),
    rest: NUMBERS[kind].map((field) => numberIn(json, field)),
  }
  switch (kind) {
    case 'ik':
      return { ...common, kind, isUniform: json.uniform === true }
    case 'transform': {
      const offsets = OFFSETS.map((name) => json[name] ?? 0)
      // a bone moves all bones below it, so those come later
      const inOrder = [...common.bones].sort((a, b) => a - b)
      const [isLocal, isRelative] = [json.local === true, json.relative === true]
      return { ...common, bones: inOrder, kind, offsets, isLocal, isRelative }
    }
    case 'path':
      return {
        ...common,
        kind,
        isShare: json.positionMode !== 'fixed',
        spacing: json.spacingMode ?? 'length',
        turning: json.rotateMode ?? 'tangent',
        rotation: json.rotation ?? 0,
      }
  }
}

export function readConstraints(
  json: SkeletonJson,
  bones: Names,
  slots: Names,
  skins: readonly SkinJson[],
): ConstraintData[] {
  const all = (['ik', 'transform', 'path'] as const).flatMap((kind) =>
    (json[kind] ?? []).filter((one) => isWorn(kind, one, skins)).map((one) => ({ kind, one })),
  )
  return all
    .sort((a, b) => (a.one.order ?? 0) - (b.one.order ?? 0))
    .map(({ kind, one }) => read(kind, one, bones, slots))
    .filter(({ bones: pulled, target }) => target >= 0 && pulled.every((bone) => bone >= 0))
}

function curveOf(keys: readonly ConstraintKeyJson[], field: Field, part: number, absolute: boolean): Curve {
  const read = (key: ConstraintKeyJson) => numberIn(key, field)
  const jumps = SWITCHES.includes(field[1] as string)
  return makeCurve(jumps ? keys.map((key) => ({ ...key, curve: 'stepped' })) : keys, read, 0, part, absolute)
}

interface Known {
  constraints: readonly ConstraintData[]
  absoluteCurves: boolean
}

/** `start`: where the pose's numbers of constraints begin */
export function constraintTimelines(json: AnimationJson, known: Known, start: number): NumberTimeline[] {
  return known.constraints.flatMap(({ kind, name }, index) => {
    const own = start + index * PER_CONSTRAINT
    const lines = (keys: readonly ConstraintKeyJson[] | undefined, first: number, count: number) =>
      keys === undefined || keys.length === 0
        ? []
        : NUMBERS[kind].slice(first, first + count).map((field, part) => ({
            target: own + first + part,
            curve: curveOf(keys, field, part, known.absoluteCurves),
          }))
    if (kind !== 'path') {
      return lines(json[kind]?.[name], 0, PER_CONSTRAINT)
    }
    return Object.entries(PATH_LINES).flatMap(([line, [first, count]]) =>
      lines(json.path?.[name]?.[line as keyof typeof PATH_LINES], first, count),
    )
  })
}
