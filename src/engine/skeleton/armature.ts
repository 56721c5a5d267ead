// Reads figures of the other common format as if they were of ours: there y leads downwards, angles go clockwise, and a
// key says how many frames it lasts.
import type { AnimationJson, AttachmentJson, BoneJson, ConstraintJson, KeyJson, SkeletonJson, SlotJson } from './format'

interface Transform {
  x?: number
  y?: number
  /** where the y axis and the x axis lead */
  skX?: number
  skY?: number
  scX?: number
  scY?: number
}

interface Display {
  name: string
  /** the picture */
  path?: string
  type?: string
  transform?: Transform
  pivot?: { x?: number; y?: number }
  vertices?: readonly number[]
  uvs?: readonly number[]
  triangles?: readonly number[]
  /** many bones pull at the corners */
  weights?: readonly number[]
}

interface Frame {
  /** in ticks; the last one may have none */
  duration?: number
  /** 0 is a straight line; without it and a curve nothing moves on the way */
  tweenEasing?: number | null
  curve?: readonly number[]
}

interface Moved extends Frame {
  x?: number
  y?: number
  rotate?: number
}

/** shares of a hundred */
interface Tint {
  aM?: number
  rM?: number
  gM?: number
  bM?: number
}

interface Movement {
  name: string
  duration?: number
  frame?: readonly (Frame & { events?: readonly { name: string }[] })[]
  bone?: readonly {
    name: string
    translateFrame?: readonly Moved[]
    rotateFrame?: readonly Moved[]
    scaleFrame?: readonly Moved[]
    /** all of them, until 5.5 */
    frame?: readonly unknown[]
  }[]
  slot?: readonly {
    name: string
    displayFrame?: readonly (Frame & { value?: number })[]
    colorFrame?: readonly (Frame & { value?: Tint })[]
  }[]
  zOrder?: { frame?: readonly (Frame & { zOrder?: readonly number[] })[] }
  ffd?: readonly unknown[]
}

interface Reach {
  name: string
  bone: string
  target: string
  chain?: number
  bendPositive?: boolean
  weight?: number
}

interface Armature {
  name: string
  frameRate?: number
  aabb?: { width?: number; height?: number }
  bone: readonly {
    name: string
    parent?: string
    length?: number
    transform?: Transform
    inheritRotation?: boolean
    inheritScale?: boolean
  }[]
  slot?: readonly { name: string; parent: string; displayIndex?: number; blendMode?: string; color?: Tint }[]
  skin?: readonly { slot?: readonly { name: string; display?: readonly Display[] }[] }[]
  ik?: readonly Reach[]
  animation?: readonly Movement[]
}

export interface ArmatureFile {
  frameRate?: number
  armature: readonly Armature[]
}

/** the file of the picture sheet beside it */
export interface SheetFile {
  imagePath: string
  width: number
  height: number
  SubTexture: readonly {
    name: string
    x: number
    y: number
    width: number
    height: number
    frameX?: number
    frameY?: number
    frameWidth?: number
    frameHeight?: number
  }[]
}

const BLENDS: { readonly [name: string]: string | undefined } = {
  add: 'additive',
  multiply: 'multiply',
  screen: 'screen',
}

function placed({ x = 0, y = 0, skX = 0, skY = 0, scX = 1, scY = 1 }: Transform = {}) {
  return { x, y: -y, rotation: -skY, shearY: skY - skX, scaleX: scX, scaleY: scY }
}

function colour({ rM = 100, gM = 100, bM = 100, aM = 100 }: Tint = {}): string {
  const part = (share: number) =>
    Math.round(share * 2.55)
      .toString(16)
      .padStart(2, '0')
  return [rM, gM, bM, aM].map(part).join('')
}

function bone({ name, parent, length, transform, ...inherits }: Armature['bone'][number]): BoneJson {
  const { inheritRotation = true, inheritScale = true } = inherits
  const turned = inheritScale ? 'normal' : 'noScale'
  const upright = inheritScale ? 'noRotationOrReflection' : 'onlyTranslation'
  return { name, parent, length, ...placed(transform), inherit: inheritRotation ? turned : upright }
}

function slot({ name, parent, displayIndex = 0, blendMode, color }: NonNullable<Armature['slot']>[number]): SlotJson {
  return { name, bone: parent, attachment: String(displayIndex), color: colour(color), blend: BLENDS[blendMode ?? ''] }
}

/** A picture is as large as its sheet says. */
function attachment(display: Display, sheet: SheetFile): AttachmentJson {
  const { name, path = name, type = 'image', transform, pivot, vertices = [], uvs, triangles } = display
  if (type !== 'image') {
    const upwards = vertices.map((number, at) => (at % 2 === 1 ? -number : number))
    return { type, path, vertices: upwards, uvs, triangles }
  }
  const found = sheet.SubTexture.find((one) => one.name === path)
  const width = found?.frameWidth ?? found?.width ?? 0
  const height = found?.frameHeight ?? found?.height ?? 0
  const { x, y, rotation, scaleX, scaleY } = placed(transform)
  const [right, up] = [(0.5 - (pivot?.x ?? 0.5)) * width * scaleX, ((pivot?.y ?? 0.5) - 0.5) * height * scaleY]
  const [cos, sin] = [Math.cos((rotation * Math.PI) / 180), Math.sin((rotation * Math.PI) / 180)]
  return {
    path,
    x: x + right * cos - up * sin,
    y: y + right * sin + up * cos,
    rotation,
    scaleX,
    scaleY,
    width,
    height,
  }
}

