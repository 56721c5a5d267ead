/** How much of a bar is full whose marks stand equally far apart. */
export function barRate(marks: readonly number[], value: number, base = 0): number {
  let previous = base
  let rate = 0
  for (const mark of marks) {
    if (mark > value) {
      return rate + Math.max(0, value - previous) / (mark - previous) / marks.length
    }
    rate += 1 / marks.length
    previous = mark
  }
  return rate
}
