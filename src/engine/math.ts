/**
 * Points and upright boxes, with tests that count the edges as inside: boxes that merely touch do
 * intersect.
 */
export interface Vec2 {
  x: number
  y: number
}

export interface Size {
  width: number
  height: number
}

/** x and y are the lower left corner */
export interface Rect extends Vec2, Size {}

export function contains(rect: Rect, x: number, y: number): boolean {
  return x >= rect.x && y >= rect.y && x <= rect.x + rect.width && y <= rect.y + rect.height
}

export function intersects(a: Rect, b: Rect): boolean {
  return a.x <= b.x + b.width && b.x <= a.x + a.width && a.y <= b.y + b.height && b.y <= a.y + a.height
}

/**
 * If the limits are crossed, `least` wins: clamp(5, 10, 3) is 10.
 */
export function clamp(value: number, least: number, most: number): number {
  return Math.max(least, Math.min(most, value))
}