function wayFrom({ tweenEasing, curve }: Frame): KeyJson['curve'] {
  return curve === undefined
    ? typeof tweenEasing === 'number'
      ? undefined
      : 'stepped'
    : [...curve.slice(0, 2), ...curve.slice(-2)]
}

/** `end`: until then the last key holds */
type Keys = <From extends Frame, To>(frames: readonly From[] | undefined, make: (frame: From) => To) => (To & KeyJson)[]

const keysAt =
  (rate: number, end: number): Keys =>
  (frames = [], make) => {
    let tick = 0
    const keys = frames.map((frame) => {
      const key = { ...make(frame), time: tick / rate, curve: wayFrom(frame) }
      tick += frame.duration ?? 1
      return key
    })
    const last = keys.at(-1)
    return last === undefined || last.time >= end / rate ? keys : [...keys, { ...last, time: end / rate }]
  }

function movement(
  { duration = 1, frame, bone = [], slot = [], zOrder }: Movement,
  own: Armature,
  rate: number,
): AnimationJson {
  const keys = keysAt(rate, duration)
  const slots = own.slot ?? []
  const bones = bone.map(({ name, translateFrame, rotateFrame, scaleFrame }) => [
    name,
    {
      translate: keys(translateFrame, ({ x = 0, y = 0 }) => ({ x, y: -y })),
      rotate: keys(rotateFrame, ({ rotate = 0 }) => ({ angle: -rotate })),
      scale: keys(scaleFrame, ({ x = 1, y = 1 }) => ({ x, y })),
    },
  ])
  const looks = slot.map(({ name, displayFrame, colorFrame }) => [
    name,
    {
      attachment: keys(displayFrame, ({ value = 0 }) => ({ name: value < 0 ? null : String(value) })),
      color: keys(colorFrame, ({ value }) => ({ color: colour(value) })),
    },
  ])
  const order = keys(zOrder?.frame, ({ zOrder: moved = [] }) => ({
    offsets: slots.flatMap(({ name }, index) => {
      const at = moved.findIndex((one, place) => place % 2 === 0 && one === index)
      return at < 0 ? [] : [{ slot: name, offset: moved[at + 1] as number }]
    }),
  }))
  const events = keys(frame, ({ events: told = [] }) => ({ told }))
    .filter((_, at) => at < (frame ?? []).length)
    .flatMap(({ time, told }) => told.map(({ name }) => ({ time, name })))
  return { bones: Object.fromEntries(bones), slots: Object.fromEntries(looks), drawOrder: order, events }
}

/** its bone, and mostly the one on which that hangs */
function chain({ name, bone: last, target, chain: more = 0, ...how }: Reach, { bone: all }: Armature): ConstraintJson {
  const first = more > 0 ? all.find((one) => one.name === last)?.parent : undefined
  const knee = { mix: how.weight ?? 1, bendPositive: how.bendPositive === false }
  return { name, target, bones: first === undefined ? [last] : [first, last], ...knee }
}

/** as packers write it beside our figures */
function atlasFrom({ imagePath, width: wide, height: high, SubTexture }: SheetFile): string {
  const frames = SubTexture.map(({ name, x, y, width, height, ...frame }) => {
    const { frameX = 0, frameY = 0, frameWidth = width, frameHeight = height } = frame
    const below = frameHeight + frameY - height
    return `${name}\nbounds: ${x}, ${y}, ${width}, ${height}\noffsets: ${-frameX}, ${below}, ${frameWidth}, ${frameHeight}`
  })
  return [imagePath, `size: ${wide}, ${high}`, ...frames].join('\n')
}

/** `name` is that of the armature; a file without it shows its first one. */
export function skeletonFrom(file: ArmatureFile, sheet: SheetFile, name = ''): SkeletonJson & { atlas: string } {
  const own = file.armature.find((one) => one.name === name) ?? (file.armature[0] as Armature)
  const rate = own.frameRate ?? file.frameRate ?? 24
  const worn = (own.skin?.[0]?.slot ?? []).map(({ name: slotName, display = [] }) => {
    const shapes = display.map((one, index) => [index, attachment(one, sheet)])
    return [slotName, Object.fromEntries(shapes)]
  })
  return {
    skeleton: { spine: '3.8', ...own.aabb },
    bones: own.bone.map(bone),
    slots: own.slot?.map(slot),
    skins: [{ name: 'default', attachments: Object.fromEntries(worn) }],
    ik: own.ik?.map((one) => chain(one, own)),
    animations: Object.fromEntries((own.animation ?? []).map((one) => [one.name, movement(one, own, rate)])),
    atlas: atlasFrom(sheet),
  }
}

/** parts of such files that the engine doesn't play */
export function leftOutOf({ armature }: ArmatureFile): string[] {
  const displays = armature.flatMap(({ skin = [] }) => skin).flatMap(({ slot: slots = [] }) => slots)
  const shapes = displays.flatMap(({ display = [] }) => display)
  const parts = {
    'meshes of many bones': shapes.some(({ weights }) => weights !== undefined),
    'armatures in armatures': shapes.some(({ type }) => type === 'armature'),
    'movements as 5.0 writes them': armature.some(({ animation = [] }) =>
      animation.some(({ bone: moved = [] }) => moved.some(({ frame = [] }) => frame.length > 0)),
    ),
    'bent meshes': armature.some(({ animation = [] }) => animation.some(({ ffd = [] }) => ffd.length > 0)),
  }
  return Object.entries(parts).flatMap(([name, isThere]) => (isThere ? [name] : []))
}
