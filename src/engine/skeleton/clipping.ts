// Cuts an outline into quads, of which a mask is made.

/** from three corners: above 0 when they turn to the left */
const area = (points: Float32Array, a: number, b: number, c: number): number => {
  const [x, y] = [points[a * 2] as number, points[a * 2 + 1] as number]
  return (
    ((points[b * 2] as number) - x) * ((points[c * 2 + 1] as number) - y) -
    ((points[c * 2] as number) - x) * ((points[b * 2 + 1] as number) - y)
  )
}

/** The outline may have dents: triangles without another corner inside are cut off one by one. */
export function quadsInside(points: Float32Array, count: number): Uint16Array {
  const left = Array.from({ length: count }, (_, corner) => corner)
  const whole = left.reduce((sum, corner) => sum + area(points, 0, corner, (corner + 1) % count), 0)
  const side = Math.sign(whole)
  const quads: number[] = []
  while (left.length > 2) {
    const cut = Math.max(
      0,
      left.findIndex((_, at) => isEar(points, left, at, side)),
    )
    const [a, b, c] = trio(left, cut)
    quads.push(a, b, c, c)
    left.splice(cut, 1)
  }
  return Uint16Array.from(quads)
}

/** a corner between its neighbours */
function trio(left: readonly number[], at: number): [number, number, number] {
  const { length } = left
  return [left[(at + length - 1) % length], left[at], left[(at + 1) % length]] as [number, number, number]
}

function isEar(points: Float32Array, left: readonly number[], at: number, side: number): boolean {
  const [a, b, c] = trio(left, at)
  const isInside = (one: number) =>
    area(points, a, b, one) * side > 0 && area(points, b, c, one) * side > 0 && area(points, c, a, one) * side > 0
  return area(points, a, b, c) * side > 0 && !left.some(isInside)
}
