// Two axes, as a bone has them: where its own x and y lead. Angles are degrees, counter-clockwise.
export const TO_RADIANS = Math.PI / 180

/** a, b is where x leads, c, d where y does */
export type Turn = readonly [a: number, b: number, c: number, d: number]

export type Spot = readonly [x: number, y: number]

export const UPRIGHT: Turn = [1, 0, 0, 1]

export const angleOf = (x: number, y: number): number => Math.atan2(y, x) / TO_RADIANS

/** the short way round: from -180 to 180 */
export const shortWay = (angle: number): number => angle - 360 * Math.round(angle / 360)

/** -1 in a mirror, where everything turns the other way */
export const sideOf = ([a, b, c, d]: Turn): 1 | -1 => (a * d < b * c ? -1 : 1)

/** by which own steps one comes to x, y; nothing flat leads there */
export function undone([a, b, c, d]: Turn, x: number, y: number): Spot {
  const area = a * d - b * c
  return area === 0 ? [0, 0] : [(d * x - c * y) / area, (a * y - b * x) / area]
}

/** the rest is positive: a mirrored y axis is one that leans by 180 degrees */
export interface TurnParts {
  rotation: number
  scaleX: number
  scaleY: number
  shearY: number
}

export function partsOf([a, b, c, d]: Turn): TurnParts {
  const rotation = angleOf(a, b)
  return {
    rotation,
    scaleX: Math.hypot(a, b),
    scaleY: Math.hypot(c, d),
    shearY: shortWay(angleOf(c, d) - rotation - 90),
  }
}

export function turnFrom({ rotation, scaleX, scaleY, shearY }: TurnParts): Turn {
  const x = rotation * TO_RADIANS
  const y = (rotation + 90 + shearY) * TO_RADIANS
  return [Math.cos(x) * scaleX, Math.sin(x) * scaleX, Math.cos(y) * scaleY, Math.sin(y) * scaleY]
}

export function turned([a, b, c, d]: Turn, angle: number): Turn {
  const cos = Math.cos(angle * TO_RADIANS)
  const sin = Math.sin(angle * TO_RADIANS)
  return [cos * a - sin * b, sin * a + cos * b, cos * c - sin * d, sin * c + cos * d]
}
